#pragma once
#include "core/events/Rounds.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "gameshell/PlayEvents.h"
#include "ui/BasicPopup.h"
#include "ui/RollingAmount.h"
#include <string>
#include <vector>

// Shows how much is in the open game's jackpot. It is grey while the bet is too low to win it, and opens the celebration when the
// player has won it. Games with several jackpots override its steps.
class UIJackpot : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<RollingAmount> m_CurrentJackpotLabel;
    std::vector<Ref<Graphic>> m_Art; // turns grey
    Ref<Object> m_Stars;             // shown while it can be won
    Ref<Object> m_Lock;              // shown while it can't
    Ref<Text> m_Why;                 // tells from which bet on it can be won
    Ref<Animator> m_JackpotAnimator; // plays "Spin" while the balls fly
    std::string JackpotEffectName = "effect_jackpot_coins";

    void Awake() override;
    void Start() override { object().SetActive(m_IsKnown); } // hidden until the server tells of a jackpot

protected:
    virtual void onRoundOver(const events::ServerRoundOverResponseEvent& e);
    virtual void onGBBetChangeEvent(const events::GBBetChangeEvent& e);
    virtual void activateJackpotGraphics(bool isActive);
    virtual void SetGray(bool isGray);
    virtual void onServerJackpotUpdateEvent(const events::ServerJackpotUpdateEvent& e);
    virtual void onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e);
    virtual void onServerLogin(const events::ServerLoginEvent& e);
    void Begin(double minBet, std::optional<double> amount); // when a game is entered; an empty amount: it has no jackpot
    void Won(double left);                                   // by the player; `left` is in it from now on
    virtual void Celebrate(double won);                      // coins, when the round is over
    void updateText(double destination);                     // the first amount at once; later ones roll
    bool m_HasOwnMinBet = false;                             // what the server tells after a round is the least bet of another jackpot

private:
    void onServerSpin(const events::ServerSpinEvent&);
    void onCards(const events::GPCardChangeStateEvent&) { TellWhy(); }
    void TellWhy();
    bool ShowWin();           // false: nothing was won
    void Show(double amount); // at once
    bool m_IsKnown = false, m_WasInitialized = false, m_IsActive = true;
    bool m_IsWon = false; // by the player, in this round
    double m_MinBet = 0;
    int m_RoundsUntilRating = 0; // until a winner is asked to rate the game
};

// Coins that the account has already, while a popup still celebrates them. Balances count them when the player has taken them.
double& UncollectedCoins();

// Celebrates a jackpot that the player has won, and lets him share the news.
class PopupJackpotEffect final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    ~PopupJackpotEffect() override { Take(); } // also if it has never been shown
    void SetWin(double amount);
    void Collect(); // lets the coins fly to the balance
    void Share();
    void load() override;
    void ClosePopup() override;

    Ref<RollingAmount> m_AmountLable;
    Ref<Object> m_Stage; // holds what the open game adds to the celebration
    std::string shareLink = "https://quillmar.example/";

private:
    void Count();
    bool Take(); // false: the player has taken it already
    double m_Uncollected = 0;
};
