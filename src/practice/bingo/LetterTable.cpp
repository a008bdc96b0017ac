#include "practice/bingo/LetterTable.h"
#include <algorithm>

namespace practice {

LetterTable::LetterTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
    : BingoTable(machine, player, seed), m_Letters(machine.patterns), m_Collected(player.Kept()["letters"].Text())
{
}

// It counts bets from one less than they are.
void LetterTable::OnLogin(Table& reply) { reply.Set("letras", m_Collected.Written(-1)); }

void LetterTable::OnBegin(Round& round)
{
    int letter = m_Collected.Get(round.cards.Bet());
    m_Letters.PutInPlay(round.cards, letter);
    if (!Forced()["letter"].Bool()) return;
    auto numbers = Numbers();
    auto place = round.drum.begin();
    for (bingo::Cells cells = m_Letters[letter].cells[0].cells & ~m_Machine.free.cells; cells; cells &= cells - 1)
        if (auto ball = std::ranges::find(round.drum, numbers[std::size_t(std::countr_zero(cells))]); ball != round.drum.end()) std::iter_swap(place++, ball);
}

void LetterTable::OnRoundOver(Round& round, Table& reply)
{
    int bet = round.cards.Bet(), letter = m_Collected.Get(bet);
    if (m_Letters.Won(round.cards, letter)) letter = (letter + 1) % m_Letters.Count();
    m_Collected.Set(bet, letter);
    m_Player.Kept().Set("letters", m_Collected.Written());
    reply.Set("letra", std::int8_t(letter));
}

}
