#include "multibingo/classic/MultiplayerQA.h"
#ifndef NDEBUG
#include "engine/ComponentTypes.h"
#include "multibingo/classic/Multiplayer.h"

void MultiplayerQA::Register(ComponentTypes& types)
{
    types.Add<MultiplayerQA>("MultiplayerQA").Field("call", &MultiplayerQA::m_SFSCall).Call("SetCall", &MultiplayerQA::Update);
}

void MultiplayerQA::Update()
{
    if (std::exchange(m_LastSFSCall, m_SFSCall) == m_SFSCall) return;
    const std::string name(EnumName(m_SFSCall));
    QA::Log(name);
    const auto* room = object().Get<Multiplayer>();
    if (!room) return;
    switch (m_SFSCall) {
    case SFSCall::buyCard: return Events::Instance().Raise(events::UIClickBuyCard(2, room->Till().Level()));
    case SFSCall::PowerUpAuto: return room->Server().UsePowerup("autoDaubing");
    case SFSCall::markNumber:
    case SFSCall::coinsAwardThree:
    case SFSCall::coinsAwardFive:
    case SFSCall::coinsBall:
    case SFSCall::numbersBall: return room->Server().UsePowerup(name);
    default: return;
    }
}
#endif
