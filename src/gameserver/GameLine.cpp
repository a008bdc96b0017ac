#include "gameserver/GameLine.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "core/events/Balances.h"
#include "core/events/Line.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "gameserver/LineEvents.h"
#include "models/PendingRounds.h"
#include <algorithm>

namespace {

constexpr float AskAgainEvery = 10, LongestWait = 30; // seconds without an answer
constexpr float AfterNonsense = 1;                    // seconds after an answer that makes no sense
constexpr std::size_t MostAwaited = 8;

}

void GameLine::Connect(const std::string& host, int port)
{
    QA::Log("--SFS CONNECT--");
    m_Client.Connect(host, port);
    if (m_Profile.isGame) Events::Instance().Raise(events::ServerConnectionEvent()); // the loading screen counts this step too
}

void GameLine::FixedStep()
{
    App& app = TheApp();
    m_Client.Update(app.clock.Real(), app.settings.window ? 0 : 1);
    Ref<GameLine> alive = this;
    while (std::optional<wire::Event> event = m_Client.Next()) {
        try {
            Take(*event);
        } catch (...) {
            LogFailure("game server: " + event->text);
            if (alive) {
                m_NextTry = std::min(m_NextTry, m_Waited + AfterNonsense);
                m_Client.Disregard(*event);
            }
        }
        if (!alive) return;
    }
    if (!m_Awaited.empty()) CheckAnswer(app.clock.Delta());
}

void GameLine::CheckAnswer(float seconds)
{
    m_Waited += seconds;
    if (m_Client.Connected() && m_Waited >= LongestWait) return Lost("no answer");
    if (m_Client.Connected() && m_Waited >= m_NextTry) AskAgain();
    if (m_Profile.isGame && m_Waited >= m_Profile.delayLimit && !std::exchange(m_DelayRaised, true))
        Events::Instance().Raise(events::ServerDelayEvent());
}

void GameLine::AskAgain()
{
    m_NextTry = m_Waited + AskAgainEvery;
    for (const Asked& asked : m_Awaited) m_Client.Repeat(asked.call);
}

// Nobody waits any longer for an answer.
void GameLine::Leave()
{
    Farewell();
    m_Client.Disconnect();
    m_Awaited.clear();
    m_DelayRaised = false;
}

void GameLine::Disconnect()
{
    Leave();
    QA::Log("--SFS DISCONNECT--");
    Events::Instance().Raise(events::ServerDisconnectEvent(!m_Profile.isGame));
}

void GameLine::Lost(const std::string& reason)
{
    QA::Log("Connection lost; reason: " + reason);
    const bool isThrownOut = reason == "kick";
    if (m_Profile.isGame) {
        Leave();
        Events::Instance().Raise(events::ServerConnectionLostEvent(true, reason));
    } else Disconnect();
    if (isThrownOut) AskForClaims(); // the backend tells whether the account is open on another device
}

void GameLine::Take(const wire::Event& event)
{
    using enum wire::Event::Kind;
    switch (event.kind) {
    case Connection:
        if (!event.success) return Lost("Cant connect successfuly");
        QA::Log("[SFS DEBUG] Connection successful! login sent...");
        m_Client.Login(m_Profile.zone, Storage::Instance().UserID.Get(), m_Profile.login.With({{"session", ReadLoginData("sid").Text()}}));
        Events::Instance().Raise(events::ServerConnectionEvent());
        break;
    case Login:
        QA::Log("--SFS OnLogin--");
        onLogin();
        break;
    case RoomJoin: onJoinRoom(); break;
    case LoginError:
    case RoomJoinError: Lost(event.text); break; // without a zone and a room no game begins
    case ConnectionLost:
        if (event.text != "manual") Lost(event.text);
        break; // otherwise the player has left on purpose
    case ConnectionRetry:
        if (m_Profile.isGame) Events::Instance().Raise(events::ServerConnectionRetryEvent());
        break;
    case ConnectionResume:
        m_Waited = 0;
        AskAgain(); // the break may have swallowed the answer
        if (m_Profile.isGame) Events::Instance().Raise(events::ServerConnectionResumeEvent());
        break;
    case ExtensionResponse: onExtnResponse(event.text, event.data, event.call); break;
    default: break;
    }
}

void GameLine::onLogin()
{
    if (!m_Profile.room.empty()) m_Client.Join(m_Profile.room);
}

void GameLine::Ask(std::string_view cmd, Value parameters, const wire::Room* room)
{
    QA::LogSFSObject("[cmd send] - " + std::string(cmd), parameters);
    int call = m_Client.Call(cmd, std::move(parameters), room);
    if (m_Client.Closed() || !(m_Client.Counts() || IsAnswered(cmd))) return;
    m_Awaited.push_back({call, std::string(cmd), Balances::Now()});
    if (m_Awaited.size() > MostAwaited) m_Awaited.erase(m_Awaited.begin());
    if (m_Awaited.size() == 1) WaitAnew(); // a silent line isn't given more time because the player asks for more
}

void GameLine::WaitAnew()
{
    m_Waited = 0;
    m_NextTry = AskAgainEvery;
}

// An answer that was late, or had to be repeated, may not know of a purchase that the player has made meanwhile. The balance that he
// has seen stays, and the backend is asked.
void GameLine::CheckBalances(const Balances& asked, const Balances& before)
{
    const Balances now = Balances::Now();
    if (now == before) return;
    if (asked == before) {
        for (Asked& each : m_Awaited)
            if (each.known == before) each.known = now; // their answers come after this one
        return;
    }
    Storage::Instance().Coins = before.coins;
    Storage::Instance().Chips = before.chips;
    Events::Instance().Raise(events::CommonUpdateCoins());
    Events::Instance().Raise(events::CommonUpdateChips());
    AskForClaims();
}

bool GameLine::IsRefusedAside(std::string_view cmd, int call) const
{
    auto asked = std::ranges::find(m_Awaited, call, &Asked::call);
    return cmd == "erro" && call && asked != m_Awaited.end() && IsAside(asked->cmd);
}

// A reply that makes no sense throws, and is still awaited.
void GameLine::onExtnResponse(const std::string& cmd, const Value& params, int call)
{
    QA::LogSFSObject("[cmd rcv] - " + cmd, params);
    Ref<GameLine> alive = this;
    const Balances before = Balances::Now();
    const int last = m_Awaited.empty() ? 0 : m_Awaited.back().call;
    if (IsRefusedAside(cmd, call)) {
        SocialImpl::TellFailure();
        Events::Instance().Raise(events::ServerRefusedAsideEvent());
    } else if (auto reply = m_Replies.find(cmd); reply != m_Replies.end()) {
        const auto handler = reply->second; // a copy, as it may close this line and open another one in its place
        handler(params);
    }
    if (!alive || IsNews(cmd) || (!call && m_Client.Counts())) return;
    auto asked = call ? std::ranges::find(m_Awaited, call, &Asked::call) : m_Awaited.begin();
    if (asked != m_Awaited.end()) CheckBalances(Balances(asked->known), before);
    std::erase_if(m_Awaited, [&](const Asked& each) { return call ? each.call == call : each.call <= last; }); // 0: the server doesn't tell
    WaitAnew();
    if (!m_Profile.isGame) return;
    m_DelayRaised = false;
    Events::Instance().Raise(events::ServerResponseEvent());
}
