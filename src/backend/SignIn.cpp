#include "backend/AnalyticsManager.h"
#include "backend/DeepLinkManager.h"
#include "backend/LoginSteps.h"
#include "backend/SignInEvents.h"
#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/QA.h"
#include "core/SceneUtils.h"
#include "core/SocialUserPictureQueue.h"
#include "core/events/Balances.h"
#include "core/events/Session.h"
#include "engine/Log.h"
#include <cmath>
#include <initializer_list>
#include <stdexcept>

namespace {

using enum eSocialEnvType;
constexpr float LogoutPatience = 6; // seconds

template<class E> void Raise() { Events::Instance().Raise(E()); }

std::string ConnectPage(eSocialEnvType method)
{
    return std::string(method == AppleImpl ? "appleid" : AccountNetwork(method)) + "_connect.php";
}

// A player who changed his mind isn't told.
void TellWhyNot(const AccountClient::Answer& answer)
{
    Log(answer.cancelled ? "Login cancelled by Player" : "login error: " + answer.error);
    if (!answer.cancelled) SocialImpl::ShowFailure(answer.error);
}

// What a session can't do without. The rest belongs to features, which are left out when theirs is missing.
const char* FirstMissing(const Value& reply)
{
    for (const char* number : {"time", "levelMultiplier", "chipsLevelMultiplier", "score.coins", "score.chips", "score.level", "score.xp",
             "score.this_level_xp", "score.next_level_xp"})
        if (std::isnan(reply.At(number).Number(std::nan("")))) return number;
    for (const char* text : {"status", "is_block", "sid", "user.id"})
        if (reply.At(text).Text().empty()) return text;
    return reply["mobile_data"].IsTable() ? nullptr : "mobile_data"; // there would be no games
}

}

const char* AccountNetwork(eSocialEnvType method)
{
    switch (method) {
    case FacebookImpl: return "facebook";
    case GoogleImpl: return "google";
    case GuestImpl: return "guest";
    case AppleImpl: return "apple";
    default: return "";
    }
}

AccountClient* AccountClient::Find(eSocialEnvType method)
{
    auto found = All().find(method);
    return found == All().end() ? nullptr : found->second.get();
}

std::string SocialImpl::LoginName() const
{
    std::string_view name = EnumName(Method);
    return Method == Default ? "Social" : std::string(name.substr(0, name.size() - 4)); // without "Impl"
}

// A player who waits to sign in is told soon that nobody answers, and may ask again himself.
void SocialImpl::CallStatus()
{
    auto failed = [](const std::string&) { Raise<events::SocialStatusEvent>(); };
    callAPI("mobile/status.htm", {}, {}, 0).InBackground().Failed(failed).Always([](Reply& reply) {
        const Value& build = reply.data["platform"][Storage::PlatformName];
        events::SocialStatusEvent event;
        event.status = reply.data["status"].Text(event.status);
        event.force_update = build["force_update"].Bool();
        event.app_version = build["app_version"].Text();
        event.app_url = build["app_url"].Text();
        Events::Instance().Raise(event);
    });
}

// The way in: the account on this device first, then our backend

bool SocialImpl::IsLoggedIn() const
{
    if (Method == GuestImpl) return !Storage::Instance().GuestAccessToken.Get().empty();
    AccountClient* account = AccountClient::Find(Method);
    return account && account->IsSignedIn();
}

void SocialImpl::Init()
{
    if (Method == GuestImpl && !IsLoggedIn()) return CreateGuestAccount();
    Raise<events::SocialNetworkInitCompleteEvent>();
}

void SocialImpl::Login(const Value&)
{
    defaultGetParam.Clear();
    defaultPostParam.Clear();
    if (Method == GuestImpl) return IsLoggedIn() ? Connect({.Token = Storage::Instance().GuestAccessToken}) : CreateGuestAccount();
    AccountClient* account = AccountClient::Find(Method);
    if (!account) return Raise<events::SocialLoginFailEvent>();

    account->SignIn([session = Ref<SocialImpl>(this)](const AccountClient::Answer& answer) {
        if (!session) return;
        if (answer.Ok()) return session->Connect(answer.identity);
        TellWhyNot(answer);
        Raise<events::SocialLoginFailEvent>();
    });
}

