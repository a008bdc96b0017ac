#include "gameshell/Jackpot.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameshell/OpenGame.h"
#include "ui/CoinEvents.h"
#include "ui/PopupManager.h"
#include "ui/effects/CoinsEffect.h"
#include "ui/effects/WinCelebration.h"

using namespace events;

namespace {
constexpr int RoundsBeforeRating = 3; // after this many rounds a winner is asked to rate the game
}

void UIJackpot::Register(ComponentTypes& types)
{
    types.Add<UIJackpot>("UIJackpot")
        .Field("amount", &UIJackpot::m_CurrentJackpotLabel)
        .Field("art", &UIJackpot::m_Art)
        .Field("stars", &UIJackpot::m_Stars)
        .Field("lock", &UIJackpot::m_Lock)
        .Field("why", &UIJackpot::m_Why)
        .Field("animator", &UIJackpot::m_JackpotAnimator)
        .Field("effect", &UIJackpot::JackpotEffectName);
}

void UIJackpot::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &UIJackpot::onServerJackpotUpdateEvent);
    bus.AddListener(*this, &UIJackpot::onServerJackpotWinEvent);
    bus.AddListener(*this, &UIJackpot::onServerLogin);
    bus.AddListener(*this, &UIJackpot::onGBBetChangeEvent);
    bus.AddListener(*this, &UIJackpot::onRoundOver);
    bus.AddListener(*this, &UIJackpot::onServerSpin);
    bus.AddListener(*this, &UIJackpot::onCards);
}

// The pool

void UIJackpot::onServerLogin(const ServerLoginEvent& e) { Begin(double(e.jackpot_min_bet.value_or(0)), e.jackpot); }

void UIJackpot::Begin(double minBet, std::optional<double> amount)
{
    m_MinBet = minBet;
    if (amount) Show(*amount);
}

void UIJackpot::Show(double amount)
{
    if (amount <= 0 && !m_IsKnown) return;
    m_IsKnown = true;
    object().SetActive(true);
    if (m_CurrentJackpotLabel) m_CurrentJackpotLabel->SetAmount(amount);
}

void UIJackpot::onServerJackpotUpdateEvent(const ServerJackpotUpdateEvent& e)
{
    if (e.switchBet) Show(e.jackpot);
    else updateText(e.jackpot);
}

void UIJackpot::updateText(double destination)
{
    if (!m_WasInitialized) Show(destination);
    else if (m_CurrentJackpotLabel) m_CurrentJackpotLabel->Roll(destination, 2, false);
    m_WasInitialized = m_IsKnown;
}

// Whether it can be won

void UIJackpot::onGBBetChangeEvent(const GBBetChangeEvent&)
{
    if (m_MinBet > 0) activateJackpotGraphics(m_MinBet <= OpenGame::CurrentBet());
}

void UIJackpot::activateJackpotGraphics(bool isActive)
{
    m_IsActive = isActive;
    SetGray(!isActive);
    if (m_Stars) m_Stars->SetActive(isActive);
    if (m_Lock) m_Lock->SetActive(!isActive);
    TellWhy();
}

void UIJackpot::TellWhy()
{
    if (!m_Why) return;
    m_Why->object().SetActive(!m_IsActive);
    m_Why->SetText(Localize("jackpot_from_bet", {OpenGame::PriceOf(m_MinBet)}));
}

void UIJackpot::SetGray(bool isGray)
{
    for (const Ref<Graphic>& art : m_Art)
        if (art) art->SetGrey(isGray ? 1 : 0);
}

// Rounds

void UIJackpot::onServerSpin(const ServerSpinEvent&)
{
    if (m_JackpotAnimator && m_IsActive) m_JackpotAnimator->SetBool("spin", true);
}

void UIJackpot::onServerJackpotWinEvent(const ServerJackpotWinEvent& e) { Won(e.jackpot); }

void UIJackpot::Won(double left)
{
    m_IsWon = true;
    updateText(left);
    if (OpenGame::Game() && OpenGame::Game()->Status().HasEnded()) ShowWin(); // some servers tell of it after the round
}

