#include "backend/CallEvents.h"
#include "backend/TestBackend.h"
#include "core/EffectManager.h"
#include "core/events/Line.h"
#include "engine/Log.h"
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using Result = Request::Result;

namespace {

struct RequestTest : testing::Test, Tracked {
    RequestTest()
    {
        Events::Instance().AddListener(*this, &RequestTest::OnSlow);
        Events::Instance().AddListener(*this, &RequestTest::OnLost);
        Events::Instance().AddListener(*this, &RequestTest::OnResponse);
    }
    void OnSlow(const events::SocialDelayEvent&) { heard += "slow "; }
    void OnLost(const events::ServerConnectionLostEvent&) { heard += "lost "; }
    void OnResponse(const events::SocialResponseEvent&) { ++responses; }

    std::function<void(Result)> Note()
    {
        return [this](Result result) { results.push_back(result); };
    }
    bool Await(std::size_t count)
    {
        return app.StepUntil([&] { return results.size() >= count; }, 1000);
    }

    TestApp app;
    TestBackend backend;
    SocialImpl& session = SocialImpl::Instance();
    std::string heard;
    int responses = 0;
    std::vector<Result> results;
};

TEST_F(RequestTest, CarriesTheSessionAndTheDefaultsUnlessTheCallHasItsOwn)
{
    session.defaultGetParam = {{"network", "guest"}, {"token", "abc"}};
    session.defaultPostParam = {{"google_access_token", "xyz"}, {"lang", "pt"}};
    session.callAPI("cmd.php", {{"action", "try me"}, {"token", "mine"}}, {{"lang", "en&es"}}).OnEnd(*this, Note());
    auto call = backend.Next("try me");
    EXPECT_EQ(call.query["token"], "mine");
    EXPECT_EQ(call.query["network"], "guest");
    EXPECT_EQ(call.form["lang"], "en&es");
    EXPECT_EQ(call.form["google_access_token"], "xyz");
    EXPECT_EQ(call.query["platform"], "Android");
    EXPECT_FALSE(call.query.contains("sid")) << "nobody is signed in";

    backend.SignIn();
    SocialImpl::Instance().callAPI("cmd.php");
    call = backend.Next("cmd.php");
    EXPECT_EQ(call.query["sid"], "s-1");
    EXPECT_EQ(call.query["uid"], "1001");
}

TEST_F(RequestTest, IsOverOnceWhateverTheAnswer)
{
    struct Case {
        const char* reply;
        Result result;
        const char* steps;
    };
    const Case cases[] = {
        {R"({"status": "ok", "coins": 1})", Result::Ok, "always ok "}, {R"({"status": "error"})", Result::Refused, "always refused "},
        {"", Result::Refused, "always refused "}, // empty answer: an empty table
        {"[1]", Result::Failed, "failed "}, {"{broken", Result::Failed, "failed "}, {TestBackend::Error, Result::Failed, "failed "},
        {R"({"status": "ok"})", Result::Failed, "always failed "}, // it lacks what a step needs
    };
    for (const Case& each : cases) {
        results.clear();
        std::string steps;
        backend.Answer("x", each.reply);
        session.callAPI("cmd.php", {{"action", "x"}}).ShowBusy().Always([&](Reply&) {
            steps += "always ";
        }).Ok([](Reply& reply) { reply.Need("coins"); }, [&](Reply&) {
            steps += "ok ";
        }).Refused([&](Reply&) {
            steps += "refused ";
        }).Failed([&](const std::string&) {
            steps += "failed ";
        }).OnEnd(*this, Note());
        EXPECT_TRUE(EffectManager::Instance().IsEffectActive("effect_wait"));
        ASSERT_TRUE(Await(1));
        app.Step();
        EXPECT_THAT(results, ElementsAre(each.result)) << each.reply;
        EXPECT_EQ(steps, each.steps) << each.reply;
        EXPECT_FALSE(EffectManager::Instance().IsEffectActive("effect_wait")) << each.reply;
    }
    EXPECT_EQ(heard, "");
}

TEST_F(RequestTest, IsSentAgainWithMorePatienceAndLosesTheLineInTheEnd)
{
    backend.Answer("deaf", TestBackend::Silence);
    backend.Answer("quick", R"({"status": "ok"})");
    std::vector<double> waits;
    double since = app.clock.Real();
    auto note = [&] { waits.push_back(app.clock.Real() - std::exchange(since, app.clock.Real())); };
    LogListener listener([&](std::string_view line, LogLevel) {
        if (line.starts_with("Timeout retrying")) note();
    });
    session.callAPI("cmd.php", {{"action", "deaf"}}).OnEnd(*this, Note());
    for (std::size_t sent = 1; sent <= 6; ++sent) {
        backend.Next("deaf");
        if (sent == 2) { // another call has a clock of its own, and doesn't disturb this one
            session.callAPI("cmd.php", {{"action", "quick"}}).OnEnd(*this, Note());
            ASSERT_TRUE(Await(1));
            EXPECT_EQ(heard, "slow ");
        }
        while (waits.size() < sent && !heard.ends_with("lost ")) app.App::Step(0.5f);
    }
    note();
    EXPECT_THAT(waits, testing::Pointwise(testing::DoubleNear(1), {30, 33, 36, 39, 42, 45}));
    EXPECT_EQ(heard, "slow lost ");
    EXPECT_THAT(results, ElementsAre(Result::Ok, Result::Failed));
}

TEST_F(RequestTest, WhatPaysIsAskedForUnderOneNumberUntilItIsAnswered)
{
    backend.SignIn();
    auto collect = [&](Table with = {{"seed", 1}}) -> Request& {
        return SocialImpl::Instance().Query("pay", with, Once{}).OnEnd(*this, Note());
    };
    auto numbers = [&] {
        std::string all;
        for (const auto& call : backend.Calls())
            if (call.name == "pay") all += call["call"] + " ";
        return all;
    };
    auto coins = [] { return double(Storage::Instance().Coins); };
    for (const char* broken : {TestBackend::Error, R"({"status": "o)"}) {
        backend.Once("pay", broken);
        backend.Once("pay", broken);
    }
    backend.Answer("pay", R"({"status": "ok", "balance": {"coins": 70}})");
    collect().ShowBusy();
    ASSERT_TRUE(Await(1));
    EXPECT_EQ(results.back(), Result::Failed) << "he may press again";
    EXPECT_FALSE(EffectManager::Instance().IsEffectActive("effect_wait"));
    collect({{"seed", 2}});
    ASSERT_TRUE(Await(2));
    EXPECT_TRUE(app.StepUntil([&] { return coins() == 70; }, 60)) << "it asks by itself too. He has used some since it was carried out";
    std::string sent = numbers(), number = sent.substr(0, sent.find(' ') + 1);
    EXPECT_EQ(sent, number + number + number + number + number);
    app.Step(60);
    EXPECT_EQ(results.size(), 2u);
    collect();
    ASSERT_TRUE(Await(3));
    EXPECT_NE(numbers(), number) << "that one was answered";
}

// Two wheels in a row: the second one isn't answered with what the first has brought.
TEST_F(RequestTest, WhatWasPaidIsntAskedForAgainThoughItsBalanceIs)
{
    backend.SignIn();
    backend.Once("pay", R"({"status": "ok"})");
    backend.Once("pay", TestBackend::Error);
    backend.Answer("pay", R"({"status": "ok"})");
    auto collect = [&] { SocialImpl::Instance().Command("pay", {}, Once{}).Ok([](Reply&) {}).OnEnd(*this, Note()); };
    bool broken = false;
    LogListener listener([&](std::string_view line, LogLevel) { broken = broken || line.find("callAPI error") != line.npos; });
    collect();
    Storage::Instance().Coins += 5; // a game tells the balance meanwhile
    ASSERT_TRUE(app.StepUntil([&] { return broken; }));
    const std::string first = backend.Next("pay")["call"];
    EXPECT_EQ(backend.Next("pay")["call"], first);
    collect();
    EXPECT_NE(backend.Next("pay")["call"], first);
}

TEST_F(RequestTest, WhatPaysComesAsSoonAsAnotherCallIsAnswered)
{
    backend.SignIn();
    backend.Once("pay", TestBackend::Error);
    backend.Once("pay", TestBackend::Error);
    backend.Answer("pay", R"({"status": "ok", "balance": {"coins": 70}})");
    backend.Answer("other", R"({"status": "ok"})");
    std::ptrdiff_t sent = 0;
    auto again = [&] { return (sent += std::ranges::count(backend.Calls(), "pay", &TestBackend::Call::name)) == 2; };
    SocialImpl::Instance().Command("pay", {}, Once{});
    ASSERT_TRUE(app.StepUntil(again, 20));
    app.Step(1);
    SocialImpl::Instance().Command("other");
    EXPECT_TRUE(app.StepUntil([] { return Storage::Instance().Coins == 70; }, 5));
}

TEST_F(RequestTest, ABackendThatKnowsNoNumbersIsAskedForTheBalanceInstead)
{
    backend.SignIn(R"("call": null)");
    backend.Answer("other", R"({"status": "ok"})");
    int asked = 0;
    SocialImpl::Instance().AskForClaims = [&] { ++asked; };
    const std::pair<const char*, Result> answers[] = {
        {TestBackend::Error, Result::Failed}, {TestBackend::Silence, Result::Failed}, {R"({"status": "ok"})", Result::Ok}};
    for (const auto& [answer, result] : answers) {
        SCOPED_TRACE(answer);
        results.clear();
        asked = 0;
        backend.Answer("pay", answer);
        SocialImpl::Instance().Command("pay", {}, Once{}).Ok([](Reply&) {}).OnEnd(*this, Note());
        Storage::Instance().Coins += 5; // a game tells the balance meanwhile, perhaps with what is paid here
        ASSERT_TRUE(Await(1));
        SocialImpl::Instance().Command("other");
        app.Step(60);
        EXPECT_THAT(results, ElementsAre(result));
        EXPECT_EQ(asked, 1);
        const auto calls = backend.Calls();
        EXPECT_EQ(std::ranges::count(calls, "pay", &TestBackend::Call::name), 1) << "it would pay again";
        EXPECT_FALSE(calls[0].query.contains("call"));
    }
}

// It was perhaps paid at the first time, and a game has told that balance since.
TEST_F(RequestTest, WhatSuchABackendWasAskedTwiceLeavesTheBalanceInDoubt)
{
    backend.SignIn(R"("call": null)");
    int asked = 0;
    SocialImpl::Instance().AskForClaims = [&] { ++asked; };
    for (const char* answer : {R"({"status": "ok"})", R"({"status": "error"})"}) {
        backend.Once("pay", TestBackend::Silence);
        backend.Answer("pay", answer);
        SocialImpl::Instance().Command("pay", {}, Once{"level 5"}).Ok([](Reply&) {}).OnEnd(*this, Note());
        ASSERT_TRUE(Await(std::size_t(asked) + 1));
        EXPECT_EQ(asked, int(results.size())) << answer;
    }
}

TEST_F(RequestTest, SkipsViewsThatAreGone)
{
    struct View : Tracked {};
    auto view = std::make_unique<View>();
    bool called = false;
    backend.Answer("x", R"({"status": "ok"})");
    session.callAPI("cmd.php", {{"action", "x"}}).OnReply(*view, [&](const Value&) { called = true; }).OnEnd(*this, Note());
    view.reset();
    ASSERT_TRUE(Await(1));
    EXPECT_FALSE(called);
}

TEST_F(RequestTest, KeepsSecretsOutOfTheLog)
{
    std::string log;
    LogListener listener([&](std::string_view line, LogLevel) { log.append(line) += '\n'; });
    backend.SignIn();
    backend.Answer("save_user_info", R"({"status": "ok", "access_token": "hidden6", "email": "hidden7@mail.com"})");
    SocialImpl& player = SocialImpl::Instance();
    player.Command("save_user_info", {{"type", "email"}, {"value", "hidden1@mail.com"}});
    player.Command("save_user_info", {{"type", "verify_code"}, {"value", "482913"}});
    player.Command("save_user_info", {{"type", "telephone"}, {"value", "+55 11 98765-4321"}}).OnEnd(*this, Note());
    ASSERT_TRUE(Await(1));
    EXPECT_THAT(log, HasSubstr("save_user_info"));
    for (const char* secret : {"hidden1", "482913", "98765", "hidden6", "hidden7", "token-1", "s-1"})
        EXPECT_THAT(log, Not(HasSubstr(secret)));
}

}
