#include "bonuses/RegisterBonuses.h"
#include "bonuses/daily25/Daily25Popup.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void RegisterDaily25(ComponentTypes& types)
{
    types.Add<Daily25Day>("Daily25Day")
        .Field("day", &Daily25Day::m_Day).Field("rows", &Daily25Day::m_Rewards).Field("coins", &Daily25Day::m_Coins).Field("heaps", &Daily25Day::m_SpriteCoins)
        .Field("mark", &Daily25Day::m_Mark);
    types.Add<DayList>("DayList").Field("day", &DayList::m_Day).Field("ratio", &DayList::m_ScaleRatio).Field("seconds", &DayList::m_RollTime).Field("sound", &DayList::m_Sound);
    using Popup = Daily25Popup;
    types.Add<Popup, StagePopup>("Daily25Popup")
        .Field("days", &Popup::m_DailyLoopList).Field("daysView", &Popup::m_DaysView).Field("wheelView", &Popup::m_WheelView).Field("curtain", &Popup::m_Curtain)
        .Field("wheel", &Popup::m_WheelSpinScript).Field("prizes", &Popup::m_PrizesParent).Field("prize", &Popup::m_Prize).Field("total", &Popup::m_TotalReward)
        .Field("totalAmount", &Popup::m_TotalText).Field("skip", &Popup::m_SkipBtn).Field("collect", &Popup::m_CollectButton).Field("close", &Popup::m_CloseButton)
        .Field("appears", &Popup::m_AppearCoins).Call("OnSkipAni", &Popup::OnSkipAni).Call("OnCollect", &Popup::OnCollect);
}