bool UIJackpot::ShowWin()
{
    const IGame* game = OpenGame::Game();
    const double won = game ? game->Status().jackpot : 0;
    if (!std::exchange(m_IsWon, false) || won <= 0) return false;
    Celebrate(won);
    return true;
}

// It stops the game, unless the round has won more: then a sign will do.
void UIJackpot::Celebrate(double won)
{
    if (const IGame* game = OpenGame::Game(); game && won < game->GetTotalPrize()) {
        Object* sign = EffectManager::Instance().Add("small_jackpot", EffectManager::eEffectLayer::NormalEffect);
        auto* amount = sign ? sign->GetBelow<RollingAmount>() : nullptr;
        if (!amount) return;
        amount->Roll(won, 1);
        Stage::Instance().Enter(*amount, Act::Round); // a new level or free games would hide it
        return;
    }
    EffectManager::Instance().AddEffect(JackpotEffectName);
    if (auto* popup =
            PopupManager::Instance().Open<PopupJackpotEffect>({.popup = "popup_jackpot", .backgroundClose = false, .act = Act::Prize}))
        popup->SetWin(won);
    if (Storage::Instance().IsOpenRate) m_RoundsUntilRating = RoundsBeforeRating;
}

void UIJackpot::onRoundOver(const ServerRoundOverResponseEvent& e)
{
    if (m_JackpotAnimator) m_JackpotAnimator->SetBool("spin", false);
    if (!ShowWin() && m_RoundsUntilRating > 0 && --m_RoundsUntilRating == 0)
        PopupManager::Instance().Open({.popup = "popup_rate_up", .act = Act::News});
    auto least = double(e.jackpot_min_bet.value_or(0));
    if (m_HasOwnMinBet || least <= m_MinBet) return;
    m_MinBet = least;
    activateJackpotGraphics(least <= OpenGame::CurrentBet());
}

// The popup

namespace {
struct Uncollected {
    double coins = 0;
};
}

double& UncollectedCoins() { return Service<Uncollected>().coins; }

void PopupJackpotEffect::Register(ComponentTypes& types)
{
    types.Add<PopupJackpotEffect, BasicPopup>("PopupJackpotEffect")
        .Field("amount", &PopupJackpotEffect::m_AmountLable)
        .Field("stage", &PopupJackpotEffect::m_Stage)
        .Field("link", &PopupJackpotEffect::shareLink)
        .Call("Collect", &PopupJackpotEffect::Collect)
        .Call("Share", &PopupJackpotEffect::Share);
}

void PopupJackpotEffect::SetWin(double amount)
{
    Take();
    m_Uncollected = amount;
    UncollectedCoins() += amount;
    Events::Instance().Raise(CoinOnLevelUpAnimation()); // a balance that is counting already stops before the jackpot
    if (object().Active()) Count();
}

void PopupJackpotEffect::load()
{
    BasicPopup::load();
    Count();
}

void PopupJackpotEffect::Count()
{
    if (m_AmountLable && m_Uncollected > 0) m_AmountLable->Roll(m_Uncollected, 5);
    if (m_Stage && m_Stage->Children().empty()) OwnWins::Show("jackpot", *m_Stage);
}

// The first tap shows the whole sum at once, the second one takes it.
void PopupJackpotEffect::Collect()
{
    if (m_AmountLable && m_AmountLable->Rolling()) return m_AmountLable->Finish();
    EffectManager::Instance().removeByName("effect_jackpot_coins");
    bool flies = m_AmountLable && FlyRewards("effect_jackpot_flight", m_AmountLable->object());
    if (flies) Take(); // the balance counts when the first coin arrives
    ClosePopup();
}

void PopupJackpotEffect::ClosePopup()
{
    if (Take()) Events::Instance().Raise(CoinOnLevelUpAnimation());
    BasicPopup::ClosePopup();
}

bool PopupJackpotEffect::Take()
{
    UncollectedCoins() -= m_Uncollected;
    return std::exchange(m_Uncollected, 0) > 0;
}

void PopupJackpotEffect::Share()
{
    AccountClient* account = AccountClient::Find(SocialImpl::Instance().Method);
    if (!account) account = AccountClient::Find(eSocialEnvType::FacebookImpl);
    if (account) account->Share(Localize("jackpot_share_title"), Localize("jackpot_share_text"), shareLink);
}
