#include "bonuses/LoyaltyExtra.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "ui/effects/CoinsEffect.h"
#include <cmath>

namespace {
constexpr float Grows = 1, Rests = 0.5f, Runs = 1.2f;
}

void LoyaltyExtraCoinsEffect::Register(ComponentTypes& types)
{
    types.Add<LoyaltyExtraCoinsEffect>("LoyaltyExtraCoinsEffect").Field("icon", &LoyaltyExtraCoinsEffect::m_Icon);
}

void LoyaltyExtraCoinsEffect::OnEnable() { m_Icon->SetSprite(LoyaltyVO::GetLoyaltyIcon(SocialImpl::Instance().LoyaltyVO().Level())); }

Routine RunIntoBalance(Ref<Text> label, double amount, double extra, Ref<Object> badge, std::string effect)
{
    auto write = [label](double now) {
        if (label) label->SetText(Utils::FormatBalance(std::round(now)));
    };
    write(amount);
    if (extra > 0 && label) {
        if (badge) badge->SetActive(true);
        co_await Seconds(Rests);
        if (label) NumberTo(*label, amount, amount + extra, Grows, write);
        co_await Seconds(Grows + Rests);
    }
    if (!label) co_return;
    FlyRewards(effect, label->object());
    NumberTo(*label, amount + extra, 0, Runs, write);
    co_await Seconds(Runs);
    if (badge) badge->SetActive(false);
}
