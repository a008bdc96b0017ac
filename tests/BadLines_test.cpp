#include "BadLine.h"
#include "airplane/AirPlaneServer.h"
#include "backend/SettingsVO.h"
#include "backend/SocialImpl.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "bonuses/HourlyBonusController.h"
#include "core/Device.h"
#include "core/events/Line.h"
#include "core/events/Rounds.h"
#include "core/events/Session.h"
#include "engine/Json.h"
#include "engine/TestApp.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameserver/SFSLobby.h"
#include "gameserver/ServerLine.h"
#include "models/MissionModel.h"
#include "models/PendingRounds.h"
#include "models/PuzzleModel.h"
#include "models/RegisterModels.h"
#include "multibingo/SFSMultiplayerServer.h"
#include "practice/PracticeServer.h"
#include "wire/Client.h"
#include "wire/Server.h"
#include <chrono>
#include <filesystem>
#include <gtest/gtest.h>
#include <typeindex>

// An evening in which the network cuts, halves, doubles or swallows one message: each in turn, on its way there or back. The
// player has in the end what he has after an evening without a fault, and both sides agree on it.
namespace {

using Door = BadLine::Door;
using What = BadLine::What;
constexpr int Circus = 39, Bet = 1, Drawn = 30, FinishedMission = 902, FinishedLevel = 30;
constexpr const char* Words[] = {"", "Cut", "Halved", "Doubled", "Swallowed", "Delayed", "Silenced"};

class Evening : public Tracked {
public:
    Evening(PracticeServer& server, Door door, const BadLine::Fault& fault, std::string device = {})
        : m_Server(server), web(Door::Web, server.WebPort(), door == Door::Web ? fault : BadLine::Fault()),
          games(Door::Games, server.GamePort(), door == Door::Games ? fault : BadLine::Fault())
    {
        static int devices = 0;
        Device::Instance().ID = device.empty() ? "phone " + std::to_string(++devices) : std::move(device); // a new one: a new player
        Listen<events::SocialLoginEvent>();
        Listen<events::ServerLoginEvent>();
        Listen<events::ServerSpinEvent>();
        Listen<events::ServerEBEvent>();
        Listen<events::ServerRoundOverResponseEvent>();
        Listen<events::ServerConnectionLostEvent>();
        Listen<events::ServerRoomJoinEvent>();
        Listen<events::MultiplayerResponseBuyCard>();
        Listen<events::UpdateBetDataEvent>();
    }

    // What the player has in the end.
    double Play()
    {
        SignIn();
        Until([] { CallCollectHourly(); }, [] { return Storage::Instance().HourlyBonusTime > Storage::Instance().ServerTime + 60; },
            "the bonus");
        SFSBingoV2Impl& machine = Enter();
        PlayRound(machine);
        Spin(machine);
        Open<SFSLobby>("the lobby"); // in mid-round
        auto& claims = PendingRoundVOs();
        SocialImpl::Instance().HasRoundPending = true;
        Until([] { CallGetClaimBonuses(); }, [&] { return !claims.empty(); }, "the round that was left");
        double before = Storage::Instance().Coins;
        if (!claims.empty()) CallCollectPendingBonus(std::string(claims[0].m_ID));
        Until([] {}, [&] { return Storage::Instance().Coins > before && Agree(); }, "its prize, on both sides");
        return Coins();
    }

    // Buys a card in Bingo Hall, or bets on a flight, and goes home, whatever has come of it. Answers what he has spent before.
    double VisitRoom(bool flies)
    {
        SignIn();
        double before = Coins(), spent = 0;
        auto pay = [&](RoomClient& room, const std::function<void()>& ask) {
            Wait([&] { return Count<events::ServerRoomJoinEvent>() > 0; });
            if (room.GetRoom()) ask();
            Wait([&] { return Count<events::MultiplayerResponseBuyCard>() + Count<events::UpdateBetDataEvent>() > 0; });
            spent = before - Coins();
        };
        if (flies) {
            SFSAirPlaneServer& flight = Open<SFSAirPlaneServer>("the flight", 101);
            pay(flight, [&] { flight.CallBet(1, 0); });
        } else {
            SFSMultiplayerServer& hall = Open<SFSMultiplayerServer>("the hall", 72);
            pay(hall, [&] { hall.BuyCard(1, 1); });
        }
        Open<SFSLobby>("the lobby");
        // As in the lobby, which asks a second time: the word that he has left may come after the first answer, and brings the stake back.
        Until(AskForClaims, [this] { return Agree(); }, "the same coins on both sides");
        return spent;
    }

