#include "ui/RegisterUI.h"
#include "backend/RewardItem.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/Countdown.h"
#include "ui/DynamicImagePopup.h"
#include "ui/InfoPopup.h"
#include "ui/PopupManager.h"
#include "ui/PopupOpener.h"
#include "ui/PuzzlePieces.h"
#include "ui/ShownOnce.h"
#include "ui/TextPopup.h"
#include "ui/UIFloatLoading.h"
#include "ui/effects/RegisterEffects.h"
#include "ui/widgets/RegisterWidgets.h"

void RegisterUI(ComponentTypes& types)
{
    RegisterEffects(types);
    RegisterWidgets(types);
    types.Add<PopupManager>("PopupManager").Field("popups", &PopupManager::m_PreloadedPopupList).Field("blocker", &PopupManager::m_RaycastBlock)
        .Field("openSound", &PopupManager::m_OpenSound).Field("closeSound", &PopupManager::m_CloseSound);
    types.Add<BasicPopup>("BasicPopup")
        .Field("defaultAnim", &BasicPopup::defaultAnim).Field("backgroundClose", &BasicPopup::m_AllowBackgroundClose)
        .Field("backKey", &BasicPopup::m_CanCloseByBackButton).Call("ClosePopup", &BasicPopup::ClosePopup);
    types.Add<TextPopup, BasicPopup>("TextPopup")
        .Field("title", &TextPopup::m_TitleLabel).Field("titlePlate", &TextPopup::m_TitlePlate).Field("text", &TextPopup::m_TextLabel)
        .Field("button", &TextPopup::m_Button).Field("buttonLabel", &TextPopup::m_ButtonLabel)
        .Field("cancel", &TextPopup::m_CancelButton).Field("cancelLabel", &TextPopup::m_CancelButtonLabel).Field("close", &TextPopup::m_CloseButton)
        .Call("OnConfirm", &TextPopup::OnConfirm).Call("OnButton", &TextPopup::OnButton);
    types.Add<InfoPopup, BasicPopup>("InfoPopup").Field("contents", &InfoPopup::contents).Field("next", &InfoPopup::Next).Field("prev", &InfoPopup::Prev)
        .Call("OnNext", &InfoPopup::OnNext).Call("OnPrev", &InfoPopup::OnPrev);
    types.Add<GetPiecePopup, BasicPopup>("GetPiecePopup")
        .Field("title", &GetPiecePopup::m_Title).Field("piece", &GetPiecePopup::m_Piece).Field("pieces", &GetPiecePopup::m_Pieces);
    RewardItem::SetGrant(RewardItem::RewardType::puzzle, [](const RewardItem& item) { ShowPuzzlePieces(item.Data); });
    types.Add<Countdown>("Countdown")
        .Field("clock", &Countdown::m_Clock).Field("format", &Countdown::m_Format).Field("prefix", &Countdown::m_Prefix)
        .Field("label", &Countdown::m_Label).Field("shown", &Countdown::m_Shown)
        .Field("onSecond", &Countdown::onSecond).Field("onEnd", &Countdown::onEnd)
        .Call("RunFor", &Countdown::RunFor).Call("Stop", &Countdown::Stop);
    types.Add<PopupOpener>("PopupOpener")
        .Field("popup", &PopupOpener::m_Popup).Field("name", &PopupOpener::m_Name).Field("backgroundClose", &PopupOpener::m_BackgroundClose)
        .Field("force", &PopupOpener::m_Force).Call("Open", &PopupOpener::Open);
    types.Add<ShownOnce>("ShownOnce")
        .Field("key", &ShownOnce::m_Key).Field("before", &ShownOnce::m_Before).Field("untilDone", &ShownOnce::m_UntilDone)
        .Field("onFirst", &ShownOnce::onFirst).Call("Done", &ShownOnce::Done);
    types.Add<ServerPicture>("ServerPicture")
        .Field("image", &ServerPicture::m_Image).Field("start", &ServerPicture::m_StartTime).Field("end", &ServerPicture::m_EndTime)
        .Field("bothTimes", &ServerPicture::m_BothTimes).Field("leastHeight", &ServerPicture::m_LeastHeight)
        .Field("onEnd", &ServerPicture::onEnd).Field("onExpired", &ServerPicture::onExpired);
    types.Add<DynamicImagePopup, BasicPopup>("DynamicImagePopup").Field("picture", &DynamicImagePopup::m_Picture).Call("OnClick", &DynamicImagePopup::OnClick);
    types.Add<UIFloatLoading>("UIFloatLoading")
        .Field("fill", &UIFloatLoading::m_FillIcon).Field("label", &UIFloatLoading::m_TextProcess).Field("rider", &UIFloatLoading::m_Rider);
}
