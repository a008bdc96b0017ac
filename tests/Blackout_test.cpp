#include "engine/Random.h"
#include "practice/TestPlayer.h"
#include "rules/rooms/Cards.h"
#include <chrono>
#include <cstdlib>
#include <deque>
#include <gtest/gtest.h>
#include <set>

// Four who race as people do: quick and slow, right and wrong, with all power-ups; they leave in mid-race, come back and lose the line.
namespace {

constexpr const char* Zone = "BlackoutZone";
constexpr int Coins = 100'000'000;

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

class Racer {
public:
    Racer(PracticeServer& server, int number)
        : player(server, "phone " + std::to_string(number)), m_Server(server), m_Random(std::uint64_t(number))
    {
        EXPECT_TRUE(player.SignIn());
        id = player.login["user"]["id"].Text();
        Script(R"("level": 20, "coins": )" + std::to_string(Coins));
        Enter();
    }
    Value Script(const std::string& told) { return m_Server.Script(R"({"player": )" + id + ", " + told + "}"); }
    void Enter() { player.Line().Connect("127.0.0.1", m_Server.GamePort()); }

    void CollectAll()
    {
        m_CollectsAll = true;
        Leave(0.01);
    }

    void Live()
    {
        if (m_Back && Now() > m_Back) {
            m_Back = 0;
            Enter();
        }
        wire::Client& line = player.Line();
        line.Update(Now());
        while (auto event = line.Next()) {
            using enum wire::Event::Kind;
            if (event->kind == Connection) line.Login(Zone, id, player.Session());
            else if (event->kind == RoomVariablesUpdate)
                for (const std::string& name : event->changed) OnRoom(name, (*event->room)[name]);
            else if (event->kind == UserVariablesUpdate && event->user == line.Me())
                for (const std::string& name : event->changed) OnMine(name, (*event->user)[name]);
            else if (event->kind == ExtensionResponse) OnReply(event->text, event->data);
            else if (event->kind == RoomJoinError) Race(); // he came too late, and has paid nothing
            else if (event->kind == LoginError) ADD_FAILURE() << event->text;
        }
    }

    TestPlayer player;
    std::string id;
    bool tired = false;                          // races no more
    std::map<std::string, double> awards;        // by round
    std::set<std::string> used, usedAfterReturn; // power-ups
    int rounds = 0;

private:
    void Call(const char* command, Table keys = {}) { player.Line().Call(command, std::move(keys), player.Line().LastRoom().get()); }
    void Remember(const Value& round)
    {
        double award = round["award"].Number();
        auto [known, isNew] = awards.emplace(round["id"].Text(), award);
        EXPECT_EQ(known->second, award) << "another award than was told";
        if (award > 0 && !round["collected"].Bool() && (m_CollectsAll || m_Random.Chance(0.6))) {
            player.Line().Call("collectAward", Table{{"collect_id", round["id"]}});
            player.Line().Call("collectAward", Table{{"collect_id", round["id"]}}); // a nervous finger
        }
    }
    void Race()
    {
        if (!tired) player.Line().Call("preBuyCard", Table{{"amount", 1}, {"multiple", int(m_Random.Between(1, 4))}});
    }
    void Leave(double seconds)
    {
        player.Leave();
        m_Back = Now() + seconds;
        m_Cards.clear();
        m_Balls.clear();
        m_Points.reset();
    }

    void OnReply(const std::string& command, const Value& reply)
    {
        bool mine = reply["userId"].Text() == id;
        if (command == "afterJoinZone") {
            for (std::size_t i = 0; i < reply["past_joined_rooms"].Size(); ++i) Remember(reply["past_joined_rooms"][i]);
            std::string room = reply["last_joined_room_id"].Text();
            m_Returned = !room.empty();
            m_Returned ? void(player.Line().Join(room)) : Race();
        } else if (command == "matching") {
            if (reply["result"].Bool()) return player.Line().Join(reply["roomName"].Text());
            player.Line().Leave();
            Race();
        } else if (command == "afterJoinRoom") Call("buyCard", {{"amount", reply["amount"]}, {"multiple", reply["multiplier"]}});
        else if (command == "preBuyCard" && mine && m_Random.Chance(0.1)) Leave(0.01); // he has changed his mind, and pays nothing
        else if (command == "numberSelect" && mine) {
            Count(reply, reply["numberIdx"].Int() >= 0);
            if (!reply["powerUpType"]) return;
            Call("usePowerUp", {{"powerup_id", reply["powerup_id"]}, {"type", reply["powerUpType"]}});
        } else if (command == "bingo" && mine) Count(reply, true);
        else if (command == "usePowerUp" && mine && reply["state"].Bool()) {
            (m_Returned ? usedAfterReturn : used).insert(reply["powerUpType"].Text());
            Table keys{{"powerup_id", reply["powerup_id"]}, {"type", reply["powerUpType"]}, {"choose_num", reply["luck_nums"][0]}};
            if (reply["powerUpType"].TextView() == "manualMark" && !m_Cards.empty())
                keys = keys.With({{"uuid", m_Cards.front().uuid}, {"index", int(m_Random.Below(25))}});
            if (reply["powerUpType"].TextView() == "manualMark" || reply["luck_nums"].Size()) Call("triggerPowerUp", keys);
        }
    }

