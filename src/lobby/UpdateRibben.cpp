#include "lobby/UpdateRibben.h"
#include "backend/SocialImpl.h"
#include "engine/ComponentTypes.h"
#include "engine/Links.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

void UpdateRibben::Register(ComponentTypes& types) { types.Add<UpdateRibben>("UpdateRibben").Call("OnClick", &UpdateRibben::OnClick); }

void UpdateRibben::showUpdatePopup()
{
    PopupManager::Instance().closeAll();
    ShowMessage("newer_game", [] { OpenLink(SocialImpl::Instance().getSettingsVO().AppURL.Get()); });
}
