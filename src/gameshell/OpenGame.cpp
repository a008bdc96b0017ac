#include "gameshell/OpenGame.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/UIManager.h"
#include "engine/App.h"
#include <algorithm>

void OpenGame::Set(IGame& game)
{
    auto& open = Service<OpenGame>();
    open.m_Game = &game;
    open.m_Life = dynamic_cast<const Tracked*>(&game);
}

void OpenGame::Forget() { Service<OpenGame>() = {}; }

IGame* OpenGame::Game()
{
    auto& open = Service<OpenGame>();
    return open.m_Life ? open.m_Game : nullptr;
}

int OpenGame::CurrentBet() { return Game() ? Game()->CurrentBet() : 1; }

double OpenGame::PriceOf(double bet) { return bet * (Game() ? Game()->Units() : 1); }

IMachine* OpenGame::Machine() { return dynamic_cast<IMachine*>(Game()); }

float OpenGame::PlaceOf(double bet)
{
    const Storage& storage = Storage::Instance();
    return float((bet - storage.BetMinValue()) / storage.BetMaxValue());
}

double OpenGame::FreeBet()
{
    const std::vector<double> steps = Storage::Instance().BetStepValues();
    auto free = std::ranges::find_if(steps, [](double bet) { return FreeGameManager::Instance().FreeSpinData.IsPlayedAt(PlaceOf(bet)); });
    return free == steps.end() ? Storage::Instance().BetMinValue() : *free;
}

bool OpenGame::IsFree()
{
    const eUIState screen = Machine() ? eUIState::Game : UIManager::Instance().CurrentModeType(); // a bingo machine may stand in a room
    return FreeGameManager::Instance().FreeSpinData.GetGameSpinStart(screen, SocialImpl::Instance().MachineID, PlaceOf(CurrentBet()));
}
