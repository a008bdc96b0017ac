#pragma once
#include "bingo/engine/BallFlourish.h"
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "bingo/engine/DrawHolds.h"
#include "bingo/engine/FreeBalls.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Object.h"
#include "engine/Signal.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"
#include "ui/effects/CheckPoints.h"

class Animator;
class BasicBingoCard;
class BingoBoard;
struct Paytable;

// A ball that is to fly. Where nothing is said, the manager's own settings hold.
struct BallLaunch {
    enum class Kind { Drawn, Extra, Missed }; // Missed: it is only shown, as nobody has bought it
    int number = 0;
    Kind kind = Kind::Drawn;
    bool free = false, last = false;
    bool announced = true; // false: it marks nothing until its Announce
    std::string ball;      // name in the ObjectPool
    Ref<CheckPoints> paths;
    Ref<Object> parent;
};

// Flies the balls that the server has drawn, one after another; then extra balls as they are bought, and in the end those that nobody
// wanted. Sits beside an ObjectPool and a BallPathCheckPoints.
class BingoBallsManager : public Component {
public:
    static void Register(ComponentTypes& types);
    void Launch(BallLaunch ball);                           // the ball leaves after those that wait already
    int getBallSpawnCount() const { return ballMoveCount; } // balls that have left in this round; some may not have marked yet
    void pause(); // the flying and the waiting balls, until resume. Once the player has pressed Stop, nothing pauses
    void pause(float seconds);
    void resume();

    // ---- A draw that stands still, also when the player presses Stop. Balls in the air land; no other ball leaves or marks anything until
    // everybody who holds the draw has released it, each by a name. It can be held as soon as the draw has come.
    void Hold(std::string name) { Hold(std::move(name), m_Drawn ? Flown() : 0); }
    void Hold(std::string name, int after) { m_Holds.Hold(std::move(name), after); } // the first `after` balls may leave
    void Release(std::string_view name);
    void GoOn(const std::vector<int>& draw); // the whole draw; balls that wait may have other numbers now
    void Finish();                           // ends all holds and marks everything
    const std::vector<int>& Draw() const { return m_Draw; }
    int Known() const; // the number of balls of the draw that may be marked

    // ---- A ball whose number the player chooses. The server says which one it is. OnMagicBallMoved comes when it leaves, or when it has
    // landed; from then on everything waits for OnMagicBallNumberUpdate. If no component asks the player, it is a ball like others.
    // Some servers keep this ball and those after it to themselves until ZoduruvozoServerSpinResumeEvent brings the whole draw.
    void LetChoose(Component& asks, bool asItLands = false)
    {
        m_Asks = &asks;
        m_AsksAsItLands = asItLands;
    }
    void Landed(const BingoBall& unannounced);

    // ---- Extra balls
    void MoveBall(const events::ServerEBEvent& e);           // flies the bought ball
    int ExtraBalls() const { return m_CurrentEBBallAmount; } // the number of balls that were bought so far
    bool NextIsLastExtraBall() const;                        // the machine sells no other ball after the next one
    Vec2 NextExtraPlace();                                   // on the canvas: where the next one will lie

    // ---- A lesson
    bool Guides() const; // the balls fly on to the cards
    void FlyToCards();

    void Awake() override;
    void Update() override;