    // What each tap brings and what he has agree, as long as he has heard all of them.
    void Count(const Value& reply, bool isGain)
    {
        int points = reply["points"].Int();
        if (m_Points && isGain) { EXPECT_EQ(points, *m_Points + reply["current_points"].Int() + reply["double_points_award"].Int()); }
        m_Points = points;
    }

    void OnRoom(const std::string& name, const Value& value)
    {
        if (name == "pointsByPlayer") {
            int before = 1 << 30;
            for (std::size_t i = 0; i < value.Size(); ++i) {
                const Value& user = value[i];
                int sum = 0;
                for (const char* part : {"markNum", "fastMarkBonus", "bingo", "multiBingo", "doubleBonus", "penalties"})
                    sum += user[part].Int();
                EXPECT_EQ(sum, user["points"].Int());
                EXPECT_LE(sum, before) << "the ranks aren't sorted";
                before = sum;
                if (user["playerId"].Text() == id && m_Points) EXPECT_EQ(sum, *m_Points);
            }
        }
        if (name != "gameState" || value.TextView() != "idle") return;
        ++rounds;
        m_Returned = false;
        m_Cards.clear();
        m_Balls.clear();
        m_Points.reset();
        player.Line().Leave();
        Race();
    }

    void OnMine(const std::string& name, const Value& value)
    {
        if (name == "pastJoinedRoom") Remember(value);
        if (name == "cards") {
            m_Cards.assign(1, {});
            EXPECT_TRUE(ReadRecord(value[0], m_Cards[0]));
            m_Cards[0].Init(5, 5);
        }
        if (name != "calledBingoNumbers" || m_Cards.empty() || !value.Size()) return;
        m_Balls = value.ListOf<int>();
        rooms::CardVO& card = m_Cards[0];
        int cell = m_Random.Chance(0.08) ? int(m_Random.Below(25)) : m_Random.Chance(0.9) ? card.GetIndex(m_Balls.back()) : -1;
        if (cell >= 0) Call("numberSelect", {{"uuid", card.uuid}, {"index", cell}});
        if (m_Random.Chance(0.3)) Call("bingo");
        if (m_Random.Chance(0.02)) Leave(0.02);
        else if (m_Random.Chance(0.01)) player.Line().Drop();
    }

    PracticeServer& m_Server;
    Random m_Random;
    double m_Back = 0;
    bool m_CollectsAll = false, m_Returned = false; // into a race that he had left
    std::vector<rooms::CardVO> m_Cards;
    std::vector<int> m_Balls;
    std::optional<int> m_Points;
};

}

TEST(BlackoutRaces, PayEachAwardOnceWhateverRacersDo)
{
    const char* more = std::getenv("LIVE_ROUNDS");
    int rounds = more ? std::atoi(more) : 6;
    PracticeServer server;
    std::deque<Racer> racers;
    for (int i = 1; i < 5; ++i) racers.emplace_back(server, i);
    auto live = [&](const std::function<bool()>& done) {
        for (double end = Now() + 30 + 3.0 * rounds; !done() && Now() < end;)
            for (Racer& racer : racers) racer.Live();
        return done();
    };
    ASSERT_TRUE(live([&] { return std::ranges::all_of(racers, [](Racer& racer) { return bool(racer.player.Line().Me()); }); }));
    racers.front().Script(R"("room": {"speed": 150})");
    ASSERT_TRUE(live([&] { return std::ranges::all_of(racers, [&](const Racer& racer) { return racer.rounds >= rounds; }); }))
        << "a race stands still";
    for (Racer& racer : racers) racer.tired = true;
    double until = Now() + 3;
    live([&] { return Now() > until; });

    for (Racer& racer : racers) racer.CollectAll();
    until = Now() + 1;
    live([&] { return Now() > until; });

    std::set<std::string> used, after;
    for (Racer& racer : racers) {
        Value account = racer.Script(R"("later": 0)")["player"];
        double paid = account["score"]["xp"].Number() - account["score"]["this_level_xp"].Number(); // each coin is a point of experience
        double has = account["score"]["coins"].Number(), won = 0;
        for (std::size_t i = 0; i < account["claim_bonuses"].Size(); ++i) has += account["claim_bonuses"][i]["coins"].Number();
        for (const auto& [round, award] : racer.awards) won += award;
        EXPECT_EQ(has, Coins - paid + won);
        EXPECT_GT(paid, 0);
        used.insert(racer.used.begin(), racer.used.end());
        after.insert(racer.usedAfterReturn.begin(), racer.usedAfterReturn.end());
    }
    EXPECT_EQ(used.size(), 5u) << "a power-up was never used";
    if (more) EXPECT_EQ(after.size(), 5u) << "a power-up was never used after a return";
}
