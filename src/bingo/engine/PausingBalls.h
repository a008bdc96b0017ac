#pragma once
#include "bingo/engine/BingoBallsManager.h"
#include "gameshell/Presses.h"
#include <deque>

// A draw that shows wins one after another: each holds back the balls that have yet to leave, while those that fly go on.
class BingoBallsManagerWithPauseFeature final : public BingoBallsManager {
public:
    BingoBallsManagerWithPauseFeature() { ballDelay = 0.05f; }

private:
    struct Win {
        std::shared_ptr<const Paytable> paytable;
        Ref<BasicBingoCard> card;
    };
    void OnWin(const std::shared_ptr<const Paytable>& paytable, BasicBingoCard* card) override;
    void OnPauseOver() override { ShowNext(); }
    void OnClear() override { m_Wins.clear(); }
    void onGBStop(const events::GBStop& e) override;
    void ShowNext();

    std::deque<Win> m_Wins; // wins that have yet to be shown
};
