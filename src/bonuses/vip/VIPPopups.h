#pragma once
#include "bonuses/vip/VIPContact.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include "ui/ServerPicture.h"

class Button;

// A message of the VIP club: to be confirmed, or with a gift to collect.
class PopupVIPMessage final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void OpenAll(); // those that aren't done with
    void Show(const VIPClubVO::Message& message);
    void Start() override;
    void onConfirm();
    void onContactClicked(); // to the club, or to the support

    Ref<ServerPicture> m_BackgroundImage;
    Ref<Text> m_TextSubject, m_TextMessage, m_TextCoins, m_ClickBtnText;
    Ref<Object> m_Gift; // with the rewards

private:
    std::optional<VIPClubVO::Message> m_Message;
};

// The VIP club: its picture, all of its messages, and how to reach its staff.
class PopupVIP final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void Open(); // says why when he may not enter
    void Start() override;
    void OnWhatsAppClicked();
    void OnEmailClicked();
    void OnFacebookClicked();
    void OnOpenUrlClicked();
    void CloseDetail() { m_MessageDetail->SetActive(false); }

    Ref<ServerPicture> m_BackgroundImage;
    TemplateRef m_MessagePrefab;                  // a row with "TextTitle" and "TextMessage"
    Ref<Object> m_MessageParent, m_MessageDetail; // the detail has them too
    Ref<Object> m_NoMessages;

private:
    void ShowDetail(const VIPClubVO::Message& message);
};

// The lobby's door to the club. A player who isn't invited reads how to be.
class LobbyVIPButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void onVIPButtonClicked();

    Ref<Object> m_LoyaltyVIPButtonLock, m_LoyaltyVIPButtonTips;

private:
    Tween vipButtonAnim;
};
