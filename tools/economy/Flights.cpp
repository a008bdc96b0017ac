#include "Economy.h"
#include "engine/App.h"
#include "practice/rooms/PlayedRoom.h"
#include "rules/crash/CrashCurve.h"
#include <cstdio>

using namespace practice;

namespace {

constexpr int Level = 60;

// A way of playing the crash game, and somebody who bets on every flight in this way.
struct Passenger {
    const char* way;
    double target;       // the multiplier at which he cashes out
    bool byHand = false; // else his bet does it by itself
    bool raises = false; // his bet after each lost flight, until he wins or has reached the highest one

    std::shared_ptr<Account> player = {};
    wire::User* user = nullptr;
    std::string bet = {};                  // as the room calls it
    double start = 0, coins = 0, paid = 0; // coins at the beginning and before this flight, and all his bets
    std::size_t step = 0;
    bool cashed = false;
};

// Players learn from the room how their bets are called.
std::string BetOf(const SharedRoom& room, const std::string& user)
{
    const Value& all = room.Room()["user_bets"];
    for (std::size_t i = 0; i < all.Size(); ++i)
        if (all[i]["user_id"].TextView() == user) return all[i]["bets"][0]["uuid"].Text();
    return {};
}

void Bet(SharedRoom& room, Passenger& each, const std::vector<double>& bets)
{
    const bool lost = each.player->Coins() < each.coins;
    each.step = each.raises && lost ? std::min(each.step + 1, bets.size() - 1) : 0;
    each.coins = each.player->Coins();
    room.Answer(*each.user, "bet", Table{{"bet", int(bets[each.step])}, {"bet_index", 0}});
    each.paid += each.coins - each.player->Coins();
    each.cashed = false;
}

}

// The crash game, in the room where it is played.
int TellFlights()
{
    constexpr double Step = 0.25, Purse = 1e12; // seconds, coins
    constexpr int Flights = 100'000;
    World world(ProjectData, "", 1);
    Nobody games;
    wire::Server server(games);
    auto room = GameRooms().at(101)({world, server});
    const auto bets = world.economy.Bets(Level);
    std::vector<Passenger> all{{"at 1.10", 1.1}, {"at 1.50", 1.5}, {"at 2.00", 2}, {"at about 2, by hand", 2, true},
        {"at 2.00, raising after losses", 2, false, true}, {"at 5.00", 5}, {"at 20.00", 20}};
    for (Passenger& each : all) {
        each.player = world.accounts.Find(world.accounts.Create().Id());
        each.player->SetLevel(Level, world.economy);
        each.player->AddCoins(Purse);
        each.start = each.coins = each.player->Coins();
        each.user = &server.Invite(*server.FindRoom(room->Zone(), room->Room().name), each.way, {});
        room->Enter(*each.user, each.player);
    }

    double now = 0, tookOff = 0;
    for (int flights = 0, counted = 0; flights < Flights; room->Pass(now += Step, Step)) {
        const int count = room->Room()["countDown"].Int();
        if (std::exchange(counted, count) == count && count) continue;
        if (count == 4)
            for (Passenger& each : all) Bet(*room, each, bets);
        if (count == 2)
            for (Passenger& each : all) {
                each.bet = BetOf(*room, each.user->name);
                if (each.byHand) continue;
                room->Answer(*each.user, "changeAutoCash", Table{{"uuid", each.bet}, {"expected_bingo_value", each.target}});
            }
        if (count == 1) {
            tookOff = now + 1;
            ++flights;
        }
        const double value = crash::MultiplierAt(now - tookOff);
        for (Passenger& each : all)
            if (!count && each.byHand && !each.cashed && value >= each.target) {
                room->Answer(*each.user, "cashOut", Table{{"uuid", each.bet}, {"expected_bingo_value", crash::MostCashOut}});
                each.cashed = true;
            }
    }
    std::puts("Percent of the bets that come back to a player who gets out...");
    for (const Passenger& each : all) std::printf("%-30s %5.1f\n", each.way, 100 * (1 + (each.player->Coins() - each.start) / each.paid));
    return 0;
}
