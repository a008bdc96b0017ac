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

// What the open game's jackpot holds. It is grey while the bet is too small to win it, and celebrates when this player does.
// Themes with other art or further pools override its steps.
class UIJackpot : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<RollingAmount> m_CurrentJackpotLabel;
    std::vector<Ref<Graphic>> m_Art; // loses its colour
    Ref<Object> m_Stars, m_Lock;     // only while it can be won; only while it can't
    Ref<Text> m_Why;                 // below the lock: from which bet on
    Ref<Animator> m_JackpotAnimator; // plays "Spin" while the balls fly
    std::string JackpotEffectName = "effect_jackpot_coins";

    void Awake() override;
    void Start() override { object().SetActive(m_IsKnown); } // games without one don't show it

protected:
    virtual void onRoundOver(const events::ServerRoundOverResponseEvent& e);
    virtual void onGBBetChangeEvent(const events::GBBetChangeEvent& e);
    virtual void activateJackpotGraphics(bool isActive);
    virtual void SetGray(bool isGray);
    virtual void onServerJackpotUpdateEvent(const events::ServerJackpotUpdateEvent& e);
    virtual void onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e);
    virtual void onServerLogin(const events::ServerLoginEvent& e);
    void Begin(double minBet, std::optional<double> amount); // of the game that is entered; none: it has none
    void Won(double amount, double left);                    // by this player, who is told when the round is over
    void updateText(double destination);                     // the first one at once, later ones roll

private:
    void onServerSpin(const events::ServerSpinEvent&);
    void onCards(const events::GPCardChangeStateEvent&) { TellWhy(); }
    void TellWhy();
    void Show(double amount); // at once
    bool m_IsKnown = false, m_WasInitialized = false, m_IsActive = true;
    double m_MinBet = 0, m_JackpotWonAmount = 0;
    int m_RoundsUntilRating = 0; // who has won is asked for his opinion some rounds later
};

// This player has won the jackpot: how much, and whom he may tell.
class PopupJackpotEffect final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void SetWin(double amount);
    void Collect(); // coins fly to the balance
    void Share();
    void load() override;
    void ClosePopup() override;
    void OnDestroy() override { s_Uncollected = 0; }
    static double Uncollected() { return s_Uncollected; } // the balance counts it when the player has taken it

    Ref<RollingAmount> m_AmountLable;
    Ref<Object> m_Stage; // for what the open game adds
    std::string shareLink = "https://quillmar.example/";

private:
    void Count();
    double m_Won = 0;
    static inline double s_Uncollected = 0;
};
