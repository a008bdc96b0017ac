#include "practice/rooms/CalledRoom.h"
#include <cmath>

namespace practice {

const Fields<CalledRules::Round>& FieldsOf(CalledRules::Round*)
{
    using Round = CalledRules::Round;
    static const Fields<Round> fields =
        Fields<Round>().Required("patterns", &Round::patterns).Add("prize", &Round::prize).Add("ballSeconds", &Round::ballSeconds);
    return fields;
}

const Fields<CalledRules>& FieldsOf(CalledRules*)
{
    static const Fields<CalledRules> fields = CommonFields<CalledRules>().Required("rounds", &CalledRules::rounds);
    return fields;
}

void CalledRoom::Prepare()
{
    ++m_Round;
    m_BallSeconds = ThisRound().ballSeconds;
    List patterns;
    for (const std::string& name : ThisRound().patterns)
        patterns.push_back(Table{{"patternName", name}, {"prize", ThisRound().prize}, {"winPer", 0.f},
            {"value", float(ThisRound().prize) / float(m_Rules.cardPrice)}, {"winCount", 0}});
    Set({{"gamePattern", std::move(patterns)}, {"ballSpeed", int(std::lround(m_BallSeconds))}});
}

int CalledRoom::Bingos(int paidFor) { return IsWatched() && m_Wanted ? std::exchange(m_Wanted, 0) : std::max(1, paidFor); }

void CalledRoom::Script(const Value& told)
{
    LiveBingo::Script(told);
    m_Wanted = told["bingos"].Int(m_Wanted);
}

std::string CalledRoom::Won(const rooms::CardVO& card, rooms::Mask marks) const
{
    auto won = std::ranges::find_if(ThisRound().patterns, [&](const std::string& name) { return rooms::Pattern::IsBingo(marks, name); });
    return card.bingo || m_Wins <= 0 || won == ThisRound().patterns.end() ? std::string() : *won;
}

// Only numbers count that the player has marked and that were drawn.
LiveBingo::Messages CalledRoom::Claim(Hand& hand, const Value& keys)
{
    rooms::CardVO* card = FindCard(hand, keys["uuid"].TextView());
    auto selected = keys["selectedNumbers"].As<std::vector<int>>();
    if (!card || !selected) return {};
    rooms::Mask marks = 0;
    for (int cell = 0; cell < std::min(card->Length(), int(selected->size())); ++cell)
        if ((*selected)[std::size_t(cell)]) marks |= rooms::Pattern::Bit(cell);
    std::string pattern = Won(*card, marks & card->Marks);
    if (pattern.empty()) return {};
    Claimed(hand, *card);
    Win(hand, *card, pattern);
    return {};
}

void CalledRoom::LookForWins(Hand& hand, const rooms::CardVO& card)
{
    if (Won(card, card.Marks).empty()) return;
    After(Thinks(), hand, card, [this](Hand& then, rooms::CardVO& held) {
        if (std::string pattern = Won(held, held.Marks); PlayedByHouse(then) && !pattern.empty()) Win(then, held, pattern);
    });
}

}
