#include "social/LobbySteps.h"
#include "backend/DeepLinkManager.h"
#include "backend/SocialImpl.h"
#include "bonuses/ScratchCard.h"
#include "core/DownloadManager.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include "engine/Files.h"
#include "engine/Preferences.h"
#include "models/Adverts.h"
#include "models/ContactInfo.h"
#include "models/Friends.h"
#include "models/PendingRounds.h"
#include "models/TutorialManager.h"
#include "social/PopupSignUpGift.h"
#include "ui/LobbyEntry.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

namespace {

const StoredValue<bool> ShowRatePopup{"show_rate_popup", true};

constexpr std::size_t LeastTexts = 150'001;             // bytes; a smaller table is a broken one
constexpr float BeforeClaims = 1, AfterBrokenLine = 25; // seconds. Somebody who lost his line to a game has 20 to come back to his round
constexpr const char* Probe = "room.part";
constexpr std::size_t LeastRoom = 64 << 10; // bytes that a device must have free

const StoredValue<int> LinkPopupDay{"link_popup", 0}; // the day of the month on which it showed last

void Open(const char* popup, bool backgroundClose = false)
{
    PopupManager::Instance().Open({.popup = popup, .backgroundClose = backgroundClose});
}
bool IsSettledIn() { return TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift); }

// Saves again what found no room before. If there is still none, the player is told, so that he can make room before he wins more.
void WarnOfFullDevice()
{
    const Folder& player = TheApp().files.player;
    bool files = KeepLocalFiles(), settings = TheApp().preferences.Save();
    if (!files || !settings || !player.Write(Probe, std::string(LeastRoom, ' '))) ShowMessage("device_full");
    player.Remove(Probe);
}

void ShowDailyGift()
{
    if (!SocialImpl::Instance().GetUserVO().WasDailay25Collected()) Open("popup_daily_25");
}

void ShowWelcomeChips()
{
    if (IsSettledIn() && SocialImpl::Instance().GetUserVO().IsReceiveWelcomeChips) Open("popup_welcome_chip");
}

void ShowPersonalOffers()
{
    const LoginValue<bool> seen{"seen_presonal", false};
    const Offers& offers = Offers::Instance();
    if (!IsSettledIn() || seen || !offers.IsStoreReady || !offers.IsStoreReady()) return;
    seen = true;
    offers.Show(eTriggerType::enter_lobby, TriggerSet::AnyGame, Offers::Personal);
}

void AskForRating()
{
    const Storage& storage = Storage::Instance();
    const SocialImpl& session = SocialImpl::Instance();
    if (!IsSettledIn() || session.GetUserVO().AmountOfDaysInARow() <= 0 || !session.getSettingsVO().EnableRateUs) return;
    if (!ShowRatePopup || !storage.IsOpenRate) return;
    Open("popup_rate_up");
    ShowRatePopup = false;
}

// Shows the bonus of the link that has started the game, or tells why it can't be collected.
void ShowBonusOfLink()
{
    auto& link = DeepLinkManager::Instance();
    if (link.Bonus_id.empty()) return;
    std::string whyNot = ReadLoginData("bonuses_status")[link.Bonus_id].Text();
    if (auto bonus = getBonusVO(link.Bonus_id); bonus && whyNot.empty()) return ScratchCard::ShowLinkBonus(bonus);
    if (!whyNot.empty()) ShowError(whyNot + "-PopupSocialHandler", Localize("bonus_" + whyNot), false);
    link.ClearBonusID();
}

// What a round has brought that the player left. If it was his line that broke, the round isn't over at once.
void LookForClaims()
{
    auto& engine = SocialEngine::Instance();
    engine.RunLater(BeforeClaims, AskForClaims);
    engine.RunLater(AfterBrokenLine, [&engine] {
        if (engine.getCurrentViewName() == SocialEngine::VIEW_LOBBY) AskForClaims(); // elsewhere it waits until he comes back
    });
}

void OfferAccountLink()
{
    int today = PartsOf(TheApp().clock.Date(), TheApp().clock.ZoneMinutes()).day;
    if (!IsSettledIn() || SocialImpl::Instance().GetUserVO().IsLinked() || LinkPopupDay == today) return;
    if (PopupManager::Instance().HasPopup("popup_signupgift")) return; // one question about the account a day is enough
    LinkPopupDay = today;
    Open("popup_link_facebook", true);
}

}

void RegisterLobbySteps()
{
    auto& entry = LobbyEntry::Instance();
    entry.Set("full device", WarnOfFullDevice);
    entry.Set("e-mail gift", [] {
        if (PopupSignUpGift::IsDue()) Open("popup_signupgift");
    });
    entry.Set("daily gift", ShowDailyGift);
    entry.Set("welcome chips", ShowWelcomeChips);
    entry.Set("personal offers", ShowPersonalOffers);
    entry.Set("rate us", AskForRating);
    entry.Set("bonus of a link", ShowBonusOfLink);
    entry.Set("server popups", [] { Offers::Instance().Show(eTriggerType::enter_lobby, TriggerSet::AnyGame, Offers::JustPopups); });
    entry.Set("gifts of friends", [] { CallCheckIfUserGotGifts(); });
    entry.Set("offers on return", [] { Offers::Instance().Show(eTriggerType::back_to_lobby); });
    entry.Set("advert", [] { Adverts::Instance().ShowInterstitial(AdsConfigVO::EAdsTrigger::exit_game, 0); });
    entry.Set("claims", LookForClaims);
    entry.Set("account link", OfferAccountLink);
}

void LoadDownloadedTexts()
{
    const Folder& player = TheApp().files.player;
    for (const std::string& file : player.List()) {
        if (!file.starts_with("Download_languages_")) continue;
        auto table = player.Read(file);
        if (table && table->size() >= LeastTexts) Localization::Instance().Load(std::move(*table));
    }
}
