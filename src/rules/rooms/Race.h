#pragma once
#include "rules/rooms/Cards.h"
#include <map>
#include <string>

namespace rooms {

// The rules of a race on one card: how many points there are for marks and claims.
struct RaceRules {
    std::vector<std::string> patterns; // the patterns that can be claimed, each of their shapes once
    // Points. quick: the most that a quick mark gets in addition. another: for each further pattern in the same claim
    int mark = 100, quick = 100, wrong = -50, bingo = 500, another = 250;
    double quickSeconds = 3; // later than this after its ball a mark gets nothing in addition
};
const Fields<RaceRules>& FieldsOf(RaceRules*);

// What a racer got his points for.
struct RaceScore {
    int marks = 0, quick = 0, bingos = 0, others = 0, doubled = 0, penalties = 0;
    int Sum() const { return marks + quick + bingos + others + doubled + penalties; }
};

// The card of a racer with his marks and points.
class RaceCard {
public:
    struct Gain {
        int points = 0, doubled = 0; // doubled: the same points once more, if they count twice
        double haste = 0;            // how quick the mark was; 1: at once
        std::vector<Mask> won;       // the shapes of this claim
    };
    RaceCard() = default;
    RaceCard(CardVO card, const RaceRules& rules) : m_Card(std::move(card)), m_Rules(&rules) {}

    void Call(int number, double now);
    std::optional<Gain> Tap(int cell, double now, bool doubles); // none: it was marked before, or there is no such cell
    std::optional<Gain> Mark(int cell, bool doubles);            // also a number that was not called
    std::optional<Gain> Claim(bool doubles);                     // all complete shapes that were not claimed yet; none: there are none
    bool MayClaim() const { return !Complete().empty(); }

    const CardVO& Card() const { return m_Card; }
    const std::vector<int>& Called() const { return m_Called; }
    const RaceScore& Score() const { return m_Score; }
    Table Written() const; // with marks and wins, for a racer who comes back

private:
    std::vector<Mask> Complete() const;
    Gain Count(Gain gain, bool doubles);
    CardVO m_Card;
    const RaceRules* m_Rules = nullptr;
    RaceScore m_Score;
    std::vector<int> m_Called;
    std::map<int, double> m_CalledAt; // by cell
    std::vector<Mask> m_Claimed;
};

}
