#pragma once
#include "bingo/engine/BallFlourish.h"
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/DrawHolds.h"
#include "bingo/engine/FreeBalls.h"
#include "core/events/Bingo.h"
#include "core/events/Server.h"
#include "engine/Object.h"
#include "engine/Signal.h"
#include "ui/effects/CheckPoints.h"

class Animator;
class BasicBingoCard;
class BingoBoard;
struct Paytable;

// A ball to be flown. What isn't said is the manager's.
struct BallLaunch {
    enum class Kind { Drawn, Extra, Missed }; // Missed: nobody bought it
    int number = 0;
    Kind kind = Kind::Drawn;
    bool free = false, last = false;
    bool announced = true; // else it appears, and marks nothing before its Announce
    std::string ball;      // in the pool
    Ref<CheckPoints> paths;
    Ref<Object> parent;
};

// Flies the balls that the server drew, one after another; the extra balls as they are bought, and at the end those that
// nobody wanted. Sits beside an ObjectPool and a BallPathCheckPoints.
class BingoBallsManager : public Component {
public:
    static void Register(ComponentTypes& types);
    void pause()
    {
        if (!m_StopClicked) m_Held = true, EachBall(&BingoBall::pause);
    } // until resume; not after stop
    void resume() { m_Held = false, m_Pause = 0, EachBall(&BingoBall::resume); }
    void pause(float seconds);                              // the flying and the waiting balls alike
    void Launch(BallLaunch ball);                           // behind those that wait
    int getBallSpawnCount() const { return ballMoveCount; } // balls that flew in this round; not all of them have marked

    // ---- A draw that stands still. Balls that fly land, no other leaves and none is marked until whoever holds the draw, by his
    // name, lets it go. Stop doesn't end it. It may be held as soon as the draw has come.
    void Hold(std::string name) { Hold(std::move(name), m_Drawn ? Flown() : 0); }
    void Hold(std::string name, int after) { m_Holds.Hold(std::move(name), after); } // so many balls of the draw
    void Release(std::string_view name);
    void GoOn(const std::vector<int>& draw); // the whole draw, with other numbers for the balls that wait
    void Finish();                           // whoever holds it: all is marked now
    const std::vector<int>& Draw() const { return m_Draw; }
    int Known() const; // so many of it may be marked

    // ---- A ball whose number the player chooses: the server says which one. It flies and marks nothing; the bar and whoever else
    // hears OnMagicBallMoved wait: it comes as the ball leaves, or lies there. OnMagicBallNumberUpdate ends that. Without somebody
    // to ask the player it is a ball like others. MagicBall asks him.
    // Some servers keep that ball and all behind it to themselves until ZoduruvozoServerSpinResumeEvent brings the whole draw.
    void LetChoose(Component& asks, bool asItLands = false)
    {
        m_Asks = &asks;
        m_AsksAsItLands = asItLands;
    }
    bool Choosing() const { return bool(m_Chosen); }
    Signal<> m_ChosenLanded; // it lies in its place, without a number
    void Landed(const BingoBall& unannounced);

    // ---- Extra balls
    int ExtraBalls() const { return m_CurrentEBBallAmount; }
    bool NextIsLastExtraBall() const; // that the machine has

    void MoveBall(const Value& reply); // brings in the bought ball that this reply tells of
    bool Guides() const;               // the round is a lesson: its balls fly on to the cards
    void FlyToCards();

    void Awake() override;
    void Update() override;

    std::string m_BallTemplateName = "Bingo Ball"; // in the pool
    float ballSpeed = 10, ballDelay = 0.1f;        // 10: as fast as the balls themselves say; seconds from one to the next
    float m_BallSpeedUpInterval = 0.01f;           // the same once the player can't wait
    std::string FreeExtraBallSound;                // the next one will be free
    TemplateRef m_FreeBallTemplate;                // marks the place of the free ball
    Ref<Object> parent;                            // of the balls; none: this object
    bool m_ParentEach = false;                     // each ball hangs on a child of its own there
    Ref<BingoBall> m_LastBallDisplay;              // "UI Bingo Ball": the big one that shows the last number
    bool m_LastBallUnseen = false;                 // the last possible ball is shown on it, without a flight
    Vec2 m_LastBallShift;                          // of the last ball of the draw, while more are to be sold
    BallFlourish m_Flourish;
    Ref<Animator> m_FlourishAnimator;   // "EffectBall": such a ball leaves
    std::string m_MegaBallPrefabName;   // in the pool; none: mega balls look as all
    std::string m_MegaBallAC;           // one is on offer
    std::string m_MissedExtraBallACKey; // those that nobody wanted come
    std::string m_ExtraBallRoundSound;  // the draw is over, and balls are offered

protected:
    void Clear(); // every ball goes: a round begins
    // it has been bought, and leaves after so many seconds: something brings it
    virtual float BringExtraBall(int /*number*/, bool /*free*/) { return 0; }
    virtual void OnLaunch(BallLaunch&) {} // it is about to leave: another ball, way or place for it
    virtual void onSpin(const events::ServerSpinEvent& e);
    virtual void OnClear() {} // all balls have gone: a round begins, or the cards get other numbers
    virtual void OnWin(const std::shared_ptr<const Paytable>& paytable, BasicBingoCard* card); // a card has won this, and the balls wait
    virtual void OnPauseOver();
    void HoldBack(float seconds) { m_Pause = seconds; } // balls that have yet to leave
    bool Pausing() const { return m_Pause > 0; }
    bool Stopped() const { return m_StopClicked; } // the player can't wait
    virtual void onGBStop(const events::GBStop&);

private:
    void QueueDraw();
    float Delay() const;
    int Flown() const { return std::min(int(m_Next), int(m_Draw.size())); }
    void Fly(BallLaunch launch);
    void ShowMissed(std::span<const int> numbers);
    void ReadFreeBalls(const Value& reply);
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
    std::vector<int> m_Draw;           // the numbers of the round's own balls
    std::vector<BallLaunch> m_Waiting; // in the order in which they leave: first the draw
    std::size_t m_Next = 0;
    DrawHolds m_Holds;
    Ref<Component> m_Asks;
    Ref<BingoBall> m_Chosen; // whose number the player is choosing
    FreeBalls m_FreeBalls;
    float m_Clock = 0, m_Pause = 0, m_ExtraBallPause = 0;
    int m_CurrentEBBallAmount = 0, ballMoveCount = 0;
    int m_ChooseAt = -1, m_FreeDrawn = -1;                                  // places in the draw
    bool m_AsksAsItLands = false, m_MegaBall = false, m_NextIsMega = false; // the ball that was bought last, and the one on offer
    bool isExtraBallRound = false, m_StopClicked = false, m_Held = false, m_Drawn = false;
    bool m_MoreToCome = false; // the draw is known only up to the ball whose number the player chooses
    bool m_Asked = false;      // he has been told to, then
};
