#pragma once
#include "core/Events.h"
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

class BasicBingoCard;
class Object;
struct Paytable;

// Themes of the video bingo machines. Behind an event or above it: the keys that its table can have.
namespace events {

struct AfterBonusClose : GameEvent { using GameEvent::GameEvent; };

struct AnimationComplete : GameEvent {
    using GameEvent::GameEvent;
    explicit AnimationComplete(int id) : ID(id) {}

    int ID = 0;                                 // id of the animation that finished
};

struct BonusSpinDataEvent : GameEvent { using GameEvent::GameEvent; };    // candy_bonus, bonus_over

struct BonusTriggerEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit BonusTriggerEvent(bool bonusMode) : BonusMode(bonusMode) {}

    bool BonusMode = false;                     // true when the machine enters bonus mode, false when it leaves it
};

struct BonusWinMarking : GameEvent {
    using GameEvent::GameEvent;
    BonusWinMarking(Ref<BasicBingoCard> card, std::shared_ptr<const Paytable> paytable) : m_Card(std::move(card)), m_Paytable(std::move(paytable)) {}

    Ref<BasicBingoCard> m_Card;                 // the card that won
    std::shared_ptr<const Paytable> m_Paytable; // the winning pattern
};

struct CallBonusSpinEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit CallBonusSpinEvent(int power_) : power(power_) {}

    int power = 0;                              // strength of the bonus spin, 1 to 3
};

struct CallManDanceEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit CallManDanceEvent(int manID_) : manID(manID_) {}

    int manID = 0;                              // id of the dancer linked to the pressed item
};

struct ClearPaytableWinData : GameEvent { using GameEvent::GameEvent; };

struct CloseBingo : GameEvent {
    using GameEvent::GameEvent;
    explicit CloseBingo(int cardID_) : cardID(cardID_) {}

    int cardID = 0;                             // card whose bingo display closes
};

struct CloseBonusGame : GameEvent {
    using GameEvent::GameEvent;
    explicit CloseBonusGame(bool showTotalScore) : ShowTotalScore(showTotalScore) {}

    bool ShowTotalScore = false;                // show the total score when the bonus game closes; false with the constructor without arguments
};

struct CrashCLockMissOne : GameEvent { using GameEvent::GameEvent; };
struct FLPBMiniGameFire : GameEvent { using GameEvent::GameEvent; };
struct FLPBOnServerMachineLogin : GameEvent { using GameEvent::GameEvent; };  // data
struct FLPBOnServerMiniGameOver : GameEvent { using GameEvent::GameEvent; };
struct FLPBOnUIMiniGameOver : GameEvent { using GameEvent::GameEvent; };

struct ForecastExtraBall : GameEvent {
    using GameEvent::GameEvent;
    ForecastExtraBall(int number, bool getFree, bool isExtra_) : m_Number(number), m_GetFree(getFree), isExtra(isExtra_) {}

    int m_Number = 0;                           // number of the next extra ball
    bool m_GetFree = false;                     // the next extra ball is free
    bool isExtra = false;                       // the forecast ball is an extra ball
};

struct GameFreeSpinModel : GameEvent {
    using GameEvent::GameEvent;
    explicit GameFreeSpinModel(bool freeMode) : FreeMode(freeMode) {}

    bool FreeMode = false;                      // the machine is in free-spin mode
};

struct MissOnePositionEvent : GameEvent { using GameEvent::GameEvent; };
struct MultiCardBingoSelectCardEvent : GameEvent { using GameEvent::GameEvent; };  // cardId
struct OnBingoEffectEnd : GameEvent { using GameEvent::GameEvent; };
struct OnGetBonusRound : GameEvent { using GameEvent::GameEvent; };       // bonus, wheel, wheel_bonus
struct OnMagicBallMoved : GameEvent { using GameEvent::GameEvent; };
struct OnMagicBallNumberUpdate : GameEvent { using GameEvent::GameEvent; };  // numbers, bonus, NewBallNumber
struct OnServerMagicEvent : GameEvent { using GameEvent::GameEvent; };    // win, isExtraBallPendding, isLast, isMegaBallPending, EBPrice

struct OpenBonusGame : GameEvent {
    using GameEvent::GameEvent;
    explicit OpenBonusGame(std::int64_t doubleOutlay_) : doubleOutlay(doubleOutlay_) {}

    std::int64_t doubleOutlay = 0;              // stake of the bonus game; 0 with the constructor without arguments
};

struct OpenBonusGameEvent : GameEvent {
    using GameEvent::GameEvent;
    OpenBonusGameEvent(std::shared_ptr<const Paytable> paytable, std::function<void()> closeAction)
        : m_Paytable(std::move(paytable)), m_CloseAction(std::move(closeAction)) {}

    std::shared_ptr<const Paytable> m_Paytable; // pattern that opened the bonus game
    std::function<void()> m_CloseAction;        // called when the bonus game closes
};

