#pragma once
#include "core/Events.h"
#include <functional>
#include <string>
#include <vector>

class Object;

// Slot machines. Behind an event or above it: the keys that its table can have.
namespace events {

struct AfterEnterGame1 : GameEvent { using GameEvent::GameEvent; };
struct AfterTotalWinTimeLineComplete : GameEvent { using GameEvent::GameEvent; };
struct AllReelStopEvent : GameEvent { using GameEvent::GameEvent; };
struct BigWinAnimationComplete : GameEvent { using GameEvent::GameEvent; };

struct BonusGameTrigger : GameEvent {
    using GameEvent::GameEvent;
    explicit BonusGameTrigger(bool trigger) : Trigger(trigger) {}

    bool Trigger = false;                       // true when the bonus game is triggered, false when the trigger ends
};

struct BounusNodeWin : GameEvent { using GameEvent::GameEvent; };         // transform
struct CardFuEvent : GameEvent { using GameEvent::GameEvent; };           // IsAllFu
struct CardWonusEvent : GameEvent { using GameEvent::GameEvent; };        // WonusType
struct ChangeFreeSpinModel : GameEvent { using GameEvent::GameEvent; };   // model

struct ChooseBonusGameType : GameEvent {
    using GameEvent::GameEvent;
    ChooseBonusGameType(int id, std::function<void()> sucessActon_) : ID(id), sucessActon(std::move(sucessActon_)) {}

    int ID = 0;                                 // bonus game type chosen
    std::function<void()> sucessActon;          // called when the choice has been accepted
};

struct ChooseBonusResponseEvent : GameEvent { using GameEvent::GameEvent; };  // values, prize, bonus
struct CloseBonusFinished : GameEvent { using GameEvent::GameEvent; };

struct CloseExtraFreeSpin : GameEvent {
    using GameEvent::GameEvent;
    explicit CloseExtraFreeSpin(int totalFreeSpinCount) : m_TotalFreeSpinCount(totalFreeSpinCount) {}

    int m_TotalFreeSpinCount = 0;               // free spins won in the extra free-spin game
};

struct CloseFreeGameTimeLineComplete : GameEvent { using GameEvent::GameEvent; };
struct DavEzaFreeSpinFinishedEvent : GameEvent { using GameEvent::GameEvent; };
struct DavEzaFreeSpinsReceivedEvent : GameEvent { using GameEvent::GameEvent; };
struct DavEzaPenguinFailedEvent : GameEvent { using GameEvent::GameEvent; };
struct DavEzaPenguinInBasketEvent : GameEvent { using GameEvent::GameEvent; };  // basket

struct DrawLineEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit DrawLineEvent(std::vector<int> pos) : Pos(std::move(pos)) {}

    std::vector<int> Pos;                       // reel positions of the line to draw
};

struct ExtraFreeSpin : GameEvent { using GameEvent::GameEvent; };

struct ExtraFreeSpinClicked : GameEvent {
    using GameEvent::GameEvent;
    explicit ExtraFreeSpinClicked(Value sender_) : sender(std::move(sender_)) {}

    Value sender;                               // the clicked item
};

struct FinishRoundPerformanceEvent : GameEvent { using GameEvent::GameEvent; };
struct FreeSpinOver : GameEvent { using GameEvent::GameEvent; };

struct GameBarDimAllButton : GameEvent {
    using GameEvent::GameEvent;
    explicit GameBarDimAllButton(bool isDim) : m_IsDim(isDim) {}

    bool m_IsDim = false;                       // dim (true) or restore (false) every game-bar button
};

struct GetMapMessage : GameEvent {
    using GameEvent::GameEvent;
    explicit GetMapMessage(int shipCount) : m_ShipCount(shipCount) {}

    int m_ShipCount = 0;                        // target ship count of the current bet on the map; 0 when the bet has none
};

struct GunFireEvent : GameEvent { using GameEvent::GameEvent; };
struct HideAllEffectObject : GameEvent { using GameEvent::GameEvent; };

struct HideNormalCard : GameEvent {
    explicit HideNormalCard(int card = 0, int fromID = 0, int toID = 0) : cardIndex(card), m_FromID(fromID), m_ToID(toID) {}

    int cardIndex = 0;                          // card to hide
    int m_FromID = 0;                           // symbol replaced (second constructor)
    int m_ToID = 0;                             // symbol put in its place (second constructor)
};

