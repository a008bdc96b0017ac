#include "wire/Server.h"
#include "engine/Log.h"
#include <algorithm>
#include <random>
#include <sys/resource.h>
#include <sys/socket.h>
#include <unistd.h>

namespace wire {

namespace {
constexpr std::size_t KeptRequests = 32;      // of a player
constexpr std::size_t KeptMessages = 64;      // the number of messages to a player that are kept
constexpr std::uint64_t MostAtOnce = 1 << 18; // bytes that one player says in a turn, so that he can't hold up all others
}

struct Server::Zone {
    std::string name;
    Rooms rooms;
    std::map<int, std::string> passwords; // of rooms that have one
    std::vector<int> recount;             // rooms whose number of users has changed
};

// One player's connection. It outlives its line while the player may come back.
struct Server::Session {
    Line line;
    std::string token;             // proves who comes back; empty before the handshake
    std::string tokenBefore;       // still good, as the message with the new token may be lost
    double heard = 0;              // when the last request came
    int mayReturn = 0;             // seconds, as told at the login
    double awayUntil = 0;          // above 0: the line broke
    double slowUntil = 0;          // above 0: the line is slow
    std::deque<std::string> lost;  // what the broken line hasn't delivered, as far as this computer knows
    std::deque<std::string> held;  // what the player is told after that
    std::vector<std::string> news; // what the player is told with the next Flush
    std::deque<std::string> sent;  // the last messages, and how many there were since the first handshake
    int sentInAll = 0;
    std::shared_ptr<User> user;
    Zone* zone = nullptr;
    std::vector<Room*> rooms; // in the order joined
    bool gone = false;        // removed at the end of Update
    bool talking = false;     // has sent more than one turn takes
    bool played = false;      // the game behind the server plays this user, who has no line

