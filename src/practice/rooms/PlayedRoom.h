#pragma once
#include "practice/rooms/BlackoutRace.h"
#include "practice/rooms/LiveBingo.h"
#include "practice/rooms/Rooms.h"
#include "practice/rooms/TestVisitor.h"

namespace practice {

// A server to which nobody connects.
struct Nobody final : wire::ServerGames {
    std::optional<wire::Refused> Login(const std::string&, wire::User&, const Value&, Value&) override { return {}; }
    void Request(wire::User&, wire::Room*, const std::string&, const Value&) override {}
    void Gone(wire::User&) override {}
};

// Plays a live room as fast as possible with players of the house, to measure what it gives back to all of them.
class PlayedRoom {
public:
    PlayedRoom(World& world, int game) : m_World(world), m_Room(GameRooms().at(game)({world, m_Server}))
    {
        m_Room->Script(Table{{"awake", true}});
    }
    LiveBingo* Live() const // null if the game is of another kind, which can't be played here
    {
        return dynamic_cast<LiveBingo*>(m_Room.get());
    }
    const LiveBingo::Tally& Play(int rounds)
    {
        while (Live()->Played().rounds < rounds) m_Room->Pass(++m_Now, 1);
        return Live()->Played();
    }
    double Seconds() const { return m_Now; } // played so far

    // What comes back to a visitor who plays so many rounds by this plan.
    TestVisitor::Coins Visit(const TestVisitor::Plan& plan, int rounds)
    {
        constexpr double Step = 0.25; // seconds
        TestVisitor visitor(m_World, m_Server, *m_Room, plan);
        for (const int end = Live()->Played().rounds + rounds; Live()->Played().rounds < end; visitor.Look(m_Now))
            m_Room->Pass(m_Now += Step, Step);
        return visitor.Balance();
    }

private:
    World& m_World;
    Nobody m_Games;
    wire::Server m_Server{m_Games};
    std::unique_ptr<SharedRoom> m_Room;
    double m_Now = 0;
};

// Blackout as fast as possible, with a player that the server plays, too.
class PlayedRace {
public:
    explicit PlayedRace(World& world)
        : m_Rules(ReadRoom<BlackoutRules>(world, "blackout")), m_Race({world, m_Server}, m_Rules, "Played", "Race")
    {}
    const BlackoutRules& Rules() const { return m_Rules; }

    // Answers the prize, in prices of a place.
    double Play(const std::shared_ptr<Account>& player, const BlackoutRules::Skill& skill, int level)
    {
        return m_Race.Play(player, skill, level);
    }

private:
    struct Race final : BlackoutRace {
        using BlackoutRace::BlackoutRace;
        double Play(const std::shared_ptr<Account>& player, const BlackoutRules::Skill& skill, int level)
        {
            constexpr double Price = 1000;
            m_Level = level;
            m_Racers.clear();
            m_Racers.push_back({.name = std::to_string(player->Id()), .player = player, .skill = skill, .price = Price, .hasPaid = true});
            while (int(m_Racers.size()) < Level().seats) m_Racers.push_back({.name = "house " + std::to_string(m_Racers.size())});
            Match();
            while (m_Phase != Phase::Free) SharedRoom::Pass(m_Now += 0.1, 0.1);
            return player->hidden["blackout"][0]["award"].Number() / Price;
        }
        double m_Now = 1;
    };

    Nobody m_Games;
    wire::Server m_Server{m_Games};
    const BlackoutRules m_Rules;
    Race m_Race;
};

}
