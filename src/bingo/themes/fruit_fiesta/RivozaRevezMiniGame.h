#pragma once
#include "bingo/themes/fruit_fiesta/FruitEvents.h"
#include "engine/Component.h"
#include "rules/bingo/ReelGame.h"
#include "ui/RollingAmount.h"

class FruitReel;
class RivozaRevez;

// Four reels and their prizes. Each press turns them once. The server says which turn is the last.
class RivozaRevezMiniGame final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Begin(RivozaRevez& machine);
    void Retry() { Wait(false); } // the server has refused a turn: the player may press again
    void onSpinClicked();

    void Awake() override;

    std::vector<Ref<FruitReel>> m_Reels;
    std::vector<Ref<Object>> m_WinOutLines; // one around each reel
    // One for each fruit. Its children "2", "3" and "4" stand for that number of equal fruits; each has a "Win" and a "Prize"
    std::vector<Ref<Object>> m_Paytables;
    Ref<Object> m_Button, m_End;
    Ref<RollingAmount> m_TotalWinText, m_PrizeText, m_EndPrize;

private:
    using Game = bingo::ReelGame;
    void Wait(bool waits); // true: for the server; the button is pale
    void onServerSpin(const events::ServerRivozaRevezMiniGameSpinEvent& e);
    void ShowWins(const Game::Row& row, const std::vector<int>& won);
    Routine Turn(events::ServerRivozaRevezMiniGameSpinEvent told);

    Ref<RivozaRevez> m_Machine;
    double m_TotalWin = 0;
    bool m_CallInProgress = false;
};
