#include "ui/ClickBehaviours.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "engine/Links.h"
#include "ui/DynamicImagePopup.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {

using enum eOnClickBehaviour;

// What opens a popup, and under which name.
struct Opened { eOnClickBehaviour behaviour; const char* popup; const char* name; };
constexpr Opened Popups[] = {
    {open_piggy, "popup_pig_bank", "popup_pig_bank"},
    {open_loyalty, "popup_loyalty_main", "popup_loyalty_main"},
    {open_questionnaire, "popup_questionnaire", "popup_questionnaire"},
    {open_gift, "popup_friend_gift", "popup_friend_gift"},
    {open_bank, "popup_buy_coins", "popup_bank"},
};
constexpr eOnClickBehaviour NeedValue[] = {open_popup, open_po, open_rolling_po, open_secret_po, open_three_po};

const Opened* FindPopup(eOnClickBehaviour behaviour)
{
    auto found = std::ranges::find(Popups, behaviour, &Opened::behaviour);
    return found != std::end(Popups) && PopupManager::Instance().Knows(found->popup) ? found : nullptr;
}

// Shows those that the banner means by their feature id.
void OpenPopups(const PopupVO& from)
{
    for (const auto& popup : SocialImpl::Instance().ContentsOf<PopupVO>(ExternalContentVO::TypeEnum::popup))
        if (popup->FeatureId == std::to_string(from.Featured())) DynamicImagePopup::Open(popup);
}

void OpenAddress(const PopupVO& from)
{
    if (from.FeatureId.empty()) return;
    PopupManager::Instance().closeAll();
    ShowMessage("open_url", [url = from.FeatureId] { OpenLink(url); });
}

// The page in the browser: whether the phone has the program is for its system to know.
void OpenInstagram(const PopupVO&) { OpenLink(Storage::Instance().DownLoadInstagram_URL.Get()); }

}

ClickBehaviours::ClickBehaviours() : m_Actions{{open_popup, OpenPopups}, {open_url, OpenAddress}, {open_instagram, OpenInstagram}} {}

bool ClickBehaviours::CanRun(const PopupVO& popup) const
{
    return popup.ClickBehaviour == none || m_Actions.contains(popup.ClickBehaviour) || FindPopup(popup.ClickBehaviour);
}

void ClickBehaviours::Run(const PopupVO& popup) const
{
    if (std::ranges::find(NeedValue, popup.ClickBehaviour) != std::end(NeedValue) && popup.Featured() == 0)
        return QA::LogError("popupvo: " + popup.Name + ", have not featured trigger or game_id");
    if (auto action = m_Actions.find(popup.ClickBehaviour); action != m_Actions.end()) return action->second(popup);
    if (const Opened* opened = FindPopup(popup.ClickBehaviour))
        PopupManager::Instance().Open({.popup = opened->popup, .name = opened->name, .force = true});
}
