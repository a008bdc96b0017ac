#pragma once
#include "wire/Line.h"
#include "wire/Messages.h"
#include "wire/Records.h"
#include <deque>
#include <optional>

namespace wire {

// What a game server's client tells its owner.
struct Event {
    enum Kind {
        Connection,      // success; text says why not
        ConnectionLost,  // text: "idle", "kick", "ban", "manual" or "unknown"
        ConnectionRetry, // the line broke and is being restored; requests wait until then
        ConnectionResume,
        Login,      // user, data
        LoginError, // code, text
        Logout,
        RoomJoin,            // room
        RoomJoinError,       // code, text
        RoomRemoved,         // room
        UserEnterRoom,       // room, user
        UserExitRoom,        // room, user
        UserCountChange,     // room, with its new counts
        PublicMessage,       // room, user, text, data
        RoomVariablesUpdate, // room, changed
        UserVariablesUpdate, // user, changed
        ExtensionResponse,   // text: the command; data: its parameters; room, when a room's extension sent it
        PingPong             // number: milliseconds there and back
    };
    Kind kind;
    bool success = false;
    int call = 0;  // the number of the call that this answers; 0: it answers none
    int place = 0; // among the answers to that call
    int code = 0;
    double number = 0;
    std::string text;
    Value data;
    std::shared_ptr<const Room> room;
    std::shared_ptr<const User> user;
    std::vector<std::string> changed; // names of variables, in the order they came
};

// One player's connection to a game server. Nothing happens outside the calls of its owner, who pumps it:
//
//   client.Update(app.clock.Real());
//   while (std::optional<wire::Event> event = client.Next()) ...
//
// While an event is handled, rooms, users and variables are as the server had them when it sent the event.
class Client {
public:
    ~Client() { Disconnect(); }

    void Connect(const std::string& host, int port);
    // `now`: seconds of any clock that only goes forward. `patience`: real milliseconds to wait for an answer. Only tests wait, as their
    // clocks stand still meanwhile.
    void Update(double now, int patience = 0);
    std::optional<Event> Next();
    void Disconnect() { Lose("manual"); } // leaves for good, at once
    void Drop() { m_Line.Finish(); }      // as if the line had been cut

    void Login(std::string_view zone, std::string_view name, Value parameters = {}, std::string_view password = {});
    void Logout() { Ask(wire::Logout, {}); }
    void Join(std::string_view room, std::string_view password = {}); // enters this room, and leaves the one that was joined last
    void Leave();                                                     // leaves the room that was joined last
    // Answers the call's number. When no answer comes, Repeat the call: a server that knows numbers sends the same answer again and
    // carries nothing out twice. To other servers it isn't sent again.
    int Call(std::string_view command, Value parameters = Table(), const Room* room = nullptr); // no room: the zone
    void Repeat(int call);
    void Disregard(const Event& answer);              // this answer made no sense: when the call is repeated, its answer is heard again
    bool Counts() const { return m_IsCounting; }      // the server numbers its answers, so that what has no number answers no call
    void Say(std::string_view text, Value data = {}); // speaks to the room that was joined last
    void SetVariables(const std::vector<Variable>& variables); // changes variables of the player himself
    void SetVariables(const Room& room, const std::vector<Variable>& variables);
    void Ping();

    bool Connected() const { return m_State == State::Open; }
    bool Closed() const { return m_State == State::Closed; } // the line is closed for good
    const std::shared_ptr<User>& Me() const { return m_Me; } // none before the login
    const Rooms& ZoneRooms() const { return m_Rooms; }
    std::shared_ptr<const Room> FindRoom(std::string_view name) const;
    // The room that was joined last; null: he is in none.
    std::shared_ptr<const Room> LastRoom() const { return m_Joined.empty() ? nullptr : m_Joined.back(); }
    int ReconnectSeconds() const { return m_ReconnectSeconds; }

private:
    enum class State { Closed, Dialling, Greeting, Open, Waiting }; // Waiting: between two tries to come back

    void Ask(Action action, Table parameters) { Send(Message(System, action, std::move(parameters))); }
    int Send(Value message); // returns the number of the message
    void Send(std::string frame, int mayWait);
    void Greet();
    void LineGone();
    bool IsSilent();
    void Refused(std::string reason);
    void Lose(std::string reason);
    bool Returning() const { return m_ReturnBy > 0; }

    void Take(const Value& message);
    void TakeAnswer(const Value& message); // takes what the code of a game has answered
    void TakeRefusal(int action, const Value& keys);
    void TakeHandshake(const Value& keys);
    void TakeLogin(const Value& keys);
    void TakeJoin(const Value& keys);
    void TakeUserGone(const Value& keys, const std::shared_ptr<Room>& room);
    void TakeVariables(const Value& keys, const std::shared_ptr<Room>& room, const std::shared_ptr<User>& user);
    std::shared_ptr<Room> RoomOf(const Value& keys) const; // the room that the message names under "r"
    std::shared_ptr<User> UserOf(const Value& keys) const; // the user that the message names under "u", in any joined room
    std::shared_ptr<User> Told(const Value& entry) const;
    void Tell(Event event) { m_Events.push_back(std::move(event)); }

    std::string m_Host;
    int m_Port = 0;
    State m_State = State::Closed;
    double m_Now = 0, m_GiveUp = 0, m_NextTry = 0, m_ReturnBy = 0, m_PingSent = 0;
    int m_MayWait = 0; // milliseconds that Update may still wait for an answer, if it is called with patience
    std::unique_ptr<Dial> m_Dial;
    Line m_Line, m_Gone;            // m_Gone: the line that broke, until there is another one
    std::deque<std::string> m_Held; // requests that wait until the line is back
    std::deque<Event> m_Events;

    struct Asked {
        int call;
        std::string frame;
    };
    bool m_IsCounting = false;
    int m_Number = 0;                           // the number of the last request
    std::deque<Asked> m_Asked;                  // the last requests
    std::deque<std::pair<int, int>> m_Answered; // answers to these requests that have come

    std::string m_Token;
    int m_Taken = 0;                                                      // messages since the first handshake
    double m_Heard = 0;                                                   // the time when the last message came
    bool m_AnswersPings = false, m_Pinged = false;                        // m_Pinged: the server was pinged, and nothing has come since
    std::size_t m_PackAbove = LargestMessage, m_Largest = LargestMessage; // bytes, as the server wants it
    int m_ReconnectSeconds = 0;
    std::shared_ptr<User> m_Me;
    Rooms m_Rooms, m_Joined;
};

}
