#pragma once
#include "engine/Component.h"
#include "engine/Signal.h"
#include <cstdint>
#include <string>

class Text;

// Counts down to a moment: writes what is left on its object's text and tells when it is over, also while it is hidden.
//
//   <Text size="36"/><Countdown format="Short" prefix="end_in" onEnd="OfferButton.Hide"/>
//   m_Timer->Run(offer.ExpiredTime);
class Countdown final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class Times : std::uint8_t { Server, Device, Game };                     // dates; on the game clock seconds since the start
    enum class Format : std::uint8_t { Clock, LongClock, Minutes, Short, Words }; // 01:02:05, 25:02:05, 02:05, 2d 5h, 2 days  5 h

    void Run(double end); // or anew; a moment that is past ends it in the next frame
    void RunFor(float seconds);
    void Stop(); // nobody is told
    bool Running() const { return m_Running; }
    double Left() const; // seconds; 0 unless it runs

    Signal<int> onSecond; // the seconds that are left: at once, then every one of them
    Signal<> onEnd;

    Times m_Clock = Times::Server;
    Format m_Format = Format::Clock;
    std::string m_Prefix; // the key of a text that goes before the time
    Ref<Text> m_Label;    // else the text on its own object, if any
    Ref<Object> m_Shown;  // is there only while it runs

    static std::string Write(double seconds, Format format, const std::string& prefix = {});

private:
    double Now() const;
    void Tick();
    double m_End = 0;
    bool m_Running = false;
};
