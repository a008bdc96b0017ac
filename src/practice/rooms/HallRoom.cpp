#include "practice/rooms/HallRoom.h"
#include <algorithm>
#include <cmath>

namespace practice {

const Fields<HallRules::Round>& FieldsOf(HallRules::Round*)
{
    using Round = HallRules::Round;
    static const Fields<Round> fields = Fields<Round>().Required("patterns", &Round::patterns).Add("prize", &Round::prize).Add("ballSeconds", &Round::ballSeconds);
    return fields;
}

const Fields<HallRules>& FieldsOf(HallRules*)
{
    static const Fields<HallRules> fields = CommonFields<HallRules>().Required("rounds", &HallRules::rounds);
    return fields;
}

HallRoom::HallRoom(const RoomHouse& house, const HallRules& rules) : LiveBingo(house, rules), m_Rounds(rules.rounds)
{
    Set({{"powerUpNames", Value::ArrayOf(std::vector<std::string>{"autoDaubing"})}});
    Prepare();
}

void HallRoom::Prepare()
{
    ++m_Round;
    m_BallSeconds = Now().ballSeconds;
    List patterns;
    for (const std::string& name : Now().patterns) patterns.push_back(Table{{"patternName", name}, {"prize", Now().prize}, {"winPer", 0.f}, {"value", 0.f}, {"winCount", 0}});
    Set({{"gamePattern", std::move(patterns)}, {"ballSpeed", int(std::lround(m_BallSeconds))}});
}

void HallRoom::Begin()
{
    double paysFor = m_Rules.back * CardsSold(true) * m_Rules.cardPrice / Now().prize;
    m_Wins = std::max(1, int(paysFor + m_Random.Unit()));
    Set({{"totalWinCount", m_Wins}});
}

std::string HallRoom::Won(rooms::Mask marks) const
{
    auto won = std::ranges::find_if(Now().patterns, [&](const std::string& name) { return rooms::Pattern::IsBingo(marks, name); });
    return won == Now().patterns.end() ? std::string() : *won;
}

// He may have overlooked a number: only what he has marked counts, and only if it was drawn.
LiveBingo::Messages HallRoom::Claim(Hand& hand, const Value& keys)
{
    rooms::CardVO* card = FindCard(hand, keys["uuid"].TextView());
    auto selected = keys["selectedNumbers"].As<std::vector<int>>();
    if (!card || !selected) return {};
    rooms::Mask marks = 0;
    for (int cell = 0; cell < std::min(card->Length(), int(selected->size())); ++cell)
        if ((*selected)[std::size_t(cell)]) marks |= rooms::Pattern::Bit(cell);
    if (std::string pattern = Won(marks & card->Marks); !pattern.empty()) Win(hand, *card, pattern);
    return {};
}

void HallRoom::LookForWins(Hand& hand, const rooms::CardVO& card)
{
    if (card.bingo || Won(card.Marks).empty()) return;
    After(Thinks(), hand, card, [this](Hand& then, rooms::CardVO& held) { if (PlayedByHouse(then)) Win(then, held, Won(held.Marks)); });
}

void HallRoom::Win(Hand& hand, rooms::CardVO& card, const std::string& pattern)
{
    if (card.bingo || m_Wins <= 0) return;
    card.bingo = true;
    --m_Wins;
    Pay(hand, hand.now.price * Now().prize / m_Rules.cardPrice);
    TellWin(hand, card, pattern);
    Set({{"totalWinCount", m_Wins}});
}

LiveBingo::Messages HallRoom::AnswerMore(Hand& hand, const std::string& command, const Value& keys)
{
    if (command != "usePowerUp") return {};
    bool ready = hand.energy >= 1 && keys["type"].TextView() == "autoDaubing" && Playing();
    if (!ready) return {{command, Table{{"state", false}}}};
    hand.energy = 0;
    hand.isAuto = true;
    return {{command, Table{{"state", true}, {"powerUpType", "autoDaubing"}, {"auto", true}}}};
}

}
