#pragma once
#include "backend/AccountClient.h"
#include "backend/ExternalContentVO.h"
#include "backend/LoyaltyVO.h"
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
    // The calls themselves stand beside their features (models/Survey).
    Request& callAPI(std::string api, Table getParam = {}, Table postParam = {}, int retry = -1, std::optional<Once> once = {});
    // Calls cmd.php with the action and `more` in the form.
    Request& Command(const char* action, const Table& more = {}, std::optional<Once> once = {});
    // Calls cmd.php with the action in the address and `json` in the form.
    Request& Query(const char* action, const Value& json = {}, std::optional<Once> once = {});
    Table defaultGetParam, defaultPostParam; // go with every call, unless it has its own
    void Update(float deltaTime) override;
    bool IsPaying() const; // an answer is on its way that adds to the player's balance

    struct Server {
        std::string url;
        bool players = false; // a server with real players, not one for tests
    };
    static Server& TheServer() { return Service<Server>(); } // the program's start fills it in
    static std::string ApiURL();                             // ends with "/"
    static bool IsTestEnv() { return !TheServer().players; }
    static Table DefaultPost(Table more = {});                               // what goes with a command as JSON
    static std::string BotURL() { return ReadLoginData("cdn_host").Text(); } // where the pictures of robot players lie

    // ---- Signing in and out.
    const eSocialEnvType Method;
    std::string LoginName() const;                    // "Guest", "Facebook"...; "Social" before a way in is chosen
    void CallStatus();                                // asks whether the backend is there; SocialStatusEvent tells
    void Init();                                      // SocialNetworkInitCompleteEvent tells when Login may be called
    static void ShowFailure(const std::string& text); // in a message box
    static void TellFailure() { ShowFailure(Localize("purchase_error_text")); } // when there is no reason that a player would understand
    struct FailureBox {                                                         // opens the message box, which the modules above provide
        std::function<void(const std::string& text)> open = [](const std::string&) {};
    };
    void Login(const Value& config = {}) override; // SocialLoginEvent or SocialLoginFailEvent tells the result
    bool IsLoggedIn() const override;              // the device remembers an account of this kind
    void Logout();
    void CallDeleteUser(); // deletes the account; OnServerDeleteUser tells the result
    bool getIsDeleteUser() const { return ReadLoginData("is_delete_user").TextView() == "1"; }
    void Resume(double) override {} // nothing to do: the server's clock runs on
    void SaveLanguage(eLanguageCode language);
    // Links a guest to an account of this network, with which he signs in from then on. SocialGuestLinkCompleteEvent tells the result.
    void LinkAccount(eSocialEnvType method);
    static void BeginAnew(eSocialEnvType method); // starts the game anew, and signs in this way
    // The picture of a person in the network in which the player has signed in. "me" is the player himself.
    void GetUserPicture(const std::string& i_UserID, std::function<void(const Sprite&)> i_CallBack);

    // ---- The player, and how he signed in.
    const SocialUserVO& GetUserVO() const { return m_User; }
    const SettingsVO& getSettingsVO() const { return m_Settings; }
    const ::GameVO GameVO;
    ::LoyaltyVO LoyaltyVO() const { return ::LoyaltyVO(ReadLoginData("loyalty")); }
    int MachineID = 0;                // the open game, or the last one
    double CurrentBetPrizeAmount = 0; // the bet that was chosen last in the bet selector
    bool HasRoundPending = false;     // a prize may wait at the backend that a game could not tell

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
    // The same for what a feature keeps until the next sign-in: made when it is first asked for.
    template<class T> T& Own()
    {
        T* known = Get<T>();
        return known ? *known : Make<T>();
    }
    std::function<void(const Value& progress)> UpdateMission; // the mission model hears mission_id and mission_value here
    std::function<void()> AskForClaims;                       // asks for prizes that wait, and for the balances
    bool KnowsCalls() const { return m_KnowsCalls; }          // the backend knows calls by their numbers, and may be asked again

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
    void RemovePurchasedItem(Content type); // removes the first one of this type
    void InitExternalContents(const Value& login);
    std::shared_ptr<::CustomVO> CustomVO() const { return FirstContent<::CustomVO>(Content::variables); }

private:
    friend class Request;
    Table SessionParameters() const;

    void CreateGuestAccount();
    void LinkAccount(eSocialEnvType method, const AccountIdentity& who);
    void Connect(const AccountIdentity& who);
    void onAPILogin(const Value& reply);
    void onConnectFail();
    void SignOut();
    void OnLogout();

    std::vector<std::shared_ptr<Request>> m_Requests;
    int m_CallCount = 0;
    bool m_KnowsCalls = false; // its answers have a "call"
    double m_LastCall = -1;    // real seconds since the start
    std::unordered_map<std::type_index, std::shared_ptr<void>> m_Models;
    SocialUserVO m_User;
    SettingsVO m_Settings;
};
