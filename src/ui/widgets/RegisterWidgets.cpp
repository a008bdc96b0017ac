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
    types.Register<DelayUpButton, AudioButton, ActivateAnimationButton, NumberInputField>();

    types.Register<ScrollRectLinker>();
    types.Add<ScrollRectLinker>("VerticalScrollRectLinker", [](ScrollRectLinker& linker) { linker.m_Vertical = true; });
    types.Register<LoopList, CircularLayout, RowList, LockUIItem>();

    types.Register<CurveRichText, ScrollText, BarrageTool, ChatView, ChatEntry, UserList>();
    types.Add<UserPortrait>("UserPortrait");
    types.Add<ProfileReminder>("ProfileReminder");
    types.Register<UIUserImage>();
}
