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

// Decides which of many small cards the large one shows: the card that the player taps, and in a round the cards that win, one after
// another, with blinking numbers. After the last ball, and while the player chooses a number, it is the card that could win most. Sits
// beside the CardManager.
class CardSelection final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Select(int card); // a number beyond the last card selects the first
    void Next();           // selects the next card; called by a tap on the large card
    int Selected() const { return m_Selected; }
    void Start() override;

    Ref<Object> m_Frame;     // lies around the selected card
    float m_Shortest = 1.2f; // seconds that a card with a win is shown, besides the pause that the balls make for it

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

    std::deque<CardQueueInfo> m_Winners; // cards that have yet to be shown
    int m_Selected = 0, m_Best = -1;     // best: the card that could win most; -1: no card could win
    bool m_Playing = false;
};
