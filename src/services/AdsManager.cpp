#include "services/AdsManager.h"
#include "backend/SocialImpl.h"
#include "bonuses/HourlyBonusController.h"
#include "bonuses/wheel/WheelOffer.h"
#include "core/Device.h"
#include "core/LoginValue.h"
#include "core/QA.h"
#include "core/SocialEngine.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/EnumNames.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Object.h"
#include "engine/Random.h"
#include "engine/Templates.h"
#include "gameshell/OpenGame.h"
#include "lobby/LobbyEvents.h"
#include "models/LobbyModel.h"
#include "services/ActionLog.h"
#include "shop/ShopEvents.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/Stage.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>

namespace {

constexpr const char* Source = "local"; // what the backend is told of the network
constexpr const char *Watched = "success", *Left = "failed";
constexpr float Quiet = 0.15f;           // the music behind an advert
constexpr double BetweenBigPrizes = 300; // seconds; the rule of big prizes has no pause of its own

const LoginValue<int> LeastMemory{"ads_memory_min_size_android", 0}; // megabytes, for a device that shows adverts

using Trigger = AdsManager::Trigger;
const char* NameOf(Trigger trigger)
{
    switch (trigger) {
    case Trigger::hourly_bonus: return Offers::BonusVideo;
    case Trigger::free_wheel: return "popup_ad_video_free_wheel";
    default: return "popup_ad_video_coins";
    }
}
Trigger TriggerOf(std::string_view placement)
{
    return placement == LobbyModel::UnlockPlacement ? Trigger::unlock_game : ExactEnumValue<Trigger>(placement).value_or(Trigger::jogodo);
}

// An advert comes when the prize was seen, and everything else that wants the player.
Routine AdvertAfterTheRound(int gameID)
{
    auto game = [gameID] { return OpenGame::Game() && OpenGame::Game()->GameID() == gameID ? OpenGame::Game() : nullptr; };
    Stage& stage = Stage::Instance();
    Component& screen = SocialEngine::Instance();
    co_await Until([&] {
        if (!game()) return true;
        if (!game()->AutoMode()) return stage.Enter(screen, Act::News);
        stage.Leave(screen); // auto play would wait for the advert, and the advert for the end of auto play
        return false;
    });
    stage.Leave(screen);
    if (game()) AdsManager::Instance().CheckShowInterstitial(Trigger::big_prize, gameID);
}

}

Request* CallAdLog(std::shared_ptr<AdsConfigVO> rule, const std::string& source, const std::string& state, int gameID)
{
    if (!rule) {
        Log("CallClaimRewardAdBonus adsConfigVo == NULL", LogLevel::Error);
        return nullptr;
    }
    Table form{{"type", "ads_log"}, {"ads_id", rule->m_Id}, {"trigger", EnumName(rule->m_Trigger)}, {"ads_type", EnumName(rule->m_Type)},
        {"machine_id", gameID}, {"source", source}};
    if (!state.empty()) form.Set("state", state);
    bool pays = rule->m_Type == AdsConfigVO::EAdsType::rewarded_video && state == Watched;
    Request& request = SocialImpl::Instance().Command("mobile_ads", form, pays ? std::optional(Once{}) : std::nullopt);
    request.Ok([](Reply& reply) { QA::Log("OnAPIAdLog Success" + WriteJson(reply.data)); });
    if (!pays) return &request;

    request.Ok([](Reply& reply) {
        if (!reply.data["reward"]) return;
        Storage::Instance().Coins = reply.Number("coins");
        Events::Instance().Raise(events::RewardAdBonusReceivedEvent(reply.Number("reward")));
    });
    // Not after a late answer: the player has gone on to his bonus without it.
    return &request.OnEnd(AdsManager::Instance(), [trigger = rule->m_Trigger](Request::Result result) {
        if (result != Request::Result::Ok) return;
        if (trigger == AdsConfigVO::EAdsTrigger::free_wheel) WheelOffer::Free().Open();
        if (trigger == AdsConfigVO::EAdsTrigger::hourly_bonus) CallCollectHourly().ShowBusy();
    });
}

AdsManager::AdsManager()
{
    Events::Instance().AddListener(*this, &AdsManager::OnLogin);
    Events::Instance().AddListener(*this, &AdsManager::OnRound);
    Events::Instance().AddListener(*this, &AdsManager::OnPaid);
}

