#pragma once
#include "engine/App.h"
#include <functional>
#include <string_view>
#include <vector>

// What happens each time the player enters the lobby, in this order. Popups that open here wait for one another. Each feature
// registers its own step; steps without a feature are left out.
//
//   LobbyEntry::Instance().Set("daily gift", [] { if (IsOwed()) PopupManager::Instance().Open({.popup = "popup_daily_25"}); });
class LobbyEntry {
public:
    enum class When { Always, SignedIn, FromGame };
    struct Step {
        std::string_view name;
        When when = When::Always;
        std::function<void()> run;
    };

    static LobbyEntry& Instance() { return Service<LobbyEntry>(); }
    void Set(std::string_view name, std::function<void()> run);
    void Run(bool signedIn) const; // signedIn: for the first time since the sign-in; else the player comes back from a game
    void RunStep(std::string_view name) const;

private:
    std::vector<Step> m_Steps{{"full device", When::SignedIn}, {"e-mail gift", When::SignedIn}, {"daily gift"}, {"daily bonus"},
        {"second day", When::SignedIn}, {"welcome chips"}, {"personal offers"}, {"rate us"}, {"bonus of a link"}, {"bonuses"},
        {"web purchases"}, {"server popups", When::SignedIn}, {"pending rounds"}, {"gifts of friends"}, {"vip messages"},
        {"purchased wheels"}, {"offers on return", When::FromGame}, {"advert", When::FromGame}, {"claims", When::FromGame},
        {"wins of live rooms", When::SignedIn}, {"account link"}};
};
