#include "engine/Random.h"
#include "practice/TestPlayer.h"
#include "rules/rooms/CountPatterns.h"
#include "rules/rooms/Paris.h"
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <deque>
#include <gtest/gtest.h>
#include <set>

// Four who play in one room as people do: they tap, doze, leave in mid-round, come back and lose the line.
namespace {

constexpr const char* Zone = "MultiplayerZone";
constexpr int Classic = 72, Paris = 73, Zirevu = 74; // games

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

// One end of a line into the room. What it hears of rounds it keeps, to be compared.
class RoomPlayer {
public:
    RoomPlayer(PracticeServer& server, int number, int game)
        : player(server, "phone " + std::to_string(number)), m_Server(server), m_Room("Multi" + std::to_string(game)), m_Game(game),
          m_Random(std::uint64_t(number))
    {
        EXPECT_TRUE(player.SignIn());
        id = player.login["user"]["id"].Text();
        Script(R"("level": 20, "coins": 1000000)");
        Enter();
    }
    virtual ~RoomPlayer() = default;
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
            else if (event->kind == RoomVariablesUpdate)
                for (const std::string& name : event->changed) OnRoom(name, (*event->room)[name]);
            else if (event->kind == UserVariablesUpdate && event->user == line.Me())
                for (const std::string& name : event->changed) OnMine(name, (*event->user)[name]);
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
        if (name == "calledBingoNumbers") m_Balls = value.ListOf<int>();
        if (name == "gameState" && value.TextView() == "idle" && !m_Balls.empty()) draws.push_back(m_Balls);
    }
    virtual void OnMine(const std::string&, const Value&) {}
    virtual void OnReply(const std::string&, const Value&) {}
    void Call(const char* command, Table keys) { player.Line().Call(command, std::move(keys), player.Line().LastRoom().get()); }

    PracticeServer& m_Server;
    std::string m_Room;
    const int m_Game;
    Random m_Random;
    std::vector<int> m_Balls;
};

// Taps, dozes, leaves in mid-round, comes back, loses the line.
class Guest : public RoomPlayer {
public:
    using RoomPlayer::RoomPlayer;
    void Live() override
    {
        if (m_Back && Now() > m_Back) {
            m_Back = 0;
            Enter();
        }
        RoomPlayer::Live();
    }
    bool tired = false;                                 // buys no more
    double coins = 0;                                   // what power-ups have brought, less what they cost
    double most = m_Game == Classic ? 12 * 100 * 2 : 0; // what power-ups bring at most while nobody looks, in each round

protected:
    virtual bool IsBusy() const { return false; }          // and doesn't leave
    virtual void Play(const rooms::CardVO& card, int cell) // it is marked
    {
        for (const std::string& name : m_PowerUps) Call("triggerPowerUp", {{"type", name}, {"uuid", card.uuid}, {"index", cell}});
    }
    void OnRoom(const std::string& name, const Value& value) override
    {
        RoomPlayer::OnRoom(name, value);
        if (name == "powerUpNames") m_PowerUps = value.As<std::vector<std::string>>().value();
        if (name == "countDown" && value.Int() > 6 && !m_Bought && !tired && m_Random.Chance(0.3)) {
            m_Bought = true;
            Call("buyCard", Table{{"amount", int(m_Random.Between(1, 4))}, {"multiple", 2}});
        }
        if (name != "calledBingoNumbers" || m_Balls.empty()) return;
        for (rooms::CardVO& card : m_Cards)
            if (int cell = card.GetIndex(m_Balls.back()); card.SelectNumber(cell) && !m_Dozes) {
                Call("numberSelect", {{"uuid", card.uuid}, {"index", cell}});
                Play(card, cell);
                Claim(card, cell);
            }
        if (IsBusy()) return;
        if (m_Random.Chance(0.01)) {
            player.Leave();
            m_Back = Now() + 0.04;
            m_Cards.clear();
            m_Balls.clear();
            m_Bought = false;
        } else if (m_Random.Chance(0.01)) player.Line().Drop();
    }

