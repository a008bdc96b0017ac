#include "ui/widgets/RegisterWidgets.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/ScrollView.h"
#include "engine/TextField.h"
#include "ui/chat/ChatView.h"
#include "ui/widgets/BarrageTool.h"
#include "ui/widgets/ButtonHelpers.h"
#include "ui/widgets/ProfileReminder.h"
#include "ui/widgets/RowList.h"
#include "ui/widgets/Rows.h"
#include "ui/widgets/TextEffects.h"
#include "ui/widgets/UIUserImage.h"

void RegisterWidgets(ComponentTypes& types)
{
    types.Add<DelayUpButton>("DelayUpButton").Field("delay", &DelayUpButton::m_DelayTime);
    types.Add<AudioButton>("AudioButton")
        .Field("clip", &AudioButton::m_ButtonClickSound).Field("machineSound", &AudioButton::m_ButtonDictionaryKey)
        .Field("loop", &AudioButton::m_LoopSound).Field("endsWithButton", &AudioButton::m_DontPlayOutsideOfButton);
    types.Add<ActivateAnimationButton>("ActivateAnimationButton").Field("animators", &ActivateAnimationButton::m_AnimatorsToTrigger);
    types.Add<NumberInputField>("NumberInputField").Field("least", &NumberInputField::m_MinValue).Field("most", &NumberInputField::m_MaxValue);

    types.Add<ScrollRectLinker>("HorizontalScrollRectLinker").Field("leader", &ScrollRectLinker::controllingScrollRect).Field("clamp", &ScrollRectLinker::clamp);
    types.Add<ScrollRectLinker>("VerticalScrollRectLinker", [](ScrollRectLinker& linker) { linker.m_Vertical = true; });
    types.Add<LoopList>("LoopList")
        .Field("left", &LoopList::m_IsLeftMove).Field("seconds", &LoopList::m_RollTime).Field("times", &LoopList::m_MoveTimes).Call("StartRoll", &LoopList::StartRoll);
    types.Add<CircularLayout>("CircularLayout")
        .Field("element", &CircularLayout::m_Element).Field("amount", &CircularLayout::m_LayoutElementAmount)
        .Field("radius", &CircularLayout::m_Radius).Field("startAngle", &CircularLayout::m_StartAngular)
        .Call("Align", &CircularLayout::Align).Call("Clear", &CircularLayout::Clear);
    types.Add<RowList>("RowList").Field("row", &RowList::m_Row);
    types.Add<LockUIItem>("LockUIItem").Field("savePosition", &LockUIItem::m_SavePosition);

    types.Add<CurveRichText>("CurveRichText").Field("curve", &CurveRichText::VertexCurve).Field("scale", &CurveRichText::CurveScale);
    types.Add<ScrollText>("ScrollText")
        .Field("up", &ScrollText::m_UpText).Field("down", &ScrollText::m_DownText).Field("rollTime", &ScrollText::m_RollTime).Field("most", &ScrollText::m_MaxScrollTimes)
        .Call("InitValue", &ScrollText::InitValue).Call("SetTarget", &ScrollText::SetTarget);
    types.Add<BarrageTool>("BarrageTool").Field("messages", &BarrageTool::m_Messages).Field("item", &BarrageTool::m_Item).Field("seconds", &BarrageTool::duration).Field("gap", &BarrageTool::m_Gap).Call("Clear", &BarrageTool::Clear);
    types.Add<ChatView>("ChatView")
        .Field("input", &ChatView::m_Input).Field("entries", &ChatView::m_MessageParent).Field("scroll", &ChatView::m_Scroll)
        .Field("others", &ChatView::m_MessagePrefab).Field("own", &ChatView::m_MeMessagePrefab).Call("OnEndEdit", &ChatView::OnEndEdit);
    types.Add<ChatEntry>("ChatEntry").Field("name", &ChatEntry::m_UserName).Field("message", &ChatEntry::m_Message).Field("picture", &ChatEntry::m_Picture).Field("least", &ChatEntry::m_MinHeight);
    types.Add<UserList>("UserList").Field("picture", &UserList::m_Picture);
    types.Add<UserPortrait>("UserPortrait");
    types.Add<ProfileReminder>("ProfileReminder");
    types.Add<UIUserImage>("UIUserImage").Field("icon", &UIUserImage::m_UserIcon).Call("ResetUserImage", &UIUserImage::ResetUserImage);
}
