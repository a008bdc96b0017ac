#include "backend/Request.h"
#include "backend/CallEvents.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/events/Balances.h"
#include "core/events/Line.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include <algorithm>

namespace {

constexpr float SlowWhenLeft = 3;                         // seconds: the player is told that it takes long
constexpr float NetworkPatience = 3600;                   // seconds: never reached, as m_Timeout ends the call earlier
constexpr float Quick = 2;                                // seconds: until then hardly anybody tells the same balance again
constexpr float FirstPause = 5, NextPause = 10;           // seconds before a call with a broken answer is sent again
constexpr float Soon = 0.01f;                             // the same, once another call got through
constexpr const char* QuietPage = "track_mobile_log.php"; // what it sends is a log itself

// For what is paid when nobody is left who would let it fly there.
void ShowBalances()
{
    Events::Instance().Raise(events::CommonUpdateCoins());
    Events::Instance().Raise(events::CommonUpdateChips());
}

std::string Joined(const Table& pairs)
{
    std::string text;
    for (const auto& [key, value] : pairs) text += (text.empty() ? "" : "&") + UrlEncoded(key) + "=" + UrlEncoded(value.Text());
    return text;
}

// What the backend said: a table, else why there is none.
Value ReadAnswer(const HttpRequest& transfer, bool mayBeEmpty, std::string& error)
{
    const HttpReply& answer = transfer.Reply();
    error = answer.error;
    if (!error.empty()) return {};
    Value data = answer.body.empty() && mayBeEmpty ? Value(Table()) : ReadJson(answer.body).value_or(Value());
    if (!data.IsTable()) error = "the reply is no JSON object";
    return data;
}

// Backends that don't know calls by their numbers can't give an answer again.
void AskOthersForBalance(const Ref<SocialImpl>& session)
{
    if (session && !session->KnowsCalls() && session->AskForClaims) session->AskForClaims();
}

// What listens to the end of one call must not take the others' along.
template<class Call, class Told> void Guarded(const Call& call, const Told& told)
{
    try {
        call(told);
    } catch (...) {
        LogFailure("the end of a backend call");
    }
}

}

Request& Request::Add(When when, std::vector<ReplyStep> steps)
{
    for (ReplyStep& step : steps) m_Steps.emplace_back(when, std::move(step));
    return *this;
}

Request& Request::Failed(std::function<void(const std::string& error)> call)
{
    m_Failed.push_back(std::move(call));
    return *this;
}

Request& Request::OnReply(const Tracked& owner, std::function<void(const Value& reply)> call)
{
    return Always([owner = Ref<const Tracked>(owner), call = std::move(call)](Reply& reply) {
        if (owner) call(reply.data);
    });
}

Request& Request::OnEnd(const Tracked& owner, std::function<void(Result)> call)
{
    m_AtEnd.push_back([owner = Ref<const Tracked>(owner), call = std::move(call)](Result result) {
        if (owner) call(result);
        else if (result == Result::Ok) ShowBalances();
    });
    return *this;
}

Request& Request::ShowBusy()
{
    if (!std::exchange(m_Awaited, true)) m_Busy.emplace();
    return *this;
}

void Request::Send(SocialImpl& session)
{
    m_Form = session.defaultPostParam.With(m_Form);
    Table parameters = session.SessionParameters();
    if (session.m_KnowsCalls) parameters.Set("call", m_Number);
    std::string url = SocialImpl::ApiURL() + m_Page + "?" + Joined(session.defaultGetParam.With(m_Query)) + "&" + Joined(parameters);
    Http::Pairs form;
    for (const auto& [key, value] : m_Form) form.emplace_back(key, value.Text());

    QA::Log(url);
    if (m_Page != QuietPage) QA::Log("POST Variables: " + WriteJson(m_Form));
    m_TimeLeft = m_Timeout;
    m_Known = Balances::Now();
    m_Transfer = TheApp().http.Post(url, form, {.timeout = NetworkPatience, .once = !m_Once.empty() && !session.m_KnowsCalls});
}

void Request::Update(SocialImpl& session, float deltaTime)
{
    if (m_Pause > 0) {
        if ((m_Pause -= deltaTime) <= 0) Send(session);
        return;
    }
    if (m_Transfer.Done()) return Answer(session);
    m_TimeLeft -= deltaTime;
    if (m_Broken) { // nobody waits, and nothing is lost yet
        if (m_TimeLeft <= 0) Broken(session, "no answer");
        return;
    }
    if (m_TimeLeft < SlowWhenLeft && !m_Optional && !std::exchange(m_Slow, true)) Events::Instance().Raise(events::SocialDelayEvent());
    if (m_TimeLeft <= 0) TryAgain(session, "no answer");
}

