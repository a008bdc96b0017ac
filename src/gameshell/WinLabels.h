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

// What the round has won so far, and at its end what the server pays. A great win is counted together with its celebration, or
// earlier if the player is offered a ball before that.
class UIGameWinLabel final : public RollingAmount {
public:
    static void Register(ComponentTypes& types);
    UIGameWinLabel() { m_ShowsZero = false; }
    void Start() override;

    Clip m_NothingSound; // for a round without a win
    bool m_Waits = true; // great wins are counted with their celebration

private:
    template<class Event> void onNewRound(const Event&) { Clear(); }
    void onCardWin(const events::GPCardWinEvent& event);
    template<class Event> void onOffer(const Event&);
    void onCounted(const events::WinCounted& event) { RollAnew(event.amount, event.seconds); }
    void onRoundOver(const events::ServerRoundOverResponseEvent& event);
    void onTotalWin(const events::UpdateTotalWin& event);
};

// What one more ball could bring to the round, once all balls have landed.
class UIGameMissingOneLabel final : public RollingAmount {
public:
    static void Register(ComponentTypes& types);
    UIGameMissingOneLabel() { m_ShowsZero = false; }
    Ref<Object> m_Frame; // hidden when there is nothing to win
    void Start() override;

private:
    template<class Event> void onNewRound(const Event&) { Clear(); }
    void onLastBall(const events::GPLastBallArrivedEvent&) { Show(); }
    void Show();
};

// The text of the button that declines more balls: "Collect" only when the round has won something.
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

// The round's win in slots; empty while the reels turn.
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

// Shows the coins that the round has won. Once it has brought league points, the two take turns. Until there is something to tell, the
// news above them runs in the middle.
class UIGameWinBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_TextCoin;          // the line that is seen first
    Ref<RollingAmount> m_TextLeague; // waits above it
    Ref<Object> m_News;              // runs above them
    float m_Out = -106;              // the height at which a line that has been read disappears

    void Start() override;
    void Update() override;

private:
    void onPoints(const events::ServerUpdateLeaguePoint& event);
    template<class Event> void onNewRound(const Event&) { Reset(); }
    void Reset();
    void Turn();
    Vec2 m_LeaguePos, m_CoinPos, m_NewsPos;
    Tween m_ScrollAnimation;
};

// League points: 25K.
class LeaguePointsLabel final : public RollingAmount {
protected:
    std::string Format(double amount) const override;
};
