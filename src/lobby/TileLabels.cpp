#include "lobby/TileLabels.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/Object.h"
#include "models/LobbyModel.h"

void UnlockLevelTextLocalization::SetLevel(int level)
{
    if (auto* text = object().Get<Text>()) text->SetText(Utils::UpperCase(Localize("unlock_level")) + ": " + std::to_string(level));
}

void LobbyHappyHourOverlay::Start()
{
    auto* lobby = SocialImpl::Instance().Get<LobbyModel>();
    object().Destroy(lobby ? float(lobby->HappyHourSecondsLeft()) : 0);
}

void LobbyJackpotBar::Start()
{
    auto* group = object().Get<CanvasGroup>();
    if (!group) return;
    group->SetAlpha(0);
    FadeTo(*group, 1, 0.7f);
}

void LobbyJackpotBar::SetValue(double amount) { if (m_Amount) m_Amount->SetText(Utils::FormatLongNumber(amount)); }
