#include "gameshell/GameUIController.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/UIManager.h"
#include "core/events/Bingo.h"
#include "core/events/General.h"
#include "core/events/Poker.h"
#include "core/events/Slots.h"
#include "engine/Log.h"
#include "gameshell/Jackpot.h"
#include "gameshell/LevelUpPopup.h"
#include "gameshell/PlayButton.h"
#include "gameshell/UnlockNewGameView.h"
#include "models/TutorialManager.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>

using namespace events;
using enum eGameUIState;

namespace {

constexpr float CountingTime = 2, AfterLevelUp = 2, PatienceForLevelUp = 12;   // seconds

// What becomes of a state when a phase begins, and when it is applied again after the state has changed.
enum class Then : std::uint8_t { Hide, Keep, ToPlay, ToExtra, ToMega, ToBuyAll };      // Hide: the buttons stay as they were
struct Phases { Then normal, extra, mega; };
constexpr Phases PhasesOf[] = {
    /* Play */ {Then::ToPlay, Then::ToExtra, Then::ToMega},
    /* PlayDimmed */ {Then::Keep, Then::ToExtra, Then::ToMega},
    /* Stop */ {Then::Keep, Then::ToExtra, Then::ToMega},
    /* StopDimmed */ {Then::Keep, Then::ToExtra, Then::ToMega},
    /* ExtraBall */ {Then::ToPlay, Then::ToExtra, Then::ToMega},
    /* ExtraBallDimmed */ {Then::ToPlay, Then::ToExtra, Then::ToMega},
    /* BuyAllStop */ {Then::ToPlay, Then::ToBuyAll, Then::ToBuyAll},
    /* AutoSpinStop */ {Then::Keep, Then::Keep, Then::Keep},
    /* LevelUp */ {},
    /* Peek */ {Then::ToPlay, Then::ToExtra, Then::ToMega},
    /* ZoduruvozoBoard */ {Then::Keep, Then::Hide, Then::Hide},
    /* MegaBall */ {Then::ToPlay, Then::ToMega, Then::ToMega},
    /* MegaBallDimmed */ {Then::ToPlay, Then::ToMega, Then::ToMega},
    /* FreeSpin */ {Then::ToPlay, Then::ToExtra, Then::ToMega},
    /* FreeSpinDimmed */ {},
    /* RerurOrovMagic */ {},
    /* PokerFreeSpin */ {},
    /* PokerFreeSpinDimmed */ {},
    /* GameFreeSpin */ {Then::Keep, Then::Hide, Then::Hide},
};
static_assert(std::size(PhasesOf) == std::size_t(GameFreeSpin) + 1);

}

// The game and its bar

void GameUIController::Bind(IGame& game)
{
    Object* bar = UIManager::Instance().GetCurrentBar();
    if (auto* controller = bar ? bar->GetBelow<GameUIController>(Inactive::Include) : nullptr) controller->SetCurrentMachine(game);
    else Log("no bar for game " + std::to_string(game.GameID()), LogLevel::Error);
}

void GameUIController::SetCurrentMachine(IGame& machine) { OpenGame::Set(machine); }

void GameUIController::initializeModelListeners()
{
    m_GameModel = std::make_unique<GameUIModel>(*this, m_Rules);
    m_GameView = object().GetBelow<GameUIView>(Inactive::Include);
    if (!m_GameView) m_GameView = object().Add<GameUIView>();
    m_GameModel->MachineStepsUpdate.Add(*this, &GameUIController::onMachineStepsUpdate);
    m_GameModel->SpinReply.Add(*this, &GameUIController::onSpinReply);
    m_GameModel->ExtraBallReply.Add(*this, &GameUIController::onExtraBallReply);
    m_GameModel->ServerUpdate.Add(*this, &GameUIController::onServerUpdate);
    m_GameModel->ServerRoundOver.Add(*this, &GameUIController::onServerRoundOver);
    m_GameModel->LevelUpReply.Add(*this, &GameUIController::onLevelUpReply);
    m_GameModel->ServerError.Add(*this, &GameUIController::ServerFailed);
    m_GameModel->PeekMode.Add(*this, &GameUIController::PeekBegins);
    m_GameModel->ServerChangeNumber.Add(*this, &GameUIController::NumbersCame);
}

