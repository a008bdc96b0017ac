#include "bonuses/RegisterBonuses.h"
#include "bonuses/daily25/Daily25Popup.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void RegisterDaily25(ComponentTypes& types)
{
    types.Register<Daily25Day, DayList>();
    types.Register<Daily25Popup>();
}
