#pragma once
#include "engine/Ref.h"
#include "gameshell/IMachine.h"

// The game that is played now. It registers itself, and counts for as long as its component lives.
class OpenGame {
public:
    static void Set(IGame& game);
    static void Forget();              // called when its view is about to close
    static IGame* Game();              // null in the lobby
    static IMachine* Machine();        // null unless it is video bingo or lotto
    static int CurrentBet();           // on one card, line or hand; 1 in the lobby
    static double PriceOf(double bet); // of a round at this bet, as the bet field shows it: for all open cards or lines
    static float PlaceOf(double bet);  // 0 for the lowest bet, and close to 1 for the highest
    static double FreeBet();           // the one that free spins pay for
    static bool IsFree();              // a free spin pays for the next round at the present bet

private:
    IGame* m_Game = nullptr;
    Ref<const Tracked> m_Life;
};
