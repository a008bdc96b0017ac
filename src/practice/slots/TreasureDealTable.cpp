#include "practice/slots/TreasureDealTable.h"
#include "rules/slots/Ladder.h"
#include <algorithm>
#include <cmath>
#include <numeric>

namespace practice {

namespace {

const std::vector<int> LockPrices{0, 2, 4}; // chips
constexpr double OfferShare = 0.9;          // an offer is this part of what the other boxes hold on average
constexpr std::size_t FirstOffer = 2;       // opened boxes before the first offer

double Mean(const std::vector<double>& values)
{
    return values.empty() ? 0 : std::accumulate(values.begin(), values.end(), 0.0) / double(values.size());
}

}

void TreasureDealTable::OnLogin(Table& reply) { reply.Set("multi", Value::ArrayOf(m_Machine.Get<slots::Ladder>()->factors)); }

void TreasureDealTable::OnIcons(Round& round)
{
    if (std::exchange(m_LadderBet, round.bet) != round.bet) m_Lost = 0;
    if (!round.factor) round.lift = m_Machine.Get<slots::Ladder>()->After(m_Lost);
    while (round.factor && std::ranges::any_of(m_Machine.Wins(round.icons, round.lines), [&](const auto& won) {
        return !m_Machine.pays[std::size_t(won.pay)].bonus.empty();
    }))
        round.icons = m_Machine.Spin(m_Random); // free spins open no games
}

void TreasureDealTable::OnSpin(const Round& round, Table& reply)
{
    List reels;
    for (int reel = 0; reel < m_Machine.Reels(); ++reel) {
        std::vector<int> column = m_Machine.Column(round.icons, reel);
        if (column.back() == 0) column.pop_back();
        reels.push_back(Value::ArrayOf(std::move(column)));
    }
    reply.Set("icons_per_reel", std::move(reels));
    if (!round.bonus) return;
    m_Boxes.clear();
    SetBonusWin(0);
    reply.Set("ganho", round.win);
    const auto& stage = round.bonus->stages[0];
    if (Opens(round, "locks")) {
        m_Locks.prices = LockPrices;
        for (const auto& choice : stage) m_Locks.inside.push_back(choice.value);
        m_Random.Shuffle(m_Locks.inside);
        reply.Set("locks", Value::ArrayOf(m_Locks.inside));
    } else {
        for (const auto& choice : stage) m_Boxes.push_back(choice.value * round.bonus->factor);
        reply.Set("boxes", Value::ArrayOf(m_Boxes));
        SetBonusWin(std::floor(Mean(m_Boxes) * OfferShare * round.bet)); // in case the player leaves before he opens one
    }
}

std::vector<Message> TreasureDealTable::Answer(std::string_view command, const Value& keys)
{
    const Round* round = OpenRound();
    if (command == "open_box") return {round && Opens(*round, "boxes") ? OpenBox() : Refusal("there is no box")};
    return SlotTable::Answer(command, keys);
}

// The whole pot, whatever the bet: so a higher one wins it more often.
bool TreasureDealTable::BringsJackpot(int bet)
{
    return bet >= m_Machine.jackpots.front().minBet && m_Random.Chance(JackpotRate(m_Stakes, bet));
}

Message TreasureDealTable::OpenBox()
{
    const Round& round = *OpenRound();
    if (m_Boxes.size() < 2) return Refusal("no more boxes");
    auto place = std::size_t(m_Random.Below(std::int64_t(m_Boxes.size())));
    double value = m_Boxes[place], greatest = round.bonus->stages[0].back().value * round.bonus->factor;
    bool last = m_Boxes.size() == 2, jackpot = last && value == greatest && BringsJackpot(round.bet);
    m_Boxes.erase(m_Boxes.begin() + std::ptrdiff_t(place));
    std::size_t open = round.bonus->stages[0].size() - m_Boxes.size();
    double prize = last ? std::floor(value * round.bet) : open >= FirstOffer ? std::floor(Mean(m_Boxes) * OfferShare * round.bet) : 0;
    if (last || prize > 0) SetBonusWin(prize); // a player who leaves gets the last offer
    if (last) m_Boxes.clear();
    if (jackpot) WinJackpot();
    return {"open_box", Table{{"current_box", value}, {"current_prize", std::int64_t(prize)}, {"isJackPotWin", jackpot}}};
}

void TreasureDealTable::OnRoundOver(const Round& round, Table&)
{
    bool lost = !round.factor && !round.bonus && round.win <= 0;
    m_Lost = lost ? m_Lost + 1 : 0;
}

}
