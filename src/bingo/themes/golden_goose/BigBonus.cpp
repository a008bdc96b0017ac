#include "bingo/themes/golden_goose/BigBonus.h"
#include "bingo/themes/golden_goose/BigBonusGameLobbyEffect.h"
#include "core/MusicMixer.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BarCommands.h"
#include "gameshell/Presses.h"

namespace {
constexpr float CardsAreSeen = 2.5f; // seconds, after the last free spin
}

void BigBonus::Register(ComponentTypes& types)
{
    types.Add<BigBonus, BingoMachine>("BigBonus").Field("stage", &BigBonus::bigBonusGameLobbyEffect);
}

void BigBonus::Awake()
{
    BingoMachine::Awake();
    Events::Instance().AddListener(*this, &BigBonus::onLogin);
    Events::Instance().AddListener(*this, &BigBonus::onBetChange);
}

void BigBonus::OnDestroy() { Events::Instance().Raise(events::SetGameBarStateEvent(true)); }

bool BigBonus::CallSpin()
{
    CloseAgain(); // before the price is asked
    return BingoMachine::CallSpin();
}

void BigBonus::Spin()
{
    const int all = Board().Rules().cards;
    if (PlaysFreeSpin() && Units() < all) {
        m_OwnCards = Units();
        Board().Cards()->setOpenCard(all);
    }
    BingoMachine::Spin();
}

void BigBonus::CloseAgain()
{
    if (PlaysFreeSpin() || m_Status.phase != Phase::Idle) return;
    const int own = std::exchange(m_OwnCards, 0);
    if (own && Units() == Board().Rules().cards) Board().Cards()->setOpenCard(own);
}

void BigBonus::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    const int before = m_Status.freeGamesLeft;
    BingoMachine::onServerRoundOverResponseEvent(e);
    m_FreeSpins.Set(CurrentBet(), m_Status.freeGamesLeft);
    ShowFreeSpins(m_Status.freeGamesLeft >= std::max(before, 1)); // a free spin that wins no others leaves one less
    Invoke("Cards", CardsAreSeen, [this] { CloseAgain(); });
}

void BigBonus::onLogin(const events::ServerLoginEvent& e)
{
    m_FreeSpins = PerBet<int>(e.reply["bonusRounds"].Text());
    ShowBet();
}

void BigBonus::ShowBet()
{
    if (m_Status.phase != Phase::Idle) return; // the end of the round tells how many are left
    m_Status.freeGamesLeft = m_FreeSpins.Get(CurrentBet());
    ShowFreeSpins(false);
}

void BigBonus::ShowFreeSpins(bool won)
{
    bool free = PlaysFreeSpin();
    auto& bus = Events::Instance();
    bus.Raise(events::SetGameBarStateEvent(!free));
    if (free) bus.Raise(events::UIStopAutoClicked());
    if (!bigBonusGameLobbyEffect->ShowFreeSpins(m_Status.freeGamesLeft, won)) return;
    object().Get<MusicRequest>()->Change(free ? "golden_goose_eggs" : "golden_goose");
}

void BigBonusCardManager::OnRound(const events::ServerSpinEvent&)
{
    if (object().GetAbove<BigBonus>()->PlaysFreeSpin())
        for (int card = 0; card < Round().Open(); ++card) Round().SetFactor(card, BigBonus::FreeSpinFactor);
}
