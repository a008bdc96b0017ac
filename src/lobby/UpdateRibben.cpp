#include "lobby/UpdateRibben.h"
#include "core/LoginValue.h"
#include "engine/ComponentTypes.h"
#include "engine/Links.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

namespace {
const LoginValue<std::string> StorePage{"mobile_data.settings.app_url", "https://quillmar.example/app"};
}

void UpdateRibben::Register(ComponentTypes& types) { types.Add<UpdateRibben>("UpdateRibben").Call("OnClick", &UpdateRibben::OnClick); }

void UpdateRibben::showUpdatePopup()
{
    PopupManager::Instance().closeAll();
    ShowMessage("newer_game", [] { OpenLink(StorePage.Get()); });
}
