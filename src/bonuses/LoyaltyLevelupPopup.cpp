#include "bonuses/LoyaltyLevelupPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "engine/Tween.h"

namespace {

constexpr float Opening = 0.5f, SignSeconds = 1.8f, CountSeconds = 0.5f, Grown = 1.2f;
constexpr const char* CoinShowers[] = {"effect_popup_coins", "effect_popup_chips"};

std::string Share(double part) { return "+ " + Utils::ConverToPercentage(part); }
std::string Shown(const Value& value) { return value.IsNumber() ? Share(value.Number()) : Utils::UpperCase(Localize("privilege_" + Utils::LowerCase(value.Text()))); }

}

void LoyaltyLevelupPopup::SetUpPopup(int levelBefore, int levelAfter)
{
    m_IconBefore->SetSprite(LoyaltyVO::GetLoyaltyIcon(levelBefore));
    m_IconAfter->SetSprite(LoyaltyVO::GetLoyaltyIcon(levelAfter));
    m_LevelName->SetText(LoyaltyVO::GetLoyaltyName(levelAfter));
    LoyaltyVO loyalty = SocialImpl::Instance().LoyaltyVO();
    Value before = loyalty.PrivilegeDictionary()[levelBefore], after = loyalty.PrivilegeDictionary()[levelAfter];
    for (const auto& [key, value] : before.IsTable() ? *before.AsTable() : Table()) {
        if (key == "id" || key == "level" || !after.Has(key)) continue;
        Object* row = m_PrivilegeDescription.Create(DescriptionParent.Get());
        row->Child("Name")->Get<Text>()->SetText(Localize("privilege_" + Utils::LowerCase(key)) + ":");
        auto* text = row->Child("Value")->Get<Text>();
        text->SetText(Shown(value));
        m_Privileges.push_back({text, value, after[key]});
    }
}

void LoyaltyLevelupPopup::load()
{
    object().SetScale(0);                                          // coins that fly come to their end first
    StartRoutine(Celebrate());
}

Routine LoyaltyLevelupPopup::Celebrate()
{
    for (const char* shower : CoinShowers) co_await While([shower] { return EffectManager::Instance().IsEffectActive(shower); });
    object().SetScale(1);
    BasicPopup::load();
    co_await Seconds(Opening);
    m_EffectController->Play("LevelUp");
    co_await Seconds(SignSeconds);
    for (const Privilege& each : m_Privileges) {
        if (each.before == each.after) continue;
        Ref<Text> text = each.value;
        if (each.after.IsNumber())
            NumberTo(*this, each.before.Number(), each.after.Number(), CountSeconds, [text](double part) { if (text) text->SetText(Share(part)); });
        else text->SetText(Shown(each.after));
        co_await Seconds(CountSeconds);
        text->SetColor(m_ColorOnComplete);
        ScaleTo(text->object(), Grown, CountSeconds / 2).SetEase(Ease::OutBack);
        co_await Seconds(CountSeconds);
    }
}
