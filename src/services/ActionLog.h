#pragma once
#include "backend/SignInEvents.h"
#include "engine/Value.h"
#include "gameshell/BetEvents.h"
#include "ui/PopupEvents.h"

// Tells the backend, for its statistics, which popups players see and how they change their bets: many actions at a time.
class ActionLog final : public Tracked {
public:
    ActionLog();

private:
    void OnPopup(const events::UIPopupOpenEvent& event) { Add({{"type", "popup_open"}, {"name", event.name}}); }
    void OnPopupClosed(const events::UIPopupCloseEvent& event) { Add({{"type", "popup_close"}, {"name", event.name}}); }
    void OnBet(const events::AnalyticsBetChange& event)
    {
        Add({{"type", "bet_change"}, {"previous_bet", event.PreviousBet}, {"new_bet", event.NewBet}});
    }
    void OnLogout(const events::ServerStartLogoutEvent&) { Send(); }
    void Add(Table action);
    void Send();

    List m_Actions;
};
