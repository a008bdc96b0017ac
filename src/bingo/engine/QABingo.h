#pragma once
#ifndef NDEBUG
#include "engine/Ref.h"
#include "engine/Value.h"
#include <vector>

// Answers a bingo machine without a server, with random balls or with balls that a developer has chosen. Its prizes and balances mean
// nothing; the practice server plays rounds that are paid.
class QABingoImpl final : public Tracked {
public:
    static constexpr std::size_t Balls = 30, ExtraBalls = 11;
    static constexpr int Numbers = 60; // 0 to 59

    void Init(Table config) { initConfig = std::move(config); }
    void Connect(); // one step a second: the line, the room, the cards, the bets
    void CallSpin(int bet, int qtd);
    void callGetEB();
    void CallRoundOver();
    void callSimulate(std::vector<int> selectedIndex, bool isEB); // the next rounds draw these balls; isEB: extra balls follow
    void callResetSimulate();

private:
    void Login();
    void DrawTo(std::size_t balls); // draws balls by chance where none were chosen

    Value initConfig;
    std::vector<int> selectedNumbers;
    std::size_t ebIndex = 0;
    int balance = 1'000'000;
    bool isSimulatedRound = false, isEBRound = false;
};
#endif
