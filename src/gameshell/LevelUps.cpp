#include "gameshell/LevelUps.h"
#include "backend/SocialImpl.h"
#include "engine/ComponentTypes.h"
#include "gameshell/Jackpot.h"
#include "gameshell/LevelCalls.h"
#include "gameshell/LevelEvents.h"
#include "gameshell/OpenGame.h"
#include "gameshell/PlayButton.h"
#include "gameshell/UnlockNewGameView.h"
#include "models/TutorialManager.h"
#include "ui/Stage.h"
#include "ui/effects/CoinsEffect.h"

using namespace events;

namespace {

constexpr float CountingTime = 2, BeforeTheCoins = 2, Patience = 12; // seconds

const SocialUserVO& User() { return SocialImpl::Instance().GetUserVO(); }
void TellLevel() { Events::Instance().Raise(UIUpdateLevel(User().Level)); }
}

void LevelUps::Register(ComponentTypes& types)
{
    types.Add<LevelUps>("LevelUps")
        .Field("controls", &LevelUps::m_Controls)
        .Field("effect", &LevelUps::m_Effect)
        .Field("quiet", &LevelUps::m_Quiet);
}

void LevelUps::Awake()
{
    m_Chips = object().GetBelow<ChipBalanceLabel>(Inactive::Include);
    m_Window = object().GetBelow<LevelUpPopup>(Inactive::Include);
    for (auto* label : object().GetAllBelow<CoinBalanceLabelViewPresenter>(Inactive::Include)) // chips are shown by one of these, too
        if (label != m_Chips.Get() && !m_Coins) m_Coins = label;
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LevelUps::onUserUpdate);
    bus.AddListener(*this, &LevelUps::onLogin);
    bus.AddListener(*this, &LevelUps::onLevelUp);
    bus.AddListener(*this, &LevelUps::onCoins);
    bus.AddListener(*this, &LevelUps::onPrize);
    bus.AddListener(*this, &LevelUps::onShown);
}

void LevelUps::Start()
{
    if (m_Coins) m_Coins->SetBalanceLabel(User().Coins);
    if (m_Chips) m_Chips->SetBalanceLabel(User().Chips);
    TellLevel();
}

// Balances

void LevelUps::Look()
{
    if (IsLevelReached()) m_Due = true;
    ShowBalances();
}

void LevelUps::ShowBalances()
{
    auto show = [](const auto& label, double amount) {
        if (!label) return;
        if (label->CurrentAmount() >= amount) label->SetBalanceLabel(amount);
        else label->AnimateBalanceLabel(amount, CountingTime);
    };
    double uncollected = UncollectedCoins();
    if (m_Coins && uncollected > 0) m_Coins->Stop();
    show(m_Coins, User().Coins - uncollected);
    show(m_Chips, User().Chips);
}

void LevelUps::onShown(const UpdateCoinBalanceViewEvent& event)
{
    if (m_Coins) m_Coins->AnimateBalanceLabelSilence(event.Coins, event.sound, CountingTime);
}

// Levels

void LevelUps::SetBusy(bool busy)
{
    m_Busy = busy;
    if (m_Controls) SetDimmed(*m_Controls, busy);
}

void LevelUps::Claim()
{
    if (!Due()) return;
    m_Due = false;
    m_HighestBet = Storage::Instance().BetMaxValue();
    SetBusy(true);
    Stage::Instance().Want(*this, Act::Level);
    Invoke("Failed", Patience, [this] { Failed(); });
    CallLevelUp().OnEnd(*this, [this](Request::Result result) {
        if (result != Request::Result::Ok && IsInvoking("Failed")) Failed();
    });
}

void LevelUps::Failed()
{
    CancelInvoke("Failed");
    m_Due = true;
    SetBusy(false);
    Stage::Instance().Leave(*this);
}

// It may also come after the wait has ended.
void LevelUps::onLevelUp(const ServerLevelUpUpdateEvent& event)
{
    CancelInvoke("Failed");
    m_Due = false;
    if (m_Quiet) {
        Stage::Instance().Leave(*this);
        return SetBusy(false);
    }
    SetBusy(true);
    StopRoutine(m_Telling);
    m_Telling = StartRoutine(Tell(event.loyalty_point_bonus));
}

double LevelUps::NewHighestBet() const
{
    const double highest = Storage::Instance().BetMaxValue();
    return m_HighestBet > 0 && highest > m_HighestBet ? highest : User().NewMaxBet().value_or(0);
}

Routine LevelUps::Tell(float loyaltyPoints)
{
    Stage& stage = Stage::Instance();
    const bool rises = m_Window && LevelUpPopup::Tells();
    if (!rises) stage.Leave(*this);
    else {
        // The player looks at his win first. When the answer was slow, he may be in the middle of another round, and plays it to its end.
        co_await Until([&] {
            const IGame* game = OpenGame::Game();
            const bool plays = game && !game->Status().IsOver();
            if (m_Busy == plays) SetBusy(!plays);
            return stage.Enter(*this, Act::Level);
        });
        SetBusy(true);
        m_Window->Show(loyaltyPoints, NewHighestBet());
    }
    co_await Seconds(BeforeTheCoins);
    Celebrate();
    if (rises) co_await While([this] { return m_Window->IsUp(); });
    stage.Leave(*this);
}

void LevelUps::OnDisable() { Stage::Instance().Leave(*this); }

void LevelUps::Celebrate()
{
    TellLevel();
    FlyRewards(
        m_Effect, m_Window && m_Window->m_LevelUpBonus ? *m_Window->m_LevelUpBonus : object(), EffectManager::eEffectLayer::NormalEffect);
    if (TutorialManager::Instance().IsFinish(TutorialManager::level_up)) UnlockNewGameView::Open();
    SetBusy(false);
    Events::Instance().Raise(UILevelUpEvent());
}
