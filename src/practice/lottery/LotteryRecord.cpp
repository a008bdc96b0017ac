#include "practice/lottery/LotteryRecord.h"
#include "practice/World.h"
#include <algorithm>
#include <cmath>

namespace practice {

using lottery::BetWay;

namespace {

constexpr double TicketEvery = 4 * 3600, VideoSaves = 3600; // seconds
constexpr double BetBase = 20, WheelBase = 10;              // in highest bets
constexpr const char* DrawTime = "21:00:00";
constexpr std::size_t BetsKept = 10;

Table PerGame(const char* key, Value value) { return {{"animal_game_id", LotteryRecord::Game}, {key, std::move(value)}}; }
Value Row(const char* key, Value value) { return List{PerGame(key, std::move(value))}; }

}

Value LotteryRecord::Games()
{
    List times;
    for (int day = 1; day <= 7; ++day) times.push_back(Table{{"day", day}, {"time", DrawTime}});
    return List{Table{{"id", Game}, {"draw_time", std::move(times)}}};
}

const lottery::DrawSchedule& LotteryRecord::Schedule()
{
    static const lottery::DrawSchedule schedule(Games());
    return schedule;
}

std::vector<std::string> LotteryRecord::NumbersAt(double draw)
{
    Random random(std::uint64_t(draw) * 0x9E3779B97F4A7C15ull);
    std::vector<std::string> numbers;
    for (int i = 0; i < lottery::DrawnNumbers; ++i)
        numbers.push_back(lottery::Written({int(random.Below(10)), int(random.Below(10)), int(random.Below(10)), int(random.Below(10))}));
    return numbers;
}

Value LotteryRecord::Written(const std::vector<std::string>& numbers)
{
    std::string text;
    for (const std::string& number : numbers) text += (text.empty() ? "[" : ",") + std::to_string(std::stoi(number));
    return text + "]";
}

LotteryRecord::LotteryRecord(Account& player, double now, double topBet)
    : m_Player(player), m_Kept(Inside(player.hidden, "lottery")), m_Now(now), m_TopBet(topBet)
{
    if (!m_Kept.Has("tickets")) {
        m_Kept.Set("tickets", 1);
        m_Kept.Set("next", now + TicketEvery);
    }
    if (double draw = m_Kept["draw"].Number(); draw > 0 && draw <= now) Draw(NumbersAt(draw));
}

// Tickets

std::int64_t LotteryRecord::MillisecondsToTicket() const
{
    return m_Kept["tickets"].Int() >= MostTickets ? 0 : std::max<std::int64_t>(0, std::llround((m_Kept["next"].Number() - m_Now) * 1000));
}
Table LotteryRecord::Tickets() const
{
    return {{"tickets", m_Kept["tickets"].Int()}, {"next_ticket_milliseconds", MillisecondsToTicket()}};
}

Table LotteryRecord::ForLobby() const
{
    const bool full = m_Kept["tickets"].Int() >= MostTickets;
    return {{"available_ticket_milliseconds", full ? std::int64_t(1) : MillisecondsToTicket()},
        {"available_bet", Used() > 0 && m_Kept["way"].Int() == 0}, {"available_wheel", Used() > 0 && !m_Kept["wheel"].Bool()},
        {"available_bonus", Waits()}};
}

bool LotteryRecord::CollectTicket()
{
    const int tickets = m_Kept["tickets"].Int();
    if (tickets >= MostTickets || MillisecondsToTicket() > 0) return false;
    m_Kept.Set("tickets", tickets + 1);
    m_Kept.Set("next", m_Now + TicketEvery);
    return true;
}

bool LotteryRecord::ShortenWait()
{
    if (m_Kept["tickets"].Int() >= MostTickets) return false;
    m_Kept.Set("next", m_Kept["next"].Number() - VideoSaves);
    return true;
}

bool LotteryRecord::UseTickets(int count)
{
    const int tickets = m_Kept["tickets"].Int();
    auto draw = Schedule().Next(m_Now);
    if (count < 1 || count > tickets || Used() > 0 || Waits() || !draw || draw->time - m_Now < lottery::LastMinutes) return false;
    if (tickets >= MostTickets) m_Kept.Set("next", m_Now + TicketEvery);
    m_Kept.Set("tickets", tickets - count);
    m_Kept.Set("used", count);
    m_Kept.Set("draw", draw->time);
    return true;
}

// The day

double LotteryRecord::Prize(BetWay way, int level) const { return std::floor(lottery::MultiplierOf(way, level) * BetBase * m_TopBet); }

std::optional<std::int64_t> LotteryRecord::TurnWheel(bool wins)
{
    if (Used() < 1 || m_Kept["wheel"].Bool()) return {};
    const auto prize = wins ? std::int64_t(WheelBase * m_TopBet) : 0;
    m_Kept.Set("wheel", true);
    m_Kept.Set("owed", prize);
    return prize;
}

void LotteryRecord::PayWheel()
{
    m_Player.AddCoins(m_Kept["owed"].Number());
    m_Kept.Set("owed", 0);
}

bool LotteryRecord::Bet(const Value& keys)
{
    const auto way = BetWay(keys["bet_way"].Int());
    if (Used() < 1 || m_Kept["way"].Int() != 0 || (way != BetWay::Animal && way != BetWay::Number)) return false;
    const Value& told = keys[way == BetWay::Animal ? "animal_card_bets" : "bets"];
    std::vector<lottery::Bar> bars;
    for (std::size_t i = 0; i < told.Size(); ++i)
        bars.push_back(way == BetWay::Animal ? told[i].ListOf<int>() : lottery::ReadDigits(told[i].TextView()));
    if (int(bars.size()) != lottery::BarsOf(Used())) return false;
    const int level = int(bars[0].size()) - (way == BetWay::Number);
    if (level < 1 || level > lottery::Levels) return false;
    List kept;
    for (const lottery::Bar& bar : bars) {
        if (bar.size() != bars[0].size()) return false;
        if (way == BetWay::Animal && !std::ranges::all_of(bar, [](int id) { return id >= 1 && id <= lottery::Animals; })) return false;
        kept.push_back(List(bar.begin(), bar.end()));
    }
    m_Kept.Set("way", int(way));
    m_Kept.Set("bars", std::move(kept));
    m_Kept.Set("prize", Prize(way, level));
    List times;
    const Value& before = m_Kept["times"];
    for (std::size_t i = before.Size() < BetsKept ? 0 : 1; i < before.Size(); ++i) times.push_back(before[i]);
    times.push_back(DateText(m_Now));
    m_Kept.Set("times", std::move(times));
    return true;
}

bool LotteryRecord::Draw(const std::vector<std::string>& numbers)
{
    double bonus = 0;
    const auto way = BetWay(m_Kept["way"].Int());
    const Value bars = m_Kept["bars"];
    if (way != BetWay::Empty)
        for (std::size_t i = 0; i < bars.Size(); ++i)
            if (lottery::Wins(way, bars[i].ListOf<int>(), numbers)) bonus += m_Kept["prize"].Number();
    PayWheel();
    m_Kept.Set("bonus", std::int64_t(bonus + m_Kept["bonus"].Number()));
    m_Kept.Set("won", bonus > 0);
    m_Kept.Set("used", 0);
    m_Kept.Set("wheel", false);
    m_Kept.Set("way", 0);
    m_Kept.Set("draw", 0);
    return bonus > 0;
}

std::optional<std::int64_t> LotteryRecord::CollectBonus()
{
    if (!Waits()) return {};
    const std::int64_t bonus = m_Kept["bonus"].Integer();
    m_Kept.Set("bonus", 0);
    m_Player.AddCoins(double(bonus));
    return bonus;
}

Table LotteryRecord::ForRoom() const
{
    const auto way = BetWay(m_Kept["way"].Int());
    List animals, numbers, times;
    const Value bars = way == BetWay::Empty ? Value() : m_Kept["bars"];
    for (std::size_t i = 0; i < bars.Size(); ++i) {
        auto bar = bars[i].ListOf<std::int32_t>();
        if (way == BetWay::Animal) animals.push_back(Value::ArrayOf(bar));
        else numbers.push_back(lottery::Written(bar));
    }
    const Value& kept = m_Kept["times"];
    for (std::size_t i = 0; i < kept.Size(); ++i) times.push_back(PerGame("time", kept[i]));
    Table told = Tickets().With({{"expectant_wheel_bonus", std::int64_t(WheelBase * m_TopBet)}, {"bet_bonus_base", BetBase * m_TopBet},
        {"user_bet_yesterday", times.size() > 0}, {"consumed_tickets_today_array", Row("consumed_tickets_today", Used())},
        {"bet_way_today_array", Row("bet_way_today", int(way))},
        {"called_wheel_today_array", Row("called_wheel_today", m_Kept["wheel"].Bool())},
        {"triggered_draw_bonus_today_array", Row("triggered_draw_bonus_today", Waits() || m_Kept["won"].Bool())},
        {"collected_draw_bonus_today_array", Row("collected_draw_bonus_today", !Waits())},
        {"bet_bonus_today_array", Row("bet_bonus_today", m_Kept["bonus"].Integer())}, {"user_bets_array", std::move(times)},
        {"first_join", !m_Kept["visited"].Bool()}});
    if (way == BetWay::Animal) told.Set("animal_card_bets_today_array", Row("animal_card_bets_today", std::move(animals)));
    if (way == BetWay::Number) told.Set("bets_today_array", Row("bets_today", std::move(numbers)));
    Value(m_Kept).Set("visited", true);
    return told;
}

}