void GameUIController::StartUp()
{
    auto& bus = Events::Instance();
    On<UISpinClicked, &GameUIController::onUISpinClicked>();
    On<UIStopClicked, &GameUIController::onUIStopClicked>();
    On<UIAutoClicked, &GameUIController::onUIAutoClicked>();
    On<UIStopAutoClicked, &GameUIController::onUIStopAutoClicked>();
    bus.AddListener(*this, &GameUIController::onUIBetChange);
    On<GPNoExtraBallExpected, &GameUIController::onUIGameMode>();
    On<UILowBalanceSpinEvent, &GameUIController::StopForEvent>();
    bus.AddListener(*this, &GameUIController::onUIPopupOpenEvent);
    bus.AddListener(*this, &GameUIController::OnServerRoundOverResponse);
    On<UIObtainFreeGameNumEvent, &GameUIController::ObtainFreeGameNum>();
    On<SetMachineMinBetEvent, &GameUIController::OnSetMachineMinBet>();
    On<CoinOnLevelUpAnimation, &GameUIController::updateCoinBalance>();
    bus.AddListener(*this, &GameUIController::OnGetTournamentPrize);
    m_Rules.IsBingo() ? HearBingo() : HearReels();

    if (m_GameView->CoinBalance) m_GameView->CoinBalance->SetBalanceLabel(m_GameModel->Coins());
    if (m_GameView->ChipBalance) m_GameView->ChipBalance->SetBalanceLabel(m_GameModel->Chips());
    bus.Raise(UIUpdateLevel(Table{{"level", m_GameModel->Level()}}));
    ShowPrice();
    m_GameView->StateButtonChange(currentState);
}

void GameUIController::HearBingo()
{
    auto& bus = Events::Instance();
    On<UIFreeSpinClicked, &GameUIController::onUISpinClicked>();
    bus.AddListener(*this, &GameUIController::onUIExtraBallSpinClicked);
    On<UIMegaBallSpinClicked, &GameUIController::onUIMegaBallSpinClicked>();
    On<UIBuyAllEBClicked, &GameUIController::onUIBuyAllEBClicked>();
    On<UIStopBuyAllEBClicked, &GameUIController::onUIEBAllStopClicked>();
    On<UIEBCollectClicked, &GameUIController::onUIEBCollectClicked>();
    On<UIChangeNumberEvent, &GameUIController::onUIChangeNumberEvent>();
    On<GPCardChangeStateEvent, &GameUIController::ShowPrice>();
    On<GPExtraBallExpected, &GameUIController::onUIEBMode>();
    On<GPMegaBallExpected, &GameUIController::onUIMBMode>();
    On<SuperLineWonEvent, &GameUIController::StopForEvent>();
    On<OnMagicBallMoved, &GameUIController::onRerurOrovMagic>();
    On<OnSelectMagicNumber, &GameUIController::onSelectRerurOrovMagicNumber>();
    On<OpenGameFreeSpin, &GameUIController::onGameFreeSpinEvent>();
    On<ZoduruvozoBuffUpdateEvent, &GameUIController::onBuffUpdateEvent>();
    bus.AddListener(*this, &GameUIController::onBetChangedBack);
    bus.AddListener(*this, &GameUIController::OnTutorialChangeBet);
}

void GameUIController::HearReels()
{
    auto& bus = Events::Instance();
    On<FinishRoundPerformanceEvent, &GameUIController::GoOnWithAuto>();
    On<SuperPokerCurrentSpinComplete, &GameUIController::CardsTurned>();
    On<SuperPokerGiveFreeSpin, &GameUIController::FreeDealGiven>();
    On<SlotsButtonActive, &GameUIController::ActionsOn>();
    On<SlotsButtonDisActive, &GameUIController::ActionsOff>();
    bus.AddListener(*this, &GameUIController::onBonusGame);
    bus.AddListener(*this, &GameUIController::onDimAll);
    bus.AddListener(*this, &GameUIController::onDimSpinBar);
    bus.AddListener(*this, &GameUIController::onDimBetBar);
}

void GameUIController::ShowLimitLevelTip()
{
    if (!m_LimitLevelTip) return;
    Object& tip = *m_LimitLevelTip;
    tip.SetActive(true);
    tip.SetScale(0);
    Sequence show(*this);
    show.Append(ScaleTo(tip, 1, 0.5f).SetEase(Ease::OutCubic)).AppendInterval(3).Append(ScaleTo(tip, 0, 0.3f));
    show.OnComplete([tip = m_LimitLevelTip] { if (tip) tip->SetActive(false); });
}

