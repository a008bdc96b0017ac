#include "practice/lottery/LotteryRoom.h"
#include <algorithm>

namespace practice {

namespace {

constexpr int DrawsTold = 8;
constexpr double WheelTurns = 5; // seconds; the prize is paid after that, so that the balance doesn't give it away
constexpr std::size_t MostWinners = 5;

}

LotteryRoom::LotteryRoom(const RoomHouse& house)
    : SharedRoom(house, "AnimalGameZone", "AnimalGameRoom"), m_Random(house.world.background.Next())
{
    Set({{"animal_game_list", LotteryRecord::Games()}});
    Watch();
}

LotteryRecord LotteryRoom::RecordOf(const Guest& guest) const
{
    m_World.accounts.Changed(guest.account->Id());
    return LotteryRecord(*guest.account, m_World.now, m_World.economy.Bets(guest.account->Level()).back());
}

void LotteryRoom::Script(const Value& told)
{
    if (told.Has("wheel")) m_Wheel = told["wheel"].Bool();
    if (told.Has("speed")) SetSpeed(told["speed"].Number(1));
    if (told.Has("tickets"))
        for (auto& [id, guest] : Guests()) Inside(guest.account->hidden, "lottery").Set("tickets", told["tickets"]);
    if (!told.Has("draw")) return;
    m_Forced.push_back({m_World.now, told["draw"].As<std::vector<std::string>>().value_or(LotteryRecord::NumbersAt(m_World.now))});
    Draw(m_Forced.back());
}

// Draws

void LotteryRoom::Watch()
{
    After(1, [this] { Watch(); });
    if (m_Next <= 0 || m_World.now < m_Next) return;
    Draw({m_Next, LotteryRecord::NumbersAt(m_Next)});
    m_Next = LotteryRecord::Schedule().Next(m_World.now + 1)->time;
}

void LotteryRoom::Draw(const Past& draw)
{
    for (auto& [id, guest] : Guests()) {
        LotteryRecord record = RecordOf(guest); // has counted scheduled draws already
        const bool early = !m_Forced.empty() && m_Forced.back().time == draw.time;
        if (early) record.Draw(draw.numbers);
        Tell(guest, "draw",
            Table{{"collected_draw_bonus_today", false}, {"triggered_draw_bonus_today", record.Bonus() > 0},
                {"bet_bonus_today", record.Bonus()}, {"animal_game_id", LotteryRecord::Game},
                {"draw_num", LotteryRecord::Written(draw.numbers)}, {"draw_time", DateText(draw.time)}});
    }
}

Value LotteryRoom::History() const
{
    std::vector<Past> draws = m_Forced;
    for (int i = 0; i < DrawsTold; ++i)
        if (auto last = LotteryRecord::Schedule().Last(m_World.now, i)) draws.push_back({last->time, LotteryRecord::NumbersAt(last->time)});
    std::ranges::sort(draws, std::greater(), &Past::time);
    const Value people = ReadData(m_World.files, "practice/crowd.json")["people"];
    List told;
    for (const Past& draw : draws) {
        Random random(std::uint64_t(draw.time) + 7);
        List winners;
        for (std::size_t i = 0; i < MostWinners && people.Size() > 0; ++i) {
            if (!random.Chance(0.7)) continue;
            const auto place = std::size_t(random.Below(std::int64_t(people.Size())));
            winners.push_back(Table{{"platform", "bot"}, {"platformId", std::to_string(place + 1)}, {"name", people[place]["name"]},
                {"pic", people[place]["pic"]}});
        }
        told.push_back(Table{{"id", std::int64_t(draw.time)}, {"draw_num", LotteryRecord::Written(draw.numbers)},
            {"winners", std::move(winners)}, {"draw_time", DateText(draw.time)}});
    }
    return told;
}

// Players

void LotteryRoom::Joined(Guest& guest)
{
    if (Guests().size() == 1) m_Next = LotteryRecord::Schedule().Next(m_World.now)->time; // draws may have passed while the room was empty
    RecordOf(guest).PayWheel();                                                           // if the server was killed while the wheel turned
    Tell(guest, "on_user_join_room", RecordOf(guest).ForRoom().With({{"history_draw", History()}}));
}

void LotteryRoom::Left(Guest& guest) { RecordOf(guest).PayWheel(); }

SharedRoom::Messages LotteryRoom::Answer(Guest& guest, const std::string& command, const Value& keys)
{
    LotteryRecord record = RecordOf(guest);
    auto refuse = [&] { return Refuse(command); };
    if (command == "collect_ticket") return record.CollectTicket() ? Messages{{command, record.Tickets()}} : refuse();
    if (command == "consume_time_after_watch_ads") return record.ShortenWait() ? Messages{{command, record.Tickets()}} : refuse();
    if (command == "use_tickets") return record.UseTickets(keys["used_tickets"].Int()) ? Messages{{command, record.Tickets()}} : refuse();
    if (command == "call_bet") return record.Bet(keys) ? Messages{{command, Table{{"bet_way", keys["bet_way"]}}}} : refuse();
    if (command == "call_wheel") {
        const bool wins = m_Random.Chance(record.WheelChance());
        auto prize = record.TurnWheel(std::exchange(m_Wheel, {}).value_or(wins));
        if (!prize) return refuse();
        After(WheelTurns, [this, id = guest.user.id] {
            if (auto found = Guests().find(id); found != Guests().end()) RecordOf(found->second).PayWheel();
        });
        return {{command, Table{{"wheel_bonus", *prize}}}};
    }
    if (command == "collect_bonus") {
        auto bonus = record.CollectBonus();
        return bonus ? Messages{{command, Table{{"bonus", *bonus}, {"coins", std::int64_t(guest.account->Coins())}}}} : refuse();
    }
    return {};
}

}
