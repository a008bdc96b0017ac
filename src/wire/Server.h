#pragma once
#include "wire/Line.h"
#include "wire/Messages.h"
#include "wire/Records.h"
#include <map>
#include <poll.h>
#include <span>

namespace wire {

// Why a login or a join was refused: the code, and the arguments of its text.
struct Refused {
    Refusal code;
    std::vector<std::string> arguments;
};

// The games behind a server. The server holds users, rooms and variables; what they mean is decided here.
class ServerGames {
public:
    virtual ~ServerGames() = default;
    // What `reply` is set to becomes the login's custom data. The user is told nothing before Entered.
    virtual std::optional<Refused> Login(const std::string& zone, User& user, const Value& parameters, Value& reply) = 0;
    virtual void Entered(User&, const std::string& /*zone*/) {}
    virtual void Joined(User&, Room&) {}
    virtual void Request(User& user, Room* room, const std::string& command, const Value& parameters) = 0; // no room: the zone
    virtual void Left(User&, Room&) {}
    virtual void Returned(User&) {}                                                       // his line is back after it broke
    virtual void Gone(User& user) = 0;                                                    // he has left for good
    virtual bool MaySet(const User&, const Room*, const Variable&) { return true; }       // a player wants to set a variable
    virtual bool MaySay(const User&, const Room&, std::string& /*text*/) { return true; } // the text may be changed
    virtual void BeforeTelling() {} // players are about to hear what has happened since the last time: keep it first
    virtual std::optional<Refused> MayJoin(const User&, const Room&) { return {}; }
};

// A game server for many players: one loop, no threads, the loopback address only.
class Server {
public:
    struct Settings {
        std::size_t packAbove = 1024; // bytes
        int largest = 500'000;        // bytes of a player's message
        bool counts = true;           // answers numbered requests under their numbers; not all servers do
        int reconnectSeconds = 20;    // for a user who lost the line; 0: he is gone at once
        double idleUser = 0;          // seconds without a request, pings apart; 0: for ever
        double idleStranger = 60;     // seconds without a login
    };

    explicit Server(ServerGames& games) : Server(games, Settings{}) {}
    Server(ServerGames& games, const Settings& settings);
    ~Server();
    Server(const Server&) = delete;

    bool Listen(int port = 0); // 0: any free one
    int Port() const { return m_Listener.Port(); }
    // Answers everybody who has sent something. With nothing to do it waits up to `patience` milliseconds, or until one of the
    // other sockets, which share its loop, has news.
    void Update(double now, int patience = 0, std::span<const pollfd> others = {});

    // Sends what players were told since the last time. Update does so, too.
    void Flush();

    void AddZone(const std::string& zone);
    Room& AddRoom(const std::string& zone, const std::string& name, int most = 100, const std::string& password = {});
    Room* FindRoom(std::string_view zone, std::string_view name) const;
    std::vector<User*> UsersOf(std::string_view zone) const;
    std::vector<User*> UsersNamed(std::string_view name) const; // in any zone
    const std::string& ZoneOf(const User& user) const;
    bool Away(const User& user) const; // lost the line and may come back; what it is sent waits

    // What is sent to somebody while his request is carried out is its answer: he gets it again when he repeats the request.
    // `lost`: the answer is one that doesn't reach him the first time, to see how a client takes it.
    void Send(const User& user, std::string_view command, Value parameters = Table(), const Room* room = nullptr, bool lost = false);
    void Send(const Room& room, std::string_view command, Value parameters = Table());
    void Send(std::span<User* const> users, std::string_view command, Value parameters); // written once for all of them
    void SetVariables(User& user, const std::vector<Variable>& variables);
    void SetVariables(Room& room, const std::vector<Variable>& variables);
    std::optional<Refused> Join(User& user, Room& room, std::string_view password = {});
    void Leave(User& user, Room& room);

    // Somebody without a line: the game behind the server plays him. He goes when he is kicked.
    User& Invite(Room& room, std::string name, const std::vector<Variable>& variables);
    void Say(const User& user, const Room& room, std::string text);

    enum class Why : std::int8_t { Idle, Kick, Ban };
    void Kick(User& user, Why why = Why::Kick);
    void Cut(User& user);                  // breaks the line as a bad network does; nothing that was sent is lost
    void SetReachable(bool reachable);     // false: all lines break, and none comes back before it is true again
    void Hold(User& user, double seconds); // delays all that the user is sent by this time, in order
    void SetReconnectSeconds(int seconds) { m_Settings.reconnectSeconds = seconds; } // for clients that log in from now on
    void SendBytes(const User& user, std::string bytes);                             // as they are, to see what a client can stand

private:
    struct Zone;
    struct Session;
    Session& SessionOf(const User& user) const;
    Zone& ZoneOf(const Room& room) const;

    void Accept();
    void Take(Session& session);
    void Handle(Session& session, const Value& message);
    bool IsNew(Session& session, int request); // false: the request was answered before, and gets the same answer again
    void Carry(Session& session, const Value& message);
    void TakeHandshake(Session& session, const Value& keys);
    void TakeLogin(Session& session, const Value& keys);
    void TakeJoin(Session& session, const Value& keys);
    void TakeVariables(Session& session, Room* room, const Value& list);
    void TakeSaid(Session& session, Room* room, const Value& keys);
    void CheckTime(Session& session);

    std::string Frame(const Value& message) const;
    std::string Frame(Controller controller, Action action, Table keys) const
    {
        return Frame(Message(controller, action, std::move(keys)));
    }
    void Tell(Session& session, const std::string& frame);
    void Tell(const Room& room, const std::string& frame);
    void TellCounts();
    void Refuse(Session& session, Action action, const Refused& refused);
    void SetAway(Session& session);
    void SendLost(Session& session, const Value& taken);
    void SendHeld(Session& session);
    void LeaveZone(Session& session);
    void Remove(Session& session);

    ServerGames& m_Games;
    Settings m_Settings;
    Listener m_Listener;
    bool m_Reachable = true, m_HasNews = false;
    int m_LastUser = 0, m_LastRoom = 0;
    double m_Now = 0, m_NextCounts = 0;
    Session* m_Asking = nullptr; // the session whose request is being carried out
    std::vector<std::unique_ptr<Session>> m_Sessions;
    std::map<int, Session*> m_Users; // by the user's id
    std::map<std::string, std::unique_ptr<Zone>, std::less<>> m_Zones;
};

std::string NewToken(); // a text that nobody can guess

}
