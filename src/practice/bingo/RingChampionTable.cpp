#include "practice/bingo/RingChampionTable.h"
#include "rules/PerBet.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

namespace practice {

namespace {

constexpr int Target = 500, Max = 1000; // multiples of the bet: 25 and 50 rounds with all cards
constexpr int DrainSeconds = 10;        // in which it loses one bet
constexpr double Chance = 0.06;         // the chance that a draw with all cards brings the champion, once the meter has reached its target
constexpr double Share = 0.09;          // part of the price of extra balls that the champion gives back
// He throws 10 balls at a card of 9 numbers from 1 to 30, whose middle doesn't count.
constexpr std::size_t Highest = 30, Balls = 10, CardSize = 9, Middle = 4;
constexpr std::array Prizes{0, 10, 30, 80, 200, 500, 1200, 3000, 10000}; // multiples of the bet, by how many numbers he hits

}

RingChampionTable::RingChampionTable(const bingo::Machine& machine, Player& player, std::uint64_t seed) : BingoTable(machine, player, seed)
{
    m_Meter.drainSeconds = DrainSeconds;
    for (auto [bet, spent] : PerBet<int>(player.Kept()["spent"].Text())) {
        Know(bet);
        m_Meter.Spend(bet, spent);
    }
}

std::vector<Message> RingChampionTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "mister_champion") return {{"mister_champion", Table{{"result", keys["action"].Text() == "over"}}}};
    return BingoTable::Answer(command, keys);
}

// The meter

void RingChampionTable::Know(int bet)
{
    if (!m_Meter.At(bet)) m_Meter.Tell({.bet = bet, .target = double(bet) * Target, .max = double(bet) * Max, .spent = 0, .drain = bet});
}

void RingChampionTable::Drain()
{
    double now = m_Player.Now();
    m_Meter.Drain(std::max(0.0, now - m_Player.Kept()["at"].Number(now)));
    m_Player.Kept().Set("at", now);
}

Value RingChampionTable::Setting(const bingo::SpendMeter::Level& level) const
{
    return Table{{"bet", level.bet}, {"target", level.target}, {"max", level.max}, {"count_down_delta", level.drain}};
}

void RingChampionTable::OnLogin(Table& keys)
{
    Drain();
    List settings, spent;
    for (double bet : Bets(m_Player, m_Stakes)) Know(int(bet));
    for (const auto& level : m_Meter.Levels()) {
        settings.push_back(Setting(level));
        spent.push_back(Table{{"bet", level.bet}, {"spent", level.spent}});
    }
    keys.Set("mister_champion_setting", std::move(settings));
    keys.Set("mister_champion_spent", std::move(spent));
    keys.Set("mister_champion_count_down_second", m_Meter.drainSeconds);
}

void RingChampionTable::Count(const Round& round)
{
    int bet = round.cards.Bet();
    double more = round.spent - std::exchange(m_Counted, round.spent);
    Drain();
    m_Meter.Spend(bet, std::min(m_Meter.At(bet)->spent + more, m_Meter.At(bet)->max));
}

// Balls fill the meter too: what the champion brings for them is part of their price.
std::optional<BingoTable::Offer> RingChampionTable::NextOffer(const Round& round) const
{
    auto offer = BingoTable::NextOffer(round);
    if (offer && !offer->mega) offer->price = std::round(offer->price / (1 - Share));
    return offer;
}

void RingChampionTable::TellMeter(const Round& round, Table& reply)
{
    Count(round);
    reply.Set("mister_champion_spent_current", m_Meter.At(round.cards.Bet())->spent);
    reply.Set("current_bet", round.cards.Bet());
    PerBet<int> kept;
    for (const auto& level : m_Meter.Levels()) kept.Set(level.bet, int(level.spent));
    m_Player.Kept().Set("spent", kept.Written());
}

// The champion

void RingChampionTable::OnBegin(Round&)
{
    m_Counted = 0;
    m_Hits = Forced()["champion"];
    m_Fill = Forced()["meter"];
}

void RingChampionTable::OnDraw(Round& round, Table& reply)
{
    int bet = round.cards.Bet();
    if (!m_Meter.At(bet)) { // he has reached a higher level meanwhile
        Know(bet);
        reply.Set("mister_champion_setting", List{Setting(*m_Meter.At(bet))});
    }
    Count(round);
    const auto& level = *m_Meter.At(bet);
    if (m_Fill) m_Meter.Spend(bet, m_Fill.Number() * level.max);
    const double chance = level.Ripe() ? Chance * round.cards.Open() / m_Machine.cards : 0; // nobody waits for him with a single card
    if (m_Hits || level.spent >= level.max || m_Random.Chance(chance)) Throw(round, reply);
    TellMeter(round, reply);
}

void RingChampionTable::Throw(Round& round, Table& reply)
{
    std::vector<int> numbers(Highest), balls;
    std::iota(numbers.begin(), numbers.end(), 1);
    m_Random.Shuffle(numbers);
    std::vector<int> card(numbers.begin(), numbers.begin() + CardSize), targets = card;
    targets.erase(targets.begin() + Middle);
    if (m_Hits) { // the right number of hits, filled up with other balls
        balls.assign(targets.begin(), targets.begin() + std::clamp(m_Hits.Int(), 0, int(targets.size())));
        balls.insert(balls.end(), numbers.begin() + CardSize, numbers.begin() + CardSize + std::ptrdiff_t(Balls - balls.size()));
    } else balls = numbers;
    m_Random.Shuffle(balls);
    balls.resize(Balls);

    auto hits = std::ranges::count_if(balls, [&](int ball) { return std::ranges::count(targets, ball) > 0; });
    double prize = double(Prizes[std::size_t(hits)]) * round.cards.Bet();
    round.cards.AddBonus(prize);
    m_Meter.Spend(round.cards.Bet(), 0);
    reply.Set("mister_champion_card", Value::ArrayOf(card));
    reply.Set("mister_champion_balls", Value::ArrayOf(balls));
    reply.Set("mister_champion_bingoPrize", prize);
}

}
