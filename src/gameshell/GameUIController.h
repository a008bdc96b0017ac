#pragma once
#include "gameshell/GameState.h"
#include "gameshell/GameUIModel.h"
#include "gameshell/GameUIView.h"
#include "gameshell/OpenGame.h"
#include <memory>

namespace events {
struct FinishRoundPerformanceEvent;
struct GameBarDimAllButton;
struct GameBarDimBetBar;
struct GameBarDimSpinBar;
struct TutorialChangeBetEvent;
struct ZoduruvozoBetChangeBackEvent;
}

// The bar under a game: decides which buttons it shows, asks the game for rounds and balls when they are pressed, plays by itself
// when it is told to, and keeps bet, balances and level. One class serves bingo, slots and poker; m_Rules tells them apart.
// A game whose view has loaded shows its bar and registers:
//
//   UIManager::Instance().LoadState(eUIState::Game);
//   GameUIController::Bind(*this);
class GameUIController : public Component {
public:
    static void Bind(IGame& game);                                 // to the bar that is shown
    void SetCurrentMachine(IGame& machine);
    void ShowLimitLevelTip();                                      // this game needs a higher level
    eGameUIState CurrentState() const { return currentState; }
    eGamePhase Phase() const { return CurrentPhase; }

    BarRules m_Rules;
    Ref<Object> m_LimitLevelTip, m_ActionButtons;                  // the latter: what games switch off during a show of their own
    Signal<int> onState;                                           // an eGameUIState: onState="MissionBar.OnChangeState"
    static inline std::function<int()> BuffsLeft;                  // of the machine that plays with buffs, or -1: it tells

    void Awake() override { initializeModelListeners(); }
    void Start() override { StartUp(); }

protected:
    // ---- What a bar inside another game may change
    virtual void StartUp();                                        // hears the bus, and shows what there is
    virtual void initializeModelListeners();
    virtual void onLevelUpReply(float loyaltyPointsBonus);
    virtual void onServerUpdate(bool isVideoBingo);

    void transitionToNextState();
    void changePhase(eGamePhase phase);
    void SetMachineBet(int index);

    std::unique_ptr<GameUIModel> m_GameModel;
    Ref<GameUIView> m_GameView;
    eGameUIState currentState = eGameUIState::Play;
    eGamePhase CurrentPhase = eGamePhase::Normal;
    bool m_CallInProgress = false;                                 // a press on auto or stop is being dealt with, until a state is shown
    bool m_ServerCallInProgress = false;                           // the game or the backend has yet to answer
    bool m_LevelUp = false, m_LevelCallInProgress = false;         // one is due; one is being claimed

private:
    template<class Event, auto Call> void Hear(const Event&) { (this->*Call)(); }
    template<class Event, auto Call> void On() { Events::Instance().AddListener(*this, &GameUIController::Hear<Event, Call>); }
    void HearBingo();
    void HearReels();

    // States
    void Show(eGameUIState state);
    eGameUIState SpinOrFreeSpin();
    bool HasFreeSpins() const;
    void onBuffUpdateEvent();

    // What the player presses
    void onUISpinClicked();
    void onUIStopClicked();
    void onUIAutoClicked();
    void onUIStopAutoClicked();
    void onUIExtraBallSpinClicked(const events::UIExtraBallSpinClicked& event);
    void onUIMegaBallSpinClicked();
    void onUIBuyAllEBClicked();
    void onUIEBAllStopClicked();
    void onUIEBCollectClicked();
    void onUIChangeNumberEvent();
    void onUIBetChange(const events::UIBetChange& event);

    // What the game tells
    void onSpinReply();
    void onExtraBallReply() { m_ServerCallInProgress = false; }
    void onServerRoundOver(bool wasWin, int freeGamesLeft);
    void EndRound(int freeGamesLeft);
    void AfterRound();
    void NextAutoSpin();
    void GoOnWithAuto() { if (m_GameModel->AutoMode()) NextAutoSpin(); }
    void onUIGameMode() { changePhase(eGamePhase::Normal); }
    void onUIEBMode();
    void onUIMBMode();
    void PeekBegins();
    void NumbersCame() { Show(SpinOrFreeSpin()); }
    void onGameFreeSpinEvent() { Show(eGameUIState::GameFreeSpin); }
    void onRerurOrovMagic();
    void onSelectRerurOrovMagicNumber();
    void CardsTurned();
    void FreeDealGiven();
    void ServerFailed();

    // What ends auto play
    bool StopAuto();
    void StopAutoAndBalls();
    void onUIPopupOpenEvent(const events::UIPopupOpenEvent& event);
    void OnServerRoundOverResponse(const events::ServerRoundOverResponseEvent& event);
    void StopForEvent() { StopAuto(); }

    // Bets
    void SelectDefaultBet();
    void onMachineStepsUpdate();
    void ObtainFreeGameNum();
    void OnSetMachineMinBet() { SetMachineBet(0); }
    void onBetChangedBack(const events::ZoduruvozoBetChangeBackEvent& event);
    void OnTutorialChangeBet(const events::TutorialChangeBetEvent& event);
    void ShowPrice();                                              // of the next round
    void SwitchBetButtons(bool more, bool less);

    // Levels and balances
    void LevelUp();
    void LevelUpFailed();
    void WaitForLevelUp();
    void updateCoinBalance();
    void OnGetTournamentPrize(const events::SocialBonusLinkCollectedEvent& event);

    // Games that dim it
    void onBonusGame(const events::UIBonusGame& event);
    void onDimAll(const events::GameBarDimAllButton& event);
    void onDimSpinBar(const events::GameBarDimSpinBar& event);
    void onDimBetBar(const events::GameBarDimBetBar& event);
    void ActionsOn() { SwitchActions(true); }
    void ActionsOff() { SwitchActions(false); }
    void SwitchActions(bool on);

    bool m_BuyAllMode = false;
    int leftFreeSpinAmount = 0;                                    // in the machine's own series
    bool AutoSetFreeSpin = true;                                   // the bet follows the free spins, until the player chooses one
    bool m_AtFreeSpinBet = false;
    int m_CurrentBetIndex = -1;
    double m_AnnouncedBet = 0;
    eGameUIState m_ItemState{};                                    // to go back to when the magic ball is placed
    bool m_ItemBuyAllMode = false;
};
