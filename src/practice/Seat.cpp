#include "practice/Seat.h"

namespace practice {

Seat::Seat(World& world, std::shared_ptr<Account> account, int game) : m_World(world), m_Account(std::move(account)), m_Game(game)
{
    m_Table = world.machines.at(game).open(*this, world.random.Next());
}

void Seat::AddExperience(double amount)
{
    bool doubled = m_Account->login["double_xp_expired_time"].Number() > m_World.now;
    m_Account->AddExperience(doubled ? 2 * amount : amount);
}

RoundRewards Seat::CountRound(const PlayedRound&) { return {}; }

void Seat::KeepUnclaimedWin(double coins)
{
    m_Account->AddClaim(coins, m_Game, Account::Claim::Round);
}

std::string Seat::FinishTutorialStep(std::int64_t id)
{
    return m_Account->FinishStep(id);
}

}
