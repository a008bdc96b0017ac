#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Templates.h"
#include <map>

class SuperLineWheel;

// Cards with super lines. A drawn ball may multiply a line of a card. Before such a card shows its win, the draw stands still and a wheel
// turns to the multiplier. Several cards take turns.
class SuperLineCards final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    void Settle(); // shows all multipliers at once, without their wheels
    bool Waits(int card) const override { return m_Lines.contains(card); }

    void Start() override;
    void BeginRound() override;
    void MarkAll() override;

    Ref<SuperLineWheel> m_Wheel;
    TemplateRef m_Mark;       // lies on a ball and a cell with a super line
    TemplateRef m_Multiplier; // lies on the card whose line was multiplied: "x25"

protected:
    void OnRound(const events::ServerSpinEvent& e) override;

private:
    void TurnNext(); // turns the wheel for the first card that needs it, or lets the balls go on
    void Multiply(int card);
    void Closed();
    void Place(const TemplateRef& effect, Object& on, int factor);
    void onBall(const events::GPBallMoveEvent& e);

    std::map<int, int> m_Lines;        // multipliers by card, until the wheel has turned for it
    std::map<int, int> m_Balls;        // multipliers by ball
    int m_Turning = -1;                // the wheel turns for this card; -1: it rests
    std::vector<Ref<Object>> m_Placed; // marks and multipliers of this round
};

// The pirate game. When the server refuses a request, the cards get their multipliers without the wheel.
class ZadAzidu final : public BingoMachine {
protected:
    void Refused() override;
};
