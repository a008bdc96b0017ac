#pragma once
#include "practice/MachineGame.h"
#include "practice/World.h"
#include "wire/Server.h"
#include <functional>
#include <map>
#include <memory>

namespace practice {

class SharedRoom;

// What a room needs of the server.
struct RoomHouse {
    World& world;
    wire::Server& server;
    std::function<void(std::unique_ptr<SharedRoom>)> open = {}; // opens another room
};

// A room in which many players meet: live bingo, a crash game, a lottery, a club. A subclass says what happens there. This base class
// knows who is in the room, has its clock, keeps the chat decent, and tells players their balances as soon as they change.
//
//   void Count()
//   {
//       Set({{"countDown", --m_Left}});
//       if (m_Left) After(1, [this] { Count(); });
//   }
//
// News for one player are in the answers, or told to him. News for everybody are variables of the room, which newcomers get as well.
class SharedRoom {
public:
    struct Guest { // a player in the room; he stays while his line is broken
        wire::User& user;
        std::shared_ptr<Account> account;
        std::vector<double> balances; // as last told
        double mayTalk = 0;           // earliest time of his next chat line
    };
    using Messages = std::vector<Message>;

    SharedRoom(const RoomHouse& house, const std::string& zone, const std::string& name, int most = 1000);
    virtual ~SharedRoom() = default;
    SharedRoom(const SharedRoom&) = delete;

    // Called by the game servers.
    const wire::Room& Room() const { return m_Room; }
    const std::string& Zone() const { return m_Zone; }
    void Enter(wire::User& user, std::shared_ptr<Account> account);
    void Leave(const wire::User& user);
    void ComeBack(const wire::User& user); // his line broke, and may have lost what he was told
    Messages Answer(const wire::User& user, const std::string& command, const Value& keys);
    void Pass(double now, double passed); // `passed`: seconds since the last call
    void Finish();                        // plays what still runs for players who have gone
    bool MaySay(const wire::User& user, std::string& text);

    // For players who are in the room's zone, but perhaps not in the room yet: messages after their login, and answers to their commands.
    virtual Messages Greet(Account&) { return {}; }
    virtual Messages AnswerZone(Account&, const std::string& /*command*/, const Value& /*keys*/) { return {}; }
    virtual std::optional<std::string> WhyClosed(const Account&) const { return {}; } // none if the player may come in
    virtual void Script(const Value&) {}                                              // forces the next results, for tests

protected:
    virtual void Joined(Guest&) {}
    virtual void Left(Guest&) {} // called once the player can't come back
    virtual Messages Answer(Guest& guest, const std::string& command, const Value& keys) = 0;
    virtual bool Says(Guest& guest, std::string& text);      // false if nobody may hear it. Long lines are cut
    virtual bool Sleeps() const { return m_Guests.empty(); } // while true, the room's clock stands still

    // Times are in seconds of the room's own clock, which a test can speed up.
    void After(double seconds, std::function<void()> call) { m_Calls.emplace(m_Time + seconds, std::move(call)); }
    double Time() const { return m_Time; }
    void SetSpeed(double factor) { m_Speed = factor; }

    void Set(const std::vector<wire::Variable>& variables) { m_Server.SetVariables(m_Room, variables); } // all in one update
    void Set(Guest& guest, const std::vector<wire::Variable>& variables) { m_Server.SetVariables(guest.user, variables); }
    void Tell(std::string_view command, const Value& keys);
    void Tell(const Guest& guest, std::string_view command, const Value& keys);
    void TellClosed(bool closed); // tells that the room is closed for some hours, or open again
    bool IsAway(const Guest& guest) const { return m_Server.Away(guest.user); } // his line is broken, but may still come back
    const std::map<int, Guest>& Guests() const { return m_Guests; }
    std::map<int, Guest>& Guests() { return m_Guests; } // by their numbers on the game servers

    World& m_World;

private:
    void TellBalances(Guest& guest);

    wire::Server& m_Server;
    std::string m_Zone;
    wire::Room& m_Room;
    std::map<int, Guest> m_Guests;
    std::multimap<double, std::function<void()>> m_Calls; // by the time when they are due
    double m_Time = 0, m_Last = 0, m_Speed = 1, m_NextBalances = 0;
};

using RoomMaker = std::function<std::unique_ptr<SharedRoom>(const RoomHouse&)>;

// The variables that show a player to others: "name", "platform", "platformId", "pic" and "external_uid".
std::vector<wire::Variable> ProfileOf(const Account& player);

}
