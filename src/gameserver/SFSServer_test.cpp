#include "backend/SocialImpl.h"
#include "core/events/Line.h"
#include "engine/TestApp.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/ReplyKeys.h"
#include "gameserver/SFSLobby.h"
#include "gameserver/ServerLine.h"
#include "gameserver/TournamentEvents.h"
#include "wire/Server.h"
#include <gmock/gmock.h>

namespace {

// A game server that answers nothing by itself: the test says what players hear.
struct Table12 : wire::ServerGames {
    wire::Server server{*this, {.counts = false}}; // its answers come when the test says them
    wire::User* player = nullptr;
    wire::Room* room = nullptr;
    std::vector<std::string> asked;
    bool refuses = false;

    Table12()
    {
        server.Listen();
        server.AddZone("Zona12");
        server.AddZone("Generic");
        room = &server.AddRoom("Zona12", "Sala12");
    }
    std::optional<wire::Refused> Login(const std::string&, wire::User& user, const Value&, Value&) override
    {
        if (refuses) return wire::Refused{wire::Refusal::NoSuchName, {user.name}};
        player = &user;
        return {};
    }
    void Request(wire::User&, wire::Room*, const std::string& command, const Value&) override { asked.push_back(command); }
    void Gone(wire::User&) override { player = nullptr; }
};

struct Machine : SFSServer {
    Machine() : SFSServer(12) { On("jogada", &Machine::onSpin); }
    void onJoinRoom() override { callSFS("iniciar", Table{{"version", VERSION}}); }
    void onSpin(const Value& reply)
    {
        if (reply.Has("broken")) throw std::runtime_error("no such ball");
        EndSpin();
    }
    void OnMachineLogin(const Value& reply) override
    {
        SFSServer::OnMachineLogin(reply);
        login = ParseMachineLogin(reply);
    }
    bool Spin()
    {
        if (!StartSpin()) return false;
        callSFS("solicitajogada");
        return true;
    }
    events::ServerLoginEvent login;
};

struct SFSServerTest : testing::Test, Tracked {
    TestApp app;
    Table12 games;
    Machine* machine = nullptr;
    ServerLine* line = nullptr;
    std::vector<std::string> heard;
    events::ServerJackpotUpdateEvent jackpot;
    std::map<int, double> jackpots;
    bool lostInGame = false, leftLobby = false;
    std::shared_ptr<const TournamentData> tournament;

    SFSServerTest()
    {
        Storage::Instance().Init(Table{{"time", 1766448000}, {"levelMultiplier", 1}, {"chipsLevelMultiplier", 1},
            {"user", Table{{"id", "42"}}},
            {"score",
                Table{{"coins", 500}, {"chips", 5}, {"level", 3}, {"min_bets", Table{{"1", 1}, {"2", 2}, {"3", "5"}}},
                    {"max_bets", Table{{"1", 10}, {"2", 20}, {"3", 50}}}}},
            {"mobile_data", Table{{"settings", Table{{"sfs_ip", "127.0.0.1"}, {"sfs_port", games.server.Port()}}}}}});
        Hear<events::ServerConnectionLostEvent>();
        Hear<events::ServerConnectionRetryEvent>();
        Hear<events::ServerConnectionResumeEvent>();
        Hear<events::ServerDelayEvent>();
        Hear<events::ServerResponseEvent>();
        Hear<events::ServerInternalError>();
        Hear<events::ServerJackpotUpdateEvent>();
        Hear<events::ServerJackpotWinEvent>();
        Hear<events::ServerUpdateLeaguePoint>();
        Hear<events::ServerTournamentStartEvent>();
        Hear<events::ServerJoinTournament>();
        Hear<events::ServerDisconnectEvent>();
        Hear<events::ServerUpdateJackpotInLobby>();
        Hear<events::ShortHappyHoursEvent>();
    }

    void TearDown() override { KillRefs(); } // the connection still tells of its end

