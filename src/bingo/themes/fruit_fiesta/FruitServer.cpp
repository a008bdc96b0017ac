#include "bingo/themes/fruit_fiesta/FruitServer.h"
#include "core/events/Server.h"
#include "rules/bingo/ReelGame.h"
#include <cstdlib>
#include <stdexcept>

// Its icons are texts, from 1. What can't be shown throws, and is asked for again.
void FruitServer::onReels(const Value& reply)
{
    std::vector<int> icons;
    for (std::size_t i = 0; i < reply["iconIdx"].Size(); ++i) icons.push_back(std::atoi(reply["iconIdx"][i].Text().c_str()) - 1);
    if (icons.size() != bingo::ReelGame::Reels) throw std::runtime_error("there are four reels");
    for (int icon : icons)
        if (icon < 0 || icon >= bingo::ReelGame::Icons) throw std::runtime_error("no such fruit");
    Events::Instance().Raise(events::ServerRivozaRevezMiniGameSpinEvent(
        Table{{"over", reply["over"].Bool()}, {"prize", reply["prize"].Number()}, {"iconIdx", Value::ArrayOf(icons)}}));
}
