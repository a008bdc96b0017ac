#include "account/GuestLink.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Input.h"
#include "engine/Tween.h"
#include "ui/effects/CoinsEffect.h"
#include <cmath>

namespace {

const StoredValue<std::int64_t> LastTimeReminderShowed{"connect_reminder"}; // a date; 0: never

constexpr float CoinsFly = 2, AfterCoins = 5, LeastShown = 3.5f, Pulse = 0.4f;
constexpr double Day = 86400;
const LoginValue<double> GuestLinkBaseCoins{"guest_link_account_base_coins", 0}; // at level 1

}

// Halves are rounded to the even neighbour.
double GuestLinkCoins() { return std::nearbyint(GuestLinkBaseCoins * Storage::Instance().CoinsLevelMultiplier); }

void GuestLinkButtonController::Register(ComponentTypes& types)
{
    types.Add<GuestLinkButtonController>("GuestLinkButtonController")
        .Field("coins", &GuestLinkButtonController::m_TextGuestCoins)
        .Field("block", &GuestLinkButtonController::m_Block)
        .Call("OnLinkButtonClicked", &GuestLinkButtonController::OnLinkButtonClicked);
}

void GuestLinkButtonController::Start()
{
    m_Block->SetActive(false);
    if (SocialImpl::Instance().Method != eSocialEnvType::GuestImpl) return object().SetActive(false);
    updateLinkBonusAmount();
    Events::Instance().AddListener(*this, &GuestLinkButtonController::OnLevelUp);
    Events::Instance().AddListener(*this, &GuestLinkButtonController::OnLinked);
}

void GuestLinkButtonController::updateLinkBonusAmount()
{
    bool linked = SocialImpl::Instance().GetUserVO().IsLinked();
    m_Current = linked ? 0 : GuestLinkCoins();
    m_TextGuestCoins->SetText(linked ? Localize("login") : Utils::FormatNumber(m_Current));
}

void GuestLinkButtonController::OnLinkButtonClicked()
{
    SocialImpl& session = SocialImpl::Instance();
    session.LinkAccount(session.GetUserVO().LinkedNetwork() == "google" ? eSocialEnvType::GoogleImpl : eSocialEnvType::FacebookImpl);
}

Routine GuestLinkButtonController::waitForCoinEffect()
{
    m_Block->SetActive(true);
    FlyRewards("effect_link_coins", m_TextGuestCoins->object(), EffectManager::eEffectLayer::NormalEffect);
    NumberTo(*this, m_Current, 0, CoinsFly, [this](double coins) { m_TextGuestCoins->SetText(Utils::FormatNumber(coins)); });
    co_await Seconds(AfterCoins);
    SocialImpl::BeginAnew(eSocialEnvType::FacebookImpl);
}

void GuestConnectReminderManager::Register(ComponentTypes& types)
{
    types.Add<GuestConnectReminderManager>("GuestConnectReminderManager")
        .Field("reminder", &GuestConnectReminderManager::m_Reminder)
        .Field("days", &GuestConnectReminderManager::showFrequency)
        .Field("leaving", &GuestConnectReminderManager::duration);
}

void GuestConnectReminderManager::Awake() { m_Reminder->SetActive(false); }

void GuestConnectReminderManager::ShowReminder()
{
    const SocialImpl& session = SocialImpl::Instance();
    double now = app().clock.Date();
    if (session.Method != eSocialEnvType::GuestImpl || session.GetUserVO().IsLinked()) return;
    if (now - double(LastTimeReminderShowed.Get()) < showFrequency * Day) return;
    LastTimeReminderShowed = std::int64_t(now);
    m_Reminder->SetActive(true);
    ScaleTo(*m_Reminder, 1.2f, Pulse).SetLoops(4, Loop::BackAndForth);
}

void GuestConnectReminderManager::Update()
{
    timer += app().clock.Delta();
    if (m_Leaving || !m_Reminder->ActiveSelf()) return;
    bool read = timer >= LeastShown && !app().input.Touches().empty();
    if (!read && !SocialImpl::Instance().GetUserVO().IsLinked()) return;
    m_Leaving = true;
    ScaleTo(*m_Reminder, 0, duration).SetOwner(*this).OnComplete([this] { m_Reminder->SetActive(false); });
}
