#pragma once
#include "bingo/engine/HintHand.h"
#include "engine/Signal.h"
#include "engine/Templates.h"

class BasicBingoCard;
class BingoBoard;
class BingoCardNumber;

// Lets the player tap a free number on the open cards, or on the large card where cards are small. Each number shows what it would win.
//
//   <NumberPick place="bingo/engine/pick_place" onPicked="LuckyMachine.OnNumber"/>
class NumberPick final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Begin();
    void End();
    bool Running() const { return m_Running; }
    std::vector<HintHand::Places> FreeNumbers() const; // the free numbers of each card, for a HintHand

    Signal<int> onPicked;
    Signal<> onLate;     // nothing was picked in time
    float m_Seconds = 0; // the time to pick a number; 0: there is no limit
    TemplateRef m_Place; // lies on each free number: a Button, and a "Worth" that shows what it would win

    void Start() override;

private:
    void Show();
    void Pick(const Ref<BingoCardNumber>& cell);
    std::vector<Ref<BasicBingoCard>> Cards() const;
    template<class F> void EachFree(const BasicBingoCard& card, F use) const;

    Ref<BingoBoard> m_Board;
    std::vector<Ref<Object>> m_Places;
    bool m_Running = false;
};