// States

void GameUIController::transitionToNextState()
{
    if (!m_GameModel->AutoMode() && !m_BuyAllMode) {           // these keep the button that ends them
        m_GameView->StateButtonChange(currentState);
        onState.Tell(*this, int(currentState));
    }
    m_CallInProgress = false;
}

void GameUIController::Show(eGameUIState state)
{
    currentState = state;
    transitionToNextState();
}

void GameUIController::changePhase(eGamePhase phase)
{
    if (phase == eGamePhase::MiniGame) return;
    if (phase == eGamePhase::Opposite) phase = CurrentPhase == eGamePhase::Normal ? eGamePhase::Extra : eGamePhase::Normal;
    const Phases& row = PhasesOf[std::size_t(currentState)];
    eGamePhase look = phase == eGamePhase::Normal ? phase : eGamePhase::Extra;
    if (m_GameView->ButtonBackground) m_GameView->ButtonBackground->SetBackground(look);
    m_GameView->ControlsState(look);
    CurrentPhase = phase;
    switch (phase == eGamePhase::Normal ? row.normal : phase == eGamePhase::Extra ? row.extra : row.mega) {
    case Then::Hide: break;
    case Then::Keep: Show(currentState); break;
    case Then::ToPlay: {
        IMachine* machine = OpenGame::Machine();
        Show(machine && machine->Status().phase != Phase::Idle ? PlayDimmed : SpinOrFreeSpin());       // its win is still being celebrated
        break;
    }
    case Then::ToExtra: Show(ExtraBall); break;
    case Then::ToMega: Show(MegaBall); break;
    case Then::ToBuyAll:
        m_GameView->StateButtonChange(phase == eGamePhase::Mega ? MegaBallDimmed : ExtraBallDimmed);
        if (Object* stop = m_GameView->GetButtonForState(BuyAllStop)) stop->SetActive(true);
        break;
    }
}

eGameUIState GameUIController::SpinOrFreeSpin()
{
    if (leftFreeSpinAmount > 0) return GameFreeSpin;
    return HasFreeSpins() && OpenGame::IsFree() ? FreeSpin : Play;
}

bool GameUIController::HasFreeSpins() const
{
    return FreeGameManager::Instance().FreeSpinData.GetFreeStart(m_Rules.kind, SocialImpl::Instance().MachineID);
}

void GameUIController::onBuffUpdateEvent()
{
    int left = BuffsLeft ? BuffsLeft() : -1;
    if (left == 0 && currentState != ExtraBall) Show(ZoduruvozoBoard);
    else if (left > 0 && currentState == ZoduruvozoBoard) Show(SpinOrFreeSpin());
}

// Rounds

void GameUIController::onUISpinClicked()
{
    if (m_ServerCallInProgress || currentState == PlayDimmed) return;
    m_ServerCallInProgress = m_GameModel->CallSpin();
    if (m_ServerCallInProgress) Show(currentState == FreeSpin && !m_Rules.IsBingo() ? FreeSpinDimmed : PlayDimmed);
}

void GameUIController::onSpinReply()
{
    currentState = eGameUIState::Stop;
    changePhase(CurrentPhase);
    m_ServerCallInProgress = false;
}

void GameUIController::onUIStopClicked()
{
    if (m_CallInProgress) return;
    m_CallInProgress = true;
    currentState = StopDimmed;
    changePhase(CurrentPhase);
}

void GameUIController::onServerRoundOver(bool, int freeGamesLeft)
{
    m_ServerCallInProgress = false;
    if (m_Rules.replyEndsRound) EndRound(freeGamesLeft);
    AfterRound();
}

void GameUIController::EndRound(int freeGamesLeft)
{
    m_ServerCallInProgress = m_BuyAllMode = false;
    leftFreeSpinAmount = freeGamesLeft;
    currentState = SpinOrFreeSpin();
    onBuffUpdateEvent();
    changePhase(eGamePhase::Normal);
    if (!m_Rules.waitsForShow && m_GameModel->AutoMode()) NextAutoSpin();
}

void GameUIController::AfterRound()
{
    LevelUp();
    if (m_Rules.IsBingo()) TutorialManager::Instance().OnRoundOver();
    if (!AutoSetFreeSpin || !m_AtFreeSpinBet || HasFreeSpins()) return;
    AutoSetFreeSpin = m_AtFreeSpinBet = false;                 // they are used up
    SelectDefaultBet();
}

