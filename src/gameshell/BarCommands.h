#pragma once
#include "core/Events.h"

// What games ask of their bar.
namespace events {

struct SetBingoButtonsState : GameEvent {
    explicit SetBingoButtonsState(bool state) : State(state) {}

    bool State = false; // the buttons of video bingo can be pressed
};
struct SetGameBarStateEvent : GameEvent {
    explicit SetGameBarStateEvent(bool unLock) : UnLock(unLock) {}

    bool UnLock = false; // the bar can be used
};
struct UpdateTotalWin : GameEvent {
    UpdateTotalWin(double totalWin, int bet_) : TotalWin(totalWin), bet(bet_) {}

    double TotalWin = 0; // the coins that the bar shows
    int bet = 0;         // the bet of this round
};
struct UIBonusGame : GameEvent {
    explicit UIBonusGame(bool active) : m_Active(active) {}

    bool m_Active = false; // a bonus game has the screen
};
struct GameBarDimBetBar : GameEvent {
    explicit GameBarDimBetBar(bool isDim) : m_IsDim(isDim) {}

    bool m_IsDim = false; // the buttons for the bet are dimmed
};
struct GameBarDimSpinBar : GameEvent {
    explicit GameBarDimSpinBar(bool dim) : m_Dim(dim) {}

    bool m_Dim = false; // the play button is dimmed
};
struct GameBarDimAllButton : GameEvent {
    explicit GameBarDimAllButton(bool isDim) : m_IsDim(isDim) {}

    bool m_IsDim = false; // all buttons of the bar are dimmed
};
struct SlotsButtonActive : GameEvent {};
struct SlotsButtonDisActive : GameEvent {};
struct CloseAutoSpinState : GameEvent {};
struct SetMachineMinBetEvent : GameEvent {};
struct TutorialChangeBetEvent : GameEvent {
    explicit TutorialChangeBetEvent(bool unlocks) : unlock(unlocks) {}
    bool unlock; // the player may change the bet from now on
};

}
