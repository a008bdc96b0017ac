#include "practice/slots/DragonFortuneTable.h"
#include "rules/slots/Envelope.h"
#include "rules/slots/Mystery.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {
constexpr int FirstCoin = 16; // the number of the first coin in the replies
constexpr int Lamps = 3;      // coins of one kind that win its jackpot
}

void DragonFortuneTable::OnIcons(Round& round)
{
    m_Covered = m_Machine.Get<slots::Mystery>()->Change(m_Machine, round.icons, m_Random);
    const Value& told = Scripted("envelope");
    m_Envelope = told ? told.Int() : int(m_Machine.Get<slots::Envelope>()->Brings(m_Random));
    m_EnvelopesLie = told || m_Envelope > 0;
}

std::vector<int> DragonFortuneTable::Cards(int jackpot)
{
    std::vector<int> cards(Lamps - 1, jackpot);
    int others = int(m_Machine.Bonus("coins")->stages[0].size());
    for (int other = 0; other < others; ++other)
        for (int i = 0; other != jackpot && i < m_Random.Below(Lamps); ++i) cards.push_back(other);
    m_Random.Shuffle(cards);
    cards.push_back(jackpot);
    for (int& card : cards) card += FirstCoin;
    return cards;
}

void DragonFortuneTable::OnSpin(const Round& round, Table& reply)
{
    if (!m_Covered.empty()) reply.Set("mystery_stacked_position", Value::ArrayOf(m_Covered));
    double more = round.bonusWin;
    if (m_Envelope > 0) {
        double coins = double(m_Envelope) * round.bet;
        more += coins;
        SetBonusWin(more);
        reply.Set("ganho", round.win + more);
        reply.Set("red_envelope_jackpot", coins);
    }
    if (m_EnvelopesLie) { // on the first reel, and on the last
        reply.Set("red_envelope_one_position", int(m_Random.Below(m_Machine.rows)) * m_Machine.Reels());
        reply.Set("red_envelope_two_position", int(m_Random.Below(m_Machine.rows) + 1) * m_Machine.Reels() - 1);
    }
    const auto* coins = m_Machine.Bonus("coins");
    m_PlaysBonus = coins && round.bonus == coins;
    if (!m_PlaysBonus) return;
    std::vector<int> values;
    for (const auto& choice : coins->stages[0]) values.insert(values.begin(), int(Worth(round, choice.value))); // the greatest first
    reply.Set("china_jackpot_cards", Value::ArrayOf(Cards(round.drawn.steps[0])));
    reply.Set("china_jackpot", int(Worth(round, double(round.drawn.points))));
    reply.Set("china_jackpot_values", Value::ArrayOf(values));
}

}
