#pragma once
#include "gameserver/GameLine.h"
#include <deque>

// The line of a game that many play in one room: live bingo, the airplane, a lottery, clubs. It logs in, joins the room, tells of the
// others there and of the chat, and keeps the player's balances as the server tells them. Subclasses register what else they want to hear:
// replies, variables of the room, and variables of the player.
//
//   SFSAirPlaneServer() : RoomClient({.zone = "MultiplayerZone", .room = "Multi101"})
//   {
//       On("bet", &SFSAirPlaneServer::OnBet);
//       OnRoom("countDown", [](const Value& seconds) { ... });
//       OnMine("joined_current_round", [this](const Value& joined) { ... });
//   }
class RoomClient : public GameLine {
public:
    explicit RoomClient(Profile profile);

    void CallJoinRoom(std::string_view room) { Join(room, Way::In); }
    void CallExitRoom() { client().Leave(); }
    void SendMessage(std::string_view message); // to everybody in the room; the player sees it at once
    void CheckTimePlan();                       // tells if the room is closed now

    std::shared_ptr<const wire::Room> GetRoom() const { return client().LastRoom(); } // the room that was joined last; null: none was
    bool HasRoom() const { return GetRoom() || !m_Joining.empty(); }                  // he is in one, or on his way there
    std::vector<Table> GetUsers() const;                                 // everybody in the room, each as a table like those in events
    bool IsPlaying() const { return m_IsPlaying && !client().Closed(); } // a round runs

    void FixedStep() override;

protected:
    using Handler = std::function<void(const Value& value)>;
    void OnRoom(std::string variable, Handler handler) { m_OfRoom[std::move(variable)] = std::move(handler); }
    void OnMine(std::string variable, Handler handler) { m_Mine[std::move(variable)] = std::move(handler); }
    void CallRoom(std::string_view cmd, Table keys = {}); // a command to the room
    // Sends a command to the room without waiting for an answer.
    void TellRoom(std::string_view cmd, Table keys = {})
    {
        if (auto room = GetRoom()) client().Call(cmd, std::move(keys), room.get());
    }

    virtual void OnZone(const Value& reply);                                   // the zone has received the player
    virtual void RoomChanged(const std::vector<std::string>& /*variables*/) {} // called after the handlers of all that have changed
    virtual void UserChanged(const wire::User& user, const std::vector<std::string>& variables);
    virtual void UserCame(const wire::User& user);
    virtual void UserWent(const wire::User& user);
    // The variable of a player whose last digits name him if he has no name.
    virtual const char* GuestNumber() const { return "external_uid"; }
    Table TableOf(const wire::User& user) const;
    void RoomJoined(const Value& reply);
    static void ReadFreeCards(const Value& reply); // how many the player has, if the reply tells it

    void Take(const wire::Event& event) override;
    void onLogin() override; // joins the room if there is one of this name; else the server names one
    void onJoinRoom() override;
    virtual void ShutOut(const std::string& reason) { Lost(reason); } // the player can't come into his room, so the game is over
    void AwaitRoom() { m_Outside = 0; } // he is outside, and somebody leads him into a room or tells him why not

private:
    enum class Way : std::uint8_t { In, Back }; // Back: into the room where he was last, which may be gone
    void Join(std::string_view room, Way way);
    void JoinFailed(const std::string& reason);
    void TellState(const Value& state);
    void TellClosed(const Value& plan);
    void Speak();

    std::map<std::string, Handler, std::less<>> m_OfRoom, m_Mine;
    std::deque<Way> m_Joining;        // joins that have no answer yet
    std::deque<std::string> m_Unsaid; // lines that wait, as rooms take one line a second from each player
    float m_Quiet = 0;                // seconds until the next one
    float m_Outside = -1;             // seconds that the player waits for his room; below 0: he is in, or wants none
    bool m_IsPlaying = false, m_IsShowClosedPopup = false;
};