    // A mission and a puzzle are finished, and the mission's points bring the prize of the week. He collects all of it, in a hurry, and
    // asks for the missions meanwhile. Answers the chips that he has then.
    double CollectPrizes()
    {
        RegisterModels();
        SignIn();
        if (Storage::Instance().Level < FinishedLevel) { // all lies before him
            m_Server.Script(FinishedThings(Storage::Instance().UserID));
            SignIn();
        }
        auto& missions = *SocialImpl::Instance().Get<MissionModel>();
        auto& puzzles = *SocialImpl::Instance().Get<PuzzleModel>();
        auto waits = [&] { return missions.HasPrize() && !missions.WeekIsDone(); };
        Until([&] {
            missions.CallGetMission();
            if (waits()) missions.CallCollectMission(FinishedMission);
            if (puzzles.Open()->ID == 1) CallCollectPuzzle();
            missions.CallGetMission();
        }, [&] { return !waits() && puzzles.Open()->ID != 1; }, "the prizes of a mission and a puzzle");
        Until([&] {
            missions.CallGetMission();
            missions.CallCollectWeekMission();
        }, [&] { return !missions.WeekIsDone(); }, "the prize of the week");
        Until([] {}, [&] { return Agree() && HasSameTasks(missions, puzzles); }, "the same missions and puzzles on both sides");
        return Storage::Instance().Chips;
    }

    void At(int request, std::function<void()> call) // once it has left for the backend
    {
        m_CallAt = request;
        m_Call = std::move(call);
    }

    // The player goes on after the fault.
    void GoOn()
    {
        PlayRound(Enter());
        EXPECT_TRUE(Agree());
    }

private:
    template<class E> void Listen() { Events::Instance().AddListener(*this, &Evening::Hear<E>); }
    template<class E> void Hear(const E& event)
    {
        ++m_Heard[typeid(E)];
        if constexpr (std::is_same_v<E, events::ServerLoginEvent>) m_Numbers = event.cardNumbers;
        if constexpr (std::is_same_v<E, events::ServerSpinEvent>) m_Offered = event.isExtraBallPendding;
    }
    template<class E> int Count() { return m_Heard[typeid(E)]; }

    bool Wait(const std::function<bool()>& done, float atMost = 25)
    {
        return m_App.StepUntil([&] {
            std::this_thread::sleep_for(std::chrono::microseconds(200));
            web.CatchUp();
            games.CatchUp();
            m_Server.CatchUp();
            if (m_Call && web.Passed(true) > m_CallAt) std::exchange(m_Call, {})();
            return done();
        }, atMost);
    }

    // Tries again what didn't go through, as a player would.
    void Until(const std::function<void()>& ask, const std::function<bool()>& done, const char* what)
    {
        for (int tries = 0; tries < 4; ++tries) {
            ask();
            if (Wait(done, 60)) return;
        }
        ADD_FAILURE() << "never came: " << what;
        throw std::runtime_error(what);
    }

    void SignIn()
    {
        int before = Count<events::SocialLoginEvent>();
        SocialImpl::TheServer().url = "http://127.0.0.1:" + std::to_string(web.Port()) + "/";
        Until([] {
            SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::GuestImpl);
            SocialImpl::Instance().Login(Table());
        }, [&] { return Count<events::SocialLoginEvent>() > before; }, "the sign-in");
        WriteLoginData("mobile_data.settings.sfs_port", games.Port());
    }

    template<class S, class... A> S& Open(const char* what, A... to)
    {
        int before = Count<events::ServerLoginEvent>();
        S* server = nullptr;
        Until([&] { server = &m_App.scene.Root().GetOrAdd<ServerLine>().Open(std::make_unique<S>(to...)); },
            [&] { return Count<events::ServerLoginEvent>() > before; }, what);
        return *server;
    }

