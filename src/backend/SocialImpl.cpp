#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/QA.h"
#include "engine/Clock.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include <algorithm>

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

std::shared_ptr<BonusVO> SocialImpl::getBonusVO(std::string_view bonus_id) const
{
    for (const auto& bonus : ContentsOf<BonusVO>(Content::bonus))
        if (bonus->Bonus_id == bonus_id) return bonus;
    return nullptr;
}

bool SocialImpl::RemoveBonusVO(std::string_view bonus_id)
{
    auto bonus = getBonusVO(bonus_id);
    return bonus && std::erase(ExternalContents, bonus) > 0;
}

// Adverts

void SocialImpl::ReadAds(const Value& rules)
{
    m_Ads.emplace();
    for (std::size_t i = 0; i < rules.Size(); ++i)
        if (auto rule = std::make_shared<::AdsConfigVO>(); ReadRecord(rules[i], *rule)) m_Ads->push_back(rule);
    int bigPrize = ReadLoginData("ads_big_prize").Int();
    if (bigPrize < 1) return;
    auto rule = std::make_shared<::AdsConfigVO>();
    rule->m_Type = ::AdsConfigVO::EAdsType::interstitial;
    rule->m_Trigger = ::AdsConfigVO::EAdsTrigger::big_prize;
    rule->m_BigPrize = bigPrize;
    m_Ads->push_back(rule);
}

const std::vector<std::shared_ptr<AdsConfigVO>>& SocialImpl::AdsConfigVO()
{
    static const std::vector<std::shared_ptr<::AdsConfigVO>> none;
    const Value& rules = ReadLoginData("ads");
    if (!m_Ads && rules) {
        ReadAds(rules);
        // The first rule of a login with a big prize is the lottery's, whatever it says.
        if (!m_Ads->empty() && m_Ads->back()->m_BigPrize) m_Ads->front()->m_Trigger = ::AdsConfigVO::EAdsTrigger::jogodo;
    }
    return m_Ads ? *m_Ads : none;
}

void SocialImpl::RefreshAdsConfig(const Value& reply) { ReadAds(reply["ads"]); }

std::shared_ptr<AdsConfigVO> SocialImpl::GetAdsConfigVo(::AdsConfigVO::EAdsType type, ::AdsConfigVO::EAdsTrigger trigger)
{
    for (const auto& rule : AdsConfigVO())
        if (rule->m_Type == type && rule->m_Trigger == trigger) return rule;
    return nullptr;
}
