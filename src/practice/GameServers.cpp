#include "practice/GameServers.h"

namespace practice {

namespace {

constexpr const char* LobbyZone = "Generic";
constexpr double JackpotEvery = 3;                                 // seconds

std::string ZoneOf(int game) { return "Zona" + std::to_string(game); }

}

GameServers::GameServers(World& world) : m_World(world)
{
    m_Server.AddZone(LobbyZone);
    for (const auto& [id, machine] : world.machines) m_Server.AddRoom(ZoneOf(id), "Sala" + std::to_string(id), 10'000);
}

bool GameServers::Listen(int port) { return m_Server.Listen(port); }

void GameServers::Update(double now, int patience, std::span<const pollfd> others)
{
    m_Server.Update(now, patience, others);
    if (now < m_NextJackpots) return;
    m_NextJackpots = now + JackpotEvery;
    TellJackpots();
}

// Only who is signed in at the backend: his id is the name.
std::optional<wire::Refused> GameServers::Login(const std::string&, wire::User& user, const Value&, Value&)
{
    auto account = m_World.accounts.Find(Value(user.name).Integer());
    if (!account || account->hidden["sid"].TextView().empty()) return wire::Refused{wire::NoSuchName, {user.name}};
    return {};
}

void GameServers::Joined(wire::User& user, wire::Room& room)
{
    int game = Value(std::string_view(room.name).substr(4)).Int();
    m_Seats[user.id] = std::make_unique<Seat>(m_World, m_World.accounts.Find(Value(user.name).Integer()), game);
}

void GameServers::Left(wire::User& user, wire::Room&)
{
    auto seat = m_Seats.extract(user.id);
    if (seat.empty()) return;
    seat.mapped()->Table().Leave();
    m_World.accounts.Changed(seat.mapped()->Id());
}

void GameServers::Request(wire::User& user, wire::Room*, const std::string& command, const Value& keys)
{
    auto seat = m_Seats.find(user.id);
    if (seat == m_Seats.end()) return AnswerInLobby(user, command);
    Play(user, *seat->second, command, keys);
    m_World.accounts.Changed(seat->second->Id());
}

void GameServers::Play(wire::User& user, Seat& seat, const std::string& command, const Value& keys)
{
    if (command == "iniciar" || command == "login") return m_Server.Send(user, command == "login" ? "respostalogin" : "respostainiciar", seat.Table().LoginKeys());
    for (Message& message : seat.Table().Answer(command, keys)) m_Server.Send(user, message.command, std::move(message.keys));
    if (double points = seat.TakeLeaguePoints(); points > 0) m_Server.SetVariables(user, {{"current_win_league_points", points}});
}

void GameServers::AnswerInLobby(wire::User& user, const std::string& command)
{
    if (command == "login_lobby") {
        m_Server.Send(user, "lobby_jackpot_update", LobbyJackpots());
        m_Server.Send(user, "club_event_update", Table{{"machines", Value::ArrayOf(std::vector<std::int32_t>())}});
    } else if (command == "update_user_ticket") {
        m_Server.Send(user, command, Table{{"available_ticket_milliseconds", std::int64_t(0)}, {"available_bet", false}, {"available_wheel", false}, {"available_bonus", false}});
    }
}

Value GameServers::LobbyJackpots() const
{
    List jackpots;
    for (const auto& [game, pot] : m_World.jackpots) jackpots.push_back(Table{{"game_id", game}, {"jackpot", pot.coins}});
    return Table{{"jackpot", std::move(jackpots)}};
}

void GameServers::TellJackpots()
{
    m_World.jackpots.Pass(JackpotEvery, m_World.background);
    for (const auto& [game, pot] : m_World.jackpots)
        if (wire::Room* room = m_Server.FindRoom(ZoneOf(game), "Sala" + std::to_string(game)); room && room->count > 0)
            m_Server.Send(*room, "atualizaacumulado", Table{{"acumulado", pot.coins}});
    auto visitors = m_Server.UsersOf(LobbyZone);
    if (visitors.empty()) return;
    Value jackpots = LobbyJackpots();
    for (wire::User* user : visitors) m_Server.Send(*user, "lobby_jackpot_update", jackpots);
}

}
