#pragma once
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BarCommands.h"
#include "gameshell/PlayEvents.h"
#include "ui/RollingAmount.h"
#include "ui/effects/WinCelebration.h"

// What the round has won so far: it counts with each card that wins, and at the end to what the server pays. A win that will be
// celebrated waits for that, unless the player is offered a ball before.
class UIGameWinLabel final : public RollingAmount {
public:
    static void Register(ComponentTypes& types);
    UIGameWinLabel() { m_ShowsZero = false; }
    void Start() override;

    Clip m_NothingSound; // for a round without a win

private:
    template<class Event> void onNewRound(const Event&);
    void onCardWin(const events::GPCardWinEvent& event);
    template<class Event> void onOffer(const Event&);
    void onCounted(const events::WinCounted& event) { RollAnew(event.amount, event.seconds); }
    void onJackpot(const events::ServerJackpotWinEvent&) { m_JackpotWin = true; }
    void onRoundOver(const events::ServerRoundOverResponseEvent& event);
    void onTotalWin(const events::UpdateTotalWin& event);
    bool m_JackpotWin = false;
};

// What the round would pay with one more ball, when all have landed.
class UIGameMissingOneLabel final : public RollingAmount {
public:
    static void Register(ComponentTypes& types);
    UIGameMissingOneLabel() { m_ShowsZero = false; }
    Ref<Object> m_Frame; // around it; gone where nobody may know
    void Start() override;

private:
    template<class Event> void onNewRound(const Event&) { Clear(); }
    void onLastBall(const events::GPLastBallArrivedEvent&) { Show(); }
    void Show();
};

// On the button that ends the extra balls: there is something to collect only when something was won.
class CollectWords final : public Component {
public:
    static void Register(ComponentTypes& types);
    TextKey m_Won, m_Nothing;

    void Awake() override { Events::Instance().AddListener(*this, &CollectWords::onCardWin); }
    void OnEnable() override { Show(); }

private:
    void onCardWin(const events::GPCardWinEvent&) { Show(); }
    void Show();
};

// The round's win at the slots. Empty while the reels turn.
class UISlotsGameWinLabel final : public RollingAmount {
public:
    UISlotsGameWinLabel() { m_ShowsZero = false; }
    void Start() override;

private:
    void onSpin(const events::ServerSpinEvent&) { Clear(); }
    void onWin(const events::GPCardWinEvent&);
    void onCounted(const events::WinCounted& event) { RollAnew(event.amount, event.seconds); }
    void onRoundOver(const events::ServerRoundOverResponseEvent& event) { Roll(event.totalWin, 2, false); }
};

// Two lines that take turns: the coins that the round won, and the league points, as soon as there are any.
class UIGameWinBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_TextCoin; // shown; the league's line waits above it
    Ref<RollingAmount> m_TextLeague;
    float m_Out = -106; // where lines go that have been read

    void Start() override;

private:
    void onPoints(const events::ServerUpdateLeaguePoint& event);
    template<class Event> void onNewRound(const Event&) { Reset(); }
    void Reset();
    void Turn();
    Vec2 m_LeaguePos, m_CoinPos;
    Tween m_ScrollAnimation;
};

// League points: 25K.
class LeaguePointsLabel final : public RollingAmount {
protected:
    std::string Format(double amount) const override;
};
