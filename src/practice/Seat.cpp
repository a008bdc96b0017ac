#include "practice/Seat.h"
#include "practice/MachineReplies.h"
#include "practice/MissionRace.h"
#include "practice/Missions.h"
#include "practice/PiggyBank.h"
#include "practice/Rewards.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

// Grants of free spins number the kinds of machines as missions do, but for poker.
int GrantedKind(Machine::Kind kind) { return kind == Machine::Poker ? 4 : kind; }

}

Seat::Seat(World& world, std::shared_ptr<Account> account, int game, Tournament* tournament)
    : m_World(world), m_Account(std::move(account)), m_Game(game), m_Tournament(tournament), m_Happy(HappyHourAt(world, *m_Account, game))
{
    m_Table = world.machines.at(game).open(*this, world.random.Next());
}

void Seat::AddExperience(double amount)
{
    double before = Experience();
    m_Account->EarnExperience(amount, m_World.now);
    double enough = m_World.economy.ExperienceAt(ShortHappyHourLevel);
    if (before < enough && Experience() >= enough && m_Account->Once("short happy hour")) {
        GiveShortHappyHour(m_World, *m_Account);
        m_Happy = m_NewHappy = HappyHourAt(m_World, *m_Account, m_Game);
    }
    for (const auto& award : m_World.economy.freeSpins) // free spins for beginners
        if (before < award[1] && Experience() >= award[1])
            Give(m_World, *m_Account, List{::Table{{"type", "free_spin"}, {"data", int(award[2])}}});
}

bool Seat::TakeFreeSpin(float place)
{
    Value grant = m_Account->login["free_spin"];
    int kind = grant["machine_type"].Int();
    if (FreeSpins() <= 0 || float(grant["bet_pre"].Number(m_World.economy.FreePlace(m_Account->Level()))) != place ||
        !IsForGame(grant, m_Game))
        return false;
    if (kind && kind != GrantedKind(m_World.machines.at(m_Game).kind)) return false;
    grant.Set("count", FreeSpins() - 1);
    return true;
}

void Seat::AddLeaguePoints(double points)
{
    m_PartOfPoint += points;
    m_LeaguePoints = std::floor(m_PartOfPoint);
    m_PartOfPoint -= m_LeaguePoints;
    if (m_LeaguePoints > 0) m_World.clubs.Play(*m_Account, m_Game, m_LeaguePoints);
}

std::vector<Message> Seat::Answer(std::string_view command, const Value& keys)
{
    std::vector<Message> messages = m_Table->Answer(command, keys);
    m_Account->KeepOpenRound(m_Table->OpenWin(), m_Game);
    for (Message& message : std::exchange(m_News, {})) messages.push_back(std::move(message));
    if (std::ranges::count(messages, "jackpotWin", &Message::command)) m_World.clubs.Share(*m_Account, ClubMessage::WonJackpot);
    return messages;
}

void Seat::Leave()
{
    m_Table->Leave();
    m_Account->KeepOpenRound(0, m_Game);
}

Value Seat::LoginKeys()
{
    Value keys = m_Table->LoginKeys();
    List awards;
    for (const auto& award : m_World.economy.freeSpins)
        awards.push_back(::Table{{"xp_from", int(award[0])}, {"xp", int(award[1])}, {"level_from", m_World.economy.LevelAt(award[0])},
            {"level_to", m_World.economy.LevelAt(award[1])}, {"free_spin", int(award[2])}});
    if (Experience() < m_World.economy.freeSpins.back()[1]) keys.Set("tutorial_free_spin_award", std::move(awards));
    keys.Set("tutorial_happy_hours_trigger_level", ShortHappyHourLevel);
    if (auto coins = PiggyBank(m_World, *m_Account).Coins()) keys.Set("pigBank", *coins);
    if (auto way = WayToPiece(m_World, *m_Account)) TellWay(*keys.AsTable(), *way);
    return keys;
}

RoundRewards Seat::CountRound(const PlayedRound& round)
{
    if (!round.isFree) Inside(m_Account->hidden, "bets").Set(std::to_string(m_Game), round.bet);
    if (m_Tournament && m_Tournament->Count(*m_Account, round))
        m_News.push_back({"trm.tresholdUpdate", m_Tournament->TellThreshold(*m_Account)});

    RoundRewards rewards;
    const Missions::Amounts counted{{"coins", round.won}, {"wins", round.won > 0 ? 1 : 0}, {"rounds", 1}};
    rewards.mission = Missions(m_World, *m_Account).Count(counted, m_World.machines.at(m_Game).kind, round.bet);
    MissionRace(m_World, *m_Account).Count(round);

    rewards.piggyBank = PiggyBank(m_World, *m_Account).Feed(round.spent);
    rewards.piece = CountForPiece(m_World, *m_Account);
    rewards.wayToPiece = WayToPiece(m_World, *m_Account);
    if (rewards.piece && !rewards.wayToPiece) rewards.wayToPiece = {0, 0}; // it was the last one: the way to the next leaves the bar
    return rewards;
}

}
