#include "ui/BalanceLabels.h"
#include "core/LoginValue.h"
#include "models/TutorialManager.h"
#include <algorithm>

namespace {
// Bars are on the screen before anybody has signed in.
const LoginValue<double> coins{"score.coins", 0}, chips{"score.chips", 0}, experience{"score.xp", 0};
const LoginValue<double> welcomeCoins{"init_coins", 0}, welcomeChips{"init_chips", 0};
const LoginValue<bool> chipsAreNew{"is_first_login_chips", false};
bool HasGift() { return TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift); }
}

void CoinBalanceLabelViewPresenter::AnimateBalanceLabelSilence(double target, bool sound, float seconds)
{
    Roll(Shown(target), seconds, sound && CurrentAmount() != 0);
}

template<class... Heard> void PlayerBalanceLabel::Follow()
{
    auto& events = Events::Instance();
    (events.AddListener(*this, &PlayerBalanceLabel::onGranted<Heard>), ...);
    events.AddListener(*this, &PlayerBalanceLabel::onNewPlayerPopup<events::Daily25CoinPopupCloseEvent>);
}

template<class Event> void PlayerBalanceLabel::onNewPlayerPopup(const Event&) { Change(experience > 0 || HasGift() ? 0 : Gift()); }

void PlayerBalanceLabel::Start() { SetAmount(HasGift() ? Balance() : WithoutGift(Balance())); }

void PlayerBalanceLabel::RollTo(double target, double otherwise)
{
    if (CurrentAmount() >= target && !Rolling()) return SetAmount(otherwise);
    Stop();
    Roll(target);
}

double CoinBalanceLabel::Balance() const { return coins; }
double CoinBalanceLabel::Gift() const { return welcomeCoins; }

void CoinBalanceLabel::Start()
{
    using namespace events;
    Follow<CoinsOnHourlyAnimationStarted, CoinsOnPopupCloseAnimationStarted, WelComeCoinPopupCloseEvent, UIPurchaseCoinsCollect,
        SocialBonusLinkCollectedEvent, CoinsOnDailyAnimationFinished, SocialUserInfoBonusCollectedEvent, ServerDonationEvent,
        ServerCreateClubEvent, CommonUpdateCoins>();
    PlayerBalanceLabel::Start();
}

double ChipBalanceLabel::Balance() const { return chips; }
double ChipBalanceLabel::Gift() const { return welcomeChips; }
double ChipBalanceLabel::WithoutGift(double balance) const { return std::max(balance - welcomeChips, 0.0); }
double ChipBalanceLabel::Shown(double amount) const { return chipsAreNew ? WithoutGift(amount) : amount; }

void ChipBalanceLabel::Change(double heldBack)
{
    double end = Shown(Balance() - heldBack);
    RollTo(end, end);
}

void ChipBalanceLabel::Start()
{
    using namespace events;
    Follow<UIPurchaseCoinsCollect, CommonUpdateChips, CoinsOnPopupCloseAnimationStarted, WelComeCoinPopupCloseEvent>();
    Events::Instance().AddListener(*this, &ChipBalanceLabel::onSpent);
    Events::Instance().AddListener(*this, &ChipBalanceLabel::onUserUpdate);
    PlayerBalanceLabel::Start();
}

void ChipBalanceLabel::onSpent(const events::UseDollar& event) { Change(event.cost); }
void ChipBalanceLabel::onUserUpdate(const events::ServerUserUpdateEvent& event)
{
    if (!event.usefake) Change(0);
}
