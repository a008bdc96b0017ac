#include "wire/Client.h"
#include "engine/Log.h"
#include <algorithm>

namespace wire {

namespace {

constexpr double LongestDial = 10;  // seconds for the connection and its greeting
constexpr double EveryTry = 1;      // seconds between tries to come back
constexpr int WaitPerhaps = 100;    // milliseconds after most requests, as not every one has an answer
constexpr int WaitForAnswer = 2000; // milliseconds after requests that surely have one
constexpr double LongestQuiet = 10; // seconds without a word from the server, until it is asked whether it still hears
constexpr double LongestPing = 5;   // seconds
constexpr std::size_t KeptRequests = 32, KeptAnswers = 64;

std::string Reason(int code, const Value& arguments)
{
    static constexpr std::pair<int, const char*> texts[] = {
        {0, "Client version {0} is too old, {1} needed"},
        {NoZone, "No zone named {0}"},
        {NoSuchName, "Unknown user name {0}"},
        {WrongPassword, "Password for {0} is wrong"},
        {NameBanned, "{0} is banned"},
        {ZoneFull, "Zone {0} has no free place"},
        {AlreadyOnline, "{0} is already online in zone {1}"},
        {ServerFull, "Server has no free place"},
        {ZoneOff, "Zone {0} is switched off"},
        {9, "Name {0} has forbidden words, filtered: {1}"},
        {NoGuests, "Zone {0} takes no guests"},
        {11, "Address {0} is banned"},
        {AlreadyInRoom, "Already in room {0}"},
        {RoomFull, "Room {0} has no free place"},
        {WrongRoomPassword, "Password for room {0} is wrong"},
        {NoRoom, "No such room"},
        {RoomLocked, "Room {0} is locked"},
        {Custom, "{0}"},
    };
    auto found = std::ranges::find(texts, code, &std::pair<int, const char*>::first);
    std::string text = found == std::end(texts) ? "Error " + std::to_string(code) : found->second;
    for (std::size_t i = 0; i < arguments.Size(); ++i) {
        std::string place = "{" + std::to_string(i) + "}", argument = Words(arguments[i]);
        if (auto at = text.find(place); at != text.npos) text.replace(at, place.size(), argument);
        else if (found == std::end(texts)) text += " " + argument;
    }
    return text;
}

template<class T> void Forget(std::vector<std::shared_ptr<T>>& all, const std::shared_ptr<T>& one) { std::erase(all, one); }

}

void Client::Connect(const std::string& host, int port)
{
    Disconnect();
    m_Events.clear();
    m_Host = host;
    m_Port = port;
    m_State = State::Dialling;
    m_GiveUp = 0;
    m_Taken = 0;
    m_AnswersPings = false;
    m_Dial = std::make_unique<Dial>(host, port);
}

void Client::Update(double now, int patience)
{
    m_Now = now;
    if (m_State == State::Closed) return;
    if (Returning() && now >= m_ReturnBy) return Lose("unknown");
    if (m_State == State::Waiting && now >= m_NextTry) {
        m_Dial = std::make_unique<Dial>(m_Host, m_Port);
        m_State = State::Dialling;
        m_GiveUp = 0;
    }
    if (m_State == State::Dialling || m_State == State::Greeting) {
        if (!m_GiveUp) m_GiveUp = now + LongestDial;
        Dial::State dialled = m_Dial ? m_Dial->Update() : Dial::State::Connected;
        if (dialled == Dial::State::Failed || now >= m_GiveUp) {
            m_Dial.reset();
            return LineGone();
        }
        if (m_Dial && dialled == Dial::State::Connected) Greet();
    }
    if (patience > 0 && m_MayWait > 0) {
        patience = std::max(patience, m_MayWait / 100); // the longer, the more depends on it
        m_MayWait = m_Line.Await(patience) ? 0 : m_MayWait - patience;
    }
    m_Line.Update();
}

void Client::Greet()
{
    m_Line = m_Dial->Take();
    m_Dial.reset();
    m_State = State::Greeting;
    m_PackAbove = LargestMessage;
    Table keys{{"api", "1.8.0"}, {"cl", "cpp"}, {"bin", true}};
    if (Returning()) {
        keys.Set("rt", m_Token);
        keys.Set("got", m_Taken);
    }
    std::string frame;
    WriteFrame(Message(System, Handshake, std::move(keys)), m_PackAbove, frame);
    m_Line.Send(std::move(frame));
    m_MayWait = WaitForAnswer;
}

// The line broke, or couldn't be had.
void Client::LineGone()
{
    Line gone = std::move(m_Line);
    if (Returning()) {
        m_State = State::Waiting;
        m_NextTry = m_Now + EveryTry;
    } else if (m_State != State::Open) {
        Refused("The server can't be reached");
    } else if (m_Me && m_ReconnectSeconds > 0) {
        m_Gone = std::move(gone);
        m_ReturnBy = m_Now + m_ReconnectSeconds;
        m_NextTry = m_Now;
        m_State = State::Waiting;
        Tell({.kind = Event::ConnectionRetry});
    } else {
        Lose("unknown");
    }
}

void Client::Refused(std::string reason)
{
    m_Line.Close();
    if (Returning()) return Lose("unknown");
    m_State = State::Closed;
    Tell({.kind = Event::Connection, .text = std::move(reason)});
}

void Client::Lose(std::string reason)
{
    if (m_State == State::Closed) return;
    if (m_State == State::Open) Ask(Leaving, {});
    m_State = State::Closed;
    m_Line = {};
    m_Gone = {};
    m_Dial.reset();
    m_Held.clear();
    m_ReturnBy = 0;
    m_Asked.clear();
    m_Answered.clear();
    m_ReconnectSeconds = 0;
    m_Me.reset();
    m_Rooms.clear();
    m_Joined.clear();
    Tell({.kind = Event::ConnectionLost, .text = std::move(reason)});
}

std::optional<Event> Client::Next()
{
    while (m_Events.empty()) {
        Value message = m_Line.Next();
        if (message) {
            m_Taken += m_State == State::Open; // handshakes don't count
            m_Heard = m_Now;
            m_Pinged = false;
            Take(message);
        } else if (m_Line.Broken()) {
            Log("The game server " + m_Host + " sent what can't be read");
            m_State == State::Open ? Lose("unknown") : LineGone(); // nobody knows what is missing now
        } else if (IsSilent() || (!m_Line.Open() && (m_State == State::Open || m_State == State::Greeting))) LineGone();
        else return {};
    }
    Event event = std::move(m_Events.front());
    m_Events.pop_front();
    return event;
}

// A line can die without a word, as when a phone changes its network. Nothing is concluded from a server that has never answered a ping.
bool Client::IsSilent()
{
    if (m_State != State::Open || !m_AnswersPings || !m_Line.Open() || m_Now - m_Heard < LongestQuiet) return false;
    if (m_Pinged) return m_Now - m_PingSent >= LongestPing;
    Ping();
    return false;
}

int Client::Send(Value message)
{
    int number = ++m_Number;
    if (m_IsCounting) message.Set("n", number);
    std::string frame;
    if (m_State != State::Open && !Returning()) Log("A request to the game server went nowhere: not connected");
    else if (!WriteFrame(message, m_PackAbove, frame) || frame.size() > m_Largest)
        Log("A request to the game server can't be written, or is too large");
    else {
        const bool isCall = Whole(message["c"]) == Extension;
        if (m_IsCounting) m_Asked.push_back({number, frame});
        if (m_Asked.size() > KeptRequests && !Returning()) m_Asked.pop_front();
        const int action = Whole(message["a"]);
        Send(std::move(frame), !isCall && (action == wire::Login || action == JoinRoom) ? WaitForAnswer : WaitPerhaps);
    }
    return number;
}

void Client::Send(std::string frame, int mayWait)
{
    if (Returning()) return m_Held.push_back(std::move(frame));
    m_Line.Send(std::move(frame));
    m_MayWait = mayWait;
}

void Client::Repeat(int call)
{
    auto asked = std::ranges::find(m_Asked, call, &Asked::call);
    if (asked != m_Asked.end()) Send(asked->frame, WaitForAnswer);
}

void Client::Disregard(const Event& answer) { std::erase(m_Answered, std::pair(answer.call, answer.place)); }

void Client::Login(std::string_view zone, std::string_view name, Value parameters, std::string_view password)
{
    Table keys{{"zn", zone}, {"un", name}, {"pw", HashedPassword(m_Token, password)}};
    if (parameters) keys.Set("p", std::move(parameters));
    Ask(wire::Login, std::move(keys));
}

void Client::Join(std::string_view room, std::string_view password)
{
    Table keys{{"n", room}};
    if (!password.empty()) keys.Set("p", password);
    Ask(JoinRoom, std::move(keys));
}

void Client::Leave()
{
    if (LastRoom()) Ask(LeaveRoom, {{"r", LastRoom()->id}});
}

int Client::Call(std::string_view command, Value parameters, const Room* room)
{
    return Send(Message(
        Extension, ExtensionCall, {{"c", command}, {"r", room ? room->id : -1}, {"p", parameters ? std::move(parameters) : Table()}}));
}

void Client::Say(std::string_view text, Value data)
{
    if (!LastRoom() || !m_Me) return;
    Table keys{{"t", std::int8_t(0)}, {"r", LastRoom()->id}, {"u", m_Me->id}, {"m", text}};
    if (data) keys.Set("p", std::move(data));
    Ask(wire::Say, std::move(keys));
}

void Client::SetVariables(const std::vector<Variable>& variables)
{
    List list;
    for (const Variable& variable : variables) list.push_back(Written(variable));
    Ask(UserVariables, {{"vl", std::move(list)}});
}

void Client::SetVariables(const Room& room, const std::vector<Variable>& variables)
{
    List list;
    for (const Variable& variable : variables) list.push_back(Written(variable));
    Ask(RoomVariables, {{"r", room.id}, {"vl", std::move(list)}});
}

void Client::Ping()
{
    m_PingSent = m_Now;
    m_Pinged = true;
    Ask(wire::Ping, {});
}

std::shared_ptr<const Room> Client::FindRoom(std::string_view name) const
{
    auto found = std::ranges::find_if(m_Rooms, [&](const auto& room) { return room->name == name; });
    return found == m_Rooms.end() ? nullptr : *found;
}

std::shared_ptr<Room> Client::RoomOf(const Value& keys) const
{
    int id = Whole(keys["r"], -1);
    auto found = std::ranges::find_if(m_Rooms, [&](const auto& room) { return room->id == id; });
    return found == m_Rooms.end() ? nullptr : *found;
}

std::shared_ptr<User> Client::UserOf(const Value& keys) const
{
    int id = Whole(keys["u"], -1);
    if (m_Me && m_Me->id == id) return m_Me;
    for (const auto& room : m_Joined)
        if (auto user = room->Find(id)) return user;
    return nullptr;
}

// The user that an entry tells of. One who is known already stays the same object.
std::shared_ptr<User> Client::Told(const Value& entry) const
{
    std::shared_ptr<User> told = ReadUser(entry), known = UserOf(Table{{"u", told->id}});
    if (!known) return told;
    known->player = told->player;
    known->variables = std::move(told->variables);
    return known;
}

void Client::Take(const Value& message)
{
    const Value& keys = message["p"];
    int action = Whole(message["a"], -1);
    if (Whole(message["c"]) == Extension) return TakeAnswer(message);
    if (m_State == State::Greeting && action != Handshake && !(Returning() && action == ReconnectionFailed)) return;
    if (keys.Has("ec")) return TakeRefusal(action, keys);

    std::shared_ptr<Room> room = RoomOf(keys);
    std::shared_ptr<User> user = UserOf(keys);
    switch (action) {
    case Handshake: return TakeHandshake(keys);
    case wire::Login: return TakeLogin(keys);
    case wire::Logout:
        m_Me.reset();
        m_Rooms.clear();
        m_Joined.clear();
        return Tell({.kind = Event::Logout});
    case JoinRoom: return TakeJoin(keys);
    case wire::Say:
        if (room && user && Whole(keys["t"]) == 0)
            Tell({.kind = Event::PublicMessage, .text = Words(keys["m"]), .data = keys["p"], .room = room, .user = user});
        return;
    case RoomVariables:
        if (room) TakeVariables(keys, room, nullptr);
        return;
    case UserVariables:
        if (user) TakeVariables(keys, nullptr, user);
        return;
    case wire::Ping: m_AnswersPings = true; return Tell({.kind = Event::PingPong, .number = (m_Now - m_PingSent) * 1000});
    case UserEntered:
        if (!room) return;
        user = Told(keys["u"]);
        if (room->Find(user->id)) return;
        room->users.push_back(user);
        return Tell({.kind = Event::UserEnterRoom, .room = room, .user = user});
    case CountChanged:
        if (!room) return;
        room->count = Whole(keys["uc"]);
        room->spectators = Whole(keys["sc"]);
        return Tell({.kind = Event::UserCountChange, .room = room});
    case UserLeft: return TakeUserGone(keys, room);
    case UserGone:
        for (const auto& joined : Rooms(m_Joined)) TakeUserGone(keys, joined);
        return;
    case RoomRemoved:
        if (!room) return;
        Forget(m_Rooms, room);
        Forget(m_Joined, room);
        return Tell({.kind = Event::RoomRemoved, .room = room});
    case Disconnection: {
        static const char* const reasons[] = {"idle", "kick", "ban"};
        int reason = Whole(keys["dr"], -1);
        return Lose(reason >= 0 && reason < 3 ? reasons[reason] : "unknown");
    }
    case ReconnectionFailed: return Lose("unknown");
    }
}

// A call that was sent twice may be answered twice; only the first time counts.
void Client::TakeAnswer(const Value& message)
{
    const Value& keys = message["p"];
    std::string command = Words(keys["c"]);
    std::pair answer(Whole(message["n"]), Whole(message["i"])); // the call's number, and the place among its answers
    bool known = answer.first && std::ranges::count(m_Answered, answer);
    if (Whole(message["a"], -1) != ExtensionCall || command.empty() || known) return;
    if (answer.first) m_Answered.push_back(answer);
    if (m_Answered.size() > KeptAnswers) m_Answered.pop_front();
    Tell({.kind = Event::ExtensionResponse,
        .call = answer.first,
        .place = answer.second,
        .text = std::move(command),
        .data = keys["p"],
        .room = RoomOf(keys)});
}

void Client::TakeRefusal(int action, const Value& keys)
{
    int code = Whole(keys["ec"]);
    std::string reason = Reason(code, keys["ep"]);
    if (action == Handshake) Refused(reason);
    else if (action == wire::Login) Tell({.kind = Event::LoginError, .code = code, .text = reason});
    else if (action == JoinRoom) Tell({.kind = Event::RoomJoinError, .code = code, .text = reason});
    else Log("The game server refused a request: " + reason);
}

void Client::TakeHandshake(const Value& keys)
{
    if (m_State != State::Greeting) return;
    m_Token = Words(keys["tk"]);
    m_PackAbove = std::size_t(std::max(0, Whole(keys["ct"], int(LargestMessage))));
    m_Largest = std::size_t(std::max(0, Whole(keys["ms"], int(LargestMessage))));
    m_State = State::Open;
    m_IsCounting = keys["nr"].As<bool>().value_or(false);
    if (!Returning()) return Tell({.kind = Event::Connection, .success = true});
    m_ReturnBy = 0;
    // Nobody knows of all that had left whether it was carried out: only a server that counts can be told again.
    std::deque<std::string> lost = m_Gone.TakeUnsent(m_IsCounting), held = std::exchange(m_Held, {});
    if (auto got = keys["got"].As<int>()) { // the last one that it has heard
        for (const Asked& asked : m_Asked)
            if (asked.call > *got) m_Line.Send(asked.frame);
    } else {
        for (std::string& frame : lost) m_Line.Send(std::move(frame));
        for (std::string& frame : held) m_Line.Send(std::move(frame));
    }
    Tell({.kind = Event::ConnectionResume});
}

void Client::TakeLogin(const Value& keys)
{
    m_Me = std::make_shared<User>(User{Whole(keys["id"]), Words(keys["un"]), Whole(keys["pi"])});
    m_ReconnectSeconds = Whole(keys["rs"]);
    m_Joined.clear();
    m_Rooms.clear();
    const Value& rooms = keys["rl"];
    for (std::size_t i = 0; i < rooms.Size(); ++i) m_Rooms.push_back(ReadRoom(rooms[i]));
    Tell({.kind = Event::Login, .success = true, .data = keys["p"], .user = m_Me});
    Ping();
}

void Client::TakeJoin(const Value& keys)
{
    std::shared_ptr<Room> told = ReadRoom(keys["r"]);
    auto known = std::ranges::find_if(m_Rooms, [&](const auto& room) { return room->id == told->id; });
    std::shared_ptr<Room> room = known == m_Rooms.end() ? m_Rooms.emplace_back(told) : *known;
    if (room != told) *room = std::move(*told); // a room that opened after the login isn't among those known
    const Value& users = keys["ul"];
    for (std::size_t i = 0; i < users.Size(); ++i) room->users.push_back(Told(users[i]));
    Forget(m_Joined, room);
    m_Joined.push_back(room);
    Tell({.kind = Event::RoomJoin, .room = room});
}

void Client::TakeUserGone(const Value& keys, const std::shared_ptr<Room>& room)
{
    std::shared_ptr<User> user = room ? room->Find(Whole(keys["u"], -1)) : nullptr;
    if (!user) return;
    Forget(room->users, user);
    if (user == m_Me) {
        Forget(m_Joined, room);
        room->users.clear();
    }
    Tell({.kind = Event::UserExitRoom, .room = room, .user = user});
}

void Client::TakeVariables(const Value& keys, const std::shared_ptr<Room>& room, const std::shared_ptr<User>& user)
{
    Event event{.kind = room ? Event::RoomVariablesUpdate : Event::UserVariablesUpdate, .room = room, .user = user};
    for (Variable& variable : ReadVariables(keys["vl"])) {
        event.changed.push_back(variable.name);
        (room ? room->variables : user->variables).Set(std::move(variable));
    }
    Tell(std::move(event));
}

}
