#include "bingo/themes/disco_mania/Rudav30.h"
#include "bingo/engine/CardManager.h"
#include "core/MusicMixer.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

namespace {

// This server ends its bonus game by itself, and isn't told when the wheel has stopped.
struct SFSRudav30Impl final : SFSBingoV2Impl {
    using SFSBingoV2Impl::SFSBingoV2Impl;
    void CallBonusOver() override {}
};

}

void Rudav30::Register(ComponentTypes& types)
{
    types.Add<Rudav30, BingoMachine>("Rudav30")
        .Field("extraBallPoint", &Rudav30::m_ExtraBallPoint)
        .Field("tension", &Rudav30::m_TensionLights);
}

std::unique_ptr<SFSBingoImpl> Rudav30::MakeServer() { return std::make_unique<SFSRudav30Impl>(m_GameID); }

void Rudav30::callExtraBallLogic()
{
    BingoMachine::callExtraBallLogic();
    PaytableRef near = Board().Cards()->GetHighestNearPattern().paytable;
    bool tense = near && near->pattern.anticipation;
    m_ExtraBallPoint->SetActive(true);
    m_TensionLights->SetActive(tense);
    AnticipationLogic(tense);
    Play(tense ? "disco_mania_tension" : "disco_mania_extra");
}

void Rudav30::OnPhase()
{
    BingoMachine::OnPhase();
    if (m_Status.phase != Phase::Closing && m_Status.phase != Phase::Idle) return;
    m_ExtraBallPoint->SetActive(false);
    m_TensionLights->SetActive(false);
    Play("disco_mania");
}

void Rudav30::Play(const std::string& room)
{
    if (std::exchange(m_Room, room) == room) return;
    object().Get<MusicRequest>()->Change(room);
}

void Rudav30Card::Register(ComponentTypes& types)
{
    types.Add<Rudav30Card, BasicBingoCard>("Rudav30Card").Field("reward", &Rudav30Card::m_Reward);
}

void Rudav30Card::updateWinOnCard(double amount)
{
    if (amount <= std::exchange(m_Told, amount)) return;
    m_Reward->GetBelow<Text>(Inactive::Include)->SetText(Utils::FormatBalance(amount / BingoBoard::Of(*this).Bet()));
    m_Reward->SetActive(true);
    CancelInvoke("HideReward"); // of the win before
    Invoke("HideReward", 1, [this] { m_Reward->SetActive(false); });
}
