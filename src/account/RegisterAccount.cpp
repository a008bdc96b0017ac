#include "account/RegisterAccount.h"
#include "account/LoginView.h"
#include "account/StandInAccount.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

namespace {

void ShowFailure(const std::string& text)
{
    auto* box = PopupManager::Instance().Open<TextPopup>({.popup = "popup_text", .name = "popup_text_fail", .force = true});
    if (box) box->SetupBox(Localize("gerneral_error_message_title"), text, Localize("ok")).OnClickButton([box] { box->ClosePopup(); });
}

}

void RegisterAccount(ComponentTypes& types)
{
    SocialImpl::ShowFailure = ShowFailure;
    for (eSocialEnvType method : {eSocialEnvType::FacebookImpl, eSocialEnvType::GoogleImpl, eSocialEnvType::AppleImpl})
        AccountClient::All()[method] = std::make_shared<StandInAccount>(method);
    types.Add<AccountChooser, BasicPopup>("AccountChooser").Field("rows", &AccountChooser::m_Rows).Field("row", &AccountChooser::m_Row);

    types.Add<LoginView>("LoginView")
        .Field("buttons", &LoginView::m_LoginButtonsMode).Field("preloader", &LoginView::m_PreloaderMode)
        .Field("status", &LoginView::statusLabel).Field("loading", &LoginView::m_UILoading)
        .Field("music", &LoginView::m_LoginMusic).Field("bundles", &LoginView::m_PreAssetsNames)
        .Call("DoLogin", &LoginView::DoLogin).Call("ClickToSendEmail", &LoginView::ClickToSendEmail);
}
