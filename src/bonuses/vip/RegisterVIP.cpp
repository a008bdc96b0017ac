#include "bonuses/RegisterBonuses.h"
#include "bonuses/vip/VIPPopups.h"
#include "engine/ComponentTypes.h"
#include "ui/LobbyEntry.h"

void RegisterVIP(ComponentTypes& types)
{
    types.Register<PopupVIPMessage>();
    types.Register<PopupVIP, LobbyVIPButton>();
    LobbyEntry::Instance().Set("vip messages", PopupVIPMessage::OpenAll);
}