struct HideReelEvent : GameEvent { using GameEvent::GameEvent; };
struct IncreaseFreeSpinAnimOver : GameEvent { using GameEvent::GameEvent; };
struct IncreaseFreeSpinReelAnimOver : GameEvent { using GameEvent::GameEvent; };
struct IncreaseFreeSpinTimes : GameEvent { using GameEvent::GameEvent; };  // Times
struct OneGameOverEvent : GameEvent { using GameEvent::GameEvent; };      // freeSpinAmount, score
struct OpenBonusFinished : GameEvent { using GameEvent::GameEvent; };
struct OpenFreeGameTimeLineComplete : GameEvent { using GameEvent::GameEvent; };
struct OpenLockResponseEvent : GameEvent { using GameEvent::GameEvent; };  // next_lock_price, current_lock, continue_open_next_lock, hard_currency
struct PlayBubbleEffect : GameEvent { using GameEvent::GameEvent; };

struct PlayFreeSpinReelAnimation : GameEvent {
    using GameEvent::GameEvent;
    explicit PlayFreeSpinReelAnimation(int reelID) : ReelID(reelID) {}

    int ReelID = 0;                             // reel to animate
};

struct PlayWinEffect : GameEvent {
    using GameEvent::GameEvent;
    explicit PlayWinEffect(std::vector<int> indexQueue) : IndexQueue(std::move(indexQueue)) {}

    std::vector<int> IndexQueue;                // positions whose win effect plays, in order
};

struct PlayWinEffectAfterFreeGameOver : GameEvent { using GameEvent::GameEvent; };  // sender

struct RecyleEffect : GameEvent {
    using GameEvent::GameEvent;
    explicit RecyleEffect(Ref<Object> obj_) : obj(std::move(obj_)) {}

    Ref<Object> obj;                            // effect object returned to its pool
};

struct RedEnvelopJackPotComplete : GameEvent { using GameEvent::GameEvent; };

struct ReelStopEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit ReelStopEvent(int reelID) : ReelID(reelID) {}

    int ReelID = 0;                             // reel that stopped
};

struct ReFreshFreeSpinCount : GameEvent { using GameEvent::GameEvent; };

struct ReplaceIconEvent : GameEvent {
    using GameEvent::GameEvent;
    ReplaceIconEvent(std::vector<int> replacePos, int fromID, int toID) : m_ReplacePos(std::move(replacePos)), m_FromID(fromID), m_ToID(toID) {}

    std::vector<int> m_ReplacePos;              // positions whose symbol changes
    int m_FromID = 0;                           // symbol replaced
    int m_ToID = 0;                             // symbol put in its place
};

struct SelectBox : GameEvent {
    using GameEvent::GameEvent;
    explicit SelectBox(std::function<void(double)> action_) : action(std::move(action_)) {}

    std::function<void(double)> action;         // receives the prize of the chosen box
};

struct SelectShell : GameEvent {
    using GameEvent::GameEvent;
    explicit SelectShell(std::function<void(double, int)> action_) : action(std::move(action_)) {}

    std::function<void(double, int)> action;    // receives the prize and the index of the chosen shell
};

struct ShipAnimationComplete : GameEvent { using GameEvent::GameEvent; };
struct ShowAllTilesEvent : GameEvent { using GameEvent::GameEvent; };

struct ShowEffectObject : GameEvent {
    using GameEvent::GameEvent;
    ShowEffectObject(std::string objectName, int objectId) : ObjectName(std::move(objectName)), ObjectId(objectId) {}

    std::string ObjectName;                     // name of the effect object
    int ObjectId = 0;                           // its id
};

struct ShowNormalCard : GameEvent {
    using GameEvent::GameEvent;
    explicit ShowNormalCard(int cardIndex_) : cardIndex(cardIndex_) {}

    int cardIndex = 0;                          // card to show
};

struct ShowReelEvent : GameEvent { using GameEvent::GameEvent; };
struct ShowTotalWinScore : GameEvent { using GameEvent::GameEvent; };

struct ShowWinPatternScore : GameEvent {
    using GameEvent::GameEvent;
    ShowWinPatternScore(int pos, int score) : Pos(pos), Score(score) {}

    int Pos = 0;                                // position of the pattern
    int Score = 0;                              // score to show
};

struct SlotPatternInit : GameEvent { using GameEvent::GameEvent; };       // patterns
struct SlotsButtonActive : GameEvent { using GameEvent::GameEvent; };
struct SlotsButtonDisActive : GameEvent { using GameEvent::GameEvent; };
struct SlotsCallBonusOver : GameEvent { using GameEvent::GameEvent; };
struct SlotsCallFreeSpin : GameEvent { using GameEvent::GameEvent; };

struct UseDollar : GameEvent {
    using GameEvent::GameEvent;
    explicit UseDollar(double cost_) : cost(cost_) {}

    double cost = 0;                            // coins spent
};

struct UseDollarSucess : GameEvent { using GameEvent::GameEvent; };

namespace DeVaViMachine {
struct EndOfPlayData : GameEvent { using GameEvent::GameEvent; };
struct PointCoinsClickData : GameEvent { using GameEvent::GameEvent; };
struct RecyleData : GameEvent { using GameEvent::GameEvent; };
}

}
