#pragma once
#include "bonuses/vip/VIPContact.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include "ui/ServerPicture.h"

class Button;

// A message of the VIP club, which the player confirms. It may bring a gift.
class PopupVIPMessage final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void OpenAll(); // opens all messages that aren't confirmed yet
    void Show(const VIPClubVO::Message& message);
    void Start() override;
    void onConfirm();
    void onContactClicked(); // opens the club, or the support for players outside it

    Ref<ServerPicture> m_BackgroundImage;
    Ref<Text> m_TextSubject, m_TextMessage, m_TextCoins, m_ClickBtnText;
    Ref<Object> m_Gift; // shows the rewards, if there are any

private:
    void OnConfirmed(const events::SocialBonusCoinsCollectedEvent& event);
    std::optional<VIPClubVO::Message> m_Message;
};

// The VIP club, with its messages and the ways to reach its staff.
class PopupVIP final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void Open(); // tells players outside the club that it is closed to them
    void Start() override;
    void OnWhatsAppClicked();
    void OnEmailClicked();
    void OnFacebookClicked();
    void OnOpenUrlClicked();
    void CloseDetail() { m_MessageDetail->SetActive(false); }

    Ref<ServerPicture> m_BackgroundImage;
    TemplateRef m_MessagePrefab;                  // a row with "TextTitle" and "TextMessage"
    Ref<Object> m_MessageParent, m_MessageDetail; // m_MessageDetail shows a whole message, and has these texts, too
    Ref<Object> m_NoMessages;

private:
    void ShowDetail(const VIPClubVO::Message& message);
};

// The button in the lobby that opens the club. It tells other players how to get in.
class LobbyVIPButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void onVIPButtonClicked();

    Ref<Object> m_LoyaltyVIPButtonLock, m_LoyaltyVIPButtonTips;

private:
    Tween vipButtonAnim;
};
