#include "bingo/themes/fruit_fiesta/FruitServer.h"
#include "bingo/themes/fruit_fiesta/FruitEvents.h"
#include "rules/bingo/ReelGame.h"
#include <algorithm>
#include <cstdlib>
#include <stdexcept>

namespace {

// The server sends icons as texts and counts them from 1.
int Fruit(const Value& icon)
{
    const int fruit = std::atoi(icon.Text().c_str()) - 1;
    return fruit < bingo::ReelGame::Icons ? std::max(fruit, -1) : -1;
}

}

void FruitServer::onReels(const Value& reply)
{
    if (!reply.Has("iconIdx")) throw std::runtime_error("reels without fruits"); // the game asks again
    events::ServerRivozaRevezMiniGameSpinEvent event;
    for (std::size_t reel = 0; reel < event.iconIdx.size(); ++reel) event.iconIdx[reel] = Fruit(reply["iconIdx"][reel]);
    const Value& won = reply["prizeIconIdx"];
    for (std::size_t i = 0; i < won.Size(); ++i) event.prizeIconIdx.push_back(Fruit(won[i]));
    event.prize = reply["prize"].Number();
    event.over = reply["over"].Bool();
    Events::Instance().Raise(event);
}