    void OnReply(const std::string& command, const Value& reply) override
    {
        if (command == "numberSelect" && reply["energy"].Number() >= 1) Call("usePowerUp", {{"type", reply["type"]}});
        if (command == "triggerPowerUp") coins += reply["coins"].Int() * (100 * 2); // as the price of a card counts
    }

    void OnMine(const std::string& name, const Value& value) override
    {
        if (name != "cards") return;
        m_Cards.clear();
        for (std::size_t i = 0; i < value.Size(); ++i) {
            m_Cards.emplace_back();
            EXPECT_TRUE(ReadRecord(value[i], m_Cards.back()));
            m_Cards.back().Init(m_Game == Zirevu ? 3 : 5, 5);
            for (int ball : m_Balls) m_Cards.back().SelectNumber(m_Cards.back().GetIndex(ball));
        }
        m_Bought = false;
        m_Dozes = m_Random.Chance(0.2);
    }

    void Claim(const rooms::CardVO& card, int cell)
    {
        Table keys{{"uuid", card.uuid}, {"selectedNumbers", Value::ArrayOf(card.SelectedBalls())}};
        for (const char* pattern : {"one_row_match_3", "one_row_match_4", "one_row", "double_row", "bingo"})
            // other rooms have one pattern: there the same claim is sent five times, and must pay once
            if (m_Game != Zirevu || rooms::IsReached(pattern, card, cell))
                Call("bingo", keys.With({{"patternName", pattern}, {"gridIndex", cell}}));
    }

    std::vector<std::string> m_PowerUps;
    bool m_Bought = false, m_Dozes = false;
    double m_Back = 0;
    std::vector<rooms::CardVO> m_Cards;
};

// In Paris: buys and uses everything as it comes.
class Shopper final : public Guest {
public:
    using Guest::Guest;
    std::set<std::string> sandwiches; // cards that pay three times

private:
    bool IsBusy() const override { return !m_Asked.empty(); }
    void Play(const rooms::CardVO& card, int cell) override
    {
        for (const char* treat : {"greenBait", "redBait", "jellyFish", "pearl"})
            Call("triggerPowerUp", {{"type", treat}, {"uuid", card.uuid}, {"index", cell}});
        Call("triggerPowerUp", {{"type", "shark"}, {"uuid", card.uuid}, {"index", int(m_Random.Below(25))}});
        Call("triggerPowerUp", {{"type", "guessNum"}, {"guess_num", m_Lucky}});
        if (!m_Offers.Size() || !m_Random.Chance(0.2)) return;
        Value offer = m_Offers[std::size_t(m_Random.Below(std::int64_t(m_Offers.Size())))];
        if (offer["name"].TextView() == "orangeBait") return; // experience tells what his cards have cost
        m_Asked.push_back(card.uuid);
        Call("payForBingo", {{"powerUpType", offer["name"]}, {"uuid", card.uuid}});
    }
    void OnMine(const std::string& name, const Value& value) override
    {
        Guest::OnMine(name, value);
        if (name == "luckNums") Call("usePowerUp", {{"type", "guessNum"}, {"guess_num", m_Lucky = value[0].Int()}});
    }
    void OnReply(const std::string& command, const Value& reply) override
    {
        if (command == "afterJoinRoom") {
            m_Offers = reply["available_features"];
            most = 5000;
        }
        if (command == "triggerPowerUp")
            coins +=
                reply["green_bait_luck_pos_prize"].Number() + reply["red_bait_luck_pos_prize"].Number() + reply["guess_num_prize"].Number();
        if (command != "payForBingo") return;
        std::string card = m_Asked.front();
        m_Asked.pop_front();
        if (reply["statusCode"].Int() != 1) return;
        if (reply["powerUpType"].TextView() == "star") sandwiches.insert(card);
        for (std::size_t i = 0; i < m_Offers.Size(); ++i)
            if (m_Offers[i]["name"] == reply["powerUpType"] && m_Offers[i]["coinsType"].TextView() == "coins")
                coins -= 2 * m_Offers[i]["price"].Number();
    }

    Value m_Offers;
    std::deque<std::string> m_Asked; // the cards for which he waits to get something
    int m_Lucky = 0;
};

