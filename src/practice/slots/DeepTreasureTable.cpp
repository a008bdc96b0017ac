#include "practice/slots/DeepTreasureTable.h"
#include "rules/slots/Meter.h"
#include <algorithm>
#include <cmath>
#include <numeric>

namespace practice {

namespace {
constexpr int DoublePrice = 15; // chips
}

void DeepTreasureTable::TellMeters(Table& reply)
{
    List amounts;
    for (const auto& [bet, ships] : *m_Player.Kept().AsTable())
        amounts.push_back(Table{{"bet", Value(bet).Int()}, {"amount", ships.Int()}});
    reply.Set("amount_by_bet", std::move(amounts));
}

// A full meter has had its game already, also when the player had left.
void DeepTreasureTable::OnLogin(Table& reply)
{
    const int full = m_Machine.Get<slots::Meter>()->full;
    for (const auto& [bet, ships] : Table(*m_Player.Kept().AsTable()))
        if (ships.Int() >= full) m_Player.Kept().Set(std::string(bet), 0);
    reply.Set("amount", full);
    TellMeters(reply);
}

void DeepTreasureTable::OnIcons(Round& round)
{
    std::string bet = std::to_string(round.bet);
    int full = m_Machine.Get<slots::Meter>()->full, ships = m_Player.Kept()[bet].Int();
    if (ships >= full) ships = 0;
    if (!round.factor) ships += std::ranges::count(round.icons, m_Machine.Get<slots::Meter>()->icon) > 0;
    if (!round.factor) ships = std::clamp(Scripted("meter").Int(ships), 0, full);
    m_Player.Kept().Set(bet, ships);
    m_Offers = !round.factor && ships >= full;
}

// A player who leaves before he has chosen gets what boxes bring on average.
void DeepTreasureTable::OnSpin(const Round& round, Table& reply)
{
    TellMeters(reply);
    reply.Set("triggered", m_Offers);
    if (!m_Offers) return;
    reply.Set("double_bonus_price", std::int64_t(DoublePrice));
    const auto& boxes = *m_Machine.Bonus("chests");
    SetBonusWin(std::floor(boxes.ExpectedPoints() * boxes.factor * round.bet));
}

std::vector<Message> DeepTreasureTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "choose_bonus") return {Choose(keys["buff_id"].Int(), keys["double_bonus"].Bool())};
    return SlotTable::Answer(command, keys);
}

Message DeepTreasureTable::Choose(int kind, bool doubled)
{
    const Round* round = OpenRound();
    const auto* game = m_Machine.Bonus(kind == 1 ? "chests" : kind == 2 ? "shells" : "");
    if (!round || !game || !std::exchange(m_Offers, false)) return Refusal("there is nothing to choose");
    m_PlaysBonus = true;
    if (doubled && m_Player.Chips() < DoublePrice) doubled = false;
    if (doubled) m_Player.AddChips(-DoublePrice);
    auto coins = [&](int value) { return std::floor(value * game->factor * round->bet) * (doubled ? 2 : 1); };
    auto drawn = game->Draw(m_Random);
    std::vector<double> values;
    double prize = 0;
    Table reply = Balances(m_Player);
    if (kind == 1) {
        for (int step : drawn.steps)
            if (step > 0) values.push_back(coins(step));
        prize = std::accumulate(values.begin(), values.end(), 0.0);
        reply.Set("bonus", Value::ArrayOf(std::move(values)));
    } else {
        const auto& stage = game->stages[0];
        for (const auto& choice : stage) values.push_back(coins(choice.value));
        prize = values[std::size_t(drawn.steps[0])];
        reply.Set("values", Value::ArrayOf(std::move(values)));
        reply.Set("prize", prize);
    }
    SetBonusWin(prize);
    return {"choose_bonus", std::move(reply)};
}

}
