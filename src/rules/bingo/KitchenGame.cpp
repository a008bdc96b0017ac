/*
 * Runs the stock of rounds, knives and scissors that plates fill and boxes use up. Open does
 * nothing unless MayOpen agrees, and a row ends with a box opened for a round or with the second
 * box of a knife. The flags describe the present row; a new game starts with its row over, so
 * NextRow must come before the first box.
 */
#include "rules/bingo/KitchenGame.h"
#include <algorithm>
#include <utility>

namespace bingo {

void KitchenGame::Turn(Find plate)
{
    if (m_Plates < 1) return;
    --m_Plates;
    (plate.type == int(Tool::Knife) ? m_Knives : plate.type == int(Tool::Scissors) ? m_Scissors : m_Rounds) += plate.value;
}

void KitchenGame::NextRow()
{
    m_Gone.clear();
    m_Cutting = m_Looked = m_RowOver = false;
}

bool KitchenGame::Reaches(int box) const { return box >= 0 && !m_RowOver && !std::ranges::count(m_Gone, box); }

// After a look the player must still be able to open a box.
bool KitchenGame::MayUse(Tool tool) const
{
    if (m_RowOver || (m_Cutting && tool != Tool::Knife) || (m_Looked && tool != Tool::None)) return false;
    return Has(tool) > 0 && (tool != Tool::Scissors || m_Rounds > 0);
}

bool KitchenGame::MayOpen(int box, Tool tool) const { return MayUse(tool) && Reaches(box); }

void KitchenGame::Open(int box, Tool tool, Find found)
{
    if (!MayOpen(box, tool)) return;
    m_Gone.push_back(box);
    if (tool == Tool::Scissors) {
        --m_Scissors;
        m_Looked = true;
        return;
    }
    if (found.type >= 0 && found.type < Toppings) m_Collected[std::size_t(found.type)] += found.value;
    // The exchange yields false on the first box of a cut and true on the second, so one knife is
    // paid for two boxes.
    if (tool == Tool::None) --m_Rounds;
    else if (!std::exchange(m_Cutting, !m_Cutting)) return; // the first of two
    else --m_Knives;
    m_RowOver = true;
}

int KitchenGame::On(int topping) const { return std::min(m_Collected[std::size_t(topping)], Target(topping)); }

std::int64_t KitchenGame::Prize() const
{
    std::int64_t prize = 0;
    for (int topping = 0; topping < Toppings; ++topping) prize += IsFull(topping) ? Reward(topping) : 0;
    return prize;
}

}
