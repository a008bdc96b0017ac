#pragma once
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Signal.h"
#include <vector>

// Plays the frames of its Image's sheet, like a flip-book: <Image sprite="fx/flame"/> <SpriteStrip rate="12"/>
class SpriteStrip : public Component {
public:
    static void Register(ComponentTypes& types);
    void Play(); // from the first frame
    void Stop(); // the frame stays; nobody is told
    bool Playing() const { return m_Playing; }
    int Frame() const { return m_Frame; }

    float m_Rate = 12;                       // frames a second
    int m_First = 0, m_Last = -1;            // -1: the sheet's last
    bool m_Loop = true, m_PlayAtOnce = true; // at once: whenever it is shown

    // Every frame is told in its turn, also one that no picture was drawn for: <call frame="5" run="Cannon.Fire"/>
    struct FrameCall {
        int frame = 0;
        NamedCalls run;
    };
    std::vector<FrameCall> m_Calls;
    Signal<> onEnd; // of a strip that doesn't loop

    void OnEnable() override
    {
        if (m_PlayAtOnce) Play();
    }
    void OnDisable() override { Stop(); }
    void Update() override;

private:
    int Last() const;
    void Show(int frame);

    int m_Frame = 0;
    double m_Time = 0;           // since the present frame was shown
    std::uint64_t m_Started = 0; // the clock's frame in which it began: its time isn't its own
    bool m_Playing = false;
};

const Fields<SpriteStrip::FrameCall>& FieldsOf(SpriteStrip::FrameCall*);
