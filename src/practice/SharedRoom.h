#pragma once
#include "practice/MachineGame.h"
#include "practice/World.h"
#include "wire/Server.h"
#include <functional>
#include <map>
#include <memory>

namespace practice {

class SharedRoom;
struct RoomHouse { // where a room is made
    World& world;
    wire::Server& server;
    std::function<void(std::unique_ptr<SharedRoom>)> open = {}; // one more, while the house is open
};

// A room in which many play at once: live bingo, a crash game, a lottery, a club. A class of its own says what happens there;
// this knows who is in, has the room's clock, keeps the chat decent and tells everybody his balances as soon as they change,
// wherever he won or spent.
//
//   void Count()
//   {
//       Set({{"countDown", --m_Left}});
//       if (m_Left) After(1, [this] { Count(); });
//   }
//
// What one player must hear is in the answer or said to him; what all must know is a variable of the room, which newcomers read too.
class SharedRoom {
public:
    struct Guest { // somebody in the room, also while his line is broken
        wire::User& user;
        std::shared_ptr<Account> account;
        std::vector<double> balances; // as last told
        double mayTalk = 0;           // from then on
    };
    using Messages = std::vector<Message>;

    SharedRoom(const RoomHouse& house, const std::string& zone, const std::string& name, int most = 1000);
    virtual ~SharedRoom() = default;
    SharedRoom(const SharedRoom&) = delete;

    // For the game servers, who say what happens.
    const wire::Room& Room() const { return m_Room; }
    const std::string& Zone() const { return m_Zone; }
    void Enter(wire::User& user, std::shared_ptr<Account> account);
    void Leave(const wire::User& user);
    Messages Answer(const wire::User& user, const std::string& command, const Value& keys);
    void Pass(double now, double passed); // the time, and how much of it is new to the room
    bool MaySay(const wire::User& user, std::string& text);

    // To those who are in the zone, and may not be in this room yet: what they hear after their login, and what they ask there.
    virtual Messages Greet(Account&) { return {}; }
    virtual Messages AnswerZone(Account&, const std::string& /*command*/, const Value& /*keys*/) { return {}; }
    virtual std::optional<std::string> WhyClosed(const Account&) const { return {}; } // none: he may come in
    virtual void Script(const Value&) {}                                              // forces what comes next, for tests

protected:
    virtual void Joined(Guest&) {}
    virtual void Left(Guest&) {} // for good
    virtual Messages Answer(Guest& guest, const std::string& command, const Value& keys) = 0;
    virtual bool Says(Guest& guest, std::string& text);      // false: nobody hears it. Long lines are cut
    virtual bool Sleeps() const { return m_Guests.empty(); } // the clock stands still

    // In the room's own time, of which a test may let more pass.
    void After(double seconds, std::function<void()> call) { m_Calls.emplace(m_Time + seconds, std::move(call)); }
    double Time() const { return m_Time; }
    void SetSpeed(double factor) { m_Speed = factor; }

    void Set(const std::vector<wire::Variable>& variables) { m_Server.SetVariables(m_Room, variables); } // one update
    void Set(Guest& guest, const std::vector<wire::Variable>& variables) { m_Server.SetVariables(guest.user, variables); }
    void Tell(std::string_view command, const Value& keys) { m_Server.Send(m_Room, command, keys); }
    void Tell(const Guest& guest, std::string_view command, const Value& keys) { m_Server.Send(guest.user, command, keys, &m_Room); }
    void TellClosed(bool closed);                                               // for some hours
    bool IsAway(const Guest& guest) const { return m_Server.Away(guest.user); } // his line is broken, and he may come back
    const std::map<int, Guest>& Guests() const { return m_Guests; }
    std::map<int, Guest>& Guests() { return m_Guests; } // by the number that the game servers gave them

    World& m_World;

private:
    void TellBalances(Guest& guest);

    wire::Server& m_Server;
    std::string m_Zone;
    wire::Room& m_Room;
    std::map<int, Guest> m_Guests;
    std::multimap<double, std::function<void()>> m_Calls; // by the time at which they are due
    double m_Time = 0, m_Last = 0, m_Speed = 1, m_NextBalances = 0;
};

using RoomMaker = std::function<std::unique_ptr<SharedRoom>(const RoomHouse&)>;

// What others are told of a player: "name", "platform", "platformId", "pic" and "external_uid".
std::vector<wire::Variable> ProfileOf(const Account& player);

}
