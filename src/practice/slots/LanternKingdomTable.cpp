#include "practice/slots/LanternKingdomTable.h"
#include "rules/slots/Lanterns.h"
#include <algorithm>

namespace practice {

Value LanternKingdomTable::MeterOf(int bet)
{
    Value meters = m_Player.Kept();
    std::string key = std::to_string(bet);
    if (!meters.Has(key)) meters.Set(key, Table{{"amount", 0}, {"rounds", 0}, {"lanterns", Value::ArrayOf(std::vector<int>())}});
    return meters[key];
}

void LanternKingdomTable::TellMeters(Table& reply)
{
    List amounts, lanterns;
    for (const auto& [bet, meter] : *m_Player.Kept().AsTable()) {
        int coins = Value(bet).Int();
        amounts.push_back(Table{{"bet", coins}, {"amount", meter["amount"].Int()}});
        auto cells = meter["lanterns"].ListOf<int>();
        if (!cells.empty()) lanterns.push_back(Table{{"bet", coins}, {"lantern_wild_pos", Value::ArrayOf(cells)}});
    }
    reply.Set("amount_by_bet", std::move(amounts));
    reply.Set("lantern_wild_position", std::move(lanterns));
}

void LanternKingdomTable::OnLogin(Table& reply)
{
    reply.Set("amount", m_Machine.Get<slots::Lanterns>()->full);
    TellMeters(reply);
}

// The lanterns come with the round after the one that has filled the meter.
void LanternKingdomTable::OnIcons(Round& round)
{
    const slots::Lanterns& rules = *m_Machine.Get<slots::Lanterns>();
    Value meter = MeterOf(round.bet);
    int amount = meter["amount"].Int(), rounds = meter["rounds"].Int();
    if (amount >= rules.full) {
        amount = 0;
        rounds = rules.rounds;
    }
    std::vector<int> cells;
    if (rounds > 0) {
        cells = rules.Send(m_Machine, round.icons, m_Random);
        --rounds;
    } else {
        amount = std::min(Scripted("meter").Int(amount + 1), rules.full);
    }
    for (int cell : cells) round.wild |= 1u << cell;
    meter.Set("amount", amount);
    meter.Set("rounds", rounds);
    meter.Set("lanterns", Value::ArrayOf(cells));
}

void LanternKingdomTable::OnSpin(const Round&, Table& reply) { TellMeters(reply); }

}