    SFSBingoV2Impl& Enter()
    {
        auto& machine = Open<SFSBingoV2Impl>("the machine", Circus);
        m_Lost = Count<events::ServerConnectionLostEvent>();
        return machine;
    }

    template<class E> void Ask(const std::function<void()>& ask)
    {
        int before = Count<E>();
        bool asked = false;
        Until([&] {
            if (!std::exchange(asked, true)) ask();
        }, [&] { return Count<E>() > before; }, typeid(E).name());
        EXPECT_EQ(Count<E>(), before + 1);
        EXPECT_EQ(Count<events::ServerConnectionLostEvent>(), m_Lost) << "the player stays at his machine";
    }

    // The first card's top row wins, and the second one misses a ball, which is on offer.
    void Spin(SFSBingoV2Impl& machine)
    {
        m_Server.Script(R"({"player": )" + Storage::Instance().UserID.Get() + R"(, "result": {"free": 0, "balls": )" + WriteJson(Balls()) +
            R"(, "extra": [)" + std::to_string(m_Numbers[9]) + "]}}");
        Ask<events::ServerSpinEvent>([&] { machine.CallSpin(Bet, 4); });
    }

    void PlayRound(SFSBingoV2Impl& machine)
    {
        Spin(machine);
        ASSERT_TRUE(m_Offered);
        Ask<events::ServerEBEvent>([&] { machine.callGetEB(); });
        Ask<events::ServerRoundOverResponseEvent>([&] { machine.callCollectCredits(); });
    }

    Value Balls() const
    {
        std::vector<int> balls(m_Numbers.begin(), m_Numbers.begin() + 9);
        for (std::size_t i = 15; balls.size() < Drawn; i += 2) balls.push_back(m_Numbers[i]);
        return Value::ArrayOf(balls);
    }

    static std::string FinishedThings(const std::string& player)
    {
        return R"({"player": )" + player + R"(, "level": 30, "give": [{"type": "puzzle", "data": [1, 2, 3, 4, 5, 6, 7, 8, 9]}],
            "login": {"mission": {"unlock_level": 3, "end_time": 1767800000, "score": 90, "score_target": 100,
            "score_reward_items": [{"type": "chips", "data": 7}], "task_list": [
            {"id": 901, "type": 2, "text": "mission_slot_coins", "counts": "coins", "value": 1200, "target": 50000, "score": 15,
                "reward_items": [{"type": "chips", "data": 10}]},
            {"id": 902, "type": 1, "text": "mission_play_bingo", "counts": "rounds", "value": 20, "target": 20, "score": 10,
                "reward_items": [{"type": "chips", "data": 20}]}]}}})";
    }

    static std::string Told(int score, const std::vector<MissionVO>& missions, const std::vector<PuzzleVO>& puzzles)
    {
        std::string all = std::to_string(score);
        for (const MissionVO& each : missions) all += " " + std::to_string(each.ID) + ":" + std::to_string(each.Value);
        for (const PuzzleVO& each : puzzles) all += " " + std::to_string(int(each.Status)) + ":" + std::to_string(each.Pieces.size());
        return all;
    }
    bool HasSameTasks(const MissionModel& missions, const PuzzleModel& puzzles)
    {
        Value kept = m_Server.Script(R"({"later": 0, "player": )" + Storage::Instance().UserID.Get() + "}")["player"];
        return Told(missions.WeekScore, missions.Missions(), puzzles.Puzzles) ==
            Told(kept["mission"]["score"].Int(), ReadRecords<MissionVO>(kept["mission"]["task_list"]),
                ReadRecords<PuzzleVO>(kept["puzzle"]));
    }

    Value Score() { return m_Server.Script(R"({"later": 0, "player": )" + Storage::Instance().UserID.Get() + "}")["player"]["score"]; }
    double Coins() { return Score()["coins"].Number(); }
    bool Agree()
    {
        Value score = Score();
        return score["coins"].Number() == Storage::Instance().Coins && score["chips"].Number() == Storage::Instance().Chips;
    }

    PracticeServer& m_Server;
    TestApp m_App;
    std::map<std::type_index, int> m_Heard;
    bool m_Offered = false;     // a ball, after the draw
    std::vector<int> m_Numbers; // on the player's cards
    int m_Lost = 0, m_CallAt = 0;
    std::function<void()> m_Call;

