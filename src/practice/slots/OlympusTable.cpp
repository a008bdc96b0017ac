#include "practice/slots/OlympusTable.h"
#include <algorithm>

namespace practice {

namespace {
constexpr int Price = 10; // chips for doubling new free spins
}

std::vector<Message> OlympusTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "double_free_spin") return {DoubleFreeSpins()};
    return SlotTable::Answer(command, keys);
}

void OlympusTable::OnIcons(Round& round)
{
    const slots::Gods& gods = *m_Machine.Get<slots::Gods>();
    if (std::exchange(m_MeterBet, round.bet) != round.bet || m_Level >= gods.full) m_Level = 0;
    m_Level += std::ranges::count(round.icons, gods.icon) > 0;
    if (const Value& told = Scripted("meter")) m_Level = std::clamp(told.Int(), 0, gods.full);
    m_Landed = round.icons;
    m_God.reset();
    if (m_Level >= gods.full) m_God = gods.Come(round.icons, m_Random);
    if (m_Level >= gods.full && !m_God) m_Level = gods.full - 1; // none of them finds anything to do
}

void OlympusTable::OnSpin(const Round& round, Table& reply)
{
    reply.Set("icons", Value::ArrayOf(m_Landed));
    reply.Set("current_amount", m_Level);
    reply.Set("triggered", m_God.has_value());
    if (m_God) {
        reply.Set("buffID", m_God->god);
        reply.Set("from_icon", m_God->change.from);
        reply.Set("to_icon", m_God->change.to);
        reply.Set("replaced_positions", Value::ArrayOf(m_God->cells));
    }
    m_Offered = 0;
    if (round.factor || round.newFreeSpins.empty()) return;
    m_Offered = FreeSpins().Count();
    reply.Set("double_free_spin_chips_price", Price);
}

Message OlympusTable::DoubleFreeSpins()
{
    if (!OpenRound() || m_Offered < 1) return Refusal("nothing to double");
    if (m_Player.Chips() < Price) return Refusal("not enough chips");
    m_Player.AddChips(-Price);
    auto left = FreeSpins();
    left.Add(1, std::exchange(m_Offered, 0));
    SetFreeSpins(left, OpenRound()->bet, OpenRound()->lines);
    Table reply = Balances(m_Player);
    reply.Set("result", true);
    reply.Set("left_free_spin_amount", left.Count());
    return {"double_free_spin", std::move(reply)};
}

}