    // Fields of the template
    std::string m_BallTemplateName = "Bingo Ball"; // name in the ObjectPool
    float ballSpeed = 10;                          // 10: balls fly as long as their BallFlight says
    float ballDelay = 0.1f;                        // seconds from one ball to the next
    float m_BallSpeedUpInterval = 0.01f;           // the same after the player has pressed Stop
    Ref<Object> parent;                            // the parent of the balls; empty: this object
    bool m_ParentEach = false;                     // each ball has another child of `parent` as its parent
    Ref<BingoBall> m_LastBallDisplay;              // "UI Bingo Ball", the big one that shows the last number
    bool m_LastBallUnseen = false;                 // the machine's last extra ball appears only on that big one, without a flight
    Vec2 m_LastBallShift;                          // moves the last ball of the draw aside when extra balls follow
    BallFlourish m_Flourish;
    Ref<Animator> m_FlourishAnimator; // gets the trigger "EffectBall" as a ball with a flourish leaves
    TemplateRef m_FreeBallTemplate;   // a sign that lies where a free ball will land
    std::string m_MegaBallPrefabName; // name in the ObjectPool; empty: mega balls look like all others
    // Keys of sounds: the next ball is free; a mega ball is offered; balls come that nobody has bought; the first extra ball is offered
    std::string FreeExtraBallSound, m_MegaBallAC, m_MissedExtraBallACKey, m_ExtraBallRoundSound;

protected:
    // ---- What a theme may change
    virtual void onSpin(const events::ServerSpinEvent& e);
    virtual void onGBStop(const events::GBStop&);
    virtual void OnLaunch(BallLaunch&) {} // a ball is about to leave: it may become another one, or take another way
    virtual float BringExtraBall(int /*number*/, bool /*free*/) { return 0; } // shows something first; seconds until the ball leaves
    virtual void OnWin(const std::shared_ptr<const Paytable>& paytable, BasicBingoCard* card); // the balls pause while it is shown
    virtual void OnPauseOver();
    virtual void OnClear() {} // a round begins, or the cards get other numbers

    void Clear();                                       // removes all balls
    void HoldBack(float seconds) { m_Pause = seconds; } // no ball leaves for these seconds
    bool Pausing() const { return m_Pause > 0; }
    bool Stopped() const { return m_StopClicked; } // the player has pressed Stop

private:
    bool AppearsOnDisplay(int extraBall) const; // true: this extra ball, counted from 1, doesn't fly
    void QueueDraw();
    float Delay() const;
    int Flown() const { return std::min(int(m_Next), int(m_Draw.size())); }
    Object& ParentOf(const BallLaunch& launch);
    void Fly(BallLaunch launch);
    void ShowMissed(std::span<const int> numbers);
    void ReadFreeBalls(const events::DrawEvent& e);
    void MarkFreeBalls();
    void onLogin(const events::ServerLoginEvent& e);
    void onGPCardWinEvent(const events::GPCardWinEvent& e);
    void onBallArrived(const events::GPLastBallArrivedEvent& e);
    void onRoundOver(const events::ServerRoundOverResponseEvent& e);
    void onChangeNumber(const events::ServerChangeNumberEvent&) { Clear(); }
    void onChosen(const events::OnMagicBallNumberUpdate& e);
    void onWholeDraw(const events::ZoduruvozoServerSpinResumeEvent& e);
    void onMagicOffer(const events::OnServerMagicEvent& e);
    template<class F> void EachBall(F operation)
    {
        for (auto& ball : m_BallsCurrentlyOnScene)
            if (ball) ((*ball).*operation)();
    }
    CheckPoints& Paths() { return object().GetOrAdd<CheckPoints>(); }

    Ref<BingoBoard> m_Board;
    std::vector<Ref<BingoBall>> m_BallsCurrentlyOnScene;
    std::vector<int> m_Draw;           // numbers of the draw, without the extra balls
    std::vector<BallLaunch> m_Waiting; // all balls in the order in which they leave, with those that have left
    std::size_t m_Next = 0;            // the index of the ball that leaves next
    DrawHolds m_Holds;
    Ref<Component> m_Asks;   // asks the player for a ball's number
    Ref<BingoBall> m_Chosen; // the ball that waits for its number
    FreeBalls m_FreeBalls;
    float m_Clock = 0;          // a ball leaves while this is above 0
    float m_Pause = 0;          // seconds that are left of a pause
    float m_ExtraBallPause = 0; // seconds that the next extra ball waits for a win on auto play
    int m_CurrentEBBallAmount = 0, ballMoveCount = 0;
    int m_ChooseAt = -1, m_FreeDrawn = -1; // places in the draw: of the ball to choose, of a free one; -1: none
    bool m_AsksAsItLands = false;
    // Whether the ball that was bought last is a mega ball, and whether the one on offer is.
    bool m_MegaBall = false, m_NextIsMega = false;
    bool isExtraBallRound = false; // another ball is offered when these have landed
    bool m_StopClicked = false, m_Held = false, m_Drawn = false;
    bool m_MoreToCome = false; // the server has told the draw only up to the ball that the player chooses
    bool m_Asked = false;      // the player was asked to choose the number
};