void SocialImpl::CreateGuestAccount()
{
    QA::Log("Guest account doesn't exist, creating new");
    auto refused = [](const std::string&) {
        TellFailure();
        Raise<events::SocialLoginFailEvent>();
    };
    callAPI("get_guest_token.php", {}, {{"device_id", Device::Instance().ID}})
        .Failed(refused)
        .Ok([this](Reply& reply) {
        std::string token = reply.Need("token").Text();
        Storage::Instance().GuestAccessToken = token;
        Connect({.Token = token});
    }).Refused([refused](Reply&) { refused({}); });
    Raise<events::SocialLogingInEvent>();
}

void SocialImpl::Connect(const AccountIdentity& who)
{
    Storage& storage = Storage::Instance();
    storage.PrefferedLoginMethod = Method;
    storage.LoginPlatform = Method;

    const DeepLinkManager& link = DeepLinkManager::Instance();
    const std::string& advertiser = AnalyticsManager::Instance().m_AdvertisingID;
    Table query, form{{"user_lang", m_Settings.LocaleString()}};
    for (const auto& [key, value] : {std::pair{"bonus_id", link.Bonus_id}, {"referrer", link.Referrer}, {"email_code", link.Email_code}})
        if (!value.empty()) query.Set(key, value);
    query.Set("locale", EnumName(m_Settings.LanguageCode()));
    defaultGetParam.Set("network", AccountNetwork(Method));
    if (!advertiser.empty()) defaultGetParam.Set("advertiser_id", advertiser);

    switch (Method) {
    case FacebookImpl: defaultGetParam.Set("access_token", who.Token); break;
    case GoogleImpl: form.Set("auth_code", who.Code); break;
    case GuestImpl:
        defaultGetParam.Set("token", who.Token);
        form.Set("token", who.Token);
        break;
    default:
        defaultGetParam.Set("apple_id", who.ID);
        for (const auto& [key, value] : {std::pair{"apple_id", who.ID}, {"email", who.Email}, {"fullName", who.Name},
                 {"identityToken", who.Token}, {"authCode", who.Code}})
            form.Set(key, value);
    }
    Request& request = callAPI(ConnectPage(Method), std::move(query), std::move(form));
    request.m_SignsIn = true;
    request.Always([this](Reply& reply) { onAPILogin(reply.data); });
}

void SocialImpl::onAPILogin(const Value& reply)
{
    if (reply["status"] && reply["status"].TextView() != "ok") return reply["force_logout"].Bool() ? Logout() : onConnectFail();
    if (reply["is_block"].Bool()) {
        Storage::Instance().m_UserDataDictionary = reply; // his id belongs into the mail that he may write
        onConnectFail();
        return Raise<events::SocialUserBlockedEvent>();
    }
    if (const char* missing = FirstMissing(reply)) {
        Log("The login reply lacks " + std::string(missing), LogLevel::Error);
        TellFailure();
        return Raise<events::SocialLoginFailEvent>(); // nobody refused him: the device still knows who he is
    }
    Storage::Instance().Init(reply);
    if (const Value& token = reply["google_access_token"]) defaultPostParam.Set("google_access_token", token);
    SocialUserPictureQueue::From() = {BotURL(), [](const std::string& network, const std::string& id, const auto& answer) {
        AccountClient* account = AccountClient::Find(network == AccountNetwork(GoogleImpl) ? GoogleImpl : FacebookImpl);
        if (account) account->GetPicture(id, answer);
        else answer({});
    }};
    m_Models.clear();
    for (const auto& request : m_Requests) request->m_Over = request->m_Over || request->m_Broken; // what it paid is in the balance
    LoginSteps::Instance().Run(*this, reply);
}

