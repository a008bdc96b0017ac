#include "lobby/TileLabels.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Tween.h"
#include "models/LobbyModel.h"
#include <cmath>
#include <utility>

void UnlockLevelTextLocalization::SetLevel(int level)
{
    if (auto* text = object().Get<Text>()) text->SetText(Utils::UpperCase(Localize("unlock_level")) + ": " + std::to_string(level));
}

void LobbyHappyHourOverlay::Start()
{
    auto* lobby = SocialImpl::Instance().Get<LobbyModel>();
    object().Destroy(lobby ? float(lobby->HappyHourSecondsLeft()) : 0);
}

void LobbyJackpotBar::Register(ComponentTypes& types)
{
    types.Add<LobbyJackpotBar>("LobbyJackpotBar").Field("amount", &LobbyJackpotBar::m_Amount);
}

void LobbyJackpotBar::Start()
{
    auto* group = object().Get<CanvasGroup>();
    if (!group) return;
    group->SetAlpha(0);
    FadeTo(*group, 1, 0.7f);
}

// The first amount appears at once, and later ones roll.
void LobbyJackpotBar::SetValue(double amount)
{
    constexpr float Counting = 3;
    if (amount == m_Told) return;
    auto show = [this](double coins) {
        if (m_Amount) m_Amount->SetText(Utils::FormatBalance(std::floor(coins)));
    };
    double before = std::exchange(m_Told, amount);
    if (before > 0 && before < amount) NumberTo(*this, before, amount, Counting, show);
    else show(amount);
}
