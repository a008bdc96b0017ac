#include "bingo/themes/fruit_fiesta/FruitServer.h"
#include "bingo/themes/fruit_fiesta/FruitEvents.h"
#include "rules/bingo/ReelGame.h"
#include <cstdlib>
#include <stdexcept>

// The server sends icons as texts and counts them from 1. A reply that can't be shown throws, and the game asks again.
void FruitServer::onReels(const Value& reply)
{
    const Value& icons = reply["iconIdx"];
    events::ServerRivozaRevezMiniGameSpinEvent event;
    if (icons.Size() != event.iconIdx.size()) throw std::runtime_error("there are four reels");
    for (std::size_t reel = 0; reel < icons.Size(); ++reel) {
        int icon = event.iconIdx[reel] = std::atoi(icons[reel].Text().c_str()) - 1;
        if (icon < 0 || icon >= bingo::ReelGame::Icons) throw std::runtime_error("no such fruit");
    }
    event.prize = reply["prize"].Number();
    event.over = reply["over"].Bool();
    Events::Instance().Raise(event);
}
