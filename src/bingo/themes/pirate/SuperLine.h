#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Templates.h"
#include <map>

class SuperLineWheel;

// Cards on which a drawn ball may have brought a multiplied line. Such a card keeps its win to itself: it calls the wheel, the draw stands
// still, and only then the line pays so many times. Several cards take turns.
class SuperLineCards final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    void Settle(); // there is no time for wheels any more: all pay what they pay
    bool Waits(int card) const override { return m_Lines.contains(card); }

    void Start() override;
    void BeginRound() override;
    void MarkAll() override;

    Ref<SuperLineWheel> m_Wheel;
    TemplateRef m_Mark, m_Multiplier; // on a ball and a cell with such a line; on the card, "x25"

protected:
    void OnRound(const events::ServerSpinEvent& e) override;

private:
    void Call(); // the wheel, for the first card that needs it
    void Multiply(int card);
    void Closed();
    void Place(const TemplateRef& effect, Object& on, int factor);
    void onBall(const events::GPBallMoveEvent& e);

    std::map<int, int> m_Lines; // card -> times that its line pays, until its wheel has turned
    std::map<int, int> m_Balls; // likewise, by ball
    int m_Turning = -1;         // for this card
    std::vector<Ref<Object>> m_Placed;
};

class ZadAzidu final : public BingoMachine {
protected:
    void Refused() override;
};
