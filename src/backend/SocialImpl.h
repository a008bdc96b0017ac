#pragma once
#include "backend/AccountClient.h"
#include "backend/AdsConfigVO.h"
#include "backend/AgeVO.h"
#include "backend/ExternalContentVO.h"
#include "backend/InviteRewardVO.h"
#include "backend/LoyaltyVO.h"
#include "backend/PendingRoundVO.h"
#include "backend/Request.h"
#include "backend/SettingsVO.h"
#include "backend/SocialUserVO.h"
#include "core/SocialEngine.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

// The backend client and the player's session. There is one at a time, SocialEngine's `server`: a plain one at first, then the
// one for the way in that was remembered or chosen. What a sign-in built goes with it.
class SocialImpl final : public ISocialServer, public Tracked {
public:
    explicit SocialImpl(eSocialEnvType method = eSocialEnvType::Default); // an unknown number is Default
    ~SocialImpl() override;
    static SocialImpl& Instance();

    // ---- Any call to the backend: a page, what goes into its address, what goes into its form. -1: as often as the settings say.
    // A feature makes its calls in files of its own (models/Survey); those below belong to everybody.
    Request& callAPI(std::string api, Table getParam = {}, Table postParam = {}, int retry = -1, std::optional<Once> once = {});
    Request& Command(const char* action, const Table& more = {}, std::optional<Once> once = {}); // all in the form
    // the action in the address, the rest as JSON
    Request& Query(const char* action, const Value& json = {}, std::optional<Once> once = {});
    Table defaultGetParam, defaultPostParam; // go with every call, unless it has its own
    void Update(float deltaTime) override;

    struct Server {
        std::string url;
        bool players = false;
    }; // players: theirs, not one to try things out
    static Server& TheServer() { return Service<Server>(); } // the program's start fills it in
    static std::string ApiURL();                             // ends with "/"
    static bool IsTestEnv() { return !TheServer().players; }
    static Table DefaultPost(Table more = {});                               // what goes with a command as JSON
    static std::string BotURL() { return ReadLoginData("cdn_host").Text(); } // where the pictures of robot players lie

    // ---- Signing in and out.
    const eSocialEnvType Method;
    std::string LoginName() const; // "Guest", "Facebook"...; "Social" for the plain client
    void CallStatus();             // SocialStatusEvent
    void Init();                   // SocialNetworkInitCompleteEvent once Login may be called
    // a message box, which is built above
    static inline std::function<void(const std::string& text)> ShowFailure = [](const std::string&) {};
    static void TellFailure() { ShowFailure(Localize("purchase_error_text")); } // without a reason that a player would understand
    void Login(const Value& config = {}) override;                              // SocialLoginEvent or SocialLoginFailEvent
    bool IsLoggedIn() const override;                                           // the account is known on this device
    void Logout();
    void CallDeleteUser(); // OnServerDeleteUser
    bool getIsDeleteUser() const { return ReadLoginData("is_delete_user").TextView() == "1"; }
    void Resume(double) override {} // the server's clock runs on by itself
    void SaveLanguage(eLanguageCode language);
    // a guest's, to a social or a games account that he chooses. SocialGuestLinkCompleteEvent. Once linked, he comes in with it
    void LinkAccount(eSocialEnvType method);
    static void BeginAnew(eSocialEnvType method); // the game, with this way in

    // ---- Who plays, and how.
    const SocialUserVO& GetUserVO() const { return m_User; }
    const SettingsVO& getSettingsVO() const { return m_Settings; }
    const ::GameVO GameVO;
    ::LoyaltyVO LoyaltyVO() const { return ::LoyaltyVO(ReadLoginData("loyalty")); }
    int MachineID = 0, CurrentBet = 0; // of the open game
    double CurrentBetPrizeAmount = 0;  // chosen last in the bet selector
    bool HasRoundPending = false;      // the line to the game server broke while a win was unpaid

    // ---- What the features built from the login data; see LoginSteps.
    template<class T, class... Args> T& Make(Args&&... args)
    {
        auto made = std::make_shared<T>(std::forward<Args>(args)...);
        Set(made);
        return *made;
    }
    template<class T> void Set(std::shared_ptr<T> model) { m_Models[typeid(T)] = std::move(model); }
    template<class T> T* Get() const // none when that feature is absent
    {
        auto found = m_Models.find(typeid(T));
        return found == m_Models.end() ? nullptr : static_cast<T*>(found->second.get());
    }
    std::function<void(const Value& progress)> UpdateMission; // mission_id, mission_value: the mission model listens

