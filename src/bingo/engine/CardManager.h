#pragma once
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/CardStyle.h"
#include "bingo/engine/HintSounds.h"
#include "bingo/engine/WinTeller.h"
#include "core/VOSource.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Signal.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "gameshell/Presses.h"
#include "rules/bingo/Cards.h"
#include <span>

class BasicBingoCard;
class BingoCardNumber;
class BingoBoard;

// The cards of a machine. It gives them their numbers and marks each ball on them as it starts to fly, or the whole draw at once when the
// player presses Stop.
class CardManager : public Component {
public:
    static void Register(ComponentTypes& types);
    CardManager();

    const std::vector<Ref<BasicBingoCard>>& CardList() const { return m_CardList; }
    const std::vector<Ref<BasicBingoCard>>& Mirrors() const { return m_Mirrors; } // larger copies of cards
    BingoCardNumber* GetCardNumberByBall(int number) const;                       // null: no card has it
    void ChangesNumbers(std::vector<int> numbers);
    int OpenCards() const { return m_CurrentOpenCardAmount; }
    void setOpenCard(int amount); // opens the first ones and closes the others
    void CloseACard();            // the last open one. When only one is open, all are opened
    bool MayOpenAndClose() const; // false in the middle of a round
    void DimCards(bool dim);
    void StopCardsSound();

    // ---- Wins
    double GetCardsTotalPrize() const;    // coins, also from games beside the cards
    double GetCardsTotalPossible() const; // the most that one more ball would bring on any card
    struct Near {
        PaytableRef paytable; // null: no card has one
        Ref<BasicBingoCard> card;
    };
    Near GetHighestNearPattern(bool extraBallOnly = true) const; // the richest pattern that misses one number on an open card

    // ---- The round. This record says what is marked and what that wins, and the server pays by the same one. A theme that changes
    // the rules of a round changes them here, in OnRound if the round begins with it.
    bingo::Cards& Round() { return m_Round; }
    const bingo::Cards& Round() const { return m_Round; }
    virtual void BeginRound();            // begins a round on fresh cards
    void Give(int card, int cell);        // marks this cell without a ball
    void MarkAgain() { Mark({}, false); } // shows again what is won, after something else than a ball has changed it
    void ReplayMarks(int from, int to);   // marks the balls of the draw from `from` to before `to`; from 0: on fresh cards
    void CatchUp();                       // marks all balls that are known by now, if the player has pressed Stop
    virtual void MarkAll();               // the same, as if he had
    Signal<> m_CardsMarked;               // comes each time that all cards are up to date
    Signal<int> m_CardEnlarged;           // mirrors show this card now

    // ---- For the cards
    virtual bool Waits(int /*card*/) const { return false; }     // true: this card shows its wins later, with MarkAgain
    virtual bool MayTell(const Paytable&) const { return true; } // false: this win is told later, with Wins().Tell()
    WinTeller& Wins() const;
    BingoBoard& Board() const;
    const bingo::Machine& Rules() const;
    PaytableRef PaytableAt(int pattern) const;
    bool ExtraBallMode() const;
    bool ShowsNear() const;                                  // some patterns have an effect for cards that miss one number
    void Mirrored(BasicBingoCard& by);                       // a new mirror
    void Blink(int card, bingo::Cells cells, float seconds); // on this card and on mirrors that show it
    void Enlarge(int card);                                  // mirrors show it
    void PlayHint(VOSource& voice, const NumberEffect& hint, bool force);

    void Awake() override;
    void Start() override;

    // Fields of the template
    int m_LeastOpen = 1;
    bool m_AllOpen = false;             // the player has all cards, however many the server says
    Ref<Object> m_Undealt;              // lies over the cards until the server has told their numbers
    Vec2 m_CellStep{112, 68};           // the distance from one cell to the next
    std::optional<Vec2> m_CellSize;     // empty: cells are as large as their template
    bool m_MarksAsTheyFly = false;      // Stop doesn't mark the whole draw at once
    bool m_MarkPaytablePatterns = true; // the paytable shows where cards miss one number
    WinStyle m_WinStyle;
    MissingStyle m_MissingStyle;
    NumberEffect markEffect, missingEffect, numberWinEffect, m_MissingArrow;
    NumberEffect m_LargeMissing;          // takes the place of missingEffect on mirrors
    TemplateRef freeEffect;               // lies on a number that a free ball has marked
    std::vector<Color> m_CardTitleColors; // the title gets another of these with each bet
    std::string m_ChangeNumberACKey;      // the sound when the cards get other numbers

protected:
    virtual void applyPatternMarking(int number, bool isFree, bool isExtra);
    virtual void onSpin(const events::ServerSpinEvent& e);
    virtual void OnRound(const events::ServerSpinEvent&) {} // a round begins, and nothing is marked yet

private:
    template<class F> void EachCard(F operation); // calls it for all cards and mirrors
    void SetNumbers(std::vector<int> numbers);
    void Mark(std::span<const int> balls, bool isFree);
    void ChangeTitleColor();
    void MarkPaytables();
    void onLogin(const events::ServerLoginEvent& e);
    void onBallMove(const events::GPBallMoveEvent& e);
    void onUIStopClicked(const events::UIStopClicked&);
    void onGBBetChangeEvent(const events::GBBetChangeEvent& e);
    void onRoundOver(const events::ServerRoundOverResponseEvent&);
    void onTutorialBallArrived(const events::TutorialBallArrivedEvent& e);

    mutable Ref<BingoBoard> m_Board;
    std::vector<Ref<BasicBingoCard>> m_CardList, m_Mirrors;
    HintSounds m_HintSounds;
    int m_CurrentOpenCardAmount = 4, m_TotalCardAmount = 4;
    std::vector<int> m_CardNumbers, m_BallNumbers;
    bingo::Cards m_Round;
    Color m_PreviousColor;
    bool m_StopCalled = false; // the player has pressed Stop in this round
    int m_Marked = 0;          // the number of balls of the draw that were marked
};