void GameUIController::CardsTurned()
{
    EndRound(0);
    AfterRound();
}

void GameUIController::FreeDealGiven()
{
    Show(PokerFreeSpin);
    m_GameModel->SetAutoMode(false);
}

void GameUIController::ServerFailed()
{
    m_CallInProgress = false;
    m_GameModel->SetAutoMode(false);                           // else it would ask for the same again, without end
    EndRound(0);
    AfterRound();
    PopupManager::Instance().closeAll();
    ShowMessage("game_error");
}

// Auto play

void GameUIController::onUIAutoClicked()
{
    if (m_CallInProgress || m_ServerCallInProgress) return;
    m_ServerCallInProgress = m_GameModel->CallSpin();
    if (!m_ServerCallInProgress) return;
    Show(AutoSpinStop);
    m_GameModel->SetAutoMode(true);
}

void GameUIController::NextAutoSpin()
{
    m_ServerCallInProgress = m_GameModel->CallSpin();
    if (m_ServerCallInProgress) currentState = PlayDimmed;
    else if (m_GameModel->AutoMode()) {
        m_GameModel->SetAutoMode(false);
        transitionToNextState();
    }
}

void GameUIController::onUIStopAutoClicked()
{
    if (m_CallInProgress) return;
    m_GameModel->SetAutoMode(false);
    Show(currentState == AutoSpinStop ? PlayDimmed : currentState);        // its first round hasn't come yet
}

bool GameUIController::StopAuto()
{
    bool stops = !m_CallInProgress && m_GameModel->AutoMode();
    if (stops) onUIStopAutoClicked();
    return stops;
}

void GameUIController::StopAutoAndBalls()
{
    if (!StopAuto()) return;
    currentState = StopDimmed;
    changePhase(CurrentPhase);
    Events::Instance().Raise(GBStop(Table()));
}

void GameUIController::onUIPopupOpenEvent(const UIPopupOpenEvent& event) { if (event["name"].TextView() == "popup_buy_coins") StopAutoAndBalls(); }
void GameUIController::OnServerRoundOverResponse(const ServerRoundOverResponseEvent& event) { if (event["puzzle_piece_ids"]) StopAuto(); }

// Balls that are bought

void GameUIController::onUIExtraBallSpinClicked(const UIExtraBallSpinClicked& event)
{
    if (m_ServerCallInProgress) return;
    m_ServerCallInProgress = true;
    if (event["isSaving"]) m_GameModel->CallExtraBallWithSavings();
    else m_ServerCallInProgress = m_GameModel->CallExtraBall();
    if (m_ServerCallInProgress) Show(ExtraBallDimmed);
}

void GameUIController::onUIMegaBallSpinClicked()
{
    if (m_ServerCallInProgress) return;
    m_ServerCallInProgress = m_GameModel->CallMegaBall();
    if (m_ServerCallInProgress) Show(MegaBallDimmed);
}

void GameUIController::onUIBuyAllEBClicked()
{
    if (m_ServerCallInProgress) return;
    IMachine* machine = OpenGame::Machine();
    m_ServerCallInProgress = machine && machine->IsMBRound() ? m_GameModel->CallMegaBall() : m_GameModel->CallExtraBall();
    if (!m_ServerCallInProgress) return;
    m_BuyAllMode = true;
    currentState = BuyAllStop;
    changePhase(CurrentPhase);
}

void GameUIController::onUIEBAllStopClicked()
{
    if (m_CallInProgress) return;
    m_BuyAllMode = false;
    m_CallInProgress = true;                                   // until the ball that was bought last has landed
    currentState = ExtraBall;
}

void GameUIController::onUIEBCollectClicked()
{
    if (m_ServerCallInProgress) return;
    m_ServerCallInProgress = true;
    Show(currentState == MegaBall ? MegaBallDimmed : ExtraBallDimmed);
    m_GameModel->CallCollect();
}

void GameUIController::onUIEBMode()
{
    changePhase(eGamePhase::Extra);
    LevelUp();
    if (!m_GameModel->AutoMode() && !m_BuyAllMode) return;
    m_ServerCallInProgress = m_GameModel->CallExtraBall();
    if (m_ServerCallInProgress) {
        if (!m_BuyAllMode) currentState = ExtraBallDimmed;     // shown if auto play ends before it has come
        return;
    }
    m_GameModel->SetAutoMode(false);
    m_BuyAllMode = false;
    Show(ExtraBall);
}

