#include "gameshell/GameUIController.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/events/LowBalance.h"
#include "engine/ComponentTypes.h"
#include "gameserver/LineEvents.h"
#include "gameshell/LevelCalls.h"
#include "gameshell/LevelUps.h"
#include "gameshell/OpenGame.h"
#include "gameshell/PlayButton.h"
#include "gameshell/PlayEvents.h"
#include "models/TutorialManager.h"
#include "ui/PopupManager.h"
#include "ui/PuzzlePieces.h"
#include "ui/TextPopup.h"
#include "ui/effects/WinCelebration.h"

using namespace events;

void GameUIController::Register(ComponentTypes& types)
{
    types.Add<GameUIController>("GameUIController")
        .Field("levelTip", &GameUIController::m_LimitLevelTip)
        .Field("actions", &GameUIController::m_ActionButtons)
        .Field("onState", &GameUIController::onState);
}

void GameUIController::Awake()
{
    m_View = object().GetBelow<GameUIView>(Inactive::Include);
    m_Levels = object().GetBelow<LevelUps>(Inactive::Include);
    if (!m_View) m_View = object().Add<GameUIView>();
    if (!m_Levels) m_Levels = object().Add<LevelUps>();

    auto& bus = Events::Instance();
    On<UISpinClicked, &GameUIController::onUISpinClicked>();
    On<UIFreeSpinClicked, &GameUIController::onUISpinClicked>();
    On<UIStopClicked, &GameUIController::onUIStopClicked>();
    On<UIAutoClicked, &GameUIController::onUIAutoClicked>();
    On<UIStopAutoClicked, &GameUIController::StopAuto>();
    bus.AddListener(*this, &GameUIController::onUIExtraBallSpinClicked);
    On<UIMegaBallSpinClicked, &GameUIController::onUIMegaBallSpinClicked>();
    On<UIBuyAllEBClicked, &GameUIController::onUIBuyAllEBClicked>();
    On<UIStopBuyAllEBClicked, &GameUIController::onUIEBAllStopClicked>();
    On<UIEBCollectClicked, &GameUIController::onUIEBCollectClicked>();
    On<UIChangeNumberEvent, &GameUIController::onUIChangeNumberEvent>();

    bus.AddListener(*this, &GameUIController::onLogin);
    bus.AddListener(*this, &GameUIController::onRoundOver);
    On<ServerInternalError, &GameUIController::ServerFailed>();
    On<UILowBalanceSpinEvent, &GameUIController::StopAuto>();
    On<SuperLineWonEvent, &GameUIController::StopAuto>();
    bus.AddListener(*this, &GameUIController::onUIPopupOpenEvent);

    On<SlotsButtonActive, &GameUIController::ActionsOn>();
    On<SlotsButtonDisActive, &GameUIController::ActionsOff>();
    bus.AddListener(*this, &GameUIController::onBonusGame);
    bus.AddListener(*this, &GameUIController::onDimAll);
    bus.AddListener(*this, &GameUIController::onDimSpinBar);
    bus.AddListener(*this, &GameUIController::onDimBetBar);
    // It hears events after the listeners above, as it needs the free spins that they have counted.
    m_Bets = std::make_unique<BetBar>(m_View->BetSelector(), m_Rules);
}

void GameUIController::Start()
{
    m_Bets->ShowPrice();
    m_View->Show(m_Look);
}

void GameUIController::ShowLimitLevelTip()
{
    if (!m_LimitLevelTip) return;
    Object& tip = *m_LimitLevelTip;
    tip.SetActive(true);
    tip.SetScale(0);
    Sequence show(*this);
    show.Append(ScaleTo(tip, 1, 0.5f).SetEase(Ease::OutCubic)).AppendInterval(3).Append(ScaleTo(tip, 0, 0.3f));
    show.OnComplete([tip = m_LimitLevelTip] {
        if (tip) tip->SetActive(false);
    });
}

// The round

void GameUIController::LateUpdate()
{
    IGame* game = OpenGame::Game();
    if (!game) return;
    Phase phase = game->Status().phase, before = std::exchange(m_Phase, phase);
    if (phase == Phase::Playing && before != phase) m_Hurries = false;
    if (m_Bets->LeaveFreeSpins(game->Status())) m_Auto.m_PlaysOn = false; // the next round costs coins, and hasn't been asked for
    m_Bets->Announce();
    if (game->Status().IsOver() && before > Phase::Asked) ClaimLevel();
    m_Auto.Press(*game);
    ShowButtons(*game);
}

void GameUIController::ShowButtons(const IGame& game)
{
    const GameStatus& status = game.Status();
    bool free = (status.phase == Phase::Idle || !m_Rules.IsBingo()) &&
        FreeGameManager::Instance().FreeSpinData.GetFreeStart(m_Rules.kind, game.GameID()) && OpenGame::IsFree();
    BarLook look = ButtonsFor(status,
        {.autoPlay = game.AutoMode(), .buyAll = m_Auto.m_BuyAll, .hurries = m_Hurries, .freeSpin = free, .playsOn = m_Auto.m_PlaysOn});
    if (look == m_Look) return;
    m_Look = look;
    m_View->Show(look);
    onState.Tell(*this, int(look.state));
}

