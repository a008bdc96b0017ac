#pragma once
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoMachine.h"

// Disco Mania. The music follows the round: extra balls have a tune of their own, and another tune plays while one number is missing for
// a great pattern.
class Rudav30 final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_ExtraBallPoint; // shown while balls are offered
    Ref<Object> m_TensionLights;  // shown while one number is missing for a great pattern

protected:
    std::unique_ptr<SFSBingoImpl> MakeServer() override;
    void callExtraBallLogic() override;
    void OnPhase() override;

private:
    void Play(const std::string& room);
    std::string m_Room = "disco_mania";
};

// A small card that shows for a second how many bets it has just won.
class Rudav30Card final : public BasicBingoCard {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_Reward;

protected:
    void updateWinOnCard(double amount) override;

private:
    double m_Told = 0; // the win that was shown last
};
