#include "models/Adverts.h"
#include "backend/SocialImpl.h"
#include "engine/Clock.h"

namespace {

using Rules = std::vector<std::shared_ptr<AdsConfigVO>>;

Rules ReadRules(const Value& ads)
{
    Rules rules;
    for (std::size_t i = 0; i < ads.Size(); ++i)
        if (auto rule = std::make_shared<AdsConfigVO>(); ReadRecord(ads[i], *rule)) rules.push_back(rule);
    int bigPrize = ReadLoginData("ads_big_prize").Int();
    if (bigPrize < 1) return rules;
    auto rule = std::make_shared<AdsConfigVO>();
    rule->m_Type = AdsConfigVO::EAdsType::interstitial;
    rule->m_Trigger = AdsConfigVO::EAdsTrigger::big_prize;
    rule->m_BigPrize = bigPrize;
    rules.push_back(rule);
    return rules;
}

// The rules of this sign-in.
struct AdRules {
    AdRules()
    {
        if (!ReadLoginData("ads")) return;
        all = ReadRules(ReadLoginData("ads"));
        // The first rule of a login with a big prize is the lottery's, whatever it says.
        if (!all.empty() && all.back()->m_BigPrize) all.front()->m_Trigger = AdsConfigVO::EAdsTrigger::jogodo;
    }
    Rules all;
};

}

AdsConfigVO::AdsConfigVO() : m_LastTimesTime(TheApp().clock.Date()) {}

const Fields<AdsConfigVO>& FieldsOf(AdsConfigVO*)
{
    using Rule = AdsConfigVO;
    static const Fields<Rule> fields =
        Fields<Rule>()
            .Add("ads_id", &Rule::m_Id)
            .Add("type", &Rule::m_Type)
            .Add("trigger", &Rule::m_Trigger)
            .Add("times", &Rule::m_TotalTimes)
            .Add("remaining_times", &Rule::m_LeftTimes)
            .Add("cooldown_time", &Rule::m_CooldownTime)
            .Add("spin_times", &Rule::m_SpinTimes)
            .Add("reward", &Rule::m_Reward)
            .Add("seconds", &Rule::m_Seconds)
            .Add("game_id", &Rule::m_MachineIdList);
    return fields;
}

std::shared_ptr<AdsConfigVO> GetAdsConfigVo(AdsConfigVO::EAdsType type, AdsConfigVO::EAdsTrigger trigger)
{
    for (const auto& rule : SocialImpl::Instance().Own<AdRules>().all)
        if (rule->m_Type == type && rule->m_Trigger == trigger) return rule;
    return nullptr;
}

void RefreshAdsConfig(const Value& reply) { SocialImpl::Instance().Own<AdRules>().all = ReadRules(reply["ads"]); }
