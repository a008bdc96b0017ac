#pragma once
#include "engine/Signal.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/AutoPlay.h"
#include "gameshell/BarCommands.h"
#include "gameshell/BetBar.h"
#include "gameshell/GameUIView.h"
#include "gameshell/Presses.h"
#include "ui/PopupEvents.h"
#include <memory>

class LevelUps;
namespace events {
struct GameBarDimAllButton;
struct GameBarDimBetBar;
struct GameBarDimSpinBar;
}

// The bar under a game. It tells the open game what the player has pressed, and in each frame shows the buttons that the game's
// status allows. It keeps nothing of the round.
class GameUIController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowLimitLevelTip(); // a higher level allows higher bets here
    const BarLook& Look() const { return m_Look; }

    Ref<Object> m_LimitLevelTip;
    Ref<Object> m_ActionButtons; // games switch these off while they show something of their own
    Signal<int> onState;         // with the new eGameUIState: onState="MissionBar.OnChangeState"
    BarRules m_Rules;            // tells bingo, slots and poker apart: RegisterGameShell sets it

    void Awake() override;
    void Start() override;
    void LateUpdate() override;

private:
    template<class Event, auto Call> void Hear(const Event&) { (this->*Call)(); }
    template<class Event, auto Call> void On() { Events::Instance().AddListener(*this, &GameUIController::Hear<Event, Call>); }
    void ShowButtons(const IGame& game);

    // What the player presses
    void onUISpinClicked();
    void onUIStopClicked();
    void onUIAutoClicked();
    void onUIExtraBallSpinClicked(const events::UIExtraBallSpinClicked& event);
    void onUIMegaBallSpinClicked();
    void onUIBuyAllEBClicked();
    void onUIEBAllStopClicked() { m_Auto.m_BuyAll = false; }
    void onUIEBCollectClicked();
    void onUIChangeNumberEvent();

    // What the servers tell
    void onLogin(const events::ServerLoginEvent& event);
    void onRoundOver(const events::ServerRoundOverResponseEvent& event);
    void ServerFailed();

    // What ends auto play
    bool StopAuto(); // false: the player plays himself
    void StopAutoAndBalls();
    void onUIPopupOpenEvent(const events::UIPopupOpenEvent& event);
    void ClaimLevel();

    // Games that dim it
    void onBonusGame(const events::UIBonusGame& event);
    void onDimAll(const events::GameBarDimAllButton& event);
    void onDimSpinBar(const events::GameBarDimSpinBar& event);
    void onDimBetBar(const events::GameBarDimBetBar& event);
    void ActionsOn() { SwitchActions(true); }
    void ActionsOff() { SwitchActions(false); }
    void SwitchActions(bool on);

    Ref<GameUIView> m_View;
    Ref<LevelUps> m_Levels;
    std::unique_ptr<BetBar> m_Bets;
    AutoPlay m_Auto;
    BarLook m_Look;
    Phase m_Phase = Phase::Idle; // as of the last frame
    bool m_Hurries = false;      // the player has pressed Stop: the balls that fly land at once
};