    // ---- What the server offers: banks, offers, popups, wheels... in its order.
    using Content = ExternalContentVO::TypeEnum;
    std::vector<std::shared_ptr<ExternalContentVO>> ExternalContents;
    template<class T = ExternalContentVO> std::vector<std::shared_ptr<T>> ContentsOf(Content type) const
    {
        std::vector<std::shared_ptr<T>> found;
        for (const auto& content : ExternalContents)
            if (content->Type == type) found.push_back(std::static_pointer_cast<T>(content));
        return found;
    }
    template<class T = ExternalContentVO> std::shared_ptr<T> FirstContent(Content type) const
    {
        auto found = ContentsOf<T>(type);
        return found.empty() ? nullptr : found.front();
    }
    template<class T = ExternalContentVO> std::shared_ptr<T> LastContent(Content type) const
    {
        auto found = ContentsOf<T>(type);
        return found.empty() ? nullptr : found.back();
    }
    void RemovePurchasedItem(Content type); // the first of them
    void InitExternalContents(const Value& login);
    std::shared_ptr<BonusVO> getBonusVO(std::string_view bonus_id) const;
    bool RemoveBonusVO(std::string_view bonus_id);
    std::shared_ptr<::CustomVO> CustomVO() const { return FirstContent<::CustomVO>(Content::variables); }

    std::vector<PendingRoundVO> PendingRoundVOs; // prizes to claim
    std::vector<InviteRewardVO> InviteRewards;   // for friends who came
    std::string BonusStatus;                     // why the bonus of a link can't be had; empty when it can
    AgeVO AgeModel;

    // ---- Adverts: the server's rules, and whether this device may show any.
    const std::vector<std::shared_ptr<::AdsConfigVO>>& AdsConfigVO();
    // none: not offered there
    std::shared_ptr<::AdsConfigVO> GetAdsConfigVo(::AdsConfigVO::EAdsType type, ::AdsConfigVO::EAdsTrigger trigger);
    void RefreshAdsConfig(const Value& reply);
    const LoginValue<int> AdsMemoryMinSize{"ads_memory_min_size_android", 0};
    const LoginValue<std::string> AdsWebViewMinVersion{"ads_web_view_min_version_android", ""};
    const LoginValue<std::string> AdsWebViewPackageName{"ads_web_view_package_name_android", ""};
    const LoginValue<bool> AdsIsGetWebViewFroJson{"ads_is_get_web_view_json_android", false};
    static inline std::function<bool(std::string_view placement)> HasVideo; // the ad network tells
    static inline std::function<void(std::string_view placement, int gameID, std::function<void()> watched)> PlayVideo;
    // true: one shows. OnISInterstitialAdClosedEvent ends it, also when it fails
    static inline std::function<bool(::AdsConfigVO::EAdsTrigger trigger, int gameID)> ShowInterstitial;
    bool HasAD(std::string_view placement) const { return HasVideo && HasVideo(placement); }
    // "success" of a rewarded video pays
    Request* CallAdLog(std::shared_ptr<::AdsConfigVO> rule, const std::string& source, const std::string& state, int gameID);
    static inline std::function<void()> OpenFreeWheel; // the wheels do, after an advert for one

    // ---- Bonuses, wheels, levels.
    Request& CallCollectHourly(); // SocialHourlyCollectEvent
    Request& CallWheelSpin();     // SocialWheelResponseEvent
    Request& CallPurchasedWheelSpin();
    Request& CallCollectDaily();                      // SocialDailyResponseEvent
    Request& CallCollectDaily25();                    // the caller reads the reply
    Request& CallLevelUp();                           // ServerLevelUpUpdateEvent. One at a time: a second call gets the first one's request
    Request& CallGetMachineBetSteps(int lastest_bet); // SocialMachineBetStepsUpdate

    // ---- Offers and web payments.
    Request& CallUpdateCountDownOfPo(const std::string& productID, std::function<void(int)> updateCountDown);
    Request& CallGetPOTimer(const std::string& poID, Content type = Content::po); // SocialPOTimerUpdatedEvent
    Request& CallGetSuperOfferPOTimer(const std::string& poID) { return CallGetPOTimer(poID, Content::rolling_po); }
    struct WebOrder {
        std::string Hash, PayName, ChannelID, Currency;
        float Price = 0;
    };
    Request& CallZembraGetProductHash(const WebOrder& order);    // UIGetZembraPurchaseHashComplete
    Request& CallGetProductHash(const std::string& productHash); // UIGetSecretBankPurchaseHashComplete
    Request& CallGetSecretPurchase();                            // UISecretBankPurchaseComplete
    Request& CallCollectSecretBankItem(int pendingID);           // UIPurchaseCoinsCollect, UICollectSecretBankItem