std::shared_ptr<AdsConfigVO> AdsManager::Open(Type type, Trigger trigger, int gameID) const
{
    if (Device::Instance().Memory < LeastMemory) return nullptr;
    auto rule = GetAdsConfigVo(type, trigger);
    const bool always = rule && rule->m_BigPrize > 0; // as often as there are big prizes
    if (!rule || m_Plays || (rule->m_LeftTimes <= 0 && !always)) return nullptr;
    const double pause = always ? BetweenBigPrizes : rule->m_CooldownTime;
    bool shown = rule->m_LeftTimes < rule->m_TotalTimes, waits = shown && TheApp().clock.Date() < rule->m_LastTimesTime + pause;
    bool here =
        rule->m_MachineIdList.empty() || std::ranges::find(rule->m_MachineIdList, std::to_string(gameID)) != rule->m_MachineIdList.end();
    return waits || !here ? nullptr : rule;
}

void AdsManager::OnRound(const events::ServerRoundOverResponseEvent& event)
{
    ++m_Rounds;
    const IGame* game = OpenGame::Game();
    auto rule = GetAdsConfigVo(Type::interstitial, Trigger::big_prize);
    const double bet = game ? double(game->CurrentBet()) * game->Units() : 0;
    if (rule && bet > 0 && event.totalWin >= bet * rule->m_BigPrize)
        SocialEngine::Instance().StartRoutine(AdvertAfterTheRound(game->GameID()));
}

bool AdsManager::HasVideo(std::string_view placement, int gameID) const
{
    return bool(Open(Type::rewarded_video, TriggerOf(placement), gameID));
}

bool AdsManager::ShowAds(Type type, Trigger trigger, std::function<void()> without)
{
    auto rule = Open(type, trigger, SocialImpl::Instance().MachineID);
    auto* popup = rule
        ? PopupManager::Instance().Open<AdVideoPopup>({.popup = "popup_ad_video_coins", .name = NameOf(trigger), .force = bool(without)})
        : nullptr;
    if (popup) popup->Init(rule, std::move(without));
    return popup;
}

bool AdsManager::CheckShowInterstitial(Trigger trigger, int gameID)
{
    auto rule = m_HasPaid ? nullptr : Open(Type::interstitial, trigger, gameID);
    if (!rule || m_Rounds < rule->m_SpinTimes) return false;
    m_Rounds = 0;
    Claim(rule, gameID);
    PlayVideo({});
    return true;
}

void AdsManager::PlayVideo(std::function<void(bool watched)> ended)
{
    Object* made = TemplateRef("services/advert").Create(nullptr); // over everything, as it isn't the game's
    auto* advert = made ? made->Get<AdvertView>() : nullptr;
    m_Plays = advert;
    if (!advert) return ended ? ended(false) : void();
    SoundManager::Instance().SetMusicVolumeScale(Quiet);
    advert->Play(std::move(ended));
}

Request* AdsManager::Claim(const std::shared_ptr<AdsConfigVO>& rule, int gameID)
{
    --rule->m_LeftTimes;
    rule->m_LastTimesTime = TheApp().clock.Date();
    return CallAdLog(rule, Source, Watched, gameID);
}

void AdsManager::Watch(const std::shared_ptr<AdsConfigVO>& rule, int gameID, std::function<void(Request&)> watched)
{
    PlayVideo([=, this](bool toTheEnd) {
        if (toTheEnd) watched(*Claim(rule, gameID));
        else CallAdLog(rule, Source, Left, gameID);
    });
}

// Until the backend knows, no game's server would give him anything for it.
void AdsManager::WatchFor(std::string_view placement, int gameID, std::function<void()> earned)
{
    if (auto rule = Open(Type::rewarded_video, TriggerOf(placement), gameID))
        Watch(rule, gameID, [earned](Request& claim) { claim.ShowBusy().Ok([earned](Reply&) { earned(); }); });
}

// The advert

void AdvertView::Start()
{
    std::size_t shown = std::size_t(app().random.Below(std::int64_t(m_Adverts.size())));
    for (std::size_t i = 0; i < m_Adverts.size(); ++i) m_Adverts[i]->SetActive(i == shown);
    m_CloseButton->SetActive(false);
    OverTheGame::Start();
    StartRoutine(Run());
}

void AdvertView::Leave()
{
    if (m_CloseButton->ActiveSelf()) Close();
}

