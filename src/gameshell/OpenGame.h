#pragma once
#include "engine/Ref.h"
#include "gameshell/IMachine.h"

// The game that the bar belongs to: the one that registered with it last, for as long as that component lives.
class OpenGame {
public:
    static void Set(IGame& game);
    static void Forget();       // its view is about to go
    static IGame* Game();       // none in the lobby
    static IMachine* Machine(); // none unless it is video bingo or lotto
    static bool IsFree();       // a free spin pays for the next round, at this bet

private:
    IGame* m_Game = nullptr;
    Ref<const Tracked> m_Life;
};