    template<class E> void Hear() { Events::Instance().AddListener(*this, &SFSServerTest::On<E>); }
    template<class E> void On(const E& event)
    {
        std::string name = typeid(E).name();
        name = name.substr(name.find_first_not_of("0123456789", name.find("events") + 6));
        heard.push_back(name.substr(0, name.size() - 1));
        if constexpr (std::is_same_v<E, events::ServerJackpotUpdateEvent>) jackpot = event;
        if constexpr (std::is_same_v<E, events::ServerConnectionLostEvent>) lostInGame = event.is_game_play;
        if constexpr (std::is_same_v<E, events::ServerDisconnectEvent>) leftLobby = event.isLobby;
        if constexpr (std::is_same_v<E, events::ServerUpdateJackpotInLobby>) jackpots = event.jackpots;
        if constexpr (std::is_same_v<E, events::ServerTournamentStartEvent>) tournament = event.tournamentData;
    }
    int Count(std::string_view name) const { return int(std::count(heard.begin(), heard.end(), name)); }

    void Run(float seconds = 0.1f)
    {
        for (float t = 0; t < seconds; t += 0.05f) {
            app.Step(0.05f);
            games.server.Update(app.clock.Real(), 1);
            app.Step(0.001f);
        }
    }
    void Enter()
    {
        games.asked.clear();
        line = &app.scene.Root().AddChild("Machine").Add<ServerLine>();
        machine = &line->Open(std::make_unique<Machine>());
        Run(1);
        ASSERT_EQ(games.room->count, 1);
        ASSERT_THAT(games.asked, testing::ElementsAre("iniciar"));
    }
    void Say(const char* command, Value reply = Table())
    {
        games.server.Send(*games.player, command, std::move(reply));
        Run();
    }
};

TEST_F(SFSServerTest, EntersTheRoomAndReadsWhatAllMachinesTell)
{
    Enter();
    EXPECT_TRUE(machine->CallInProgress());
    List bets{
        Table{{"bet", 100}, {"jackpotRate", 0.1}}, Table{{"bet", 200}, {"jackpotRate", 0.25}}, Table{{"bet", 500}, {"jackpotRate", 1.0}}};
    Say("respostainiciar",
        Table{{"betConfig", bets}, {"jackpot_min_bet", 5}, {"pigBank", 70.0}, {"happy_hours_start", "2026-01-01 10:00:00"},
            {"happy_hours_end", "2026-01-01 11:00:00"}});
    EXPECT_FALSE(machine->CallInProgress());
    EXPECT_EQ(machine->login.jackpot_min_bet, 5);
    EXPECT_EQ(machine->login.puzzle_min_bet, 0);
    EXPECT_EQ(Count("ShortHappyHoursEvent"), 1);
    EXPECT_EQ(Storage::Instance().PigBankCoins, 70);
    struct {
        double bet;
        int step;
    } cases[] = {{150, 200}, {140, 100}, {50, 100}, {900, 500}, {200, 200}};
    for (auto& each : cases) EXPECT_EQ(machine->GetBetVO(each.bet)->Value, each.step) << each.bet;

    Storage::Instance().CurrentBet("Sala12") = 200;
    Say("atualizaacumulado", Table{{"acumulado", 1000000.0}});
    EXPECT_EQ(jackpot.jackpot, 250000);
    machine->CallChangeBet();
    EXPECT_TRUE(jackpot.switchBet);
    Say("jackpotWin", Table{{"user_id", 41}, {"jackpot_double", 7.0}});
    EXPECT_EQ(Count("ServerJackpotWinEvent"), 0);
    for (Value id : {Value("42"), Value(42)}) Say("jackpotWin", Table{{"user_id", id}, {"jackpot_double", 400.0}, {"jackpotWin", 90}});
    EXPECT_EQ(Count("ServerJackpotWinEvent"), 2);
    Say("jackpotWin", Table{{"user_id", 42}, {"jackpot", 800}, {"jackpotWin", 90}});
    machine->CallChangeBet();
    EXPECT_EQ(jackpot.jackpot, 200);
    games.server.SetVariables(*games.player, {{"current_win_league_points", 12.5}});
    Run();
    EXPECT_EQ(Count("ServerUpdateLeaguePoint"), 1);
}

TEST_F(SFSServerTest, TellsOnceThatAnAnswerIsLate)
{
    Enter();
    Say("respostainiciar");
    for (int round = 1; round <= 2; ++round) {
        ASSERT_TRUE(machine->Spin());
        EXPECT_FALSE(machine->Spin()) << "a round is under way";
        Run(7);
        EXPECT_EQ(Count("ServerDelayEvent"), round);
        Say("jogada");
        EXPECT_FALSE(machine->CallInProgress());
    }
    machine->CallRecordLowBalance(5, "spin");
    Run(6);
    EXPECT_EQ(Count("ServerDelayEvent"), 2) << "nobody answers this one";
}

TEST_F(SFSServerTest, GivesUpASilentLineHoweverOftenThePlayerAsks)
{
    Enter();
    for (int i = 0; i < 7; ++i) {
        machine->callSFS("solicitajogada");
        Run(5);
    }
    EXPECT_EQ(Count("ServerConnectionLostEvent"), 1);
}

TEST_F(SFSServerTest, GoesOnAfterErrorsAndBrokenReplies)
{
    Enter();
    machine->Spin();
    Say("erro", Table{{"mensagem", "no coins"}});
    EXPECT_EQ(Count("ServerInternalError"), 1);
    EXPECT_TRUE(machine->Spin()) << "the next one may be bought";
    games.server.Send(*games.player, "jogada", Table{{"broken", true}});
    Say("jogada");
    EXPECT_TRUE(machine->Spin());
    EXPECT_EQ(Count("ServerConnectionLostEvent"), 0);
}

TEST_F(SFSServerTest, ComesBackWithoutLosingAWord)
{
    Enter();
    machine->Spin();
    games.server.Cut(*games.player);
    games.server.Send(*games.player, "jogada");
    Run(4);
    EXPECT_THAT(heard, testing::IsSupersetOf({"ServerConnectionRetryEvent", "ServerConnectionResumeEvent"}));
    EXPECT_FALSE(machine->SpinStarted());
    EXPECT_EQ(Count("ServerConnectionLostEvent"), 0);
}

TEST_F(SFSServerTest, TellsOnceThatTheConnectionIsLost)
{
    games.refuses = true;
    line = &app.scene.Root().AddChild("Machine").Add<ServerLine>();
    machine = &line->Open(std::make_unique<Machine>());
    Run(1);
    EXPECT_EQ(Count("ServerConnectionLostEvent"), 1) << "a refused login";
    EXPECT_TRUE(lostInGame);
    Run(70); // the server throws out players who don't log in
    EXPECT_EQ(Count("ServerConnectionLostEvent"), 1);

    games.refuses = false;
    Enter();
    machine->Spin();
    games.server.Kick(*games.player);
    Run(1);
    machine->callSFS("executado"); // the last ball arrives all the same
    Run(7);
    EXPECT_EQ(Count("ServerConnectionLostEvent"), 2);
    EXPECT_EQ(Count("ServerDelayEvent"), 0) << "nobody waits for an answer any more";
}

TEST_F(SFSServerTest, LeavesAtOnceWithItsView)
{
    Enter();
    line->Close();
    Run();
    EXPECT_EQ(games.player, nullptr) << "the server doesn't hold the player";
    EXPECT_TRUE(machine->Spin()) << "its view isn't gone yet, and harms nothing";
    line->object().Destroy();
    Run();
    EXPECT_EQ(Count("ServerDisconnectEvent"), 1);

    Enter();
    line->object().Destroy();
    Run();
    EXPECT_EQ(games.player, nullptr);
    EXPECT_EQ(Count("ServerDisconnectEvent"), 2);
}

TEST_F(SFSServerTest, TournamentsComeAsRecords)
{
    Enter();
    List zones{Table{{"fromRank", 1}, {"toRank", 1}, {"winningPrize", 500}, {"winGoldPrize", 200}}, Table{{"fromRank", 2}, {"toRank", 10}}};
    List players{Table{{"uid", "42"}, {"networkLogins", List{Table{{"network", "facebook"}}, Table{{"network", "google"}}}}}};
    Say("trm.start", Table{{"tourId", 7}, {"prizes", zones}, {"user_list", players}, {"isGold", true}});
    ASSERT_EQ(Count("ServerTournamentStartEvent"), 1);
    ASSERT_TRUE(tournament);
    EXPECT_TRUE(tournament->IsGolden);
    EXPECT_EQ(tournament->GetPrizeRank(), 10);
    EXPECT_EQ(tournament->PrizeZones[0].Prize, 700);
    EXPECT_TRUE(tournament->Players[0].IsMe());
    EXPECT_EQ(tournament->Players[0].Platform(), TournamentData::Player::PlatformType::Facebook);
    Say("join_tournament", Table{{"result", false}, {"message", "full"}});
    EXPECT_EQ(Storage::Instance().Coins, 500);
    Say("join_tournament", Table{{"result", true}, {"balance", 400.0}, {"hard_currency", 4.0}});
    EXPECT_EQ(Storage::Instance().Coins, 400);
    std::int64_t progress = 0;
    SocialImpl::Instance().UpdateMission = [&](const Value& told) { progress = told["mission_value"].Integer(); };
    Say("trm.end", Table{{"mission_id", 3}, {"mission_value", 2}});
    EXPECT_EQ(progress, 2);
    EXPECT_EQ(ReadTournamentList(
                  List{Table{{"startTimestamp", std::int64_t(1700000000999)}, {"isRunning", true}}, Table{{"startTimestamp", 5}}})[0]
                  .StartDateTime(),
        1700000000);
    auto history = ReadTournamentHistory(
        List{Table{{"name", "Cup"}, {"rank", "3"}, {"game_id", List{"39", 42}}, {"startTime", "11/14/2023 22:13:20"}, {"is_credit", "Y"}},
            Table()});
    EXPECT_THAT(history[0].GameIDs, testing::ElementsAre(39, 42));
    EXPECT_EQ(history[0].Date, 1700000000);
    EXPECT_TRUE(history[0].IsGet && !history[1].IsGet);
}

TEST_F(SFSServerTest, TheLobbysConnectionIsQuiet)
{
    auto& lobby = app.scene.Root().AddChild("Lobby").Add<ServerLine>().Open(std::make_unique<SFSLobby>());
    Run(1);
    lobby.CallJackpotInLobby(0);
    Run();
    EXPECT_THAT(games.asked, testing::ElementsAre("login_lobby"));
    Say("lobby_jackpot_update", Table{{"jackpot", List{Table{{"game_id", 3}, {"jackpot", 250.5}}, Table{{"jackpot", 1.0}}}}});
    EXPECT_THAT(jackpots, testing::ElementsAre(std::pair(3, 250.5)));
    games.server.Kick(*games.player);
    Run();
    EXPECT_TRUE(leftLobby);
    EXPECT_EQ(Count("ServerConnectionLostEvent") + Count("ServerDelayEvent"), 0);
}

TEST_F(SFSServerTest, BetStepsFollowTheLevel)
{
    EXPECT_THAT(SFSBingoUserVO().BetStepsList(), testing::ElementsAre(5, 10, 20, 50));
    Storage::Instance().Level = 9;
    EXPECT_THAT(SFSBingoUserVO().BetStepsList(), testing::IsEmpty());
}

}
