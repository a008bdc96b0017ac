#include "gameshell/OpenGame.h"
#include "engine/App.h"

void OpenGame::Set(IGame& game)
{
    auto& open = Service<OpenGame>();
    open.m_Game = &game;
    open.m_Life = dynamic_cast<const Tracked*>(&game);
}

IGame* OpenGame::Game()
{
    auto& open = Service<OpenGame>();
    return open.m_Life ? open.m_Game : nullptr;
}

IMachine* OpenGame::Machine() { return dynamic_cast<IMachine*>(Game()); }
