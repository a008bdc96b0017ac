#pragma once
#include "core/Events.h"

// What games ask of their bar.
namespace events {

struct SetBingoButtonsState : GameEvent {
    explicit SetBingoButtonsState(bool state) : State(state) {}

    bool State = false; // bingo buttons enabled or not
};
struct SetGameBarStateEvent : GameEvent {
    explicit SetGameBarStateEvent(bool unLock) : UnLock(unLock) {}

    bool UnLock = false; // game bar unlocked or locked
};
struct UpdateTotalWin : GameEvent {
    UpdateTotalWin(double totalWin, int bet_) : TotalWin(totalWin), bet(bet_) {}

    double TotalWin = 0; // total win to show
    int bet = 0;         // bet of the play
};
struct UIBonusGame : GameEvent {
    explicit UIBonusGame(bool active) : m_Active(active) {}

    bool m_Active = false; // the bonus game is active
};
struct GameBarDimBetBar : GameEvent {
    explicit GameBarDimBetBar(bool isDim) : m_IsDim(isDim) {}

    bool m_IsDim = false; // dim or restore the bet bar
};
struct GameBarDimSpinBar : GameEvent {
    explicit GameBarDimSpinBar(bool dim) : m_Dim(dim) {}

    bool m_Dim = false; // dim or restore the spin bar
};
struct GameBarDimAllButton : GameEvent {
    explicit GameBarDimAllButton(bool isDim) : m_IsDim(isDim) {}

    bool m_IsDim = false; // dim (true) or restore (false) every game-bar button
};
struct SlotsButtonActive : GameEvent {};
struct SlotsButtonDisActive : GameEvent {};
struct CloseAutoSpinState : GameEvent {};
struct SetMachineMinBetEvent : GameEvent {};
struct TutorialChangeBetEvent : TableEvent { // unlock
    using TableEvent::TableEvent;
};

}