// Sits in a corner and counts who has won what.
class Watcher final : public RoomPlayer {
public:
    using RoomPlayer::RoomPlayer;
    std::map<std::string, double> won, byCard;
    std::set<std::string> wins;

private:
    void OnReply(const std::string& command, const Value& reply) override
    {
        if (command != "bingo") return;
        const wire::Room& room = *player.Line().LastRoom();
        std::string pattern = reply["pattern"].Text();
        bool isTreasure = reply["won_luck_pattern"].Bool();
        EXPECT_TRUE(wins.insert(reply["uuid"].Text() + (m_Game == Zirevu || isTreasure ? pattern : "")).second) << "paid twice";
        double price = 100 * 5 * 2; // of the level, the card and the multiple
        if (isTreasure) won[reply["userId"].Text()] += reply["luck_pattern_coins_prize"].Number();
        else if (m_Game == Paris)
            won[reply["userId"].Text()] += byCard[reply["uuid"].Text()] =
                rooms::RewardOf(float(room["gamePattern"][0]["value"].Number()), price) * reply["tournament_multi_prize"].Number(1);
        else if (m_Game == Classic) won[reply["userId"].Text()] += price * room["gamePattern"][0]["prize"].Number() / 5;
        else
            won[reply["userId"].Text()] +=
                rooms::RewardOf(float(FindPattern(room["totalWinCountByPattern"], pattern)["value"].Number()), price);
    }
    static Value FindPattern(const Value& list, const std::string& name)
    {
        for (std::size_t i = 0; i < list.Size(); ++i)
            if (list[i]["name"].Text() == name) return list[i];
        return {};
    }
};

struct LiveBingo : testing::TestWithParam<int> {
    static double Coins(const Value& player) // and what waits for him in the lobby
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
    std::vector<std::unique_ptr<Guest>> guests;
    for (int i = 2; i < 6; ++i)
        guests.push_back(
            GetParam() == Paris ? std::make_unique<Shopper>(server, i, GetParam()) : std::make_unique<Guest>(server, i, GetParam()));
    auto live = [&](std::function<bool()> done) {
        for (double end = Now() + 20 + double(rounds); !done() && Now() < end;) {
            watcher.Live();
            for (auto& guest : guests) guest->Live();
        }
        return done();
    };
    ASSERT_TRUE(live([&] {
        return std::ranges::all_of(guests, [](auto& guest) { return bool(guest->player.Line().LastRoom()); }) &&
            watcher.player.Line().LastRoom();
    }));
    watcher.Script(R"("room": {"speed": 250})");
    ASSERT_TRUE(live([&] { return watcher.draws.size() >= rounds && !watcher.won.empty(); })) << "the room stands still, or nobody wins";
    for (auto& guest : guests) guest->tired = true;
    ASSERT_TRUE(live([&, end = watcher.draws.size() + 3] { return watcher.draws.size() >= end; }));

    for (auto& each : guests) {
        Guest& guest = *each;
        Value account = guest.Script(R"("later": 0)")["player"];
        double paid = account["score"]["xp"].Number() - account["score"]["this_level_xp"].Number(); // each coin is a point of experience
        double brought = Coins(account) - (1000000 - paid + watcher.won[guest.id]);                 // by power-ups; also while he was away
        if (auto* shopper = dynamic_cast<Shopper*>(&guest))
            for (const std::string& card : shopper->sandwiches) brought -= (rooms::SandwichPays - 1) * watcher.byCard[card];
        EXPECT_GE(brought, guest.coins);
        EXPECT_LE(brought, guest.coins + guest.most * double(watcher.draws.size()));
        EXPECT_EQ(brought, std::floor(brought));
        EXPECT_FALSE(guest.draws.empty());
        for (const auto& draw : guest.draws) EXPECT_TRUE(std::ranges::count(watcher.draws, draw)) << "another draw than everybody's";
    }
}

INSTANTIATE_TEST_SUITE_P(Rooms, LiveBingo, testing::Values(Classic, Paris, Zirevu));