Routine AdvertView::Run()
{
    double start = app().clock.Real();
    while (!m_Watched) {
        auto gone = float(app().clock.Real() - start);
        m_Progress->SetFill(std::min(1.f, gone / m_Seconds));
        if (gone >= m_CloseAfter) m_CloseButton->SetActive(true);
        m_Watched = gone >= m_Seconds;
        m_Left->SetText(!m_Ended ? "" : m_Watched ? Localize("ad_earned") : Localize("ad_reward_in", {int(std::ceil(m_Seconds - gone))}));
        co_await NextFrame();
    }
    if (auto ended = std::exchange(m_Ended, {})) ended(true); // it is paid even if the program is never seen again
}

void AdvertView::Close() { object().Destroy(); }

void AdvertView::OnDestroy()
{
    if (!object().scene().Root().Alive()) return; // the game is being closed, and nobody waits
    SoundManager::Instance().SetMusicVolumeScale(1);
    if (!m_Pays) Events::Instance().Raise(events::OnISInterstitialAdClosedEvent());
    else if (auto ended = std::exchange(m_Ended, {})) ended(m_Watched);
}

// Coins for it

void AdVideoPopup::Start()
{
    Events::Instance().AddListener(*this, &AdVideoPopup::OnReward);
    if (!m_Rule) return ClosePopup();
    m_Amount->SetText(Utils::FormatBalance(std::round(m_Rule->m_Reward * Storage::Instance().CoinsLevelMultiplier)));
    m_CollectButton->SetActive(false);
    if (m_Without) m_Message->SetKey("ad_on_top_text");
}

void AdVideoPopup::ClosePopup()
{
    auto without = std::exchange(m_Without, {});
    if (std::exchange(m_Earned, false)) FlyRewards("effect_popup_coins", m_Amount->object());
    BasicPopup::ClosePopup();
    if (without) without();
}

void AdVideoPopup::Watch()
{
    AdsManager::Instance().Watch(m_Rule, SocialImpl::Instance().MachineID, [popup = Ref<AdVideoPopup>(this)](Request& claim) {
        if (!popup) return void(claim.Ok(replies::Tell<events::CommonUpdateCoins>));
        popup->m_CanCloseByBackButton = false; // he would go on without the video
        claim.ShowBusy().OnEnd(*popup, [popup](Request::Result result) { popup->OnClaimed(result == Request::Result::Ok); });
    });
}

void AdVideoPopup::OnClaimed(bool paid)
{
    m_CanCloseByBackButton = true;
    if (paid) m_Without = {};
    if (!m_Earned) ClosePopup(); // there is nothing to show
}

void AdVideoPopup::OnReward(const events::RewardAdBonusReceivedEvent& event)
{
    m_Amount->SetText(Utils::FormatBalance(event.reward));
    m_Message->SetKey("ad_thanks");
    m_WatchButton->SetActive(false);
    m_CollectButton->SetActive(true);
    m_Earned = true;
}

void RegisterServices(ComponentTypes& types)
{
    types.Add<AdvertView, Control>("AdvertView")
        .Field("seconds", &AdvertView::m_Seconds)
        .Field("closeAfter", &AdvertView::m_CloseAfter)
        .Field("adverts", &AdvertView::m_Adverts)
        .Field("progress", &AdvertView::m_Progress)
        .Field("left", &AdvertView::m_Left)
        .Field("close", &AdvertView::m_CloseButton)
        .Call("Close", &AdvertView::Close);
    types.Add<AdVideoPopup, BasicPopup>("AdVideoPopup")
        .Field("amount", &AdVideoPopup::m_Amount)
        .Field("watch", &AdVideoPopup::m_WatchButton)
        .Field("collect", &AdVideoPopup::m_CollectButton)
        .Field("message", &AdVideoPopup::m_Message)
        .Call("Watch", &AdVideoPopup::Watch);

    AdsManager::Instance();
    Service<ActionLog>();
    Adverts& adverts = Adverts::Instance();
    adverts.HasVideo = [](std::string_view placement, int gameID) { return AdsManager::Instance().HasVideo(placement, gameID); };
    adverts.PlayVideo = [](std::string_view placement, int gameID, std::function<void()> earned) {
        AdsManager::Instance().WatchFor(placement, gameID, std::move(earned));
    };
    adverts.ShowInterstitial = [](AdsConfigVO::EAdsTrigger trigger, int gameID) {
        return AdsManager::Instance().CheckShowInterstitial(trigger, gameID);
    };
    Offers::Instance().OpenVideo = [](AdsManager::Trigger when, std::function<void()> without) {
        return AdsManager::Instance().ShowAds(AdsManager::Type::rewarded_video, when, std::move(without));
    };
}
