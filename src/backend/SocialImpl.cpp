#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/QA.h"
#include "engine/Clock.h"
#include "engine/Http.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include <algorithm>

namespace {

constexpr Http::Options SmallPicture{.limit = 1 << 20};
constexpr float LeastHeight = 8; // a lower picture only says that there is none

struct GamesPicture {
    Sprite fetched;
};

Routine Fetch(std::string url, std::function<void(const Sprite&)> found, std::function<void()> otherwise)
{
    HttpRequest request = TheApp().http.Get(url, SmallPicture);
    co_await Finished(request);
    Sprite picture = request.Ok() ? Sprite::FromImage(request.Reply().body, 256) : Sprite();
    if (picture && picture.Size().y > LeastHeight) found(picture);
    else otherwise();
}

}

SocialImpl::SocialImpl(eSocialEnvType method)
    : Method(method >= eSocialEnvType::Default && method <= eSocialEnvType::AppleImpl ? method : eSocialEnvType::Default), m_User(Method)
{
    Localization::Instance().SaveLanguage = [](eLanguageCode language) { Instance().SaveLanguage(language); };
}

SocialImpl::~SocialImpl() = default;

SocialImpl& SocialImpl::Instance()
{
    auto& server = SocialEngine::Instance().server;
    if (!server) server = std::make_shared<SocialImpl>();
    return static_cast<SocialImpl&>(*server);
}

// Calls

std::string SocialImpl::ApiURL()
{
    std::string url = TheServer().url;
    return url.ends_with('/') ? url : url + "/";
}

Table SocialImpl::SessionParameters() const
{
    const Storage& storage = Storage::Instance();
    Table parameters;
    if (storage.m_UserDataDictionary) parameters.Set("sid", m_User.SessionID.Get());
    parameters.Set("device_id", Device::Instance().ID);
    parameters.Set("uid", storage.UserID.Get());
    parameters.Set("platform", Storage::PlatformName);
    parameters.Set("ver", Device::Instance().AppVersionNumber);
    return parameters;
}

Request& SocialImpl::callAPI(std::string api, Table getParam, Table postParam, int retry, std::optional<Once> once)
{
    double before = std::exchange(m_LastCall, TheApp().clock.Real());
    std::string action = getParam["action"].Text() + postParam["action"].Text();
    if (m_LastCall - before < 1)
        QA::LogFormat("first api time: {0}, second time: {1}api: {2}, action: {3}", {before, m_LastCall, api, action});

    auto request = std::make_shared<Request>();
    request->m_HasName = once && !once->what.empty();
    if (once) request->m_Once = api + action + " " + (once->what.empty() ? WriteJson(getParam) + WriteJson(postParam) : once->what);
    auto same = std::ranges::find_if(
        m_Requests, [&](const auto& each) { return each->m_Broken && !each->m_Over && each->m_Once == request->m_Once; });
    if (same == m_Requests.end()) {
        request->m_Number = ++m_CallCount;
    } else { // its answer came broken: this one asks for it
        request->m_Number = (*same)->m_Number;
        (*same)->m_Over = true;
    }
    request->m_Page = std::move(api);
    request->m_Query = std::move(getParam);
    request->m_Form = std::move(postParam);
    request->m_Timeout = m_Settings.APITimeout;
    request->m_Retry = retry < 0 ? m_Settings.APIRetry.Get() : retry;
    request->Send(*this);
    m_Requests.push_back(request);
    return *request;
}

void SocialImpl::Update(float deltaTime)
{
    Ref<SocialImpl> alive(this); // a reply may replace the client
    for (const auto& request : std::vector(m_Requests)) {
        if (!request->m_Over) request->Update(*this, deltaTime);
        if (!alive) return;
    }
    std::erase_if(m_Requests, [](const auto& request) { return request->m_Over; });
}

bool SocialImpl::IsPaying() const
{
    return std::ranges::any_of(m_Requests, [](const auto& each) { return !each->m_Once.empty() && !each->m_Over && each->m_Pause <= 0; });
}

Request& SocialImpl::Command(const char* action, const Table& more, std::optional<Once> once)
{
    return callAPI("cmd.php", {}, Table{{"action", action}}.With(more), -1, std::move(once));
}

Request& SocialImpl::Query(const char* action, const Value& json, std::optional<Once> once)
{
    if (once && once->what.empty() && json.IsTable()) {
        Table same = *json.AsTable();
        same.Erase("seed"); // another one each time
        once->what = WriteJson(same);
    }
    return callAPI("cmd.php", {{"action", action}}, json ? Table{{"json", WriteJson(json)}} : Table(), -1, std::move(once));
}

Table SocialImpl::DefaultPost(Table more)
{
    more.Set("seed", TheApp().random.Below(100'000'000));
    more.Set("debug", Table());
    return more;
}

// The server's contents

void SocialImpl::InitExternalContents(const Value& login)
{
    ExternalContents.clear();
    const Value& list = login["external_contents"]["list"];
    for (std::size_t i = 0; i < list.Size(); ++i) {
        auto type = ExactEnumValue<Content>(list[i]["type"].TextView());
        auto content = type ? ExternalContentVO::FactoryCreate(*type) : nullptr;
        if (!content || !content->Init(list[i])) continue;
        ExternalContents.push_back(content);
        if (!content->FileURL().empty()) Storage::Instance().AddAssetToDownload(content->GetAssetDescription());
    }
}

void SocialImpl::RemovePurchasedItem(Content type)
{
    auto found = std::find_if(ExternalContents.begin(), ExternalContents.end(), [&](const auto& content) { return content->Type == type; });
    if (found != ExternalContents.end()) ExternalContents.erase(found);
}

// The backend tells where the picture of a games account lies. If there is none, the device is asked.
void SocialImpl::GetUserPicture(const std::string& i_UserID, std::function<void(const Sprite&)> i_CallBack)
{
    if (Method == eSocialEnvType::AppleImpl) return;
    auto askDevice = [method = Method, i_UserID, i_CallBack] {
        if (AccountClient* account = AccountClient::Find(method)) account->GetPicture(i_UserID, i_CallBack);
    };
    std::string link = Method == eSocialEnvType::GoogleImpl ? UrlDecoded(ReadLoginData("google.pic").Text()) : "";
    if (link.empty()) return askDevice();
    if (const Sprite& known = Own<GamesPicture>().fetched) return i_CallBack(known);
    auto keep = [session = Ref<SocialImpl>(this), i_CallBack](const Sprite& picture) {
        if (session) session->Own<GamesPicture>().fetched = picture;
        i_CallBack(picture);
    };
    SocialEngine::Instance().StartRoutine(Fetch(link + "?sz=100", keep, askDevice));
}
