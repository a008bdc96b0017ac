#include "SignedIn.h"
#include "bingo/engine/OldServer.h"
#include "bingo/engine/QABingo.h"
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/classic/MultiplayerQA.h"
#include <gmock/gmock.h>
#include <numeric>
#include <set>

// Servers that answer without a line, to try out a machine. They only exist in test builds.
#ifndef NDEBUG
namespace {

struct QaServers : SignedIn {
    QaServers()
    {
        Events::Instance().AddListener(*this, &QaServers::OnSpin);
        Events::Instance().AddListener(*this, &QaServers::OnBall);
        Events::Instance().AddListener(*this, &QaServers::OnLogin);
        Events::Instance().AddListener(*this, &QaServers::OnEnd);
    }
    void OnSpin(const events::ServerSpinEvent& e) { draw = e.numbers; }
    void OnBall(const events::ServerEBEvent& e)
    {
        extra.push_back(e.number);
        more = e.isExtraBallPendding;
    }
    void OnLogin(const events::ServerLoginEvent&) { ++logins; }
    void OnEnd(const events::ServerRoundOverResponseEvent&) { ++ends; }
    std::vector<int> draw, extra;
    bool more = true;
    int logins = 0, ends = 0;
};

TEST_F(QaServers, DrawWhatTheyAreTold)
{
    QABingoImpl server;
    server.Connect();
    EXPECT_TRUE(Await([&] { return logins == 1; }));
    std::vector<int> told(35);
    std::iota(told.begin(), told.end(), 5);
    server.callSimulate(told, true);
    server.CallSpin(1, 4);
    EXPECT_EQ(draw, std::vector<int>(told.begin(), told.begin() + 30));
    for (int ball = 0; ball < 12; ++ball) server.callGetEB();
    EXPECT_EQ(extra.size(), 11u) << "as many as were announced";
    EXPECT_FALSE(more);
    EXPECT_TRUE(std::equal(told.begin() + 30, told.end(), extra.begin()));
    server.callSimulate({7, 8}, false);
    server.CallSpin(1, 4);
    EXPECT_EQ(std::set<int>(draw.begin(), draw.end()).size(), 30u) << "what was missing is drawn";
    server.callResetSimulate();
    server.CallSpin(1, 4);
    EXPECT_EQ(std::set<int>(draw.begin(), draw.end()).size(), 30u);
    server.CallRoundOver();
    EXPECT_EQ(ends, 1);
}

// The same round for ever: its texts tell places on the first cards of the table.
TEST_F(QaServers, PlayTheSameOldRoundAgainAndAgain)
{
    SFSBingoQAV1Impl server(48);
    for (int round = 1; round <= 2; ++round) {
        extra.clear();
        server.CallSpin(1, 4);
        ASSERT_EQ(draw.size(), 30u);
        EXPECT_EQ(std::vector<int>(draw.begin(), draw.begin() + 6), (std::vector{37, 63, 11, 14, 88, 47}));
        for (std::size_t ball = 1; ball <= 11; ++ball) {
            server.callGetEB();
            ASSERT_TRUE(Await([&] { return extra.size() == ball; }));
        }
        EXPECT_EQ(extra, (std::vector{32, 79, 43, 87, 33, 81, 13, 41, 67, 54, 25}));
        EXPECT_FALSE(more);
        server.CallRoundOver();
        EXPECT_EQ(ends, round);
    }
}

TEST_F(QaServers, BuyCardsInBingoHallWithoutAPress)
{
    SocialEngine::Instance().loadView("Multiplayer");
    ASSERT_TRUE(Await([] { return BingoRoom::Open() && BingoRoom::Open()->IsIn(); }));
    BingoRoom::Open()->object().Add<MultiplayerQA>().m_SFSCall = MultiplayerQA::SFSCall::buyCard;
    EXPECT_TRUE(Await([] { return BingoRoom::Open()->HasCards(); }));
}

}
#endif
