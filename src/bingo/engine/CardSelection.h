#pragma once
#include "bingo/engine/ChosenBallEvents.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"
#include "rules/bingo/Patterns.h"
#include <deque>

class BasicBingoCard;
class CardManager;

// Which of many small cards the large one shows: that which the player taps, and whatever there is to see meanwhile. Cards that
// win come up one after another, their numbers blink; after the last ball, and while the player chooses a number, it is the card
// that could win most. Sits beside the CardManager.
class CardSelection final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Select(int card); // there is none of that number: the first
    void Next();           // a tap on the large card
    int Selected() const { return m_Selected; }
    void Start() override;

    Ref<Object> m_Frame;     // lies around the selected one
    float m_Shortest = 1.2f; // seconds that a winner is shown; patterns for which balls wait take so much longer

private:
    struct CardQueueInfo {
        int card;
        bingo::Cells cells;
        float seconds;
    };
    void PreviewPaytableCard();
    void CheckMaxPossibleWinCard();
    void onEnlarged(int card);
    void onCardWin(const events::GPCardWinEvent& e);
    void onSpin(const events::ServerSpinEvent&);
    void onLastBall(const events::GPLastBallArrivedEvent&) { CheckMaxPossibleWinCard(); }
    void onMagicBall(const events::OnMagicBallMoved&) { CheckMaxPossibleWinCard(); }
    void onNumbers(const events::ServerChangeNumberEvent& e)
    {
        if (!e.cardNumbers.empty()) Select(0);
    }
    void onRoundOver(const events::ServerRoundOverResponseEvent&) { m_Best = -1; }
    CardManager& Cards() const;

    std::deque<CardQueueInfo> m_Winners; // not shown yet
    int m_Selected = 0, m_Best = -1;     // the latter: that could win most; below 0: nothing could
    bool m_Playing = false;
};