    // ---- Missions, puzzles, tournaments, clubs. The models read the replies.
    Request& CallCollectPuzzle();
    Request& CallTournamentHistory();
    Request& CallGetClubSeasonData();                         // ServerUpdateSeasonInfo, whatever the answer
    bool TryUpdateSeasonInfo();                               // at most every three minutes
    std::function<void(const Value& reply)> UpdateClubSeason; // the club model listens
    Request& CallCollectMessage(std::int64_t id);             // ServerCollectActivityMessage

    // ---- What the player tells about himself.
    Request& CallSubmitEmail(const std::string& i_Email); // SocialUserInfoUpdateEvent, also when it fails
    Request& CallSubmitPhone(const std::string& phoneNumber);
    Request& CallVerifyPersonalInfo(const std::string& code, const std::string& type); // "email" or "telephone"
    Request& CallCollectInfoBonus(const std::string& type);                            // SocialUserInfoBonusCollectedEvent
    Request& CallUpdateSMSSetting(int value);
    Request& CallSaveUserPreference(const Table& answers); // SocialUserPreferenceUpdateEvent
    Request& CallConfirmAge(int age);                      // ServerConfirmAgeEvent
    Request& CallSaveTutorial(int stepID);                 // the caller reads the reply
    void CallSendInitialGift(const std::string& amount);
    void CallFirstEnterRoom(int machineId);
    void CallFirstSpin(int machineId);
    void CallSendInstallReferrer(Table referrer);

    // ---- Gifts and credits.
    Request& CallCollectBonusLink(const std::string& bonus_id); // SocialBonusLinkCollectedEvent
    Request& CallCollectNewUserPigbank();                       // NewUserPigBankCollected
    Request& CallCollectPendingBonus(const std::string& i_Bonus_id);
    void CallGetClaimBonuses();                              // SocialPendingRoundFoundEvent; only after a round broke off
    Request& CallCollectSecondDayBonus();                    // SecondDayFreeSpinTimesEvent
    Request& CallConfirmVIPMessage(int id, bool gift);       // SocialBonusCoinsCollectedEvent
    Request& CallClaimInviteReward(const std::string& hash); // SocialUserInviteRewardUpdateEvent

    // ---- Friends: with a social account; a games account only collects gifts.
    void CallGetFriendInviteList(); // SocialFriendListResponseEvent
    void CallGetGiftSendList();
    void CallInviteFriends(const std::vector<Friend>& i_InvitedFriends); // SocialFriendInviteResponseEvent
    void CallSendGifts(const std::vector<Friend>& i_InvitedFriends);     // SocialGiftInviteResponseEvent
    void CallCollectAllGifts();                                          // SocialGiftCollectResponseEvent
    void CallCheckIfUserGotGifts();                                      // SocialCheckUserGiftsEvent, if there are any
    bool HasFriends() const { return SocialAccount(); }
    void WinTournament(float prize);                                                                 // shares it
    void GetUserPicture(const std::string& i_UserID, std::function<void(const Sprite&)> i_CallBack); // "me": the player's own

private:
    friend class Request;
    Table SessionParameters() const;
    Request& SpinWheel(const char* action);
    Request& SecretPurchase(const char* type, Table more, std::optional<Once> once = {});
    Request& SaveUserInfo(const char* type, const Table& more, std::optional<Once> once = {});
    Request& SubmitContact(const char* type, const char* toldType, const std::string& value);
    void LogAction(const char* type, Table more);
    AccountClient* SocialAccount() const; // none for players without one
    Table FriendPost(Table more) const;

    void CreateGuestAccount();
    void LinkAccount(eSocialEnvType method, const AccountIdentity& who);
    void Connect(const AccountIdentity& who);
    void onAPILogin(const Value& reply);
    void onConnectFail();
    void SignOut();
    void OnLogout();
    void ReadAds(const Value& rules);

    std::vector<std::shared_ptr<Request>> m_Requests;
    std::weak_ptr<Request> m_LevelUp;
    int m_CallCount = 0;
    double m_LastCall = -1; // real seconds since the start
    std::unordered_map<std::type_index, std::shared_ptr<void>> m_Models;
    std::optional<std::vector<std::shared_ptr<::AdsConfigVO>>> m_Ads; // none: not read yet
    double m_SeasonInfoUpdateCD = 0;                                  // a date of the server
    SocialUserVO m_User;
    SettingsVO m_Settings;
};