public:
    BadLine web, games;
};

struct BadLines : testing::TestWithParam<std::tuple<Door, bool, What>> {};

TEST_P(BadLines, LeaveThePlayerWhatIsHis)
{
    auto [door, asked, what] = GetParam();
    PracticeServer server;
    double coins = 0;
    int messages = 0;
    {
        Evening good(server, door, {});
        coins = good.Play();
        messages = (door == Door::Web ? good.web : good.games).Passed(asked);
    }
    ASSERT_GE(messages, 5);
    for (int message = 0; message < messages; ++message) {
        SCOPED_TRACE("message " + std::to_string(message));
        Evening bad(server, door, {what, asked, message});
        EXPECT_EQ(bad.Play(), coins);
        bad.GoOn();
    }
}

struct BadPrizes : testing::TestWithParam<std::tuple<bool, What>> {};

TEST_P(BadPrizes, ArePaidOnceAndBothSidesKnowWhatComesNext)
{
    auto [asked, what] = GetParam();
    PracticeServer server;
    double chips = 0;
    int messages = 0;
    {
        Evening good(server, Door::Web, {});
        chips = good.CollectPrizes();
        messages = good.web.Passed(asked);
    }
    for (int message = 0; message < messages; ++message) {
        SCOPED_TRACE("message " + std::to_string(message));
        EXPECT_EQ(Evening(server, Door::Web, {what, asked, message}).CollectPrizes(), chips);
    }
}

TEST(KilledBetweenPrizes, AServerOrAGamePaysEachOnce)
{
    const std::string folder = testing::TempDir() + "prizes-" + std::to_string(getpid());
    std::filesystem::remove_all(folder); // of a run that was killed, and had the same number
    std::optional<PracticeServer> server(std::in_place, PracticeServer::Settings{.folder = folder});
    double chips = 0;
    int requests = 0;
    {
        Evening good(*server, Door::Web, {});
        chips = good.CollectPrizes();
        requests = good.web.Passed(true);
    }
    struct Killed {};
    for (bool kills : {false, true})
        for (int request = 0; request < requests; ++request) {
            SCOPED_TRACE((kills ? "the game at request " : "the server at request ") + std::to_string(request));
            const std::string device = "killed " + std::to_string(request) + (kills ? " game" : "");
            try {
                Evening evening(*server, Door::Web, {}, device);
                evening.At(request, [&] {
                    if (kills) throw Killed();
                    PracticeServer::Settings same{.folder = folder, .webPort = server->WebPort(), .gamePort = server->GamePort()};
                    server->Kill();
                    server.reset();
                    server.emplace(same);
                });
                EXPECT_EQ(evening.CollectPrizes(), chips);
            } catch (const Killed&) {
                EXPECT_EQ(Evening(*server, Door::Web, {}, device).CollectPrizes(), chips);
            }
        }
    server.reset();
    std::filesystem::remove_all(folder);
}

struct BadRoomLines : testing::TestWithParam<std::tuple<What, bool>> {};

