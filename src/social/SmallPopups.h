#pragma once
#include "backend/FriendEvents.h"
#include "engine/Sound.h"
#include "ui/BasicPopup.h"
#include <string>

class Text;

// The coins or chips that a new player begins with.
class WelcomePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Collect();

    Ref<Text> m_AmountLabel;
    Clip m_WelcomeLoop;
    bool m_Chips = false;
};

// Offers a guest coins for linking his account.
class PopupLinkFacebook final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Link();

    Ref<Text> m_TextCoins;
};

class PopupRateUs final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void RateUs();
    void OpenAppStore();
};

// Tells the player that he has another account, and that this one stays closed.
class DuplicatePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Support();
    void LogOut();
};

class PopupBackToLobby final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Confirm();
};

// Hands out coins that friends have sent.
class ReceiveGiftsPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Show(int friends, const std::string& name, int coins); // name: that of the first friend; may be empty
    void Collect();

    Ref<Text> m_Friends, m_Coins;

private:
    void OnCollected(const events::SocialGiftCollectResponseEvent& event);
};