void SocialImpl::onConnectFail()
{
    SignOut();
    Raise<events::SocialLoginFailEvent>();
}

void SocialImpl::SignOut()
{
    if (AccountClient* account = AccountClient::Find(Method)) account->SignOut();
    if (Method != GuestImpl) return;
    Storage::Instance().PrefferedLoginMethod = Default;
    Storage::Instance().GuestAccessToken = "";
}

void SocialImpl::ShowFailure(const std::string& text) { Service<FailureBox>().open(text); }

// And out again

void SocialImpl::Logout()
{
    Raise<events::ServerStartLogoutEvent>();
    Storage::Instance().CleanStorage();
    QA::Log("Logout !");
    Request& request = callAPI("cmd.php", {{"action", "logout"}}, {}, 0);
    request.m_Optional = true; // the player is out, whether or not the backend hears of it
    request.m_TimeLeft = LogoutPatience;
    request.Always([this](Reply&) { OnLogout(); }).Failed([this](const std::string&) { OnLogout(); });
    // At once, as the program may be gone before there is an answer: the next player mustn't come into this account.
    if (AccountClient* account = AccountClient::Find(Method)) account->SignOut();
}

void SocialImpl::OnLogout()
{
    Raise<events::AnalyticsServerLogoutEvent>();
    Storage::Instance().Clean();
    Storage::Instance().CleanStorage();
    Raise<events::ServerLogoutEvent>();
}

void SocialImpl::CallDeleteUser()
{
    callAPI("cmd.php", {{"action", "delete_user"}}, {}, -1, Once{}).ShowBusy().TellsItself().Always([this](Reply& reply) {
        if (!reply.data["status"]) throw std::runtime_error("Delete User Server data no status");
        if (reply.Ok()) {
            SignOut();
            Storage::Instance().GuestAccessToken = "";
            OnLogout(); // wherever he is, as the answer may come late
        }
        Events::Instance().Raise(events::OnServerDeleteUser(reply.Ok()));
    });
}

void SocialImpl::SaveLanguage(eLanguageCode language)
{
    QA::Log("SaveLanguage !");
    Command("settings", {{"lang", EnumName(language)}});
}

// A guest gets a social or a games account

void SocialImpl::BeginAnew(eSocialEnvType method)
{
    Storage::Instance().PrefferedLoginMethod = method;
    SceneUtils::LoadScene(0);
}

void SocialImpl::LinkAccount(eSocialEnvType method)
{
    if (m_User.IsLinked()) return BeginAnew(method);
    AccountClient* account = AccountClient::Find(method);
    if (!account) return;
    account->SignOut(); // he may want another one than last time
    account->SignIn([session = Ref<SocialImpl>(this), method](const AccountClient::Answer& answer) {
        if (!answer.Ok()) TellWhyNot(answer);
        else if (session) session->LinkAccount(method, answer.identity);
    });
}

void SocialImpl::LinkAccount(eSocialEnvType method, const AccountIdentity& who)
{
    const char* network = AccountNetwork(method);
    Table form{{"network", network}};
    if (method == GoogleImpl) form.Set("auth_code", who.Code);
    else form.Set("token", who.Token);
    callAPI("link_account.php", {}, std::move(form), -1, Once{network})
        .ShowBusy()
        .TellsItself()
        .Ok([method, network](Reply& reply) {
        WriteLoginData("is_link", true);
        WriteLoginData("link_network", network);
        if (method == GoogleImpl) return;
        Storage::Instance().Coins = reply.Number("coins");
        Raise<events::CommonUpdateCoins>();
        Raise<events::SocialGuestLinkCompleteEvent>();
    }).Refused([](Reply& reply) {
        ShowFailure(Localize(reply.data["message"].Text("purchase_error_text")));
    }).OnEnd(*this, [method](Request::Result result) { // not after a late answer: he may be in a game by then
        if (result == Request::Result::Ok && method == GoogleImpl) BeginAnew(method);
    });
}
