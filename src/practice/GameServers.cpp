#include "practice/GameServers.h"
#include "engine/Log.h"
#include "practice/LoginData.h"
#include "practice/Requests.h"
#include "practice/clubs/ClubHall.h"
#include "practice/lottery/LotteryRecord.h"
#include "practice/rooms/Rooms.h"
#include <algorithm>
#include <array>
#include <cmath>

namespace practice {

namespace {

constexpr const char* LobbyZone = "Generic";
constexpr double JackpotEvery = 3, TournamentsEvery = 0.5; // seconds

// A machine has a zone and a room, which are named by the game's id: "Zona39" and "Sala39".
constexpr std::string_view ZonePrefix = "Zona", RoomPrefix = "Sala";
std::string ZoneOf(int game) { return std::string(ZonePrefix) + std::to_string(game); }
std::string RoomOf(int game) { return std::string(RoomPrefix) + std::to_string(game); }
int GameIn(std::string_view name, std::string_view prefix) { return Value(name.substr(std::min(name.size(), prefix.size()))).Int(); }

std::int64_t PlayerOf(const wire::User& user) { return Value(user.name).Integer(); }

std::string FromHex(std::string_view hex)
{
    std::string bytes;
    for (std::size_t i = 0; i + 1 < hex.size(); i += 2) bytes += char(std::strtol(std::string(hex.substr(i, 2)).c_str(), nullptr, 16));
    return bytes;
}

}

GameServers::GameServers(World& world, const std::vector<RoomMaker>& rooms) : m_World(world)
{
    world.closeLines = [this](const Account& player, World::Lines which) {
        for (wire::User* user : m_Server.UsersNamed(std::to_string(player.Id())))
            if (which == World::Lines::All || SeatOf(*user)) m_Server.Kick(*user);
    };
    m_Server.AddZone(LobbyZone);
    for (const auto& [id, machine] : world.machines) m_Server.AddRoom(ZoneOf(id), RoomOf(id), 10'000);
    RoomHouse house{world, m_Server, [this](std::unique_ptr<SharedRoom> room) { m_Rooms.push_back(std::move(room)); }};
    for (const auto& [id, make] : GameRooms()) m_Rooms.push_back(make(house));
    for (const RoomMaker& make : rooms) m_Rooms.push_back(make(house));
    m_Rooms.push_back(std::make_unique<ClubHall>(house));
}

void GameServers::Update(double now, int patience, std::span<const pollfd> others)
{
    m_Server.Update(now, patience, others);
    double passed = m_Last > 0 ? now - m_Last : 0;
    m_Last = now;
    for (const auto& room : m_Rooms) room->Pass(now, m_ByHand ? 0 : passed);
    m_World.clubs.Pass();
    if (now >= m_NextTournaments) {
        m_NextTournaments = now + TournamentsEvery;
        TellTournaments();
    }
    if (now >= m_NextJackpots) {
        m_NextJackpots = now + JackpotEvery;
        TellJackpots();
    }
}

void GameServers::Close()
{
    for (const auto& [id, machine] : m_World.machines) KickAll(ZoneOf(id));
    for (const auto& room : m_Rooms) KickAll(room->Zone());
    for (const auto& room : m_Rooms) room->Finish();
    m_Tournaments.Close();
}

void GameServers::KickAll(const std::string& zone)
{
    for (wire::User* user : m_Server.UsersOf(zone))
        if (m_World.accounts.Find(PlayerOf(*user))) m_Server.Kick(*user);
}

void GameServers::LetPass(double seconds)
{
    m_ByHand = true;
    m_World.SetClock(m_World.now + seconds);
    m_NextTournaments -= seconds;
    for (const auto& room : m_Rooms) room->Pass(m_Last, seconds);
}

// Players come and go

// Players must be signed in at the backend: the name is their id, and their session proves it. A game that isn't open to the player is
// refused, as a banner may lead there.
std::optional<wire::Refused> GameServers::Login(const std::string& zone, wire::User& user, const Value& parameters, Value&)
{
    auto account = m_World.accounts.Find(PlayerOf(user));
    if (!account || user.name != std::to_string(account->Id()) || !account->IsSession(parameters["session"]))
        return wire::Refused{wire::NoSuchName, {user.name}};
    m_World.Heard(*account);
    // the player has left his machine, though the message that says so may still be on its way
    if (zone == LobbyZone) m_World.closeLines(*account, World::Lines::Machines);
    bool shared = std::ranges::any_of(m_Rooms, [&](const auto& room) { return room->Zone() == zone; });
    if (shared)
        for (wire::Variable& known : ProfileOf(*account)) user.variables.Set(std::move(known));
    else if (zone != LobbyZone && !IsOpen(m_World, *account, GameIn(zone, ZonePrefix))) return wire::Refused{wire::Custom, {"game_locked"}};
    return {};
}

void GameServers::Entered(wire::User& user, const std::string& zone)
{
    auto account = m_World.accounts.Find(PlayerOf(user));
    if (!account) return;
    for (const auto& room : m_Rooms) {
        if (room->Zone() != zone) continue;
        Messages greeting = room->Greet(*account);
        if (!greeting.empty()) return Send(user, greeting, nullptr, false); // all rooms of a zone send the same one
    }
}

std::optional<wire::Refused> GameServers::MayJoin(const wire::User& user, const wire::Room& room)
{
    SharedRoom* shared = Shared(&room);
    auto account = m_World.accounts.Find(PlayerOf(user));
    auto closed = shared && account ? shared->WhyClosed(*account) : std::nullopt;
    return closed ? std::optional(wire::Refused{wire::Custom, {*closed}}) : std::nullopt;
}

SharedRoom* GameServers::Shared(const wire::Room* room) const
{
    auto found = std::ranges::find_if(m_Rooms, [&](const auto& each) { return &each->Room() == room; });
    return found == m_Rooms.end() ? nullptr : found->get();
}

SharedRoom* GameServers::RoomWith(const wire::User& user) const
{
    auto found = std::ranges::find_if(m_Rooms, [&](const auto& each) { return each->Room().Find(user.id) != nullptr; });
    if (found == m_Rooms.end())
        found = std::ranges::find_if(m_Rooms, [&](const auto& each) { return each->Zone() == m_Server.ZoneOf(user); });
    return found == m_Rooms.end() ? nullptr : found->get();
}

void GameServers::Joined(wire::User& user, wire::Room& room)
{
    auto account = m_World.accounts.Find(PlayerOf(user));
    if (!account) return;
    if (SharedRoom* shared = Shared(&room)) return shared->Enter(user, std::move(account));
    int game = GameIn(room.name, RoomPrefix);
    m_Seats[&user] = std::make_unique<Seat>(m_World, account, game, m_Tournaments.At(game));
}

void GameServers::Left(wire::User& user, wire::Room& room)
{
    if (SharedRoom* shared = Shared(&room)) return shared->Leave(user);
    auto seat = m_Seats.extract(&user);
    if (seat.empty()) return;
    seat.mapped()->Leave();
    m_World.accounts.Changed(seat.mapped()->Id());
}

void GameServers::Returned(wire::User& user)
{
    for (const auto& room : m_Rooms) room->ComeBack(user);
}

Seat* GameServers::SeatOf(wire::User& user) const
{
    auto seat = m_Seats.find(&user);
    return seat == m_Seats.end() ? nullptr : seat->second.get();
}

// Requests and answers

void GameServers::Request(wire::User& user, wire::Room* room, const std::string& command, const Value& keys)
{
    auto account = m_World.accounts.Find(PlayerOf(user));
    if (!account) return m_Server.Kick(user); // the account was deleted in the meantime
    using enum Mishaps::What;
    Mishaps::Mishap mishap = m_World.mishaps.Take(command);
    if (mishap.what == Lose) return;
    std::string wrong = m_World.strict ? WhyWrong(ProtocolOf(user, room), command, keys) : "";
    if (!wrong.empty()) Log("A request that makes no sense: " + wrong, LogLevel::Error);
    Messages messages = mishap.what == Refuse ? Messages{Refusal("not today")}
        : !wrong.empty()                      ? Messages{Refusal(wrong)}
                                              : Answer(*account, user, room, command, keys);
    m_World.accounts.Changed(account->Id());

    if (!messages.empty() && mishap.with) messages.front().keys = messages.front().keys.AsTable()->With(*mishap.with.AsTable());
    if (!messages.empty() && mishap.what == Spoil) m_Server.Send(std::array{&user}, messages.front().command, Table{{"spoilt", true}});
    if (mishap.what == Delay) m_Server.Hold(user, mishap.seconds);
    Send(user, messages, Shared(room) ? room : nullptr, mishap.what == Drop || mishap.what == Spoil);
}

std::string_view GameServers::ProtocolOf(wire::User& user, const wire::Room* room) const
{
    if (Seat* seat = Shared(room) ? nullptr : SeatOf(user)) return m_World.machines.at(seat->GameId()).protocol;
    return m_Server.ZoneOf(user) == LobbyZone ? "lobby" : "room";
}

GameServers::Messages GameServers::Answer(
    Account& player, wire::User& user, wire::Room* room, const std::string& command, const Value& keys)
{
    if (SharedRoom* shared = Shared(room)) return shared->Answer(user, command, keys);
    Seat* seat = SeatOf(user);
    if (auto answer = m_Tournaments.Answer(player, command, keys)) return {std::move(*answer)};
    if (!seat)
        return m_Server.ZoneOf(user) == LobbyZone
            ? AnswerInLobby(player, command)
            : AnswerZone(player, m_Server.ZoneOf(user), command, keys);
    if (command == "iniciar" || command == "login") return Start(*seat, command);
    return seat->Answer(command, keys);
}

GameServers::Messages GameServers::Start(Seat& seat, const std::string& command)
{
    Messages messages{{command == "login" ? "respostalogin" : "respostainiciar", seat.LoginKeys()}};
    if (Tournament* tournament = m_Tournaments.At(seat.GameId()); tournament && tournament->Announced())
        messages.push_back({"trm.onLogin", tournament->Tell(seat.GetAccount())});
    return messages;
}

GameServers::Messages GameServers::AnswerInLobby(Account& player, const std::string& command) const
{
    if (command == "login_lobby")
        return {{"lobby_jackpot_update", LobbyJackpots()},
            {"club_event_update", Table{{"machines", Value::ArrayOf(m_World.clubs.EventGames(player))}}}};
    if (command != "update_user_ticket") return {};
    return {{command, LotteryRecord(player, m_World.now, m_World.economy.Bets(player.Level()).back()).ForLobby()}};
}

GameServers::Messages GameServers::AnswerZone(Account& player, const std::string& zone, const std::string& command, const Value& keys) const
{
    for (const auto& room : m_Rooms) {
        if (room->Zone() != zone) continue;
        Messages messages = room->AnswerZone(player, command, keys);
        if (!messages.empty()) return messages;
    }
    return {};
}

bool GameServers::MaySay(const wire::User& user, const wire::Room& room, std::string& text)
{
    SharedRoom* shared = Shared(&room);
    return shared && shared->MaySay(user, text); // a machine's room has no chat
}

void GameServers::Send(wire::User& user, const Messages& messages, const wire::Room* room, bool lost)
{
    for (const Message& message : m_World.Worded(messages)) m_Server.Send(user, message.command, message.keys, room, lost);
    Seat* seat = SeatOf(user);
    if (double points = seat ? seat->TakeLeaguePoints() : 0; points > 0)
        m_Server.SetVariables(user, {{"current_win_league_points", points}});
}

// News that is sent without a request

void GameServers::TellTournaments()
{
    m_Tournaments.Pass([this](const std::vector<int>& games, std::string_view command, const std::function<Table(Account&)>& keys) {
        for (const auto& [user, seat] : m_Seats)
            if (std::ranges::count(games, seat->GameId())) m_Server.Send(*user, command, keys(seat->GetAccount()));
    });
}

Value GameServers::LobbyJackpots() const
{
    List jackpots;
    for (const auto& [game, pots] : m_World.jackpots) {
        double largest = 0;
        for (const auto& [pot, in] : pots) largest = std::max(largest, in * pot.worth);
        jackpots.push_back(Table{{"game_id", game}, {"jackpot", largest}});
    }
    return Table{{"jackpot", std::move(jackpots)}};
}

void GameServers::TellJackpots()
{
    m_World.jackpots.Pass(JackpotEvery, m_World.background);
    for (const auto& [game, machine] : m_World.machines)
        if (wire::Room* room = m_Server.FindRoom(ZoneOf(game), RoomOf(game)); room && room->count > 0) {
            auto in = [&](std::string_view pot) { return m_World.jackpots.In(game, pot); };
            m_Server.Send(*room, "atualizaacumulado", machine.jackpotKeys ? machine.jackpotKeys(in) : Table{{"acumulado", in("")}});
        }
    m_Server.Send(m_Server.UsersOf(LobbyZone), "lobby_jackpot_update", LobbyJackpots());
}

// Scripts

bool GameServers::Script(std::int64_t player, const Value& told)
{
    wire::User* user = nullptr;
    for (wire::User* each : m_Server.UsersNamed(std::to_string(player))) {
        bool plays = told.Has("room") ? RoomWith(*each) != nullptr : SeatOf(*each) != nullptr;
        if (!user || plays) user = each; // rather his line to the game than the one to the lobby
    }
    if (!user) return false;
    Seat* seat = SeatOf(*user);
    if (told.Has("result") && seat) seat->Table().Script(told["result"]);
    else if (told.Has("push"))
        m_Server.Send(*user, told["push"]["command"].Text(), told["push"]["keys"].IsTable() ? told["push"]["keys"] : Value(Table()));
    else if (SharedRoom* room = told.Has("room") ? RoomWith(*user) : nullptr) room->Script(told["room"]);
    else if (told.Has("bytes")) m_Server.SendBytes(*user, FromHex(told["bytes"].TextView()));
    else if (told.Has("delay")) m_Server.Hold(*user, told["delay"].Number());
    else if (told.Has("cut")) m_Server.Cut(*user);
    else if (told.Has("kick")) m_Server.Kick(*user);
    else return false;
    return true;
}

}
