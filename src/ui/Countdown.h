#pragma once
#include "engine/Component.h"
#include "engine/Signal.h"
#include <cstdint>
#include <string>

class Text;

// Counts down to a moment: writes the time that is left into the text on its object, and calls onEnd. It runs also while it is hidden.
//
//   <Text size="36"/><Countdown format="Short" prefix="end_in" onEnd="OfferButton.Hide"/>
//   m_Timer->Run(offer.ExpiredTime);
class Countdown final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class Times : std::uint8_t { Server, Device, Game }; // Server and Device: dates. Game: seconds since the program has started
    // 25:02:05; 02:05, or like the clock from an hour on; 2d 5h; 2 days  5 h
    enum class Format : std::uint8_t { Clock, Minutes, Short, Words };

    void Run(double end); // to this moment; if that has passed, it ends in the next frame
    void RunFor(float seconds);
    void Stop(); // without calling onEnd
    bool Running() const { return m_Running; }
    double Left() const; // seconds; 0 unless it runs

    Signal<int> onSecond; // with the seconds that are left: at once, and then every second
    Signal<> onEnd;

    Times m_Clock = Times::Server;
    Format m_Format = Format::Clock;
    std::string m_Prefix; // the key of a text before the time
    Ref<Text> m_Label;    // the text on its object unless given
    Ref<Object> m_Shown;  // shown only while it runs

    static std::string Write(double seconds, Format format, const std::string& prefix = {});

private:
    double Now() const;
    void Tick();
    double m_End = 0;
    bool m_Running = false;
};
