#include "engine/Random.h"
#include "practice/TestPlayer.h"
#include "rules/rooms/CountPatterns.h"
#include <cmath>
#include <cstdlib>
#include <chrono>
#include <deque>
#include <gtest/gtest.h>
#include <set>

// Four who play in one room as people do: they tap, doze, leave in mid-round, come back and lose the line.
namespace {

constexpr const char* Zone = "MultiplayerZone";

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

// One end of a line into the room. What it hears of rounds it keeps, to be compared.
class Visitor {
public:
    Visitor(PracticeServer& server, int number, int game) : player(server, "phone " + std::to_string(number)), m_Server(server), m_Room("Multi" + std::to_string(game)), m_IsHall(game == 72), m_Random(std::uint64_t(number))
    {
        EXPECT_TRUE(player.SignIn());
        id = player.login["user"]["id"].Text();
        Script(R"("level": 20, "coins": 1000000)");
        Enter();
    }
    virtual ~Visitor() = default;
    Value Script(const std::string& told) { return m_Server.Script(R"({"player": )" + id + ", " + told + "}"); }
    void Enter() { player.Line().Connect("127.0.0.1", m_Server.GamePort()); }

    virtual void Live()
    {
        wire::Client& line = player.Line();
        line.Update(Now());
        while (auto event = line.Next()) {
            using enum wire::Event::Kind;
            if (event->kind == Connection) line.Login(Zone, id, player.Session());
            else if (event->kind == Login) line.Join(m_Room);
            else if (event->kind == RoomVariablesUpdate) for (const std::string& name : event->changed) OnRoom(name, (*event->room)[name]);
            else if (event->kind == UserVariablesUpdate && event->user == line.Me()) for (const std::string& name : event->changed) OnMine(name, (*event->user)[name]);
            else if (event->kind == ExtensionResponse) OnReply(event->text, event->data);
            else if (event->kind == LoginError || event->kind == RoomJoinError) ADD_FAILURE() << event->text;
        }
    }

    TestPlayer player;
    std::string id;
    std::vector<std::vector<int>> draws;

protected:
    virtual void OnRoom(const std::string& name, const Value& value)
    {
        if (name == "calledBingoNumbers") m_Balls = value.As<std::vector<int>>().value_or(std::vector<int>());
        if (name == "gameState" && value.TextView() == "idle" && !m_Balls.empty()) draws.push_back(m_Balls);
    }
    virtual void OnMine(const std::string&, const Value&) {}
    virtual void OnReply(const std::string&, const Value&) {}
    void Call(const char* command, Table keys) { player.Line().Call(command, std::move(keys), player.Line().LastRoom().get()); }

    PracticeServer& m_Server;
    std::string m_Room;
    bool m_IsHall;
    Random m_Random;
    std::vector<int> m_Balls;
};

// Taps, dozes, leaves in mid-round, comes back, loses the line.
class Guest final : public Visitor {
public:
    using Visitor::Visitor;
    void Live() override
    {
        if (m_Back && Now() > m_Back) m_Back = 0, Enter();
        Visitor::Live();
    }
    bool tired = false;                                            // buys no more
    int coins = 0;                                                 // that power-ups have brought, as the price of a card counts

private:
    void OnRoom(const std::string& name, const Value& value) override
    {
        Visitor::OnRoom(name, value);
        if (name == "countDown" && value.Int() > 6 && !m_Bought && !tired && m_Random.Chance(0.3)) {
            m_Bought = true;
            Call("buyCard", Table{{"amount", int(m_Random.Between(1, 4))}, {"multiple", 2}});
        }
        if (name != "calledBingoNumbers" || m_Balls.empty()) return;
        for (rooms::CardVO& card : m_Cards)
            if (int cell = card.GetIndex(m_Balls.back()); card.SelectNumber(cell) && !m_Dozes) {
                Call("numberSelect", {{"uuid", card.uuid}, {"index", cell}});
                for (const char* coins : {"coinsBox", "coinsAwardThree", "coinsAwardFive", "coinsBall", "numbersBall"}) Call("triggerPowerUp", {{"type", coins}, {"uuid", card.uuid}, {"index", cell}});
                Claim(card, cell);
            }
        if (m_Random.Chance(0.01)) player.Leave(), m_Back = Now() + 0.04, m_Cards.clear(), m_Balls.clear(), m_Bought = false;
        else if (m_Random.Chance(0.01)) player.Line().Drop();
    }

    void OnReply(const std::string& command, const Value& reply) override
    {
        if (command == "numberSelect" && reply["energy"].Number() >= 1) Call("usePowerUp", {{"type", reply["type"]}});
        if (command == "triggerPowerUp") coins += reply["coins"].Int();
    }

