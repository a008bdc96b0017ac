#pragma once
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/MarkingEvents.h"
#include "bingo/engine/Paytable.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"
#include <vector>

class ObjectPool;
class VisualPaytableSingle;

// Shows beside the cards what the patterns of the machine pay and which of them are won. It decides nothing; the cards tell it.
class PaytableMarker : public Component {
public:
    void Start() override;

protected:
    virtual void onCardWin(const events::GPCardWinEvent&) {} // this card has won a pattern for the first time in this round
    virtual void onSpinEvent(const events::ServerSpinEvent&) {}
    virtual void onGPPaytableMarking(const events::GPPaytableMarking&) {}             // a card misses one number
    virtual void onGPRemovePaytableMarking(const events::GPRemovePaytableMarking&) {} // forget all missing numbers: they are told again
    virtual void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent&) {}
    virtual void onPaytableWin(const events::GPPaytableWinMarking&) {} // this card has these patterns now
    virtual void onChangeNumber(const events::ServerChangeNumberEvent&) {}
    virtual void onCardChangeState(const events::GPCardChangeStateEvent&) {} // cards were opened or closed: all are fresh
};

// A group whose plate shows a word and its prize in turn.
struct PaytableWord {
    std::string group;
    TextKey key;
};
const Fields<PaytableWord>& FieldsOf(PaytableWord*);

// A plate with a little card for each group of patterns. It shows what the group pays, whether a card has won it, and which number is
// missing.
class VisualPaytableMarker : public PaytableMarker {
public:
    static void Register(ComponentTypes& types);
    const std::vector<Ref<VisualPaytableSingle>>& GetVisualPaytableSingleList() const { return m_VisualPaytableSingleList; }
    Object* getMarker(Object& parent) const;
    void poolMarker(Object& marker) const;

    void Start() override;

    TemplateRef m_Single;        // makes a plate for every group of the machine, the richest first; empty: the plates stand in the template
    std::string m_ObjectPoolKey; // what points at a missing number: its name in the ObjectPool
    std::vector<PaytableWord> m_Words;

protected:
    void onSpinEvent(const events::ServerSpinEvent&) override { Reset(); }
    void onChangeNumber(const events::ServerChangeNumberEvent&) override { Reset(); }
    void onCardChangeState(const events::GPCardChangeStateEvent&) override { Reset(); }
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent&) override;
    void onPaytableWin(const events::GPPaytableWinMarking& e) override;
    void onGPPaytableMarking(const events::GPPaytableMarking& e) override;
    void onGPRemovePaytableMarking(const events::GPRemovePaytableMarking&) override;

private:
    void Reset();
    std::vector<Ref<VisualPaytableSingle>> m_VisualPaytableSingleList;
    Ref<ObjectPool> m_MarkerPool;
};

// One plate. If its group has several patterns, it shows them in turn.
class VisualPaytableSingle : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void ClearAndReset(); // a round begins
    virtual void RoundOver() {}
    virtual void ClearForCardNumber(int card); // forgets which number this card misses
    void BelongTo(VisualPaytableMarker& marker);
    virtual void ClearWin(int card);
    virtual void Mark(const Paytable& paytable, int card, bool oneMissing, Vec2 coordinate, int number);
    bool HasPaytableWithName(std::string_view group) const;

    void Start() override;

    std::vector<std::string> m_PaytablesToMark; // names or groups of the machine's patterns
    Ref<Object> m_WinMark, m_Grid;              // shown when it is won; the place of the little card
    Ref<Text> m_PrizeText, m_WinText;           // "x100"; the second takes its place while it is won
    TemplateRef m_Cell;
    float m_XLineThickness = 4, m_YLineThickness = 4; // gaps between cells. The cells shrink until the card fits its place
    Color m_DefaultColor, m_MarkerColor;
    std::shared_ptr<const BallColors> m_BallColors; // colours what points at a missing number; none: all have the same colour

    void ShowOnly(std::string_view pattern); // of the patterns of its group
    void TakeTurns(const TextKey& word);     // the word and the prize, each for a second

protected:
    virtual void PostprocessMarker(const Paytable&, int /*card*/, Vec2 /*coordinate*/, int /*number*/, Object& /*marker*/) {}
    virtual void activateWinEffect(bool on);
    void activateWinText(bool on);
    bool isWon = false;

private:
    void InitializePositions();
    void DrawPrizeAmount();
    void Write(const std::string& text);
    void DrawPattern();
    struct OnCard {
        bool won = false;
        std::vector<Ref<Object>> markers;
    };
    OnCard* Of(int card) { return card >= 0 && card < int(m_Cards.size()) ? &m_Cards[std::size_t(card)] : nullptr; }

    Ref<VisualPaytableMarker> m_MarkerReference;
    std::vector<const bingo::Pattern*> m_Patterns;
    std::vector<bingo::Cells> m_Shapes;
    std::vector<Ref<Graphic>> m_Cells; // of the little card
    Vec2 m_CellSize, m_Step;           // size of a cell; from one cell to the next
    std::size_t index = 0;             // of the shape to draw next
    std::vector<OnCard> m_Cards;
};

// A plate that only shows when it is won: it blinks until the round is over. For machines with many cards, or with cards that show
// missing numbers themselves.
class TwentyCardVisualPaytableSingle final : public VisualPaytableSingle {
public:
    void Mark(const Paytable& paytable, int card, bool oneMissing, Vec2 coordinate, int number) override;
    void RoundOver() override { StopAnimation(); }
    void PlayAnimation(bool on);
    void StopAnimation();

protected:
    void activateWinEffect(bool on) override;

private:
    Tween sequence;
};
