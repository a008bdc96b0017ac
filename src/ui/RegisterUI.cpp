#include "ui/RegisterUI.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/Countdown.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include "ui/UIFloatLoading.h"
#include "ui/effects/RegisterEffects.h"

void RegisterUI(ComponentTypes& types)
{
    RegisterEffects(types);
    types.Add<PopupManager>("PopupManager").Field("popups", &PopupManager::m_PreloadedPopupList).Field("blocker", &PopupManager::m_RaycastBlock);
    types.Add<BasicPopup>("BasicPopup")
        .Field("defaultAnim", &BasicPopup::defaultAnim).Field("backgroundClose", &BasicPopup::m_AllowBackgroundClose)
        .Field("backKey", &BasicPopup::m_CanCloseByBackButton).Call("ClosePopup", &BasicPopup::ClosePopup);
    types.Add<TextPopup, BasicPopup>("TextPopup")
        .Field("title", &TextPopup::m_TitleLabel).Field("text", &TextPopup::m_TextLabel)
        .Field("button", &TextPopup::m_Button).Field("buttonLabel", &TextPopup::m_ButtonLabel)
        .Field("cancel", &TextPopup::m_CancelButton).Field("cancelLabel", &TextPopup::m_CancelButtonLabel).Field("close", &TextPopup::m_CloseButton)
        .Call("OnConfirm", &TextPopup::OnConfirm).Call("OnButton", &TextPopup::OnButton);
    types.Add<Countdown>("Countdown")
        .Field("clock", &Countdown::m_Clock).Field("format", &Countdown::m_Format).Field("prefix", &Countdown::m_Prefix)
        .Field("label", &Countdown::m_Label).Field("shown", &Countdown::m_Shown)
        .Field("onSecond", &Countdown::onSecond).Field("onEnd", &Countdown::onEnd)
        .Call("RunFor", &Countdown::RunFor).Call("Stop", &Countdown::Stop);
    types.Add<UIFloatLoading>("UIFloatLoading")
        .Field("fill", &UIFloatLoading::m_FillIcon).Field("label", &UIFloatLoading::m_TextProcess).Field("rider", &UIFloatLoading::m_Rider);
}
