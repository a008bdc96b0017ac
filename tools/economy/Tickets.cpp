#include "Economy.h"
#include "engine/App.h"
#include "practice/World.h"
#include "practice/lottery/LotteryRecord.h"
#include <cstdio>

using namespace practice;
using lottery::BetWay;

namespace {

constexpr int Level = 60, Days = 40'000;
constexpr double Hour = 3600;

}

// The animal lottery costs nothing but tickets, which come with time.
int TellTickets()
{
    World world(ProjectData, "", 1);
    const double topBet = world.economy.Bets(Level).back();
    Random random(1);
    std::puts("What a day brings, in highest bets, with one, two and three tickets:");
    for (const BetWay way : {BetWay::Animal, BetWay::Number})
        for (int level = 1; level <= lottery::Levels; ++level) {
            std::printf("%d %-8s", lottery::CardsOf(way, level), way == BetWay::Animal ? "animals" : "digits");
            for (int tickets = 1; tickets <= lottery::MostTickets; ++tickets) {
                auto player = world.accounts.Find(world.accounts.Create().Id());
                const double before = player->Coins();
                double now = 1'800'000'000;
                for (int day = 0; day < Days; ++day, now += 12 * Hour) {
                    for (int ticket = 0; ticket < tickets; ++ticket) LotteryRecord(*player, now += 4 * Hour, topBet).CollectTicket();
                    now += (lottery::MostTickets - tickets) * 4 * Hour;
                    LotteryRecord record(*player, now, topBet);
                    record.CollectBonus();
                    record.UseTickets(tickets);
                    record.TurnWheel(random.Chance(record.WheelChance()));
                    lottery::BetSheet sheet(way, level, tickets);
                    sheet.Fill(random);
                    List bars;
                    for (const auto& bar : sheet.Bars())
                        bars.push_back(way == BetWay::Animal ? Value::ArrayOf(bar) : Value(lottery::Written(bar)));
                    record.Bet(Table{{"bet_way", int(way)}, {way == BetWay::Animal ? "animal_card_bets" : "bets", std::move(bars)}});
                }
                std::printf(" %6.1f", (player->Coins() - before) / topBet / Days);
            }
            std::puts("");
        }
    return 0;
}
