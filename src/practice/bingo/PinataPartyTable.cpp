#include "practice/bingo/PinataPartyTable.h"
#include <algorithm>

namespace practice {

namespace {

constexpr int MostHits = 3, Strength = 5; // the donkey breaks at the third hit, or at this force of all hits together
constexpr int Least = 8, Most = 25;       // sweets, in bets

}

std::vector<Message> PinataPartyTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "executado" || command == "creditar") KeepSweets();
    return BingoTable::Answer(command, keys);
}

void PinataPartyTable::Leave()
{
    if (m_Round) m_Round->cards.AddBonus(double(std::exchange(m_Sweets, 0)) * m_Round->cards.Bet());
    BingoTable::Leave();
}

void PinataPartyTable::KeepSweets()
{
    if (m_Round && m_Sweets > 0) m_Player.KeepUnclaimedWin(double(std::exchange(m_Sweets, 0)) * m_Round->cards.Bet());
}

void PinataPartyTable::OnBegin(Round&)
{
    m_Forced = Forced()["sweets"].Int();
    m_Triggered = false;
    m_Sweets = m_Hits = m_Force = 0;
}

void PinataPartyTable::OnMarked(Round& round)
{
    if (m_Triggered || round.cards.CardWith("pinata") < 0) return;
    m_Triggered = true;
    m_Sweets = m_Forced > 0 ? m_Forced : int(m_Random.Between(Least, Most));
}

BingoTable::Gain PinataPartyTable::GainByGames(const Round& round) const
{
    Gain all = BingoTable::GainByGames(round);
    if (!m_Triggered) all.Add(GainBy(round, "pinata", (Least + Most) / 2.0));
    return all;
}

// Never more sweets than it has left.
std::vector<Message> PinataPartyTable::BonusSpin(int power)
{
    if (!m_Round || m_Sweets < 1) return {Refusal("the piñata is empty")};
    if (power < 1 || power > 3) return {Refusal("nobody hits so hard")};
    m_Force += power;
    bool over = ++m_Hits == MostHits || m_Force >= Strength;
    int falls = over ? m_Sweets : std::max(1, m_Sweets * power / 6), pieces = std::min(falls, over ? 6 : power + 1);
    m_Sweets -= falls;
    std::vector<double> values(std::size_t(pieces), 1);
    for (int more = falls - pieces; more > 0; --more) ++values[std::size_t(m_Random.Below(pieces))];
    for (double& value : values) value *= m_Round->cards.Bet();
    m_Round->cards.AddBonus(double(falls) * m_Round->cards.Bet());
    return {{"bonus_spin", Table{{"candy_bonus", Value::ArrayOf(std::move(values))}, {"bonus_over", over || m_Sweets < 1}}}};
}

}
