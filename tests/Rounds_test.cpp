#include "backend/SocialImpl.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "core/events/Server.h"
#include "engine/TestApp.h"
#include "gameserver/SFSLobby.h"
#include "gameserver/ServerLine.h"
#include "practice/PracticeServer.h"
#include "rules/bingo/Machine.h"
#include <chrono>
#include <gtest/gtest.h>
#include <thread>

// The game's way to its servers without its screens: whoever builds a view finds here what comes over the line, and when.
namespace {

constexpr int Circus = 39;

struct Rounds : testing::Test, Tracked {
    Rounds()
    {
        Listen<events::ServerLoginEvent>();
        Listen<events::ServerSpinEvent>();
        Listen<events::ServerEBEvent>();
        Listen<events::ServerRoundOverResponseEvent>();
        Listen<events::ServerInternalError>();
        Listen<events::ServerUpdateJackpotInLobby>();
    }
    template<class E> void Listen() { Events::Instance().AddListener(*this, &Rounds::Hear<E>); }
    template<class E> void Hear(const E& event) { heard = &typeid(E), told = event.param; }

    template<class E> Value Await()
    {
        auto come = [&] {
            if (heard && *heard == typeid(E)) return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(1));             // the server is as quick as in an evening, the test's clock quicker
            return false;
        };
        EXPECT_TRUE(app.StepUntil(come, 30)) << typeid(E).name();
        heard = nullptr;
        return told;
    }
    template<class S, class... A> S& Open(A... to) { return app.scene.Root().GetOrAdd<ServerLine>().Open(std::make_unique<S>(to...)); }

    void Agree(const char* when)
    {
        Value score = practice.Script(R"({"later": 0})")["player"]["score"];
        const Storage& storage = Storage::Instance();
        EXPECT_EQ(score["coins"].Number(), double(storage.Coins)) << when;
        EXPECT_EQ(score["chips"].Number(), double(storage.Chips)) << when;
        EXPECT_EQ(score["xp"].Number(), double(storage.Experience)) << when;
    }

    PracticeServer practice;
    TestApp app;
    const std::type_info* heard = nullptr;
    Value told;
};

TEST_F(Rounds, LeaveBothSidesWithTheSameBalances)
{
    SocialImpl::TheServer().url = practice.Url();
    auto& session = SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::GuestImpl);
    session->Login(Table());
    ASSERT_TRUE(app.StepUntil([] { return bool(Storage::Instance().m_UserDataDictionary); }));
    Agree("signed in");

    auto& lobby = Open<SFSLobby>();
    Await<events::ServerLoginEvent>();
    lobby.CallJackpotInLobby(0);
    EXPECT_GT(Await<events::ServerUpdateJackpotInLobby>()["jackpots"].Size(), 0u);

    auto& machine = Open<SFSBingoV2Impl>(Circus);
    auto rules = bingo::ReadMachines(app.files).at(Circus);
    Value login = Await<events::ServerLoginEvent>();
    auto numbers = login["cardNumbers"].As<std::vector<int>>().value();
    Agree("at the machine");

    int open = login["cardQtd"].Int(), bought = 0;
    for (int round = 1; round <= 20; ++round) {
        SCOPED_TRACE(round);
        int bet = machine.Bets()[std::size_t(round) % machine.Bets().size()].Value;
        bingo::Cards cards(rules, {numbers.begin(), numbers.end()}, open);
        machine.CallSpin(bet, open);
        Value draw = Await<events::ServerSpinEvent>();
        for (std::size_t i = 0; i < draw["numbers"].Size(); ++i) cards.Mark(draw["numbers"][i].Int());
        Agree("drawn");
        while (draw["isExtraBallPendding"].Bool() && !draw["isMegaBallPending"].Bool() && bought < 2 * round) {
            machine.callGetEB();
            draw = Await<events::ServerEBEvent>();
            cards.Mark(draw["number"].Int());
            Agree("bought");
            ++bought;
        }
        EXPECT_EQ(draw["win"].Number(), double(cards.Prize() * bet)) << "what the cards show";
        if (draw["isExtraBallPendding"].Bool()) machine.callCollectCredits();
        else machine.CallRoundOver();
        EXPECT_EQ(Await<events::ServerRoundOverResponseEvent>()["totalWin"].Number(), double(cards.Prize() * bet));
        Agree("over");
    }
    EXPECT_GT(bought, 0);
}

}
