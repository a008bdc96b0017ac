#include "ui/DynamicImagePopup.h"
#include "core/DownloadManager.h"
#include "engine/ComponentTypes.h"
#include "ui/ClickBehaviours.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"

void DynamicImagePopup::Register(ComponentTypes& types)
{
    types.Add<DynamicImagePopup, BasicPopup>("DynamicImagePopup")
        .Field("picture", &DynamicImagePopup::m_Picture)
        .Call("OnClick", &DynamicImagePopup::OnClick);
}

bool DynamicImagePopup::Open(const std::shared_ptr<const PopupVO>& popup)
{
    if (!popup || !ClickBehaviours::Instance().CanRun(*popup) || !DownloadManager::Read(popup->FileName())) return false;
    auto& popups = PopupManager::Instance();
    auto* opened = popups.Open<DynamicImagePopup>({.popup = "popup_dynamic_image", .act = Offers::Instance().Turn()});
    if (!opened) return false;
    opened->m_Popup = popup;
    opened->m_Picture->onExpired.Add(*opened, [opened] { PopupManager::Instance().RemovePopup(*opened); });
    if (opened->m_Picture->Show(*popup)) return true;
    popups.RemovePopup(*opened);
    return false;
}

void DynamicImagePopup::OnClick()
{
    ClosePopup();
    ClickBehaviours::Instance().Run(*m_Popup);
}
