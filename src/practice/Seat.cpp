#include "practice/Seat.h"
#include "practice/Missions.h"
#include <cmath>

namespace practice {

namespace { constexpr double PiggyShare = 0.02; }                  // of what a round costs goes into the piggy bank

Seat::Seat(World& world, std::shared_ptr<Account> account, int game, Tournament* tournament)
    : m_World(world), m_Account(std::move(account)), m_Game(game), m_Tournament(tournament)
{
    m_Table = world.machines.at(game).open(*this, world.random.Next());
}

void Seat::AddExperience(double amount)
{
    bool doubled = m_Account->login["double_xp_expired_time"].Number() > m_World.now;
    m_Account->AddExperience(doubled ? 2 * amount : amount);
}

RoundRewards Seat::CountRound(const PlayedRound& round)
{
    if (m_Tournament && m_Tournament->Count(*m_Account, round)) m_News.push_back({"trm.tresholdUpdate", m_Tournament->TellThreshold(*m_Account)});

    RoundRewards rewards;
    Missions missions(m_World, *m_Account);
    int kind = m_World.machines.at(m_Game).kind;
    for (auto [what, amount] : {std::pair{"coins", round.won}, {"wins", round.won > 0 ? 1.0 : 0.0}, {"rounds", 1.0}})
        if (auto progress = missions.Count(what, amount, kind, round.bet)) rewards.mission = progress;

    if (m_Account->login.Has("pigBank")) {                         // from when it has been offered
        rewards.piggyBank = std::floor(m_Account->login["pigBank"].Number() + round.spent * PiggyShare);
        m_Account->login.Set("pigBank", *rewards.piggyBank);
    }
    return rewards;
}

}
