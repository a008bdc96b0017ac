#include "bingo/themes/ring_champion/FilipinoBingo.h"
#include "bingo/engine/CardManager.h"
#include "bingo/themes/ring_champion/FilipinoBingoBonusRound.h"
#include "core/MusicMixer.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BarCommands.h"
#include "gameshell/Presses.h"

namespace {

constexpr std::size_t CardSize = 9;
constexpr float TellAgain = 5; // seconds until the server is told again that the champion has gone

}

void FilipinoBingo::Register(ComponentTypes& types)
{
    types.Add<FilipinoBingo, BingoMachine>("FilipinoBingo")
        .Field("champion", &FilipinoBingo::m_BonusRound)
        .Field("enterSound", &FilipinoBingo::m_BonusRoundEnterAC);
}

void FilipinoBingo::Awake()
{
    BingoMachine::Awake();
    Events::Instance().AddListener(*this, &FilipinoBingo::onConfirmed);
}

std::unique_ptr<SFSBingoImpl> FilipinoBingo::MakeServer()
{
    auto made = std::make_unique<SFSBingoFilipinoImpl>(m_GameID);
    m_Server = made.get();
    return made;
}

// The champion only comes if the server has told his card, his balls and his prize.
void FilipinoBingo::ReadChampion(const Value& reply)
{
    m_Champion.reset();
    auto card = reply["mister_champion_card"].As<std::vector<int>>(), balls = reply["mister_champion_balls"].As<std::vector<int>>();
    if (card && balls && reply["mister_champion_bingoPrize"])
        m_Champion = {std::move(*card), std::move(*balls), reply["mister_champion_bingoPrize"].Number()};
}

void FilipinoBingo::onServerSpin(const events::ServerSpinEvent& e)
{
    BingoMachine::onServerSpin(e);
    ReadChampion(e.reply);
}

void FilipinoBingo::onServerEBEvent(const events::ServerEBEvent& e)
{
    BingoMachine::onServerEBEvent(e);
    ReadChampion(e.reply);
}

void FilipinoBingo::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    onConfirmed({});
    BingoMachine::onServerRoundOverResponseEvent(e);
}

void FilipinoBingo::BeforeRoundGoesOn()
{
    if (!m_Champion || m_Show) return;
    m_Show = m_Champion->card.size() == CardSize ? OpenPanel<FilipinoBingoBonusRound>(m_BonusRound) : nullptr;
    if (!m_Show) return TakePrize();
    m_Gate.Hold("champion");
    Events::Instance().Raise(events::UIStopAutoClicked());
    Events::Instance().Raise(events::UIStopBuyAllEBClicked());
    Say(m_BonusRoundEnterAC);
    m_Show->Init(*this, m_Champion->card, m_Champion->balls, m_Champion->prize);
}

void FilipinoBingo::TakePrize()
{
    if (m_Champion) Board().Cards()->Round().AddBonus(m_Champion->prize);
    m_Champion.reset();
    Events::Instance().Raise(events::UpdateTotalWin(GetTotalPrize(), 1));
    CallMiniGameOver();
}

void FilipinoBingo::CallMiniGameOver()
{
    m_Server->TryCallMiniGameOver();
    Invoke("Champion is done", TellAgain, [this] { CallMiniGameOver(); });
}

void FilipinoBingo::ChampionLeaves()
{
    if (!m_Show) return;
    m_Show->object().Destroy();
    m_Show = nullptr;
    MusicRequest::PlayFor(*this);
    TakePrize();
    m_Gate.Release("champion");
}

// The server pays the champion's prize even if he isn't shown.
void FilipinoBingo::Refused()
{
    if (m_Show) ChampionLeaves();
    else if (m_Champion) TakePrize();
    BingoMachine::Refused();
}