void Request::TryAgain(SocialImpl& session, const std::string& error)
{
    m_Transfer.Abort();
    if ((m_HasName || m_Once.empty() || session.m_KnowsCalls) && m_Retry-- > 0) {
        Log("Timeout retrying(" + std::to_string(m_Retry + 1) + ") last api (" + m_Page + ")");
        m_Timeout += session.getSettingsVO().APITimeoutIncrease;
        m_Repeated = true;
        return Send(session);
    }
    End(&session, Result::Failed, error);
    if (!m_Optional) Events::Instance().Raise(events::ServerConnectionLostEvent(false));
}

void Request::Broken(SocialImpl& session, const std::string& error)
{
    if (m_SignsIn) return TryAgain(session, error);
    if (m_Once.empty() || !session.m_KnowsCalls) return End(&session, Result::Failed, error);
    m_Pause = m_Broken++ ? NextPause : FirstPause;
    Tell(Result::Failed, error);
}

void Request::Answer(SocialImpl& session)
{
    Events::Instance().Raise(events::SocialResponseEvent());
    if (m_Page != QuietPage) QA::Log(m_Transfer.Reply().body);
    std::string error;
    Reply reply{ReadAnswer(m_Transfer, !m_SignsIn, error)};
    if (!error.empty()) {
        Log("SocialImpl - API:  " + m_Page + "  callAPI error: " + error, LogLevel::Warning);
        return Broken(session, error);
    }
    if (reply.data["call"]) session.m_KnowsCalls = true;
    for (const auto& each : session.m_Requests) each->m_Pause = std::min(each->m_Pause, Soon);

    const Ref<SocialImpl> alive(session);
    const bool moved = m_Known != Balances::Now(); // something else has told the balance since this was asked
    const bool unsure = IsUnsure(reply, moved);
    if (!Take(reply, alive, moved)) return End(alive, Result::Failed, "the reply makes no sense");
    const Result result = reply.Ok() ? Result::Ok : Result::Refused;
    if (unsure && alive && session.m_KnowsCalls) return AskForBalance(session, result);
    End(alive, result);
    if (unsure && !m_Once.empty()) AskOthersForBalance(alive);
    if (alive && reply.SessionIsOver() && HasLoginData())
        Events::Instance().Raise(events::ServerConnectionLostEvent(false, reply.data["msg"].Text()));
}

// A balance that was told meanwhile may have had what this answer adds, and one that this answer tells may lack what was added meanwhile.
bool Request::IsUnsure(const Reply& reply, bool moved) const
{
    if (moved && reply.data["balance"].IsTable()) return true;
    const bool pays = (reply.Ok() || m_Repeated) && !m_Once.empty() && !m_Steps.empty(); // a refusal may mean that it was paid before
    return pays && (moved || m_Repeated || m_Timeout - m_TimeLeft >= Quick);
}

// Answers false if the reply makes no sense. A step may replace the session.
bool Request::Take(Reply& reply, const Ref<SocialImpl>& session, bool moved)
{
    m_Busy.reset();
    try {
        for (const auto& [when, step] : std::vector(m_Steps))
            if (session && (when == When::Always || (when == When::Ok) == reply.Ok())) step(reply);
        if (session && !moved) replies::BalanceNow(reply);
        if (session && m_Broken) ShowBalances();
    } catch (...) {
        LogFailure(m_Page + " " + m_Form["action"].Text() + m_Query["action"].Text());
        return false;
    }
    if (!reply.data["status"] || reply.SessionIsOver()) m_TellsItself = true; // no refusal, or one with a message of its own
    return true;
}

// The same answer, given again, tells how much the player has now. He needn't wait for that.
void Request::AskForBalance(SocialImpl& session, Result result)
{
    const Ref<SocialImpl> alive(session);
    m_Steps.clear();
    if (!m_Once.empty()) m_Once += " paid"; // the next call that pays the like isn't this one again
    m_Optional = true;
    Tell(result, {});
    if (alive) Send(session);
}

void Request::End(const Ref<SocialImpl>& session, Result result, const std::string& error)
{
    if (std::exchange(m_Over, true)) return;
    Tell(result, error);
    if (result == Result::Failed && !m_Once.empty()) AskOthersForBalance(session); // it may have been paid all the same
}

// Tells those who wait, once. An answer that comes later only changes the player's data.
void Request::Tell(Result result, const std::string& error)
{
    m_Busy.reset();
    bool told = std::exchange(m_TellsItself, false);
    auto failed = std::exchange(m_Failed, {});
    auto atEnd = std::exchange(m_AtEnd, {});
    bool awaited = std::exchange(m_Awaited, false);
    if (result == Result::Failed)
        for (const auto& call : failed) Guarded(call, error);
    bool silent = !awaited || !failed.empty() || (result == Result::Refused && told);
    if (result != Result::Ok && !silent) SocialImpl::TellFailure();
    for (const auto& call : atEnd) Guarded(call, result);
}
