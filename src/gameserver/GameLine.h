#pragma once
#include "core/Balances.h"
#include "engine/Ref.h"
#include "wire/Client.h"
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// A game's line to its server, whatever is played there: logs into the zone, joins the room, sends commands and hands on what
// comes. Its owner pumps it (see ServerLine): nothing happens outside FixedStep. A game's own class names its replies in its
// constructor, On("jogada", &SFSBingoV2Impl::onSpin).
//
// A reply that doesn't come, or makes no sense, is asked for again; after half a minute the line counts as lost.
class GameLine : public Tracked {
public:
    struct Profile {
        std::string zone, room; // no room: none is joined
        float delayLimit = 5;   // seconds until an answer counts as late
        bool isGame = true;     // false: the line closes quietly when something is wrong, and late answers are told to nobody
        Table login;            // for the zone, in addition to name and session
    };
    explicit GameLine(Profile profile) : m_Profile(std::move(profile)) {}
    virtual ~GameLine() = default;

    void Connect(const std::string& host, int port);
    virtual void FixedStep();
    void Disconnect();                         // for good
    void KillConnection() { m_Client.Drop(); } // as if the line had been cut

    void callSFS(std::string_view cmd, Value parameters = Table()) { Ask(cmd, std::move(parameters), nullptr); }
    void CallRoomSFS(std::string_view cmd, Value parameters, const wire::Room& room) { Ask(cmd, std::move(parameters), &room); }
    bool CallInProgress() const { return !m_Awaited.empty(); }

protected:
    virtual void onLogin(); // joins the room
    virtual void onJoinRoom() {}
    virtual void Take(const wire::Event& event); // hears everything that the line tells
    virtual void Lost(const std::string& reason);
    virtual void Farewell() {}                                               // called just before the line ends
    virtual bool IsNews(std::string_view /*cmd*/) const { return false; }    // true if the server sends it unasked
    virtual bool IsAside(std::string_view /*cmd*/) const { return false; }   // true if the game goes on when the server refuses it
    virtual bool IsAnswered(std::string_view /*cmd*/) const { return true; } // false: only by servers that number their answers

    // Registers what happens with replies of this name, in place of what was registered before.
    void On(std::string name, std::function<void(const Value&)> handler) { m_Replies[std::move(name)] = std::move(handler); }
    template<class T> void On(std::string name, void (T::*handler)(const Value&))
    {
        On(std::move(name), [this, handler](const Value& reply) { (static_cast<T&>(*this).*handler)(reply); });
    }
    // Sends a command without waiting for an answer.
    void Send(std::string_view cmd, Value parameters = Table()) { m_Client.Call(cmd, std::move(parameters)); }
    wire::Client& client() { return m_Client; }
    const wire::Client& client() const { return m_Client; }
    const Profile& profile() const { return m_Profile; }

private:
    void onExtnResponse(const std::string& cmd, const Value& params, int call);
    bool IsRefusedAside(std::string_view cmd, int call) const;
    void Ask(std::string_view cmd, Value parameters, const wire::Room* room);
    void AskAgain();
    void WaitAnew();
    void CheckAnswer(float seconds);
    void Leave();

    Profile m_Profile;
    wire::Client m_Client;
    std::map<std::string, std::function<void(const Value&)>, std::less<>> m_Replies;
    struct Asked { // a call that has no answer yet
        int call = 0;
        std::string cmd;
        Balances known; // when the call was sent
    };
    void CheckBalances(const Balances& asked, const Balances& before);
    std::vector<Asked> m_Awaited;
    float m_Waited = 0, m_NextTry = 0; // seconds since the last answer, or since the first question after it
    bool m_DelayRaised = false;
};
