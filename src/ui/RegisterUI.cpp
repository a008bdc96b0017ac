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
#include "ui/PuzzlePicture.h"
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
    types.Register<PopupManager, BasicPopup, TextPopup, InfoPopup, GetPiecePopup, PuzzlePicture>();
    RewardItem::SetGrant(RewardItem::RewardType::puzzle, [](const RewardItem& item) { ShowPuzzlePieces(item.Data); });
    types.Register<Countdown>();
    types.Add<PopupOpener>("PopupOpener")
        .Field("popup", &PopupOpener::m_Popup)
        .Field("name", &PopupOpener::m_Name)
        .Field("backgroundClose", &PopupOpener::m_BackgroundClose)
        .Field("force", &PopupOpener::m_Force)
        .Call("Open", &PopupOpener::Open);
    types.Register<ShownOnce, ServerPicture, DynamicImagePopup, UIFloatLoading>();
}
