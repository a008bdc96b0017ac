#include "ui/ClickBehaviours.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "engine/Links.h"
#include "models/Survey.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {

const LoginValue<std::string> DownLoadInstagram_URL{"instagram_url", ""};

using enum eOnClickBehaviour;

bool HasSurvey() { return UserSurvey.Get().Size() > 0; }

// Behaviours that open a popup.
struct Opened {
    eOnClickBehaviour behaviour;
    const char* popup;
    bool (*hasContent)() = nullptr; // false: it would be empty
};
constexpr Opened Popups[] = {
    {open_loyalty, "popup_loyalty_main"},
    {open_questionnaire, "popup_questionnaire", HasSurvey},
    {open_gift, "popup_friend_gift"},
};
// Behaviours that open records with the banner's feature id.
struct Featured {
    eOnClickBehaviour behaviour;
    Offers::Type type;
};
constexpr Featured Records[] = {
    {open_popup, Offers::Type::popup},
    {open_po, Offers::Type::po},
    {open_rolling_po, Offers::Type::rolling_po},
    {open_secret_po, Offers::Type::secret_po},
    {open_three_po, Offers::Type::three_po},
};

const Featured* FindRecords(eOnClickBehaviour behaviour)
{
    auto found = std::ranges::find(Records, behaviour, &Featured::behaviour);
    return found == std::end(Records) ? nullptr : found;
}

const Opened* FindPopup(eOnClickBehaviour behaviour)
{
    auto found = std::ranges::find(Popups, behaviour, &Opened::behaviour);
    if (found == std::end(Popups) || (found->hasContent && !found->hasContent())) return nullptr;
    return PopupManager::Instance().Knows(found->popup) ? found : nullptr;
}

void OpenAddress(const PopupVO& from)
{
    if (from.FeatureId.empty()) return;
    PopupManager::Instance().closeAll();
    ShowMessage("open_url", [url = from.FeatureId] { OpenLink(url); });
}

// Opens the page in the browser; the phone may open its own program for it.
void OpenInstagram(const PopupVO&) { OpenLink(DownLoadInstagram_URL.Get()); }

}

ClickBehaviours::ClickBehaviours() : m_Actions{{open_url, {OpenAddress, {}}}, {open_instagram, {OpenInstagram, {}}}} {}

bool ClickBehaviours::CanRun(const PopupVO& popup) const
{
    if (auto way = m_Actions.find(popup.ClickBehaviour); way != m_Actions.end()) return !way->second.leads || way->second.leads();
    const Featured* records = FindRecords(popup.ClickBehaviour);
    return popup.ClickBehaviour == none || FindPopup(popup.ClickBehaviour) || (records && Offers::Instance().Opens(records->type));
}

void ClickBehaviours::Run(const PopupVO& popup) const
{
    const Featured* records = FindRecords(popup.ClickBehaviour);
    if (records && popup.Featured() == 0) return QA::LogError("popupvo: " + popup.Name + ", have not featured trigger or game_id");
    if (auto way = m_Actions.find(popup.ClickBehaviour); way != m_Actions.end()) return way->second.go(popup);
    if (records) Offers::Instance().ShowFeatured(records->type, popup.Featured());
    if (const Opened* opened = FindPopup(popup.ClickBehaviour)) PopupManager::Instance().Open({.popup = opened->popup, .force = true});
}
