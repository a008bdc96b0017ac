/*
 * Keeps a count of free spins for each bet. Answer loads the count of the requested bet while no
 * round is open, Mark counts clutches after each ball, and Win turns them into spins when the
 * round ends or the player leaves.
 */
#include "practice/bingo/GoldenGooseTable.h"
#include <algorithm>

namespace practice {

namespace {
constexpr double ClutchWorth = 36; // bets that its free spins bring on average
}

void GoldenGooseTable::Script(const Value& next)
{
    BingoTable::Script(next);
    m_Next = next["free spins"].As<int>();
}

std::vector<Message> GoldenGooseTable::Answer(std::string_view command, const Value& keys)
{
    if (!m_Round) m_FreeSpins = m_Left.Get(keys["aposta"].Int());
    return BingoTable::Answer(command, keys);
}

void GoldenGooseTable::Keep(int bet)
{
    m_Left.Set(bet, m_FreeSpins);
    m_Player.Kept().Set("free spins", m_Left.Written());
}

void GoldenGooseTable::OnBegin(Round& round)
{
    m_Clutches = 0;
    Keep(round.cards.Bet());
    for (int card = 0; round.freeSpin && card < round.cards.Open(); ++card) round.cards.SetFactor(card, Factor);
}

void GoldenGooseTable::Mark(Round& round, int ball)
{
    BingoTable::Mark(round, ball);
    // Counted afresh after each ball, so a clutch that stays complete isn't added again. A card
    // adds one at most; clutches on two cards are worth 2 * 5 = 10 spins.
    m_Clutches = 0;
    for (int card = 0; card < round.cards.Open(); ++card)
        m_Clutches += std::ranges::any_of(
            round.cards.Won(card), [&](const bingo::Match& won) { return m_Machine.patterns[won.pattern].name == "clutch"; });
}

BingoTable::Gain GoldenGooseTable::GainByGames(const Round& round) const { return GainBy(round, "clutch", ClutchWorth); }

void GoldenGooseTable::Win(int bet)
{
    // A scripted number replaces the clutches and serves once: with 3, even two clutches bring 3
    // spins.
    m_FreeSpins += std::exchange(m_Next, std::nullopt).value_or(m_Clutches * SpinsForAClutch);
    Keep(bet);
}

void GoldenGooseTable::OnRoundOver(Round& round, Table& reply)
{
    Win(round.cards.Bet());
    reply.Set("left_free_spin_amount", m_FreeSpins);
}

void GoldenGooseTable::Leave()
{
    // Read while the round is still there; 0 means that none was open, and then nothing is won.
    int bet = m_Round ? m_Round->cards.Bet() : 0;
    BingoTable::Leave(); // the last balls may still bring some
    if (bet) Win(bet);
}

}
