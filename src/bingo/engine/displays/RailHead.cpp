#include "bingo/engine/displays/RailHead.h"
#include "bingo/engine/BingoMachine.h"
#include "core/MachineSounds.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

void RailHead::Register(ComponentTypes& types)
{
    types.Add<RailHead>("RailHead")
        .Field("closesAfter", &RailHead::m_ClosesAfter)
        .Field("openSound", &RailHead::m_RailOpenSound)
        .Field("closeSound", &RailHead::m_RailCloseSound)
        .Field("airlock", &RailHead::m_Airlock);
}

void RailHead::Start()
{
    Events::Instance().AddListener(*this, &RailHead::onSpin);
    Events::Instance().AddListener(*this, &RailHead::onExtraBall);
    Events::Instance().AddListener(*this, &RailHead::onRoundOver);
    Events::Instance().AddListener(*this, &RailHead::onOffer);
}

void RailHead::onSpin(const events::ServerSpinEvent&)
{
    currentEBs = 0;
    if (closed) Move(false, m_RailOpenSound);
}

void RailHead::onExtraBall(const events::GPExtraBallClicked&)
{
    if (++currentEBs == m_ClosesAfter && !m_Airlock) Move(true, m_RailCloseSound);
}

void RailHead::onRoundOver(const events::ServerRoundOverResponseEvent&)
{
    if (m_Airlock) {
        if (closed) Move(false, m_RailOpenSound);
        return;
    }
    auto* machine = object().GetAbove<BingoMachine>();
    if (!closed && machine && machine->IsEBRound()) Move(true);
}

void RailHead::onOffer(const events::GPPenddingEBEvent&)
{
    if (m_Airlock && !closed) Move(true, m_RailCloseSound);
}

void RailHead::Move(bool close, const std::string& sound)
{
    closed = close;
    if (auto* animator = object().Get<Animator>()) animator->SetTrigger(close ? "close" : "open");
    MachineSounds::Play(sound, MachineSounds::Loud);
}
