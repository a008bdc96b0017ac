#pragma once
#include "slots/BonusGame.h"

// Coins that lie face down. Each tap shows the next coin of the server and lights a lamp of its jackpot. The jackpot whose lamps are all
// lit first is won.
class CoinGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Pick(int coin); // from 0

    std::vector<double> m_Values; // of the jackpots, the greatest first; set before the game opens
    // the greatest first; each has "Lamps", whose children have a "Light", a "Value" text, "Almost" for the last lamp, and "Winner"
    std::vector<Ref<Object>> m_Jackpots;
    std::vector<Ref<Object>> m_Coins; // each has a "Back", and "Coin 1" to "Coin 4": the smallest first
    std::string m_CoinSound, m_WinSound;

protected:
    void OnOpen() override;

private:
    void Light(std::size_t jackpot);
    std::vector<bool> m_Taken;
    std::size_t m_Next = 0; // the place of the next coin in the server's list
    std::vector<int> m_Lit; // how many lamps of each jackpot are lit
};
