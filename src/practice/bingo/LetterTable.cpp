/*
 * Puts the next letter of the present bet into play when a round begins and moves on to the
 * following one if the round has won it. The progress is stored with the player, so it outlasts
 * the table.
 */
#include "practice/bingo/LetterTable.h"

namespace practice {

LetterTable::LetterTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
    : BingoTable(machine, player, seed), m_Letters(machine.patterns), m_Collected(player.Kept()["letters"].Text())
{}

// The game's letters are kept by bet minus one.
void LetterTable::OnLogin(Table& reply) { reply.Set("letras", m_Collected.Written(-1)); }

void LetterTable::OnBegin(Round& round)
{
    int letter = m_Collected.Get(round.cards.Bet());
    m_Letters.PutInPlay(round.cards, letter);
    if (Forced()["letter"].Bool()) DrawFirst(round, m_Letters[letter].cells[0].cells);
}

void LetterTable::OnRoundOver(Round& round, Table& reply)
{
    int bet = round.cards.Bet(), letter = m_Collected.Get(bet);
    // The count wraps: in a word of 5 letters, winning number 4 leads back to 0.
    if (m_Letters.Won(round.cards, letter)) letter = (letter + 1) % m_Letters.Count();
    m_Collected.Set(bet, letter);
    m_Player.Kept().Set("letters", m_Collected.Written());
    reply.Set("letra", std::int8_t(letter));
}

}
