#include "engine/App.h"
#include "engine/Files.h"
#include "rules/poker/Machine.h"
#include <algorithm>
#include <gmock/gmock.h>

namespace {

using testing::ElementsAreArray;
using enum EHoldPokerType;

// "10c" is the ten of clubs, "X" the joker.
std::vector<PokerCardInfo> Cards(std::string_view written)
{
    std::vector<PokerCardInfo> cards;
    while (!written.empty()) {
        std::string_view word = written.substr(0, written.find(' '));
        written.remove_prefix(std::min(written.size(), word.size() + 1));
        if (word == "X") {
            cards.push_back({EPokerPointType::Joker, EPokerSuitType::Joker});
            continue;
        }
        constexpr std::string_view letters = "JQKA", suits = " cdhs";
        auto letter = letters.find(word.front());
        int point = letter == letters.npos ? std::atoi(std::string(word).c_str()) : 11 + int(letter);
        cards.push_back({EPokerPointType(point), EPokerSuitType(suits.find(word.back()))});
    }
    return cards;
}

struct Hand {
    const char* cards;
    EHoldPokerType pattern;
    std::vector<int> winners, held;
};
const std::vector<int> All{0, 1, 2, 3, 4};
const Hand Hands[] = {
    {"10c Jd Qh Ks Ac", Straight, All, All},
    {"Jc Qd Kh As X", Straight, All, All},
    {"2c 3d 4h 5s 6c", None, {}, {1, 2, 3, 4}}, // a Two blocks every straight
    {"10s Js Qs Ks As", RoyalFlush, All, All},
    {"10c Jc Qc Kc X", RoyalFlush, All, All},
    {"9c 10c Jc Qc X", StraightFlush, All, All},
    {"7c 7d 7h 7s X", FiveOfAKind, All, All},
    {"5c 5d 5h X 9s", FourOfAKind, {0, 1, 2, 3}, {0, 1, 2, 3}},
    {"Kc Kd Qh Qs X", FullHouse, All, All},
    {"3c 3d 3h 9s 9c", FullHouse, All, All},
    {"2d 6d 9d Jd X", Flush, All, All},
    {"Ac Ad X 5h 9s", ThreeOfAKind, {0, 1, 2}, {0, 1, 2}},
    {"Qc Qd Kh Ks Ac", TwoPair, {0, 1, 2, 3}, {0, 1, 2, 3}},
    {"9d 9s 2c 5h Ks", None, {}, {0, 1}},
    {"2c 2d 5h 7s 8c", None, {}, {0, 1}},
    {"3c 4d 5h 7s Kc", None, {}, {0, 1, 2, 3}},  // one is missing above the lowest
    {"9d 10s Jc Kh 3d", None, {}, {3, 2, 1, 0}}, // one is missing below the highest
    {"Kd 10s 8s Qc X", None, {}, {4, 2, 1, 3}},
    {"2h 7h 9h Kh 4c", None, {}, {0, 1, 2, 3}},
    {"As Ks Qs 10s 3d", None, {}, {0, 1, 2, 3}}, // suits go before points
    {"X 3d 6h 10c Ks", None, {}, {0}},
};

TEST(PokerHand, IsKnownWithItsWinnersAndWhatIsWorthKeeping)
{
    for (const Hand& hand : Hands) {
        CheckedHand checked = CheckHoldPokerType(Cards(hand.cards));
        EXPECT_EQ(checked.m_WinPattern, hand.pattern) << hand.cards;
        EXPECT_THAT(checked.m_WinPokerIndex, ElementsAreArray(hand.winners)) << hand.cards;
        EXPECT_THAT(checked.m_AutoLockPokerIndex, ElementsAreArray(hand.held)) << hand.cards;
    }
}

TEST(PokerHand, TravelsInTheNumbersOfTheServer)
{
    for (const PokerCardInfo& card : PokerPack()) EXPECT_EQ(PokerCardInfo::FromServer(card.Icon(), card.Flower()), card) << card.Picture();
    EXPECT_EQ(PokerCardInfo::FromServer(1, 2).Picture(), "hearts_a");
    EXPECT_EQ(PokerCardInfo::FromServer(0, 5).Picture(), "joker");
    EXPECT_EQ(PokerCardInfo::FromServer(15, 1).Picture(), "");
    EXPECT_EQ(PokerCardInfo::FromServer(3, 9).Picture(), "");
}

TEST(PokerMachines, ShowExamplesThatMakeTheirHands)
{
    auto machines = poker::ReadMachines(Files(ProjectData, ""));
    ASSERT_FALSE(machines.empty());
    auto pack = PokerPack();
    for (const auto& [id, machine] : machines)
        for (const poker::Prize& prize : machine.prizes) {
            std::vector<PokerCardInfo> hand;
            for (const std::string& name : prize.example) hand.push_back(*std::ranges::find(pack, name, &PokerCardInfo::Picture));
            EXPECT_EQ(WinPattern(hand), prize.hand) << EnumName(prize.hand);
        }
}

}