void GameUIController::onUIMBMode()                       // never bought without a press
{
    changePhase(eGamePhase::Mega);
    LevelUp();
    if (!m_GameModel->AutoMode() && !m_BuyAllMode) return;
    m_GameModel->SetAutoMode(false);
    m_BuyAllMode = false;
    Show(MegaBall);
}

void GameUIController::PeekBegins()
{
    Show(Peek);
    if (m_GameModel->AutoMode() || m_BuyAllMode) Events::Instance().Raise(UIPeekClicked(true, true));
}

void GameUIController::onUIChangeNumberEvent()
{
    Show(PlayDimmed);
    m_GameModel->CallChangeNumber();
}

void GameUIController::onRerurOrovMagic()
{
    m_ItemState = currentState;
    m_ItemBuyAllMode = std::exchange(m_BuyAllMode, false);
    m_GameModel->SetAutoMode(false);
    Show(RerurOrovMagic);
}

void GameUIController::onSelectRerurOrovMagicNumber()
{
    m_BuyAllMode = m_ItemBuyAllMode;
    Show(m_ItemState);
}

// Bets

void GameUIController::SetMachineBet(int index)
{
    std::vector<double> steps = m_GameModel->MachineBetSteps();
    int last = int(steps.size()) - 1;
    if (last < 0) return;
    if (m_Rules.betGoesRound) index = index < 0 ? last : index > last ? 0 : index;
    else index = std::clamp(index, 0, last);
    double bet = steps[std::size_t(index)] > 0 ? steps[std::size_t(index)] : 1;
    Storage::Instance().CurrentBetIndex = index;
    if (std::exchange(m_CurrentBetIndex, index) != index || bet != m_AnnouncedBet) m_GameModel->BetChange(m_AnnouncedBet = bet);
    if (auto& selector = m_GameView->BetSelector) selector->UpdateBet(bet * (OpenGame::Game() ? OpenGame::Game()->Units() : 1));
    SwitchBetButtons(index != last, index != 0 || m_Rules.betGoesRound);
    if (currentState == Play || currentState == FreeSpin) changePhase(eGamePhase::Normal);
}

void GameUIController::ShowPrice() { if (m_GameView->BetSelector) m_GameView->BetSelector->UpdateBet(m_GameModel->Price()); }

void GameUIController::SwitchBetButtons(bool more, bool less)
{
    auto& selector = m_GameView->BetSelector;
    if (!selector) return;
    if (selector->m_MaxBetButton) SetDimmed(*selector->m_MaxBetButton, !more);
    if (selector->m_IncreaseButton) SetDimmed(*selector->m_IncreaseButton, !more);
    if (selector->m_DecreaseButton) SetDimmed(*selector->m_DecreaseButton, !less);
}

void GameUIController::onUIBetChange(const UIBetChange& event)
{
    AutoSetFreeSpin = false;
    auto change = EnumValue<eBetChange>(event["bet_change"].Text());
    if (change == eBetChange::Increase) SetMachineBet(m_CurrentBetIndex + 1);
    if (change == eBetChange::Decrease) SetMachineBet(m_CurrentBetIndex - 1);
    if (change == eBetChange::Max) SetMachineBet(int(m_GameModel->MachineBetSteps().size()) - 1);
    if (change == eBetChange::LineCountChange && m_CurrentBetIndex >= 0) SetMachineBet(m_CurrentBetIndex);
}

void GameUIController::SelectDefaultBet()
{
    auto steps = m_GameModel->MachineBetSteps();
    auto place = std::ranges::find(steps, m_GameModel->DefaultMachineBetStep());
    SetMachineBet(place == steps.end() ? 0 : int(place - steps.begin()));
}

void GameUIController::onMachineStepsUpdate()
{
    m_AnnouncedBet = m_GameModel->DefaultMachineBetStep();     // by the model, just now
    m_AtFreeSpinBet = AutoSetFreeSpin && HasFreeSpins();
    if (m_AtFreeSpinBet) SetMachineBet(0);
    else SelectDefaultBet();
}

void GameUIController::ObtainFreeGameNum()
{
    if (!AutoSetFreeSpin || !HasFreeSpins()) return;
    m_AtFreeSpinBet = true;
    SetMachineBet(0);
}

void GameUIController::onBetChangedBack(const ZoduruvozoBetChangeBackEvent& event)
{
    auto steps = m_GameModel->MachineBetSteps();
    auto place = std::ranges::find(steps, event["bet"].Number());
    SetMachineBet(place == steps.end() ? 0 : int(place - steps.begin()));
}

