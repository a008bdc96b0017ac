#pragma once
#ifndef NDEBUG
#include "engine/Ref.h"
#include "engine/Value.h"
#include <vector>

// Answers a bingo machine's questions without a line: by chance, or with balls that somebody has chosen. Prizes and balances mean
// nothing here; for rounds that are paid there is the practice server and its scripts.
class QABingoImpl final : public Tracked {
public:
    static constexpr std::size_t Balls = 30, ExtraBalls = 11;
    static constexpr int Numbers = 60; // 0 to 59

    void Init(Table config) { initConfig = std::move(config); }
    void Connect(); // a step each second: the line, the room, the cards, the bets
    void CallSpin(int bet, int qtd);
    void callGetEB();
    void CallRoundOver();
    void callSimulate(std::vector<int> selectedIndex, bool isEB); // the next rounds bring these balls, and then perhaps extra ones
    void callResetSimulate();

private:
    void Login();
    void DrawTo(std::size_t balls); // what is missing is drawn

    Value initConfig;
    std::vector<int> selectedNumbers;
    std::size_t ebIndex = 0;
    int balance = 1'000'000;
    bool isSimulatedRound = false, isEBRound = false;
};
#endif
