#include "gameshell/GameUIModel.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/events/General.h"
#include "gameshell/OpenGame.h"

using namespace events;

namespace {
const SocialUserVO& User() { return SocialImpl::Instance().GetUserVO(); }
double Times(double bet, int units) { return bet * double(units); }
}

GameUIModel::GameUIModel(Component& bar, const BarRules& rules) : m_Bar(bar), m_Rules(rules)
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &GameUIModel::onSteps);
    bus.AddListener(*this, &GameUIModel::onLogin);
    bus.AddListener(*this, &GameUIModel::onUserUpdate);
    bus.AddListener(*this, &GameUIModel::onLevelUp);
    bus.AddListener(*this, &GameUIModel::onSpin);
    bus.AddListener(*this, &GameUIModel::onRoundOver);
    bus.AddListener(*this, &GameUIModel::onError);
    if (!rules.IsBingo()) return;
    bus.AddListener(*this, &GameUIModel::onExtraBall);
    bus.AddListener(*this, &GameUIModel::onExtraBallError);
    bus.AddListener(*this, &GameUIModel::onBuff);
    bus.AddListener(*this, &GameUIModel::onChangeNumber);
    bus.AddListener(*this, &GameUIModel::onPeek);
}

// The game

bool GameUIModel::CallSpin()
{
    IGame* game = OpenGame::Game();
    if (!game) return false;
    if (!m_Rules.IsBingo() && !OpenGame::IsFree() && Coins() < Price()) {      // bingo machines look themselves
        Events::Instance().Raise(UILowBalanceSpinEvent(Table{{"type", "coin"}, {"action", "spin"}, {"game_id", game->GameID()}}));
        return false;
    }
    return game->CallSpin();
}

bool GameUIModel::CallExtraBall() { return OpenGame::Machine() && OpenGame::Machine()->CallExtraBall(); }
bool GameUIModel::CallMegaBall() { return OpenGame::Machine() && OpenGame::Machine()->CallMegaBall(); }
void GameUIModel::CallExtraBallWithSavings() { if (auto* machine = OpenGame::Machine()) machine->CallEBWithSavings(); }
void GameUIModel::CallCollect() { if (auto* machine = OpenGame::Machine()) machine->OnUIEBCollect(); }
void GameUIModel::CallChangeNumber() { if (auto* machine = OpenGame::Machine()) machine->OnUIChangeNumber(); }
bool GameUIModel::AutoMode() const { return OpenGame::Game() && OpenGame::Game()->AutoMode(); }
void GameUIModel::SetAutoMode(bool on) { if (auto* game = OpenGame::Game()) game->SetAutoMode(on); }

double GameUIModel::Price() const
{
    IGame* game = OpenGame::Game();
    return game ? Times(game->CurrentBet(), game->Units()) : 0;
}

void GameUIModel::BetChange(double newBet)
{
    Storage::Instance().CurrentBetValue = newBet;
    if (IGame* game = OpenGame::Game(); game && m_Rules.IsBingo())
        Events::Instance().Raise(AnalyticsBetChange(Times(newBet, game->Units()), Price()));
    Events::Instance().Raise(GBBetChangeEvent(Table{{"bet", newBet}}));
}

// The backend

void GameUIModel::CallGetMachineSteps()
{
    if (IGame* game = OpenGame::Game()) SocialImpl::Instance().CallGetMachineBetSteps(game->CurrentBet());
}

void GameUIModel::CallLevelUp(std::function<void()> failed)
{
    SocialImpl::Instance().CallLevelUp().OnEnd(*this, [failed = std::move(failed)](Request::Result result) {
        if (result != Request::Result::Ok) failed();
    });
}

// The player

double GameUIModel::Coins() const { return User().Coins; }
double GameUIModel::Chips() const { return User().Chips; }
int GameUIModel::Level() const { return User().Level; }
std::vector<double> GameUIModel::MachineBetSteps() const { return User().BetStepValuesList(); }
double GameUIModel::DefaultMachineBetStep() const { return User().DefaultBetStep; }

bool GameUIModel::LevelUpIsDue() const
{
    double next = User().NextLvlExpReq;
    return next > User().ThisLvlExpReq && User().ExpCurrentAmount >= next;     // the top level has no next one
}

// Notices

void GameUIModel::onSteps(const SocialMachineBetStepsUpdate&)
{
    BetChange(DefaultMachineBetStep());
    MachineStepsUpdate.Tell(m_Bar);
    FreeGameManager::Instance().RaiseEvent(true);
}

void GameUIModel::onLogin(const ServerLoginEvent& event)
{
    if (const Value& spins = event["freeSpin"]) FreeGameManager::Instance().SynFreeSpinCount(spins.Int(), false);
    ServerUpdate.Tell(m_Bar, false);
    CallGetMachineSteps();
}

void GameUIModel::onUserUpdate(const ServerUserUpdateEvent& event) { ServerUpdate.Tell(m_Bar, event["isVideoBingo"].Bool()); }
void GameUIModel::onLevelUp(const ServerLevelUpUpdateEvent& event) { LevelUpReply.Tell(m_Bar, float(event["loyalty_point_bonus"].Number())); }

void GameUIModel::onExtraBallError(const ServerEBErrorEvent&)
{
    ExtraBallReply.Tell(m_Bar);
    Events::Instance().Raise(UIEBCollectClicked(Table()));
}

void GameUIModel::onRoundOver(const ServerRoundOverResponseEvent& event)
{
    if (const Value& spins = event["freeSpin"]) FreeGameManager::Instance().SynFreeSpinCount(spins.Int(), true);
    ServerRoundOver.Tell(m_Bar, event["totalWin"].Number() > 0, event["left_free_spin_amount"].Int());
}

void GameUIModel::onChangeNumber(const ServerChangeNumberEvent&) { ServerChangeNumber.Tell(m_Bar); }
