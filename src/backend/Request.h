#pragma once
#include "backend/Reply.h"
#include "core/Balances.h"
#include "core/Busy.h"
#include "engine/Http.h"
#include "engine/Ref.h"
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

class SocialImpl;

// For a call that pays or takes something: the backend carries it out once, however often it is sent. When its answer is broken, the
// call has failed for the player, who may press again; that press asks for the same answer. If he doesn't, the session asks as soon as
// another call was answered, at the latest some seconds later. Calls with the same parameters are the same call, unless they are given a
// name: Once{"level 5"}. A backend that doesn't know calls by their numbers would pay again: it is asked for the balance instead. Only what
// has a name, such as a purchase, is sent there again after a time-out, as any backend knows it.
struct Once {
    std::string what = {};
};

// One call to the backend. When no answer comes in time it is sent again, with more patience each time; it is over exactly
// once, with a reply or without. What is to happen then is added right where it's made, in this order:
//
//   SocialImpl::Instance().callAPI("cmd.php", {}, {{"action", "collect_puzzle"}}).ShowBusy()
//       .Ok(replies::Balance, replies::Rewards, replies::Tell<events::UIPurchaseCoinsCollect>)
//       .OnEnd(*this, [this](Request::Result result) { Unlock(); });
//
// The reference is good for that statement only.
class Request : public Tracked {
public:
    enum class Result { Ok, Refused, Failed }; // "status" is "ok"; it isn't; no reply, or one that makes no sense

    template<class... Steps> Request& Always(Steps... steps) { return Add(When::Always, {ReplyStep(std::move(steps))...}); }
    template<class... Steps> Request& Ok(Steps... steps) { return Add(When::Ok, {ReplyStep(std::move(steps))...}); }
    template<class... Steps> Request& Refused(Steps... steps) { return Add(When::Refused, {ReplyStep(std::move(steps))...}); }
    Request& Failed(std::function<void(const std::string& error)> call);

    // For views and popups, which may be gone by then. OnReply hears every reply, OnEnd comes last, whatever happened.
    Request& OnReply(const Tracked& owner, std::function<void(const Value& reply)> call);
    Request& OnEnd(const Tracked& owner, std::function<void(Result)> call);

    Request& InBackground() // the game goes on without an answer: the player isn't told that the line is lost
    {
        m_Optional = true;
        return *this;
    }
    bool IsPending() const { return !m_Over && !m_Broken; } // somebody waits for its answer
    // Shows the busy spinner until the call is over. A message tells the player that it was refused or has failed, unless `Failed` does.
    Request& ShowBusy();
    Request& TellsItself() // the caller has a message that says more than the common one
    {
        m_TellsItself = true;
        return *this;
    }

private:
    friend class SocialImpl;
    enum class When { Always, Ok, Refused };
    Request& Add(When when, std::vector<ReplyStep> steps);

    void Send(SocialImpl& session);
    void Update(SocialImpl& session, float deltaTime);
    void TryAgain(SocialImpl& session, const std::string& error);
    void Broken(SocialImpl& session, const std::string& error); // something came, but no answer
    void Answer(SocialImpl& session);
    bool IsUnsure(const Reply& reply, bool moved) const;
    bool Take(Reply& reply, const Ref<SocialImpl>& session, bool moved);
    void AskForBalance(SocialImpl& session, Result result);
    void End(const Ref<SocialImpl>& session, Result result, const std::string& error = {});
    void Tell(Result result, const std::string& error);

    std::string m_Page;
    Table m_Query, m_Form;
    Balances m_Known;       // when it was sent
    int m_Number = 0;       // in the session, for a backend that knows by it what is sent again
    std::string m_Once;     // what is paid, for calls that are carried out once
    bool m_HasName = false; // what is paid can be told from everything else, by any backend
    int m_Broken = 0;       // how many answers came broken. Whoever waited has been told that the call failed
    float m_Pause = 0;      // before it is sent again
    int m_Retry = 0;        // how often it may still be sent again
    float m_Timeout = 0, m_TimeLeft = 0;
    bool m_Repeated = false; // after a time-out; the balance may have had what it pays before that
    bool m_SignsIn = false;  // what comes broken is tried again at once
    bool m_Optional = false; // the game goes on without an answer
    bool m_TellsItself = false;
    bool m_Awaited = false, m_Slow = false, m_Over = false;
    HttpRequest m_Transfer;
    std::vector<std::pair<When, ReplyStep>> m_Steps;
    std::vector<std::function<void(const std::string&)>> m_Failed;
    std::vector<std::function<void(Result)>> m_AtEnd;
    std::optional<Busy> m_Busy;
};
