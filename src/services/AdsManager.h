#pragma once
#include "backend/BonusEvents.h"
#include "core/events/Session.h"
#include "engine/Graphic.h"
#include "gameserver/RoundOverEvent.h"
#include "models/Adverts.h"
#include "shop/ShopEvents.h"
#include "ui/BasicPopup.h"
#include "ui/OverTheGame.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class AdvertView;
class Request;
namespace events {
struct RewardAdBonusReceivedEvent;
struct UIPurchaseComplete;
}

// Where adverts are shown, as the backend's rules say: how often, with what pause, after how many rounds, and what a watched one
// brings. Adverts are our own: this device has no network for them.
class AdsManager final : public Tracked {
public:
    static AdsManager& Instance() { return Service<AdsManager>(); }
    AdsManager();
    using Type = AdsConfigVO::EAdsType;
    using Trigger = AdsConfigVO::EAdsTrigger;

    // Offers a video that pays, and then leads to what its trigger says. A player who doesn't watch it goes on without. False: there is
    // none now.
    bool ShowAds(Type type, Trigger trigger, std::function<void()> without = {});
    bool CheckShowInterstitial(Trigger trigger, int gameID);         // between two views
    bool HasVideo(std::string_view placement, int gameID = 0) const; // a trigger's name, or whatever an advert network calls its own
    void PlayVideo(std::function<void(bool watched)> ended);         // called as soon as it was watched to its end, or closed before
    // Plays one that pays. `watched` is called as soon as it has come to its end, with the call that pays.
    void Watch(const std::shared_ptr<AdsConfigVO>& rule, int gameID, std::function<void(Request& claim)> watched);
    void WatchFor(std::string_view placement, int gameID, std::function<void()> earned); // one that pays with something else than coins

private:
    std::shared_ptr<AdsConfigVO> Open(Type type, Trigger trigger, int gameID) const; // a rule that allows one now
    Request* Claim(const std::shared_ptr<AdsConfigVO>& rule, int gameID);            // one was watched: the backend hears of it
    void OnLogin(const events::SocialLoginEvent&)
    {
        m_Rounds = 0;
        m_HasPaid = false;
    }
    void OnRound(const events::ServerRoundOverResponseEvent& event);
    void OnPaid(const events::UIPurchaseComplete&) { m_HasPaid = true; }
    int m_Rounds = 0;       // since the last advert between views
    bool m_HasPaid = false; // players who have paid see no adverts between views
    Ref<AdvertView> m_Plays;
};

// Tells the backend of an advert; "success" of a rewarded video pays. None without a rule.
Request* CallAdLog(std::shared_ptr<AdsConfigVO> rule, const std::string& source, const std::string& state, int gameID);

// An advert over everything. It can be closed early, also with the back key; then it doesn't count as watched.
class AdvertView final : public OverTheGame {
public:
    void Play(std::function<void(bool watched)> ended) // none: it pays nothing
    {
        m_Pays = bool(ended);
        m_Ended = std::move(ended);
    }
    void Close();
    void Start() override;
    void OnDestroy() override;

    float m_Seconds = 8, m_CloseAfter = 3; // how long it is, and when the way out comes
    std::vector<Ref<Object>> m_Adverts;    // one of them is shown
    Ref<Image> m_Progress;
    Ref<Text> m_Left; // until the reward
    Ref<Object> m_CloseButton;

private:
    Routine Run();
    void Leave() override;
    std::function<void(bool)> m_Ended;
    bool m_Pays = false, m_Watched = false;
};

// Coins for a video: what it brings, and then that it came.
class AdVideoPopup final : public BasicPopup {
public:
    void Init(std::shared_ptr<AdsConfigVO> rule, std::function<void()> without)
    {
        m_Rule = std::move(rule);
        m_Without = std::move(without);
    }
    void Watch();
    void Start() override;
    void ClosePopup() override; // what was earned flies to the balance, however it closes

    Ref<Text> m_Amount;
    Ref<Object> m_WatchButton, m_CollectButton; // the first with the way to say no
    Ref<Text> m_Message;

private:
    void OnReward(const events::RewardAdBonusReceivedEvent& event);
    void OnClaimed(bool paid);
    std::shared_ptr<AdsConfigVO> m_Rule;
    bool m_Earned = false;
    std::function<void()> m_Without; // called when the player closes it without having watched
};

void RegisterServices(class ComponentTypes& types);
