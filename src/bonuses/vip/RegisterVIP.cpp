#include "bonuses/RegisterBonuses.h"
#include "bonuses/vip/VIPPopups.h"
#include "engine/ComponentTypes.h"
#include "ui/LobbyEntry.h"

void RegisterVIP(ComponentTypes& types)
{
    using Message = PopupVIPMessage;
    types.Add<Message, BasicPopup>("PopupVIPMessage")
        .Field("picture", &Message::m_BackgroundImage).Field("subject", &Message::m_TextSubject).Field("text", &Message::m_TextMessage).Field("gift", &Message::m_Gift)
        .Field("rewards", &Message::m_TextCoins).Field("button", &Message::m_ClickBtnText)
        .Call("onConfirm", &Message::onConfirm).Call("onContactClicked", &Message::onContactClicked);
    using Club = PopupVIP;
    types.Add<Club, BasicPopup>("PopupVIP")
        .Field("picture", &Club::m_BackgroundImage).Field("message", &Club::m_MessagePrefab).Field("messages", &Club::m_MessageParent).Field("detail", &Club::m_MessageDetail)
        .Field("none", &Club::m_NoMessages).Call("OnWhatsAppClicked", &Club::OnWhatsAppClicked).Call("OnEmailClicked", &Club::OnEmailClicked)
        .Call("OnFacebookClicked", &Club::OnFacebookClicked).Call("OnOpenUrlClicked", &Club::OnOpenUrlClicked).Call("CloseDetail", &Club::CloseDetail);
    types.Add<LobbyVIPButton>("LobbyVIPButton")
        .Field("lock", &LobbyVIPButton::m_LoyaltyVIPButtonLock).Field("tip", &LobbyVIPButton::m_LoyaltyVIPButtonTips).Call("onVIPButtonClicked", &LobbyVIPButton::onVIPButtonClicked);
    LobbyEntry::Instance().Set("vip messages", PopupVIPMessage::OpenAll);
}
