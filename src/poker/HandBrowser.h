#pragma once
#ifndef NDEBUG
#include "engine/Graphic.h"
#include "rules/poker/Hand.h"
#include <string>
#include <vector>

class PokerMachine;

// A hand to try out, by suits: 1 or 14 is an ace, 2 to 13 are the two to the king, and 0 is the joker.
struct PokerTestInfo {
    EHoldPokerType Name{}, MissOneName{}; // what it is, and what one other card would make of it
    std::vector<int> Diamond, Heart, Spade, Club, Joker;

    std::vector<PokerCardInfo> Cards() const;
};
const Fields<PokerTestInfo>& FieldsOf(PokerTestInfo*);

// For testers: shows one hand after another as if it had been dealt, to see what is marked, held and lit. A long press on the game's sign
// opens it while no round runs, and it is gone when one begins.
class HandBrowser final : public Component {
public:
    static void Register(ComponentTypes& types);
    static void OpenFrom(PokerMachine& machine); // makes its sign wait for the press

    void NextHoldPoker() { Step(1); }
    void BeforeHoldPoker() { Step(-1); }
    void ResetHolePoker() { Step(0); } // shows the same hand once more
    void UpdateValue();                // lights one more point of the bonus meter
    void NextDeal();                   // shows what holding costs after one more deal
    void Close() { object().Destroy(); }

    void Awake() override;
    void Start() override { Step(0); }
    void Update() override;
    void OnDestroy() override;

    Ref<Text> m_Name, m_MissOne, m_Place;

private:
    void Step(int by);
    Routine Show(const PokerTestInfo& info);
    EHoldPokerType Judge(const PokerTestInfo& info, int deal);

    Ref<PokerMachine> m_Machine;
    std::vector<PokerTestInfo> m_HoldPokerInfos;
    int m_PokerHoldIndex = 0, m_TestValue = 0, m_Deal = 1; // the place of the hand in the list; points on the meter; the deal of the round
};
#endif