    void OnMine(const std::string& name, const Value& value) override
    {
        if (name != "cards") return;
        m_Cards.clear();
        for (std::size_t i = 0; i < value.Size(); ++i) {
            m_Cards.emplace_back();
            EXPECT_TRUE(ReadRecord(value[i], m_Cards.back()));
            m_Cards.back().Init(m_IsHall ? 5 : 3, 5);
            for (int ball : m_Balls) m_Cards.back().SelectNumber(m_Cards.back().GetIndex(ball));
        }
        m_Bought = false;
        m_Dozes = m_Random.Chance(0.2);
    }

    void Claim(const rooms::CardVO& card, int cell)
    {
        Table keys{{"uuid", card.uuid}, {"selectedNumbers", Value::ArrayOf(card.SelectedBalls())}};
        for (const char* pattern : {"one_row_match_3", "one_row_match_4", "one_row", "double_row", "bingo"})
            if (m_IsHall || rooms::IsReached(pattern, card, cell)) Call("bingo", keys.With({{"patternName", pattern}, {"gridIndex", cell}}));       // in the hall five times the same
    }

    bool m_Bought = false, m_Dozes = false;
    double m_Back = 0;
    std::vector<rooms::CardVO> m_Cards;
};

// Sits in a corner and counts who has won what.
class Watcher final : public Visitor {
public:
    using Visitor::Visitor;
    std::map<std::string, double> won;
    std::set<std::string> wins;

private:
    void OnReply(const std::string& command, const Value& reply) override
    {
        if (command != "bingo") return;
        const wire::Room& room = *player.Line().LastRoom();
        std::string pattern = reply["pattern"].Text();
        EXPECT_TRUE(wins.insert(reply["uuid"].Text() + (m_IsHall ? "" : pattern)).second) << "paid twice";
        double price = 100 * 5 * 2;                                // of the level, the card and the multiple
        if (m_IsHall) won[reply["userId"].Text()] += price * room["gamePattern"][0]["prize"].Number() / 5;
        else won[reply["userId"].Text()] += rooms::RewardOf(float(FindPattern(room["totalWinCountByPattern"], pattern)["value"].Number()), price);
    }
    static Value FindPattern(const Value& list, const std::string& name)
    {
        for (std::size_t i = 0; i < list.Size(); ++i)
            if (list[i]["name"].Text() == name) return list[i];
        return {};
    }
};

struct LiveBingo : testing::TestWithParam<int> {
    static double Coins(const Value& player)                       // and what waits for him in the lobby
    {
        double coins = player["score"]["coins"].Number();
        for (std::size_t i = 0; i < player["claim_bonuses"].Size(); ++i) coins += player["claim_bonuses"][i]["coins"].Number();
        return coins;
    }
};

}

TEST_P(LiveBingo, PaysEachBingoOnceWhateverPlayersDo)
{
    const char* more = std::getenv("LIVE_ROUNDS");
    std::size_t rounds = more ? std::size_t(std::atoi(more)) : 6;
    PracticeServer server;
    Watcher watcher(server, 1, GetParam());
    std::deque<Guest> guests;
    for (int i = 2; i < 6; ++i) guests.emplace_back(server, i, GetParam());
    auto live = [&](std::function<bool()> done) {
        for (double end = Now() + 20 + double(rounds); !done() && Now() < end;) {
            watcher.Live();
            for (Guest& guest : guests) guest.Live();
        }
        return done();
    };
    ASSERT_TRUE(live([&] { return std::ranges::all_of(guests, [](Guest& guest) { return bool(guest.player.Line().LastRoom()); }) && watcher.player.Line().LastRoom(); }));
    watcher.Script(R"("room": {"speed": 250})");
    ASSERT_TRUE(live([&] { return watcher.draws.size() >= rounds; })) << "the room stands still";
    for (Guest& guest : guests) guest.tired = true;
    ASSERT_TRUE(live([&] { return watcher.draws.size() >= rounds + 3; }));

    double all = 0;
    for (Guest& guest : guests) {
        Value account = guest.Script(R"("later": 0)")["player"];
        double paid = account["score"]["xp"].Number() - account["score"]["this_level_xp"].Number();        // each coin is a point of experience
        double brought = (Coins(account) - (1000000 - paid + watcher.won[guest.id])) / (100 * 2);     // by power-ups; also to who was away
        EXPECT_GE(brought, guest.coins);
        EXPECT_LE(brought, GetParam() == 72 ? guest.coins + 12 * double(watcher.draws.size()) : 0);
        EXPECT_EQ(brought, std::floor(brought));
        all += watcher.won[guest.id];
        EXPECT_FALSE(guest.draws.empty());
        for (const auto& draw : guest.draws) EXPECT_TRUE(std::ranges::count(watcher.draws, draw)) << "another draw than everybody's";
    }
    EXPECT_GT(all, 0);
}

INSTANTIATE_TEST_SUITE_P(Rooms, LiveBingo, testing::Values(72, 74));