    struct Request {
        int number;
        std::vector<std::string> answers;
    };
    std::deque<Request> requests; // the last ones, the newest first
};

std::string NewToken()
{
    static std::random_device source;
    std::string token;
    for (int i = 0; i < 32; ++i) token += "0123456789abcdef"[source() % 16];
    return token;
}

Server::Server(ServerGames& games, const Settings& settings) : m_Games(games), m_Settings(settings) {}

Server::~Server() = default;

bool Server::Listen(int port)
{
    rlimit files{};
    if (getrlimit(RLIMIT_NOFILE, &files) == 0) { // each player needs one
        files.rlim_cur = files.rlim_max;
        setrlimit(RLIMIT_NOFILE, &files);
    }
    return m_Listener.Listen(port);
}

void Server::Update(double now, int patience, std::span<const pollfd> others)
{
    m_Now = now;
    Flush();
    std::vector<pollfd> polls{m_Listener.Poll(now)};
    std::vector<Session*> heard;
    for (const auto& session : m_Sessions) {
        if (session->line.Socket() < 0) continue; // poll refuses more entries than this program may have file handles
        polls.push_back({session->line.Socket(), short(POLLIN | (session->line.Sending() ? POLLOUT : 0)), 0});
        heard.push_back(session.get());
    }
    polls.insert(polls.end(), others.begin(), others.end());
    if (std::ranges::any_of(m_Sessions, &Session::talking)) patience = 0;
    poll(polls.data(), polls.size(), patience);
    if (polls[0].revents) Accept();
    for (std::size_t i = 0; i < heard.size(); ++i) {
        Session& session = *heard[i];
        if (!polls[i + 1].revents && !session.talking) continue;
        if (!session.talking) session.line.Update();
        Take(session);
    }
    for (std::size_t i = 0; i < m_Sessions.size(); ++i) CheckTime(*m_Sessions[i]);
    if (now >= m_NextCounts) {
        m_NextCounts = now + 1;
        TellCounts();
    }
    Flush();
    std::erase_if(m_Sessions, [](const auto& session) { return session->gone; });
}

void Server::Flush()
{
    if (!std::exchange(m_HasNews, false)) return;
    m_Games.BeforeTelling();
    for (const auto& session : m_Sessions)
        for (std::string& frame : std::exchange(session->news, {})) session->line.Send(std::move(frame));
}

void Server::Accept()
{
    while (true) {
        int socket = m_Listener.Accept(m_Now);
        if (socket < 0) return;
        auto session = std::make_unique<Session>();
        session->line = Line(socket, std::size_t(m_Settings.largest));
        if (!m_Reachable) continue;
        session->heard = m_Now;
        m_Sessions.push_back(std::move(session));
    }
}

void Server::CheckTime(Session& session)
{
    if (session.gone || session.played) return;
    if (session.slowUntil > 0 && m_Now >= session.slowUntil && !session.awayUntil) SendHeld(session);
    double silent = m_Now - session.heard;
    if (session.awayUntil > 0) {
        if (m_Now >= session.awayUntil) Remove(session);
    } else if (session.user ? m_Settings.idleUser > 0 && silent >= m_Settings.idleUser : silent >= m_Settings.idleStranger) {
        Tell(session, Frame(System, Disconnection, {{"dr", std::int8_t(Why::Idle)}}));
        Remove(session);
    }
}

void Server::Take(Session& session)
{
    std::uint64_t most = session.line.Taken() + MostAtOnce;
    session.talking = false;
    while (!session.gone && !session.talking) {
        Value message = session.line.Next();
        if (!message) break;
        Handle(session, message);
        session.talking = session.line.Taken() >= most;
    }
    if (session.talking) return; // the others first
    if (session.line.Broken()) {
        Log("A player sent what can't be read: the line is closed");
        return Remove(session);
    }
    if (session.gone || session.line.Open()) return;
    if (session.user && session.mayReturn > 0) SetAway(session);
    else Remove(session);
}

void Server::SetAway(Session& session)
{
    if (!session.awayUntil) session.awayUntil = m_Now + session.mayReturn;
    Flush();
    std::ranges::move(session.line.TakeUnsent(), std::back_inserter(session.lost));
}

// A player who comes back tells how many messages he has taken: something between him and the server may have swallowed others.
void Server::SendLost(Session& session, const Value& taken)
{
    std::deque<std::string> lost = std::exchange(session.lost, {});
    if (taken)
        lost.assign(session.sent.end() - std::clamp(session.sentInAll - Whole(taken), 0, int(session.sent.size())), session.sent.end());
    for (std::string& frame : lost) session.line.Send(std::move(frame));
}

void Server::Handle(Session& session, const Value& message)
{
    const Value& keys = message["p"];
    int action = Whole(message["a"], -1);
    if (Whole(message["c"], -1) == System && action == Handshake) return TakeHandshake(session, keys);
    if (session.token.empty()) return;
    if (Whole(message["c"], -1) == System && action == Ping) return Tell(session, Frame(System, Ping, {}));
    session.heard = m_Now;
    int number = Whole(message["n"]);
    if (number > 0 && !IsNew(session, number)) return;
    Session* asking = std::exchange(m_Asking, number > 0 ? &session : nullptr);
    try {
        Carry(session, message);
    } catch (...) {
        LogFailure("A player's request");
    }
    m_Asking = asking;
}

// A line that breaks or swallows something makes players ask again.
bool Server::IsNew(Session& session, int number)
{
    auto& known = session.requests;
    auto before = std::ranges::find(known, number, &Session::Request::number);
    if (before != known.end()) {
        for (const std::string& answer : before->answers) Tell(session, answer);
        return false;
    }
    if (known.size() >= KeptRequests && number < known.back().number) return false;
    known.push_front({number, {}});
    if (known.size() > KeptRequests) known.pop_back();
    return true;
}

void Server::Carry(Session& session, const Value& message)
{
    const Value& keys = message["p"];
    int action = Whole(message["a"], -1);
    if (Whole(message["c"], -1) == System && action == Login) return TakeLogin(session, keys);
    if (!session.user) return;

    auto joined = std::ranges::find(session.rooms, Whole(keys["r"], -1), &Room::id);
    Room* room = joined == session.rooms.end() ? nullptr : *joined;
    if (Whole(message["c"], -1) == Extension) {
        if (action == ExtensionCall && (room || Whole(keys["r"], -1) < 0))
            m_Games.Request(*session.user, room, Words(keys["c"]), keys["p"]);
        return;
    }
    switch (action) {
    case Logout: Tell(session, Frame(System, Logout, {{"zn", session.zone->name}})); return LeaveZone(session);
    case JoinRoom: return TakeJoin(session, keys);
    case LeaveRoom:
        if (!room && !keys.Has("r") && !session.rooms.empty()) room = session.rooms.back();
        if (room) Leave(*session.user, *room);
        return;
    case wire::Say: return TakeSaid(session, room, keys);
    case RoomVariables:
        if (room) TakeVariables(session, room, keys["vl"]);
        return;
    case UserVariables: return TakeVariables(session, nullptr, keys["vl"]);
    case Leaving: return Remove(session);
    }
}

void Server::TakeHandshake(Session& session, const Value& keys)
{
    if (!session.token.empty()) return;
    std::string token = Words(keys["rt"]);
    auto held = std::ranges::find_if(m_Sessions, [&](const auto& other) {
        return !token.empty() && other->user && !other->gone && (other->token == token || other->tokenBefore == token);
    });
    if (!token.empty() && held == m_Sessions.end()) {
        Tell(session, Frame(System, ReconnectionFailed, {}));
        return Remove(session);
    }
    Session& meant = token.empty() ? session : **held;
    if (&meant != &session) {
        meant.line.Update(); // what the old line still brought
        Take(meant);
        if (meant.gone) return Remove(session);
        SetAway(meant);
        meant.line = std::move(session.line);
        meant.awayUntil = 0;
        session.gone = true;
    }
    meant.heard = m_Now;
    meant.tokenBefore = std::exchange(meant.token, NewToken());
    meant.slowUntil = 0;
    Table told{{"tk", meant.token}, {"ct", int(m_Settings.packAbove)}, {"ms", m_Settings.largest}, {"nr", m_Settings.counts}};
    if (m_Settings.counts) told.Set("got", meant.requests.empty() ? 0 : meant.requests.front().number);
    meant.line.Send(Frame(System, Handshake, std::move(told)));
    SendLost(meant, keys["got"]);
    SendHeld(meant);
    if (&meant == &session) return;
    m_Games.Returned(*meant.user);
    Take(meant);
}

void Server::TakeLogin(Session& session, const Value& keys)
{
    std::string zone = Words(keys["zn"]), name = Words(keys["un"]);
    if (session.user) return;
    auto found = m_Zones.find(zone);
    if (found == m_Zones.end()) return Refuse(session, Login, {NoZone, {zone}});
    for (const auto& other : m_Sessions) {
        if (other->gone || !other->user || other->zone != found->second.get() || other->user->name != name) continue;
        if (!other->awayUntil) return Refuse(session, Login, {AlreadyOnline, {name, zone}});
        Remove(*other); // started again instead of coming back
    }

    auto user = std::make_shared<User>(User{++m_LastUser, name, name.empty() ? 0 : 1});
    if (name.empty()) user->name = "Guest#" + std::to_string(user->id);
    Value reply;
    if (auto refused = m_Games.Login(zone, *user, keys["p"], reply)) return Refuse(session, Login, *refused);

    session.user = user;
    session.zone = found->second.get();
    session.mayReturn = m_Settings.reconnectSeconds;
    m_Users[user->id] = &session;
    List rooms;
    for (const auto& room : session.zone->rooms) rooms.push_back(Written(*room));
    Table told{{"id", user->id}, {"un", user->name}, {"zn", zone}, {"pi", std::int16_t(user->privilege)},
        {"rs", std::int16_t(session.mayReturn)}, {"rl", std::move(rooms)}};
    if (reply) told.Set("p", std::move(reply));
    Tell(session, Frame(System, Login, std::move(told)));
    m_Games.Entered(*user, zone);
}

void Server::TakeJoin(Session& session, const Value& keys)
{
    std::string name = Words(keys["n"]);
    const Rooms& rooms = session.zone->rooms;
    auto room =
        std::ranges::find_if(rooms, [&](const auto& one) { return keys.Has("i") ? one->id == Whole(keys["i"], -1) : one->name == name; });
    if (room == rooms.end()) return Refuse(session, JoinRoom, {NoRoom, {}});
    std::shared_ptr<Room> wanted = *room;
    int leave = Whole(keys["rl"], session.rooms.empty() ? -1 : session.rooms.back()->id);
    if (auto refused = Join(*session.user, *wanted, Words(keys["p"]))) return Refuse(session, JoinRoom, *refused);
    auto old = std::ranges::find(session.rooms, leave, &Room::id);
    if (old != session.rooms.end() && *old != wanted.get()) Leave(*session.user, **old);
}

void Server::TakeSaid(Session& session, Room* room, const Value& keys)
{
    std::string text = Words(keys["m"]);
    if (!room || Whole(keys["t"]) != 0 || !m_Games.MaySay(*session.user, *room, text)) return;
    Table said{{"t", std::int8_t(0)}, {"r", room->id}, {"u", session.user->id}, {"m", std::move(text)}};
    if (keys["p"].IsTable()) said.Set("p", keys["p"]);
    Tell(*room, Frame(System, wire::Say, std::move(said)));
}

void Server::Say(const User& user, const Room& room, std::string text)
{
    Tell(room, Frame(System, wire::Say, {{"t", std::int8_t(0)}, {"r", room.id}, {"u", user.id}, {"m", std::move(text)}}));
}

void Server::TakeVariables(Session& session, Room* room, const Value& list)
{
    std::vector<Variable> variables = ReadVariables(list);
    std::erase_if(variables, [&](const Variable& variable) { return !m_Games.MaySet(*session.user, room, variable); });
    if (variables.empty()) return;
    if (room) SetVariables(*room, variables);
    else SetVariables(*session.user, variables);
}

std::optional<Refused> Server::Join(User& user, Room& room, std::string_view password)
{
    Session& session = SessionOf(user);
    const auto& passwords = ZoneOf(room).passwords;
    auto needed = passwords.find(room.id);
    if (room.Find(user.id)) return Refused{AlreadyInRoom, {room.name}};
    if (needed != passwords.end() && needed->second != password) return Refused{WrongRoomPassword, {room.name}};
    if (room.count >= room.most) return Refused{RoomFull, {room.name}};
    if (auto refused = m_Games.MayJoin(user, room)) return refused;

    Tell(room, Frame(System, UserEntered, {{"r", room.id}, {"u", Written(user, false)}}));
    room.users.push_back(session.user);
    session.rooms.push_back(&room);
    ZoneOf(room).recount.push_back(room.id);
    room.count = int(room.users.size());
    List users;
    for (const auto& one : room.users) users.push_back(Written(*one, one == session.user));
    Tell(session, Frame(System, JoinRoom, {{"r", Written(room)}, {"ul", std::move(users)}}));
    m_Games.Joined(user, room);
    return {};
}

User& Server::Invite(Room& room, std::string name, const std::vector<Variable>& variables)
{
    auto session = std::make_unique<Session>();
    session->played = true;
    session->zone = &ZoneOf(room);
    session->user = std::make_shared<User>(User{++m_LastUser, std::move(name)});
    for (const Variable& variable : variables) session->user->variables.Set(variable);
    User& user = *session->user;
    m_Users[user.id] = session.get();
    m_Sessions.push_back(std::move(session));
    Join(user, room);
    return user;
}

void Server::Leave(User& user, Room& room)
{
    if (!room.Find(user.id)) return;
    Tell(room, Frame(System, UserLeft, {{"r", room.id}, {"u", user.id}}));
    std::erase_if(room.users, [&](const auto& one) { return one.get() == &user; });
    std::erase(SessionOf(user).rooms, &room);
    ZoneOf(room).recount.push_back(room.id);
    room.count = int(room.users.size());
    m_Games.Left(user, room);
}

void Server::LeaveZone(Session& session)
{
    std::shared_ptr<User> user = session.user;
    while (!session.rooms.empty()) Leave(*user, *session.rooms.back());
    m_Games.Gone(*user);
    m_Users.erase(user->id);
    session.user.reset();
    session.zone = nullptr;
}

void Server::Remove(Session& session)
{
    if (std::exchange(session.gone, true)) return;
    if (session.user) LeaveZone(session);
    Flush();
    session.line.Close();
}

void Server::Kick(User& user, Why why)
{
    Session& session = SessionOf(user);
    Tell(session, Frame(System, Disconnection, {{"dr", std::int8_t(why)}}));
    Remove(session);
}

void Server::Cut(User& user)
{
    Session& session = SessionOf(user);
    if (session.mayReturn > 0 && !session.awayUntil) session.awayUntil = m_Now + session.mayReturn;
    Flush();
    session.line.Finish();
}

void Server::SetReachable(bool reachable)
{
    m_Reachable = reachable;
    if (reachable) return;
    for (const auto& session : m_Sessions)
        if (session->user && !session->gone && !session->played) Cut(*session->user);
}

void Server::Hold(User& user, double seconds) { SessionOf(user).slowUntil = m_Now + seconds; }

void Server::SendHeld(Session& session)
{
    session.slowUntil = 0;
    for (const std::string& frame : std::exchange(session.held, {})) Tell(session, frame);
}

void Server::SendBytes(const User& user, std::string bytes) { Tell(SessionOf(user), bytes); }

void Server::AddZone(const std::string& zone)
{
    auto& place = m_Zones[zone];
    if (!place) place = std::make_unique<Zone>(Zone{zone});
}

Room& Server::AddRoom(const std::string& zone, const std::string& name, int most, const std::string& password)
{
    AddZone(zone);
    Zone& place = *m_Zones[zone];
    auto room = std::make_shared<Room>(Room{.id = ++m_LastRoom, .name = name, .hasPassword = !password.empty(), .most = most});
    if (!password.empty()) place.passwords[room->id] = password;
    place.rooms.push_back(room);
    return *room;
}

Room* Server::FindRoom(std::string_view zone, std::string_view name) const
{
    auto found = m_Zones.find(zone);
    if (found == m_Zones.end()) return nullptr;
    for (const auto& room : found->second->rooms)
        if (room->name == name) return room.get();
    return nullptr;
}

std::vector<User*> Server::UsersOf(std::string_view zone) const
{
    std::vector<User*> users;
    for (const auto& [id, session] : m_Users)
        if (session->zone->name == zone) users.push_back(session->user.get());
    return users;
}

std::vector<User*> Server::UsersNamed(std::string_view name) const
{
    std::vector<User*> users;
    for (const auto& [id, session] : m_Users)
        if (session->user->name == name) users.push_back(session->user.get());
    return users;
}

Server::Session& Server::SessionOf(const User& user) const { return *m_Users.at(user.id); }

Server::Zone& Server::ZoneOf(const Room& room) const
{
    auto found = std::ranges::find_if(m_Zones, [&](const auto& zone) {
        return std::ranges::find(zone.second->rooms, &room, &std::shared_ptr<Room>::get) != zone.second->rooms.end();
    });
    return *found->second;
}

const std::string& Server::ZoneOf(const User& user) const { return SessionOf(user).zone->name; }
bool Server::Away(const User& user) const { return SessionOf(user).awayUntil > 0; }

std::string Server::Frame(const Value& message) const
{
    std::string frame;
    if (!WriteFrame(message, m_Settings.packAbove, frame)) Log("A message to a player can't be written");
    return frame;
}

void Server::Tell(Session& session, const std::string& frame)
{
    if (frame.empty() || session.played) return;
    if (session.awayUntil > 0 || session.slowUntil > 0) return session.held.push_back(frame);
    ++session.sentInAll;
    session.sent.push_back(frame);
    if (session.sent.size() > KeptMessages) session.sent.pop_front();
    session.news.push_back(frame);
    m_HasNews = true;
}

void Server::Tell(const Room& room, const std::string& frame)
{
    for (const auto& user : room.users) Tell(SessionOf(*user), frame);
}

// Once a second, so that a crowd that comes or goes at once doesn't cost everybody a message each.
void Server::TellCounts()
{
    for (const auto& [name, zone] : m_Zones) {
        std::vector<int> changed = std::exchange(zone->recount, {});
        for (const auto& room : zone->rooms) {
            if (std::ranges::find(changed, room->id) == changed.end()) continue;
            std::string frame = Frame(System, CountChanged, {{"r", room->id}, {"uc", std::int16_t(room->count)}});
            for (const auto& [id, session] : m_Users)
                if (session->zone == zone.get()) Tell(*session, frame);
        }
    }
}

void Server::Refuse(Session& session, Action action, const Refused& refused)
{
    Tell(session, Frame(System, action, {{"ec", std::int16_t(refused.code)}, {"ep", Value::ArrayOf(refused.arguments)}}));
}

void Server::Send(const User& user, std::string_view command, Value parameters, const Room* room, bool lost)
{
    Session& session = SessionOf(user);
    Table keys{{"c", command}, {"p", std::move(parameters)}};
    if (room) keys.Set("r", room->id);
    Value message = Message(Extension, ExtensionCall, std::move(keys));
    Session::Request* request = &session == m_Asking ? &session.requests.front() : nullptr;
    if (request) {
        message.Set("n", request->number);
        message.Set("i", int(request->answers.size()));
    }
    std::string frame = Frame(message);
    if (!lost) Tell(session, frame);
    if (request) request->answers.push_back(std::move(frame));
}

void Server::Send(std::span<User* const> users, std::string_view command, Value parameters)
{
    std::string frame = Frame(Extension, ExtensionCall, {{"c", command}, {"p", std::move(parameters)}});
    for (const User* user : users) Tell(SessionOf(*user), frame);
}

void Server::Send(const Room& room, std::string_view command, Value parameters)
{
    std::string frame = Frame(Extension, ExtensionCall, {{"c", command}, {"r", room.id}, {"p", parameters}});
    for (const auto& user : room.users)
        if (Session& session = SessionOf(*user); &session == m_Asking) Send(*user, command, parameters, &room);
        else Tell(session, frame);
}

void Server::SetVariables(User& user, const std::vector<Variable>& variables)
{
    Session& session = SessionOf(user);
    List all, open;
    for (const Variable& variable : variables) {
        user.variables.Set(variable);
        all.push_back(Written(variable));
        if (!variable.isPrivate) open.push_back(all.back());
    }
    Tell(session, Frame(System, UserVariables, {{"u", user.id}, {"vl", std::move(all)}}));
    if (open.empty()) return;
    std::string frame = Frame(System, UserVariables, {{"u", user.id}, {"vl", std::move(open)}});
    std::vector<const User*> told{&user};
    for (const Room* room : session.rooms)
        for (const auto& other : room->users)
            if (std::ranges::find(told, other.get()) == told.end()) {
                told.push_back(other.get());
                Tell(SessionOf(*other), frame);
            }
}

void Server::SetVariables(Room& room, const std::vector<Variable>& variables)
{
    List list;
    for (const Variable& variable : variables) {
        room.variables.Set(variable);
        list.push_back(Written(variable));
    }
    Tell(room, Frame(System, RoomVariables, {{"r", room.id}, {"vl", std::move(list)}}));
}

}
