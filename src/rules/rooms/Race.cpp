#include "rules/rooms/Race.h"
#include <algorithm>
#include <cmath>

namespace rooms {

namespace {
constexpr int Step = 5; // points for quick marks are multiples of this
}

const Fields<RaceRules>& FieldsOf(RaceRules*)
{
    using Rules = RaceRules;
    static const Fields<Rules> fields =
        Fields<Rules>()
            .Required("patterns", &Rules::patterns)
            .Add("mark", &Rules::mark)
            .Add("quick", &Rules::quick)
            .Add("wrong", &Rules::wrong)
            .Add("bingo", &Rules::bingo)
            .Add("another", &Rules::another)
            .Add("quickSeconds", &Rules::quickSeconds);
    return fields;
}

void RaceCard::Call(int number, double now)
{
    m_Called.push_back(number);
    if (int cell = m_Card.GetIndex(number); cell >= 0) m_CalledAt.emplace(cell, now);
}

RaceCard::Gain RaceCard::Count(Gain gain, bool doubles)
{
    if (!doubles || gain.points <= 0) return gain;
    gain.doubled = gain.points;
    m_Score.doubled += gain.doubled;
    return gain;
}

std::optional<RaceCard::Gain> RaceCard::Tap(int cell, double now, bool doubles)
{
    if (cell < 0 || cell >= m_Card.Length() || m_Card.IsSelected(cell)) return {};
    auto called = m_CalledAt.find(cell);
    if (called == m_CalledAt.end()) {
        m_Score.penalties += m_Rules->wrong;
        return Gain{.points = m_Rules->wrong};
    }
    m_Card.SelectNumber(cell);
    double haste = std::clamp(1 - (now - called->second) / m_Rules->quickSeconds, 0.0, 1.0);
    int quick = int(std::lround(m_Rules->quick * haste / Step)) * Step;
    m_Score.marks += m_Rules->mark;
    m_Score.quick += quick;
    return Count({.points = m_Rules->mark + quick, .haste = haste}, doubles);
}

std::optional<RaceCard::Gain> RaceCard::Mark(int cell, bool doubles)
{
    if (!m_Card.SelectNumber(cell)) return {};
    m_Score.marks += m_Rules->mark;
    return Count({.points = m_Rules->mark}, doubles);
}

std::vector<Mask> RaceCard::Complete() const
{
    std::vector<Mask> complete;
    for (const std::string& pattern : m_Rules->patterns)
        for (Mask won : Pattern::GetWinPatterns(m_Card.Marks, pattern))
            if (!std::ranges::count(m_Claimed, won)) complete.push_back(won);
    return complete;
}

std::optional<RaceCard::Gain> RaceCard::Claim(bool doubles)
{
    std::vector<Mask> won = Complete();
    if (won.empty()) return {};
    m_Claimed.insert(m_Claimed.end(), won.begin(), won.end());
    int others = m_Rules->another * int(won.size() - 1);
    m_Score.bingos += m_Rules->bingo;
    m_Score.others += others;
    return Count({.points = m_Rules->bingo + others, .won = std::move(won)}, doubles);
}

Table RaceCard::Written() const
{
    CardVO card = m_Card;
    card.free.clear();
    for (int cell : Pattern::CellsOf(card.Marks, card.Length())) card.ShowFree(cell);
    for (Mask won : m_Claimed) card.bingoByPattern.push_back({Pattern::DigitsOf(won)});
    return *WriteRecord(card).AsTable();
}

}
