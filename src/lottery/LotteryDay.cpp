#include "lottery/LotteryDay.h"
#include "core/QA.h"
#include "engine/Date.h"
#include <algorithm>
#include <cstdio>
#include <map>

using lottery::BetWay;

namespace {

// The last entry of this game.
Value Of(const Value& record, const char* array, const char* key, int game)
{
    Value found;
    const Value& games = record[array];
    for (std::size_t i = 0; i < games.Size(); ++i)
        if (games[i]["animal_game_id"].Int() == game) found = games[i][key];
    return found;
}

LotteryDay::PastDraw ReadPast(const Value& told)
{
    LotteryDay::PastDraw draw{.numbers = ReadDrawn(told["draw_num"].TextView()), .date = told["draw_time"].Text()};
    for (std::size_t i = 0; i < told["winners"].Size(); ++i) draw.winners.push_back(told["winners"][i]);
    return draw;
}

void Count(std::vector<LotteryDay::PastDraw>& history) // the first of a day's draws is 1
{
    std::map<std::string, int> days;
    for (auto draw = history.rbegin(); draw != history.rend(); ++draw) draw->times = ++days[draw->date.substr(0, 10)];
}

}

std::vector<std::string> ReadDrawn(std::string_view written)
{
    std::vector<std::string> numbers;
    std::string digits;
    for (char c : written) {
        if (c >= '0' && c <= '9') {
            digits += c;
            continue;
        }
        if (!digits.empty()) numbers.push_back(std::string(4 - std::min<std::size_t>(4, digits.size()), '0') + digits);
        digits.clear();
    }
    if (numbers.empty()) QA::LogError("a draw without numbers");
    return numbers;
}

void LotteryDay::ReadTickets(const Value& reply, double now)
{
    if (reply["tickets"]) tickets = reply["tickets"].Int();
    nextTicket = now + reply["next_ticket_milliseconds"].Number() / 1000;
}

void LotteryDay::Read(const Value& record, int game, double now)
{
    ReadTickets(record, now);
    used = Of(record, "consumed_tickets_today_array", "consumed_tickets_today", game).Int();
    turned = Of(record, "called_wheel_today_array", "called_wheel_today", game).Bool();
    way = BetWay(std::clamp(Of(record, "bet_way_today_array", "bet_way_today", game).Int(), 0, 2));
    bars.clear();
    const Value animals = Of(record, "animal_card_bets_today_array", "animal_card_bets_today", game),
                numbers = Of(record, "bets_today_array", "bets_today", game);
    if (way == BetWay::Animal)
        for (std::size_t i = 0; i < animals.Size(); ++i) bars.push_back(animals[i].ListOf<int>());
    if (way == BetWay::Number)
        for (std::size_t i = 0; i < numbers.Size(); ++i) bars.push_back(lottery::ReadDigits(numbers[i].Text()));
    bonus = bonusGame = 0;
    won = false;
    const Value& triggered = record["triggered_draw_bonus_today_array"];
    for (std::size_t i = 0; i < triggered.Size() && !won; ++i) {
        won = triggered[i]["triggered_draw_bonus_today"].Bool();
        if (won) bonusGame = triggered[i]["animal_game_id"].Int();
    }
    betNow = false;
    if (won && !Of(record, "collected_draw_bonus_today_array", "collected_draw_bonus_today", bonusGame).Bool())
        bonus = Of(record, "bet_bonus_today_array", "bet_bonus_today", bonusGame).Integer();
    bets.clear();
    for (std::size_t i = 0; i < record["user_bets_array"].Size(); ++i)
        if (auto time = ReadDate(record["user_bets_array"][i]["time"].Text())) bets.push_back(*time);
    wheelPrize = record["expectant_wheel_bonus"].Integer();
    betBase = record["bet_bonus_base"].Number();
    firstVisit = record["first_join"].Bool();
    history.clear();
    for (std::size_t i = 0; i < record["history_draw"].Size(); ++i) history.push_back(ReadPast(record["history_draw"][i]));
    Count(history);
}

void LotteryDay::ReadDraw(const Value& push)
{
    won = push["triggered_draw_bonus_today"].Bool();
    if (won && !push["collected_draw_bonus_today"].Bool()) {
        bonus = push["bet_bonus_today"].Integer();
        bonusGame = push["animal_game_id"].Int();
    }
    bets.clear();
    betNow = way != BetWay::Empty;
    used = 0;
    turned = false;
    way = BetWay::Empty;
    if (!push["draw_num"]) return;
    history.insert(history.begin(), ReadPast(push));
    Count(history);
}

bool LotteryDay::LostBefore(const lottery::DrawSchedule& schedule, double now) const
{
    if (won || betNow) return !won;
    auto last = schedule.Last(now), before = schedule.Last(now, 1);
    return last && before && std::ranges::any_of(bets, [&](double time) { return time >= before->time && time <= last->time; });
}

LotteryDay::Stake LotteryDay::LookOf(int count, double toDraw) const
{
    if (toDraw < lottery::LastMinutes) return Stake::Closed;
    if (used < 1) return tickets >= count ? Stake::Free : Stake::Closed;
    return used == count && !Done() ? Stake::Begun : Stake::Closed;
}