void GameUIController::OnTutorialChangeBet(const TutorialChangeBetEvent& event)
{
    SetMachineBet(int(m_GameModel->MachineBetSteps().size()) - 2);
    if (!event["unlock"]) SwitchBetButtons(false, false);
}

// Levels and balances

void GameUIController::onServerUpdate(bool)
{
    if (!m_LevelCallInProgress && m_GameModel->LevelUpIsDue()) m_LevelUp = true;
    updateCoinBalance();
}

void GameUIController::LevelUp()
{
    if (!m_LevelUp || m_LevelCallInProgress) return;
    m_Rules.IsBingo() ? StopAutoAndBalls() : StopForEvent();
    m_LevelUp = false;
    m_ServerCallInProgress = m_LevelCallInProgress = true;
    m_GameView->DimAll(true);
    Invoke("LevelUpFailed", PatienceForLevelUp, [this] { LevelUpFailed(); });
    m_GameModel->CallLevelUp([me = Ref<GameUIController>(this)] { if (me) me->LevelUpFailed(); });
}

// The game goes on; the level is claimed after the next round.
void GameUIController::LevelUpFailed()
{
    if (!IsInvoking("LevelUpFailed")) return;
    CancelInvoke("LevelUpFailed");
    m_ServerCallInProgress = m_LevelCallInProgress = false;
    m_LevelUp = true;
    m_GameView->DimAll(false);
}

void GameUIController::onLevelUpReply(float loyaltyPointsBonus)
{
    CancelInvoke("LevelUpFailed");
    m_LevelUp = m_ServerCallInProgress = false;
    m_LevelCallInProgress = true;
    Invoke("WaitForLevelUp", AfterLevelUp, [this] { WaitForLevelUp(); });
    if (m_GameView->m_LevelUpWindow) m_GameView->m_LevelUpWindow->Show(loyaltyPointsBonus);
    SetMachineBet(m_CurrentBetIndex);
}

void GameUIController::WaitForLevelUp()
{
    auto& bus = Events::Instance();
    bus.Raise(UIUpdateLevel(Table{{"level", m_GameModel->Level()}}));
    const auto& window = m_GameView->m_LevelUpWindow;
    FlyRewards("effect_level_coins", window && window->m_LevelUpBonus ? *window->m_LevelUpBonus : m_GameView->object(), EffectManager::eEffectLayer::NormalEffect);
    if (UnlockNewGameView::GetGameForLevel() && TutorialManager::Instance().IsFinish(TutorialManager::level_up)) PopupManager::Instance().Open({.popup = "popup_unlock_game"});
    m_GameView->DimAll(false);
    m_LevelCallInProgress = false;
    bus.Raise(UILevelUpEvent(Table()));
}

void GameUIController::updateCoinBalance()
{
    auto show = [](const auto& label, double amount) {
        if (!label) return;
        if (label->CurrentAmount() >= amount) label->SetBalanceLabel(amount);
        else label->AnimateBalanceLabel(amount, CountingTime);
    };
    double uncollected = PopupJackpotEffect::Uncollected();
    if (m_GameView->CoinBalance && uncollected > 0) m_GameView->CoinBalance->Stop();
    show(m_GameView->CoinBalance, m_GameModel->Coins() - uncollected);
    show(m_GameView->ChipBalance, m_GameModel->Chips());
}

void GameUIController::OnGetTournamentPrize(const SocialBonusLinkCollectedEvent& event) { if (!event["error"]) updateCoinBalance(); }

// Games that dim it

void GameUIController::onBonusGame(const UIBonusGame& event) { m_GameView->HideGameBar(!event.m_Active); }
void GameUIController::onDimAll(const GameBarDimAllButton& event) { m_GameView->DimAll(event.m_IsDim); }
void GameUIController::onDimSpinBar(const GameBarDimSpinBar& event) { m_GameView->DimSpinBar(event.m_Dim); }
void GameUIController::onDimBetBar(const GameBarDimBetBar& event) { m_GameView->DimBetBar(event.m_IsDim); }

void GameUIController::SwitchActions(bool on)
{
    if (!m_ActionButtons) return;
    auto& group = m_ActionButtons->GetOrAdd<CanvasGroup>();
    group.m_Interactable = group.m_BlocksTouches = on;
}
