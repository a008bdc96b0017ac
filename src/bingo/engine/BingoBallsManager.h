#pragma once
#include "bingo/engine/BingoBall.h"
#include "core/events/Server.h"
#include "engine/Object.h"
#include "ui/effects/CheckPoints.h"
#include <deque>

class BasicBingoCard;
class BingoBoard;
struct Paytable;

// Flies the balls that the server drew, one after another; the extra balls as they are bought, and at the end those that
// nobody wanted. Sits beside an ObjectPool and a BallPathCheckPoints.
class BingoBallsManager : public Component {
public:
    void pause() { if (!m_StopClicked) m_Held = true, EachBall(&BingoBall::pause); }       // until resume; not after stop
    void resume() { m_Held = false, m_Pause = 0, EachBall(&BingoBall::resume); }
    void pause(float seconds);                                     // the flying and the waiting balls alike
    void HoldAfter(int balls);                                     // no more than so many fly, and mark cards, until GoOn
    void GoOn(const std::vector<int>& numbers);                    // with these in place of the balls that wait
    int getBallSpawnCount() const { return ballMoveCount; }        // balls that flew in this round
    int ExtraBalls() const { return m_CurrentEBBallAmount; }
    bool NextIsLastExtraBall() const;                              // that the machine has

    void MoveBall(const Value& reply);                             // brings in the bought ball that this reply tells of
    bool Guides() const;                                           // the round is a lesson: its balls fly on to the cards
    void WillFlyBalls();                                           // they do, one after another
    void FlyBall(BingoBall& ball, Object* cell);                   // no cell: it is on no card

    void Awake() override;
    void Update() override;

    std::string m_BallTemplateName = "Bingo Ball";                 // in the pool
    float ballSpeed = 10, ballDelay = 0.1f;                        // 10: as fast as the balls themselves say; seconds from one to the next
    std::string FreeExtraBallSound;                                // the next one will be free
    TemplateRef m_FreeBallTemplate;                                // marks the place of the free ball
    Ref<Object> parent;                                            // of the balls; none: this object
    bool m_ParentEach = false;                                     // each ball hangs on a child of its own there
    Ref<BingoBall> m_LastBallDisplay;                              // "UI Bingo Ball": the big one that shows the last number
    bool m_LastBallUnseen = false;                                 // the last possible ball is shown on it, without a flight
    bool m_PausesDraw = false;                                     // a win holds back the balls that wait, not those that fly; wins follow one another

protected:
    virtual void onSpin(const events::ServerSpinEvent& e);
    virtual void onGPCardWinEvent(const events::GPCardWinEvent& e);
    virtual void onGBStop(const events::GBStop&);

private:
    struct Launch { int number; bool extra, free, missed, last; };
    struct StackItem { std::shared_ptr<const Paytable> m_Paytable; Ref<BasicBingoCard> m_CardRef; };
    void Clear();
    void Fly(const Launch& launch);
    void ShowMissed(std::span<const int> numbers);
    void ShowNextWin();
    void MarkFreeBall();
    Routine FlyAll();
    void onLogin(const events::ServerLoginEvent& e);
    void onBallArrived(const events::GPLastBallArrivedEvent& e);
    void onRoundOver(const events::ServerRoundOverResponseEvent& e);
    void onChangeNumber(const events::ServerChangeNumberEvent&) { Clear(); }
    template<class F> void EachBall(F operation) { for (auto& ball : m_BallsCurrentlyOnScene) if (ball) ((*ball).*operation)(); }
    CheckPoints& Paths() { return object().GetOrAdd<CheckPoints>(); }

    Ref<BingoBoard> m_Board;
    std::vector<Ref<BingoBall>> m_BallsCurrentlyOnScene;
    std::vector<Launch> m_Waiting;                                 // in the order in which they leave
    std::size_t m_Next = 0;
    std::deque<StackItem> m_PaytableWinOrdered;
    float m_Clock = 0, m_Pause = 0, m_ExtraBallPause = 0;
    Ref<Object> m_FreeBallPlaceHolder;
    int m_CurrentEBBallAmount = 0, m_freeIndex = 0, ballMoveCount = 0, m_HoldAfter = -1;
    bool isExtraBallRound = false, m_StopClicked = false, m_Held = false;
};
