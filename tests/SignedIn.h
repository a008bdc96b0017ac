#pragma once
#include "EachFrame.h"
#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "core/SocialEngine.h"
#include "engine/TestApp.h"
#include "practice/PracticeServer.h"
#include <chrono>
#include <gtest/gtest.h>
#include <thread>

// The whole game on somebody's phone, for a player who may enter every machine and has coins for an evening.
struct Phone {
    Phone(PracticeServer& server, const App::Settings& game) : practice(server), app(game)
    {
        RegisterFeatures(app.types);
        EachFrame::Do(app, [this] { practice.CatchUp(); });
        SocialImpl::TheServer().url = practice.Url();
        app.scene.Load("main");
        Await([&] { return app.Shows("Ways In"); });
        SignIn();
        practice.Script(R"({"level": 60, "coins": 100000000, "chips": 100000})");
        SignIn();
        app.clock.SetTimeScale(8);
    }
    void SignIn()
    {
        Storage::Instance().Clean();
        auto& session = SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::GuestImpl);
        session->Login(Table());
        ASSERT_TRUE(Await([] { return bool(Storage::Instance().m_UserDataDictionary); }));
    }
    bool Await(std::function<bool()> condition, float seconds = 1000)
    {
        return app.StepUntil([&] {
            if (condition()) return true;
            std::this_thread::sleep_for(std::chrono::microseconds(200));
            return false;
        }, seconds);
    }

    PracticeServer& practice;
    TestApp app;
};

// A phone with a practice server of its own.
struct SignedIn : testing::Test, Tracked {
    SignedIn() : SignedIn({.strict = true}, TestApp::Headless()) {}
    SignedIn(const PracticeServer::Settings& server, const App::Settings& game) : practice(server), phone(practice, game) {}
    void SignIn() { phone.SignIn(); }
    bool Await(std::function<bool()> condition, float seconds = 1000) { return phone.Await(std::move(condition), seconds); }
    Value ServersScore() { return practice.Script(R"({"later": 0})")["player"]["score"]; }
    double ServersCoins() { return ServersScore()["coins"].Number(); }
    testing::AssertionResult Agree() // the game and the server soon have the same coins and chips
    {
        const Storage& storage = Storage::Instance();
        Value score;
        auto same = [&] {
            score = ServersScore();
            return score["coins"].Number() == double(storage.Coins) && score["chips"].Number() == double(storage.Chips);
        };
        if (Await(same, 60)) return testing::AssertionSuccess();
        return testing::AssertionFailure() << "the server keeps " << score["coins"].Text() << " coins and " << score["chips"].Text()
                                           << " chips, the game " << double(storage.Coins) << " and " << double(storage.Chips);
    }

    PracticeServer practice;
    Phone phone;
    TestApp& app = phone.app;
};
