#pragma once
#include "bingo/engine/CardStyle.h"
#include "bingo/engine/HintSounds.h"
#include "bingo/engine/WinTeller.h"
#include "core/VOSource.h"
#include "core/events/GamePlay.h"
#include "core/events/General.h"
#include "core/events/Server.h"
#include "core/events/UI.h"
#include "engine/Signal.h"
#include "rules/bingo/Cards.h"
#include <span>

class BasicBingoCard;
class BingoCardNumber;
class BingoBoard;

// The cards of a machine: gives them their numbers, marks every ball on them as it starts to fly, and all of them at once when
// the player can't wait.
class CardManager : public Component {
public:
    static void Register(ComponentTypes& types);
    CardManager();

    const std::vector<Ref<BasicBingoCard>>& CardList() const { return m_CardList; }
    const std::vector<Ref<BasicBingoCard>>& Mirrors() const { return m_Mirrors; } // large ones that show one of them besides
    double GetCardsTotalPrize() const;                                            // with what games beside the cards have won
    double GetCardsTotalPossible() const;                                         // the largest of any card
    struct Near {
        PaytableRef paytable;
        Ref<BasicBingoCard> card;
    };
    Near GetHighestNearPattern(bool extraBallOnly = true) const; // the richest pattern that one more ball could complete on an open card
    BingoCardNumber* GetCardNumberByBall(int number) const;
    void ChangesNumbers(std::vector<int> numbers);
    void DimCards(bool dim);
    void StopCardsSound();
    void setOpenCard(int amount); // the first ones
    void CloseACard();            // the last open one; after the first, all are open again
    bool MayOpenAndClose() const; // not in the middle of a round

    // What the cards show their wins by, as the server pays them. Whatever a theme changes for a round it changes there, in
    // OnRound if the round begins with it.
    bingo::Cards& Round() { return m_Round; }
    virtual void BeginRound();            // on fresh cards
    void Give(int card, int cell);        // marks it without a ball
    void MarkAgain() { Mark({}, false); } // something else than a ball has changed what is won

    Signal<> m_CardsMarked;     // after each pass over all cards, also when many balls are marked at once
    Signal<int> m_CardEnlarged; // mirrors show this one now

    // Marks balls `from` to before `to` of the round; on fresh cards when `from` is 0.
    void ReplayMarks(int from, int to);
    void CatchUp(); // has the player stopped: with all that is known of the draw by now
    virtual void MarkAll();

    // ---- For the cards
    virtual bool Waits(int /*card*/) const { return false; }     // what it wins is shown later: MarkAgain
    virtual bool MayTell(const Paytable&) const { return true; } // false: this win is told with a later Wins().Tell()
    WinTeller& Wins() const;
    BingoBoard& Board() const;
    const bingo::Machine& Rules() const;
    PaytableRef PaytableAt(int pattern) const;
    bool ExtraBallMode() const;
    bool ShowsNear() const;                                  // some pattern has an effect for cards that miss one cell of it
    void Mirrored(BasicBingoCard& by);                       // shows one of the cards besides
    void Blink(int card, bingo::Cells cells, float seconds); // on it, and on the mirrors that show it
    void Enlarge(int card);                                  // on the mirrors
    void PlayHint(VOSource& voice, const NumberEffect& hint, bool force);

    void Awake() override;
    void Start() override;

    int m_CurrentOpenCardAmount = 4, m_TotalCardAmount = 4, m_LeastOpen = 1;
    Vec2 m_CellStep{112, 68};           // from one cell to the next
    std::optional<Vec2> m_CellSize;     // where it isn't that of the cell's template
    bool m_MarksAsTheyFly = false;      // also when the player can't wait; else Stop marks all of the draw at once
    bool m_MarkPaytablePatterns = true; // the displays show where a card misses one number
    WinStyle m_WinStyle;
    MissingStyle m_MissingStyle;
    NumberEffect markEffect, missingEffect, numberWinEffect, m_MissingArrow;
    NumberEffect m_LargeMissing; // on mirrors, in place of the common one
    TemplateRef freeEffect;
    std::vector<Color> m_CardTitleColors;
    std::string m_ChangeNumberACKey;

protected:
    virtual void applyPatternMarking(int number, bool isFree, bool isExtra);
    virtual void onSpin(const events::ServerSpinEvent& e);
    virtual void OnRound(const events::ServerSpinEvent&) {} // a round begins, nothing is marked yet

private:
    template<class F> void EachCard(F operation); // and each mirror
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
    std::vector<int> m_CardNumbers, m_BallNumbers;
    bingo::Cards m_Round;
    Color m_PreviousColor;
    bool m_StopCalled = false;
    int m_Marked = 0; // balls of the draw; more may have flown
};