TEST_P(BadRoomLines, ShowTheTrueBalanceAtHome)
{
    auto [what, flies] = GetParam();
    PracticeServer server;
    server.LetPass(0); // from now on the rooms' clocks stand still: cards and bets are sold all the time
    for (bool asked : {true, false}) {
        Evening good(server, Door::Games, {});
        EXPECT_GT(good.VisitRoom(flies), 0);
        for (int message = 3; message < good.games.Passed(asked); ++message) {
            SCOPED_TRACE((asked ? "request " : "answer ") + std::to_string(message));
            Evening(server, Door::Games, {what, asked, message}).VisitRoom(flies);
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Games, BadRoomLines,
    testing::Combine(testing::Values(What::Cut, What::Double, What::Swallow, What::Delay), testing::Bool()), [](const auto& info) {
        return Words[int(std::get<0>(info.param))] + std::string(std::get<1>(info.param) ? "InTheCrashGame" : "InBingoHall");
    });

// A room in which the house says numbers, and the player answers each.
struct Counting : wire::ServerGames {
    std::optional<wire::Refused> Login(const std::string&, wire::User&, const Value&, Value&) override { return {}; }
    void Request(wire::User&, wire::Room*, const std::string& command, const Value&) override { heard.push_back(command); }
    void Gone(wire::User&) override {}
    std::vector<std::string> heard;
};

struct BrokenTalks : testing::TestWithParam<std::tuple<What, bool>> {};

TEST_P(BrokenTalks, GoOnWithoutAWordLostOrHeardTwice)
{
    constexpr int JoinedAfter = 4, Words = 6; // the line may break once he is in the room
    auto [what, asked] = GetParam();
    for (int message = JoinedAfter; message < JoinedAfter + Words; ++message) {
        SCOPED_TRACE("message " + std::to_string(message));
        Counting games;
        wire::Server server(games);
        server.Listen();
        wire::Room& room = server.AddRoom("Zone", "Room");
        BadLine line(Door::Games, server.Port(), {what, asked, message});
        wire::Client client;
        std::vector<std::string> heard, wanted;
        double now = 0;
        auto await = [&](const std::function<bool()>& done) {
            for (int i = 0; i < 5000 && !done(); ++i) {
                now += 0.01;
                server.Update(now, 1);
                client.Update(now);
                while (auto event = client.Next()) {
                    if (event->kind == wire::Event::Connection) client.Login("Zone", "ann");
                    if (event->kind == wire::Event::Login) client.Join("Room");
                    if (event->kind != wire::Event::RoomVariablesUpdate) continue;
                    heard.push_back((*event->room)["word"].Text());
                    client.Call(heard.back());
                }
            }
        };
        client.Connect("127.0.0.1", line.Port());
        await([&] { return bool(client.LastRoom()); });
        for (int word = 0; word < Words; ++word) {
            wanted.push_back(std::to_string(word));
            server.SetVariables(room, {{"word", wanted.back()}});
            if (word % 2) await([&] { return games.heard.size() >= wanted.size(); }); // two at a time
        }
        EXPECT_EQ(heard, wanted);
        EXPECT_EQ(games.heard, wanted);
    }
}

INSTANTIATE_TEST_SUITE_P(Games, BrokenTalks, testing::Combine(testing::Values(What::Cut, What::Halve, What::Silence), testing::Bool()),
    [](const auto& info) { return Words[int(std::get<0>(info.param))] + std::string(std::get<1>(info.param) ? "Requests" : "News"); });

std::string NameOf(const testing::TestParamInfo<BadLines::ParamType>& info)
{
    auto [door, asked, what] = info.param;
    return std::string(Words[int(what)]) + (asked ? "Requests" : "Answers") + (door == Door::Web ? "OfTheBackend" : "OfTheGameServers");
}

INSTANTIATE_TEST_SUITE_P(Games, BadLines,
    testing::Combine(testing::Values(Door::Games), testing::Bool(),
        testing::Values(What::Cut, What::Halve, What::Double, What::Swallow, What::Delay, What::Silence)),
    NameOf);
INSTANTIATE_TEST_SUITE_P(Web, BadLines,
    testing::Combine(testing::Values(Door::Web), testing::Bool(), testing::Values(What::Cut, What::Halve, What::Swallow, What::Delay)),
    NameOf);
INSTANTIATE_TEST_SUITE_P(Web, BadPrizes,
    testing::Combine(testing::Bool(), testing::Values(What::Cut, What::Halve, What::Swallow, What::Delay)),
    [](const auto& info) { return Words[int(std::get<1>(info.param))] + std::string(std::get<0>(info.param) ? "Requests" : "Answers"); });
// nobody repeats an answer there
INSTANTIATE_TEST_SUITE_P(
    Repeated, BadPrizes, testing::Values(std::tuple(true, What::Double)), [](const auto&) { return std::string("DoubledRequests"); });
INSTANTIATE_TEST_SUITE_P(Repeated, BadLines, testing::Values(std::tuple(Door::Web, true, What::Double)), NameOf);

}
