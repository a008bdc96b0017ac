#pragma once
#include "rules/rooms/Cards.h"
#include <map>
#include <string>

namespace rooms {

// A race on one card: who sees his numbers soonest and claims the most has the most points.
struct RaceRules {
    std::vector<std::string> patterns; // that can be claimed, each of their shapes once
    // quick: at most, on top; another: for each further one in one claim
    int mark = 100, quick = 100, wrong = -50, bingo = 500, another = 250;
    double quickSeconds = 3; // after its ball a mark brings nothing on top
};
const Fields<RaceRules>& FieldsOf(RaceRules*);

// Where somebody's points come from. Their sum is what he has.
struct RaceScore {
    int marks = 0, quick = 0, bingos = 0, others = 0, doubled = 0, penalties = 0;
    int Sum() const { return marks + quick + bingos + others + doubled + penalties; }
};

// Somebody's card in a race, and what he has made of it.
class RaceCard {
public:
    struct Gain {
        int points = 0, doubled = 0; // doubled: once more so many
        double haste = 0;            // 1: at once
        std::vector<Mask> won;       // by this claim
    };
    RaceCard() = default;
    RaceCard(CardVO card, const RaceRules& rules) : m_Card(std::move(card)), m_Rules(&rules) {}

    void Call(int number, double now);
    std::optional<Gain> Tap(int cell, double now, bool doubles); // none: it is marked already, or there is no such cell
    std::optional<Gain> Mark(int cell, bool doubles);            // whether it was called or not
    std::optional<Gain> Claim(bool doubles);                     // all that is complete and was not claimed; none: nothing is
    bool MayClaim() const { return !Complete().empty(); }

    const CardVO& Card() const { return m_Card; }
    const std::vector<int>& Called() const { return m_Called; }
    const RaceScore& Score() const { return m_Score; }
    Table Written() const; // with its marks and what it has won, for who comes back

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