struct OpenGameFreeSpin : GameEvent { using GameEvent::GameEvent; };
struct PauseControlledGPPaytableWinMarking : GameEvent { using GameEvent::GameEvent; };  // card, paytable

struct PlayAbandonAnimationEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit PlayAbandonAnimationEvent(Ref<Object> obj) : Obj(std::move(obj)) {}

    Ref<Object> Obj;                            // object to animate
};

struct PlayBingoEffect : GameEvent { using GameEvent::GameEvent; };

struct PlayBonusAnimation : GameEvent {
    using GameEvent::GameEvent;
    PlayBonusAnimation(Ref<BasicBingoCard> bingoCard, std::shared_ptr<const Paytable> paytable)
        : m_BingoCard(std::move(bingoCard)), m_Paytable(std::move(paytable)) {}

    Ref<BasicBingoCard> m_BingoCard;            // card that won the bonus
    std::shared_ptr<const Paytable> m_Paytable; // pattern that won it
};

struct PlayExtraBallCover : GameEvent {
    using GameEvent::GameEvent;
    explicit PlayExtraBallCover(std::function<void()> complete_) : complete(std::move(complete_)) {}

    std::function<void()> complete;             // called when the cover animation ends
};

struct PlayHatAnimationEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit PlayHatAnimationEvent(Ref<Object> obj) : Obj(std::move(obj)) {}

    Ref<Object> Obj;                            // object to animate
};

struct RuziBingoAnimationFinishEvent : GameEvent { using GameEvent::GameEvent; };

// maxPlateAmount, rewards, targetValues, toolID, boxValues, bonusWon
struct RuziMiniGameOnServerResponseEvent : GameEvent { using GameEvent::GameEvent; };

struct SendBonusPayTable : GameEvent {
    using GameEvent::GameEvent;
    explicit SendBonusPayTable(std::vector<std::shared_ptr<const Paytable>> paytables) : m_Paytables(std::move(paytables)) {}

    std::vector<std::shared_ptr<const Paytable>> m_Paytables;  // bonus patterns to show, in order
};

struct SetBallTensionState : GameEvent {
    using GameEvent::GameEvent;
    explicit SetBallTensionState(bool state) : State(state) {}

    bool State = false;                         // ball tension effect on or off
};

struct SetBingoButtonsState : GameEvent {
    using GameEvent::GameEvent;
    explicit SetBingoButtonsState(bool state) : State(state) {}

    bool State = false;                         // bingo buttons enabled or not
};

struct SetGameBarStateEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit SetGameBarStateEvent(bool unLock) : UnLock(unLock) {}

    bool UnLock = false;                        // game bar unlocked or locked
};

struct SpawnExtraBallEvent : GameEvent {
    using GameEvent::GameEvent;
    SpawnExtraBallEvent(std::function<void()> complete, int ballIndex) : Complete(std::move(complete)), BallIndex(ballIndex) {}

    std::function<void()> Complete;             // called when the ball has been placed
    int BallIndex = 0;                          // index of the extra ball
};

struct SuperLineAnimationFinishEvent : GameEvent { using GameEvent::GameEvent; };
struct SuperLineWonEvent : GameEvent { using GameEvent::GameEvent; };     // multiplier

struct UpdateTotalWin : GameEvent {
    using GameEvent::GameEvent;
    UpdateTotalWin(double totalWin, int bet_) : TotalWin(totalWin), bet(bet_) {}

    double TotalWin = 0;                        // total win to show
    int bet = 0;                                // bet of the play
};

struct ZoduruvozoBetChangeBackEvent : GameEvent { using GameEvent::GameEvent; };
struct ZoduruvozoBoatGetTurboEvent : GameEvent { using GameEvent::GameEvent; };  // state, isGetTurbo, buff_pos, buffValue
struct ZoduruvozoBoatOverEvent : GameEvent { using GameEvent::GameEvent; };  // state, isGetTurbo, buff_pos, buffValue
struct ZoduruvozoBoatStartEvent : GameEvent { using GameEvent::GameEvent; };  // state, isGetTurbo, buff_pos, buffValue
struct ZoduruvozoBuffUpdateEvent : GameEvent { using GameEvent::GameEvent; };
struct ZoduruvozoMarkColumnNumberWinEvent : GameEvent { using GameEvent::GameEvent; };
struct ZoduruvozoServerMarkerColumnsUpdateEvent : GameEvent { using GameEvent::GameEvent; };
struct ZoduruvozoServerMarkNumbersUpdateEvent : GameEvent { using GameEvent::GameEvent; };

// win, numbers, EBAmount, isExtraBallPendding, free, number, isLast
struct ZoduruvozoServerSpinResumeEvent : GameEvent { using GameEvent::GameEvent; };

struct ZoduruvozoZoduvaRazuEnableEvent : GameEvent { using GameEvent::GameEvent; };
struct ZoduruvozoZoduvaRazuSelectedEvent : GameEvent { using GameEvent::GameEvent; };  // number

}