void GameUIController::ClaimLevel()
{
    if (!m_Levels->Due()) return;
    if (m_Rules.IsBingo()) StopAutoAndBalls();
    else StopAuto();
    m_Levels->Claim();
}

// What the player presses. The game refuses what doesn't fit its round

void GameUIController::onUISpinClicked()
{
    IGame* game = OpenGame::Game();
    if (!game || m_Levels->Busy()) return;
    if (game->Status().phase != Phase::Closing) return void(game->CallSpin());
    m_Auto.m_PlaysOn = true;
    game->PlayOn();
}

void GameUIController::onUIStopClicked()
{
    m_Hurries = true;
    WinCelebration::End();
}

void GameUIController::onUIAutoClicked()
{
    IGame* game = OpenGame::Game();
    if (!game || m_Levels->Busy()) return;
    if (game->Status().phase == Phase::Closing) game->PlayOn(); // auto play goes on from there
    else if (!game->CallSpin()) return;
    game->SetAutoMode(true);
}

void GameUIController::onUIExtraBallSpinClicked(const UIExtraBallSpinClicked& event)
{
    IMachine* machine = OpenGame::Machine();
    if (!machine || m_Levels->Busy()) return;
    if (event.isSaving) machine->CallEBWithSavings();
    else machine->CallExtraBall();
}

void GameUIController::onUIMegaBallSpinClicked()
{
    if (IMachine* machine = OpenGame::Machine(); machine && !m_Levels->Busy()) machine->CallMegaBall();
}

void GameUIController::onUIBuyAllEBClicked()
{
    IMachine* machine = OpenGame::Machine();
    if (machine && !m_Levels->Busy()) m_Auto.m_BuyAll = machine->IsMBRound() ? machine->CallMegaBall() : machine->CallExtraBall();
}

void GameUIController::onUIEBCollectClicked()
{
    if (IMachine* machine = OpenGame::Machine(); machine && !m_Levels->Busy()) machine->OnUIEBCollect();
}

void GameUIController::onUIChangeNumberEvent()
{
    if (IMachine* machine = OpenGame::Machine()) machine->OnUIChangeNumber();
}

// What the servers tell

void GameUIController::onLogin(const ServerLoginEvent& event)
{
    if (event.freeSpin) FreeGameManager::Instance().SynFreeSpinCount(*event.freeSpin, false);
    if (IGame* game = OpenGame::Game()) CallGetMachineBetSteps(game->CurrentBet());
}

void GameUIController::onRoundOver(const ServerRoundOverResponseEvent& event)
{
    m_Phase = Phase::Closing; // a quick server may have ended the round between two frames
    if (event.freeSpin) FreeGameManager::Instance().SynFreeSpinCount(*event.freeSpin, true);
    if (!event.puzzle_piece_ids.empty()) {
        StopAuto();
        ShowPuzzlePieces(Value::ArrayOf(event.puzzle_piece_ids));
    }
    if (m_Rules.IsBingo()) TutorialManager::Instance().OnRoundOver();
    if (m_Rules.kind == FreeGameVO::Poker) m_Bets->Announce(); // the next round may begin before this frame ends
}

void GameUIController::ServerFailed()
{
    StopAuto(); // else it would ask for the same round again and again
    PopupManager::Instance().closeAll();
    const GameStatus status = OpenGame::Game() ? OpenGame::Game()->Status() : GameStatus();
    const bool ends = status.ball != GameStatus::Ball::None || status.phase == Phase::Closing; // the round, as a ball was refused
    const bool asked = m_Phase != Phase::Idle || !status.IsOver(); // between two rounds nobody waits for an answer
    ShowMessage(ends ? "ball_refused" : asked ? "game_error" : "server_error");
}

// What ends auto play

bool GameUIController::StopAuto()
{
    IGame* game = OpenGame::Game();
    if (!game || !game->AutoMode()) return false;
    game->SetAutoMode(false);
    return true;
}

void GameUIController::StopAutoAndBalls()
{
    if (!StopAuto()) return;
    m_Hurries = true;
    Events::Instance().Raise(GBStop());
}

void GameUIController::onUIPopupOpenEvent(const UIPopupOpenEvent& event)
{
    if (event.name == "popup_buy_coins") StopAutoAndBalls();
}

// What games dim

void GameUIController::onBonusGame(const UIBonusGame& event) { m_View->HideGameBar(!event.m_Active); }
void GameUIController::onDimAll(const GameBarDimAllButton& event) { m_View->DimAll(event.m_IsDim); }
void GameUIController::onDimSpinBar(const GameBarDimSpinBar& event) { m_View->DimSpinBar(event.m_Dim); }
void GameUIController::onDimBetBar(const GameBarDimBetBar& event) { m_View->DimBetBar(event.m_IsDim); }

void GameUIController::SwitchActions(bool on)
{
    if (!m_ActionButtons) return;
    auto& group = m_ActionButtons->GetOrAdd<CanvasGroup>();
    group.m_Interactable = group.m_BlocksTouches = on;
}
