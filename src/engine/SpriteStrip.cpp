#include "engine/SpriteStrip.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

const Fields<SpriteStrip::FrameCall>& FieldsOf(SpriteStrip::FrameCall*)
{
    using Call = SpriteStrip::FrameCall;
    static const auto fields = Fields<Call>().Required("frame", &Call::frame).Required("run", &Call::run);
    return fields;
}

void SpriteStrip::Register(ComponentTypes& types)
{
    types.Add<SpriteStrip>("SpriteStrip")
        .Field("rate", &SpriteStrip::m_Rate)
        .Field("first", &SpriteStrip::m_First)
        .Field("last", &SpriteStrip::m_Last)
        .Field("loop", &SpriteStrip::m_Loop)
        .Field("playAtOnce", &SpriteStrip::m_PlayAtOnce)
        .Field("call", &SpriteStrip::m_Calls)
        .Field("onEnd", &SpriteStrip::onEnd)
        .Call("Play", &SpriteStrip::Play)
        .Call("Stop", &SpriteStrip::Stop);
}

void SpriteStrip::Play()
{
    m_Playing = true;
    m_Time = 0;
    m_Started = app().clock.Frame();
    Show(m_First);
}

void SpriteStrip::Stop() { m_Playing = false; }

int SpriteStrip::Last() const
{
    auto* image = object().Get<Image>();
    int last = image ? image->GetSprite().Frames() - 1 : 0;
    return m_Last < 0 ? last : std::min(m_Last, last);
}

void SpriteStrip::Show(int frame)
{
    m_Frame = frame;
    if (auto* image = object().Get<Image>()) image->SetSprite(image->GetSprite().Frame(frame));
    for (std::size_t i = 0; i < m_Calls.size(); ++i)
        if (m_Calls[i].frame == frame) m_Calls[i].run.Run(*this, std::to_string(frame));
}

void SpriteStrip::Update()
{
    const Clock& clock = app().clock;
    if (!m_Playing || m_Rate <= 0 || m_Started == clock.Frame()) return;
    m_Time += clock.Delta();
    for (int shown = 0; m_Playing && m_Time * m_Rate >= 1 - 1e-4 && shown < 1000; ++shown) {
        m_Time -= 1 / double(m_Rate);
        if (m_Frame < Last()) Show(m_Frame + 1);
        else if (m_Loop) Show(m_First);
        else {
            m_Playing = false;
            onEnd.Tell(*this);
        }
    }
}
