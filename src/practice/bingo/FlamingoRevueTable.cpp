#include "practice/bingo/FlamingoRevueTable.h"
#include <algorithm>
#include <array>

namespace practice {

namespace {

// Each extra ball may bring a letter, when all cards are played. All of them win gold rounds, so the last one is rare.
constexpr double LetterChances[FlamingoRevueTable::Letters] = {0.06, 0.05, 0.04, 0.03, 0.0006};
constexpr double PatternShare = 0.75;       // part of the bets that patterns alone give back
constexpr double LuckyChance = 0.18;        // after a round with all cards
constexpr double EncoreChance = 1.0 / 6000; // of gold rounds after any round, for players who never buy balls
constexpr std::array LuckyFactors{3, 5, 10};

// The letter that an extra ball brings, from 1, for a random number from 0 to 1; 0: none.
int LetterFor(double random)
{
    for (int letter = 0; letter < FlamingoRevueTable::Letters; ++letter) {
        if (random < LetterChances[letter]) return letter + 1;
        random -= LetterChances[letter];
    }
    return 0;
}

}

FlamingoRevueTable::FlamingoRevueTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
    : BingoTable(machine, player, seed), m_Letters(player.Kept()["letters"].Text()), m_Gold(player.Kept()["gold"].Text()),
      m_Lucky(player.Kept()["lucky"].Text())
{}

void FlamingoRevueTable::Script(const Value& next)
{
    BingoTable::Script(next);
    m_NextLetters = next["letters"].ListOf<int>();
    m_NextLucky = next["lucky"] || next["balls"] ? std::optional(next["lucky"].Int()) : std::nullopt; // told balls bring nothing by chance
    m_Encore = next["encore"].Bool();
}

void FlamingoRevueTable::Keep()
{
    m_Player.Kept().Set("letters", m_Letters.Written());
    m_Player.Kept().Set("gold", m_Gold.Written());
    m_Player.Kept().Set("lucky", m_Lucky.Written());
}

void FlamingoRevueTable::OnLogin(Table& reply)
{
    reply.Set("bonusBalls", m_Letters.Written());
    reply.Set("bonusRounds", m_Gold.Written());
    reply.Set("luckmultis", m_Lucky.Written());
}

std::vector<Message> FlamingoRevueTable::Answer(std::string_view command, const Value& keys)
{
    if (!m_Round) m_Card = keys["cardID"].Int();
    return BingoTable::Answer(command, keys);
}

void FlamingoRevueTable::OnBegin(Round& round)
{
    int bet = round.cards.Bet(), lucky = std::max(1, m_Lucky.Get(bet)), chosen = std::clamp(m_Card, 1, round.cards.Open()) - 1;
    m_Shines = m_Gold.Get(bet) > 0;
    for (int card = 0; card < round.cards.Open(); ++card)
        round.cards.SetFactor(card, (m_Shines ? GoldFactor : 1) * (card == chosen ? lucky : 1));
    m_Lucky.Set(bet, 0);
    Keep();
}

BingoTable::Gain FlamingoRevueTable::GainByGames(const Round& round) const
{
    auto letters = m_Letters.Get(round.cards.Bet());
    if (m_Shines || letters.size() != Letters - 1) return {};
    int missing = 0;
    while (std::ranges::count(letters, missing)) ++missing;
    return {LetterChances[missing] * GoldRounds * (GoldFactor - 1) * PatternShare * round.cards.Open()};
}

void FlamingoRevueTable::OnExtraBall(Round& round, Table& reply)
{
    int letter = LetterFor(m_Random.Unit() * m_Machine.cards / round.cards.Open()); // gold rounds may be played with more cards
    if (m_Shines) letter = 0;                                                       // gold rounds bring none
    if (!m_NextLetters.empty()) {
        letter = std::clamp(m_NextLetters.front(), 0, Letters);
        m_NextLetters.erase(m_NextLetters.begin());
    }
    reply.Set("bonusBall", letter);
    auto letters = m_Letters.Get(round.cards.Bet());
    if (!letter || std::ranges::count(letters, letter - 1)) return;
    letters.push_back(letter - 1);
    m_Letters.Set(round.cards.Bet(), letters);
    Keep();
}

void FlamingoRevueTable::OnRoundOver(Round& round, Table& reply)
{
    int bet = round.cards.Bet();
    if (m_Shines) m_Gold.Set(bet, m_Gold.Get(bet) - 1);
    bool encore = std::exchange(m_Encore, false) || m_Random.Chance(EncoreChance * round.cards.Open() / m_Machine.cards);
    if (m_Letters.Get(bet).size() == Letters) {
        m_Letters.Set(bet, {});
        m_Gold.Set(bet, GoldRounds);
    } else if (encore && !m_Shines) m_Gold.Set(bet, GoldRounds);
    int lucky =
        m_Gold.Get(bet) == 0 && m_Random.Chance(LuckyChance * round.cards.Open() / m_Machine.cards) ? m_Random.Pick(LuckyFactors) : 0;
    lucky = std::exchange(m_NextLucky, std::nullopt).value_or(lucky);
    m_Lucky.Set(bet, lucky);
    if (lucky) reply.Set("luckMulti", lucky);
    reply.Set("bonusRound", m_Gold.Get(bet));
    Keep();
}

}
