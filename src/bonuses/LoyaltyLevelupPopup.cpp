#include "bonuses/LoyaltyLevelupPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "engine/ComponentTypes.h"
#include "engine/Tween.h"
#include <algorithm>

namespace {

constexpr float Opening = 0.5f, SignSeconds = 1.8f, CountSeconds = 0.5f, Grown = 1.2f;
constexpr const char* CoinShowers[] = {"effect_shop_coins", "effect_pigbank_coins", "effect_popup_coins", "effect_popup_chips",
    "effect_hourly_coins", "effect_popup_daily_coins"};

// A word that turns into another one: the new letters replace the old ones from the left. `part` is 0 at the beginning and 1 at the end.
std::string Between(const std::string& from, const std::string& to, double part)
{
    std::size_t written = std::size_t(part * double(std::max(from.size(), to.size())));
    while (written < to.size() && (to[written] & 0xC0) == 0x80) ++written; // UTF-8: letters aren't cut in the middle
    std::size_t rest = written;
    while (rest < from.size() && (from[rest] & 0xC0) == 0x80) ++rest;
    return to.substr(0, written) + (rest < from.size() ? from.substr(rest) : "");
}

}

void LoyaltyLevelupPopup::Register(ComponentTypes& types)
{
    types.Add<LoyaltyLevelupPopup, BasicPopup>("LoyaltyLevelupPopup")
        .Field("before", &LoyaltyLevelupPopup::m_IconBefore)
        .Field("after", &LoyaltyLevelupPopup::m_IconAfter)
        .Field("levelName", &LoyaltyLevelupPopup::m_LevelName)
        .Field("effect", &LoyaltyLevelupPopup::m_EffectController)
        .Field("row", &LoyaltyLevelupPopup::m_PrivilegeDescription)
        .Field("rows", &LoyaltyLevelupPopup::DescriptionParent)
        .Field("list", &LoyaltyLevelupPopup::m_ScrollRect)
        .Field("changed", &LoyaltyLevelupPopup::m_ColorOnComplete);
}

void LoyaltyLevelupPopup::SetUpPopup(int levelBefore, int levelAfter)
{
    m_IconBefore->SetSprite(LoyaltyVO::GetLoyaltyIcon(levelBefore));
    m_IconAfter->SetSprite(LoyaltyVO::GetLoyaltyIcon(levelAfter));
    m_LevelName->SetText(LoyaltyVO::GetLoyaltyName(levelAfter));
    LoyaltyVO loyalty = SocialImpl::Instance().LoyaltyVO();
    Value before = loyalty.Privileges(levelBefore), after = loyalty.Privileges(levelAfter);
    for (const auto& [key, value] : before.IsTable() ? *before.AsTable() : Table()) {
        if (key == "id" || key == "level" || !LoyaltyVO::Grants(after[key])) continue;
        Object* row = m_PrivilegeDescription.Create(DescriptionParent.Get());
        row->Part<Text>("Name").SetText(LoyaltyVO::PrivilegeName(key) + ":");
        auto* text = &row->Part<Text>("Value");
        text->SetText(LoyaltyVO::ShownPrivilege(value));
        m_Privileges.push_back({text, value, after[key]});
    }
}

void LoyaltyLevelupPopup::load()
{
    object().SetScale(0); // stays hidden until all coins have flown, and can't be closed unseen
    m_AllowBackgroundClose = m_CanCloseByBackButton = false;
    StartRoutine(Celebrate());
}

Routine LoyaltyLevelupPopup::Celebrate()
{
    for (const char* shower : CoinShowers) co_await While([shower] { return EffectManager::Instance().IsEffectActive(shower); });
    object().SetScale(1);
    m_AllowBackgroundClose = m_CanCloseByBackButton = true;
    BasicPopup::load();
    co_await Seconds(Opening);
    m_EffectController->Play("LevelUp");
    co_await Seconds(SignSeconds);
    m_ScrollRect->m_Vertical = false;
    float row = m_ScrollRect->Hidden().y / float(std::max<std::size_t>(m_Privileges.size(), 1));
    for (std::size_t i = 0; i < m_Privileges.size(); ++i) {
        const Privilege& each = m_Privileges[i];
        m_ScrollRect->SetScrolled({0, row * float(i + 1)});
        if (each.before == each.after || !each.value) continue;
        Count(each);
        co_await Seconds(CountSeconds);
        if (!each.value) continue;
        each.value->SetColor(m_ColorOnComplete);
        ScaleTo(each.value->object(), Grown, CountSeconds / 2).SetEase(Ease::OutBack);
        co_await Seconds(CountSeconds);
    }
    m_ScrollRect->m_Vertical = true;
}

void LoyaltyLevelupPopup::Count(const Privilege& privilege)
{
    auto before = LoyaltyVO::PrivilegeShare(privilege.before), after = LoyaltyVO::PrivilegeShare(privilege.after);
    Ref<Text> text = privilege.value;
    if (before && after) {
        NumberTo(*this, *before, *after, CountSeconds, [text](double part) {
            if (text) text->SetText(LoyaltyVO::ShownPrivilege(part));
        });
        return;
    }
    std::string from = LoyaltyVO::ShownPrivilege(privilege.before), to = LoyaltyVO::ShownPrivilege(privilege.after);
    NumberTo(*this, 0, 1, CountSeconds, [=](double part) {
        if (text) text->SetText(Between(from, to, part));
    });
}
