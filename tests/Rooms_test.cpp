#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "core/events/Line.h"
#include "engine/TestApp.h"
#include "gameserver/LineEvents.h"
#include "gameserver/RoomClient.h"
#include "gameserver/RoomEvents.h"
#include "gameserver/ServerLine.h"
#include "multibingo/SFSMultiplayerServer.h"
#include "practice/Crowd.h"
#include "practice/TestPlayer.h"
#include <chrono>
#include <gmock/gmock.h>
#include <thread>

// What all rooms that players share have in common, seen in the smallest of them: everybody bets on heads, and a coin falls.
namespace {

constexpr const char *OurZone = "MultiplayerZone", *OurRoom = "Multi7";
constexpr int Price = 10;

class CoinRoom final : public practice::SharedRoom {
public:
    explicit CoinRoom(const practice::RoomHouse& house) : SharedRoom(house, OurZone, OurRoom)
    {
        SetSpeed(20);
        Set({{"gameState", "idle"}});
        Count(3);
    }

    Messages Greet(practice::Account& player) override { return {{"afterJoinZone", Table{{"level", player.Level()}}}}; }
    std::optional<std::string> WhyClosed(const practice::Account& player) const override
    {
        return player.Level() > 5 ? std::optional<std::string>("too good") : std::nullopt;
    }
    void Script(const Value& told) override { m_IsHeads = told["heads"].Bool(); }

protected:
    void Joined(Guest& guest) override { Tell(guest, "afterJoinRoom", Table{{"price", Price}}); }
    void Left(Guest& guest) override { m_Bets.erase(guest.account->Id()); }
    Messages Answer(Guest& guest, const std::string& command, const Value&) override
    {
        if (command != "bet" || m_Bets.contains(guest.account->Id()) || guest.account->Coins() < Price) return {practice::Refusal("no")};
        guest.account->AddCoins(-Price);
        m_Bets[guest.account->Id()] = Price;
        Tell("bet", Table{{"user_id", guest.user.name}}); // everybody hears it
        return {};
    }

private:
    void Count(int seconds)
    {
        Set({{"countDown", seconds}});
        After(1, [this, seconds] {
            if (seconds > 1) Count(seconds - 1);
            else Throw();
        });
    }
    void Throw()
    {
        Set({{"countDown", 0}, {"gameState", "PLAYING"}});
        After(2, [this] {
            for (auto& [id, guest] : Guests())
                if (m_IsHeads && m_Bets.contains(guest.account->Id())) guest.account->AddCoins(2 * Price);
            m_Bets.clear();
            Set({{"heads", m_IsHeads}, {"gameState", "idle"}});
            Count(3);
        });
    }

    std::map<std::int64_t, int> m_Bets;
    bool m_IsHeads = true;
};

// Says and sets what a script wants, with some people of the house in it.
class EchoRoom final : public practice::SharedRoom {
public:
    explicit EchoRoom(const practice::RoomHouse& house)
        : SharedRoom(house, OurZone, "Multi99"), m_Crowd(house, *house.server.FindRoom(OurZone, "Multi99"), 6, 8)
    {}
    void Script(const Value& told) override
    {
        for (const auto& [name, value] : *told.AsTable()) {
            if (name == "mine")
                for (auto& [id, guest] : Guests()) Set(guest, {{value["name"].Text(), value["is"]}});
            else if (name == "remark") m_Crowd.Remark("start");
            else Set({{name, value}});
        }
    }

protected:
    Messages Answer(Guest&, const std::string& command, const Value& keys) override { return {{command, keys}}; }

private:
    practice::Crowd m_Crowd;
};

struct CoinClient : RoomClient {
    CoinClient() : RoomClient({.zone = OurZone, .room = OurRoom, .delayLimit = 5})
    {
        On("bet", [this](const Value& reply) { bets.push_back(reply["user_id"].Text()); });
        OnRoom("countDown", [this](const Value& seconds) { counted.push_back(seconds.Int()); });
    }
    void Bet() { CallRoom("bet"); }

    std::vector<std::string> bets;
    std::vector<int> counted;
};

struct Rooms : testing::Test, Tracked {
    Rooms()
    {
        SocialImpl::TheServer().url = server.Url();
        Listen<events::ServerZoneJoinEvent>();
        Listen<events::ServerRoomJoinEvent>();
        Listen<events::ServerUserUpdateEvent>();
        Listen<events::ServerConnectionLostEvent>();
        Listen<events::MultiplayerRoundStart>();
        Listen<events::MultiplayerRoundOver>();
        Listen<events::MultiplayerUserEnterGame>();
        Listen<events::MultiplayerUserExitGame>();
        Listen<events::ReceiveChatMessage>();
        Listen<events::MultiplayerLocked>();
        SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::GuestImpl);
        SocialImpl::Instance().Login(Table());
        EXPECT_TRUE(Until([] { return bool(Storage::Instance().m_UserDataDictionary); }));
        EXPECT_TRUE(other.SignIn());
    }

    template<class E> void Listen() { Events::Instance().AddListener(*this, &Rooms::Hear<E>); }
    template<class E> void Hear(const E& event)
    {
        heard[typeid(E)].emplace_back();
        if constexpr (std::is_same_v<E, events::ReceiveChatMessage>) heard[typeid(E)].back() = event.message;
        if constexpr (std::is_same_v<E, events::MultiplayerUserExitGame>) heard[typeid(E)].back() = event.id;
        if constexpr (std::is_same_v<E, events::ServerRoomJoinEvent>) heard[typeid(E)].back() = event.reply;
        if constexpr (std::is_same_v<E, events::ServerConnectionLostEvent>) heard[typeid(E)].back() = event.error;
    }
    template<class E> void Keep() { Events::Instance().AddListener(*this, &Rooms::Store<E>); }
    template<class E> void Store(const E& event) { heard[typeid(E)].push_back(Value::Box(event)); }
    template<class E> E* Told() { return heard[typeid(E)].empty() ? nullptr : heard[typeid(E)].back().template Unbox<E>(); }
    template<class E> std::size_t Count() { return heard[typeid(E)].size(); }
    template<class E> const Value& Last() { return heard[typeid(E)].back(); }
    bool Until(const std::function<bool()>& come)
    {
        return app.StepUntil([&] {
            std::this_thread::sleep_for(std::chrono::milliseconds(1)); // the server's clock doesn't follow the game's
            return come();
        }, 60);
    }
    template<class E> bool Await(std::size_t count = 1)
    {
        return Until([&] { return Count<E>() >= count; });
    }
    CoinClient& Enter() { return app.scene.Root().GetOrAdd<ServerLine>().Open(std::make_unique<CoinClient>()); }
    double CoinsAtTheServer()
    {
        return server.Script(R"({"later": 0, "player": )" + Storage::Instance().UserID.Get() + "}")["player"]["score"]["coins"].Number();
    }

    PracticeServer server{{.rooms = {[](const practice::RoomHouse& house) {
        return std::make_unique<CoinRoom>(house);
    }, [](const practice::RoomHouse& house) { return std::make_unique<EchoRoom>(house); }}}};
    TestApp app;
    TestPlayer other{server, "phone 2"};
    std::map<std::type_index, std::vector<Value>> heard;
};

TEST_F(Rooms, ShowWhoIsThereAndWhatTheySay)
{
    ASSERT_TRUE(other.EnterRoom(OurZone, OurRoom));
    CoinClient& room = Enter();
    ASSERT_TRUE(Await<events::ServerRoomJoinEvent>());
    EXPECT_EQ(Last<events::ServerRoomJoinEvent>()["price"], Price);
    EXPECT_EQ(Count<events::ServerZoneJoinEvent>(), 1u);
    std::string id = other.login["user"]["id"].Text();
    auto users = room.GetUsers();
    ASSERT_EQ(users.size(), 2u);
    EXPECT_EQ(*users[0].Find("userID"), id);
    EXPECT_EQ(*users[0].Find("name"), Utils::NameOrGuest("", id));
    EXPECT_FALSE(users[0].Find("isMe")->Bool());
    EXPECT_TRUE(users[1].Find("isMe")->Bool());

    other.Line().Say("olá");
    other.Line().Say("too quick");
    ASSERT_TRUE(Await<events::ReceiveChatMessage>());
    EXPECT_EQ(Last<events::ReceiveChatMessage>(), "olá");
    std::string letters;
    for (int i = 0; i < 300; ++i) letters += "é";
    room.SendMessage(letters);
    EXPECT_EQ(Count<events::ReceiveChatMessage>(), 2u) << "the player sees his own line at once";
    room.SendMessage("  "); // says nothing
    room.SendMessage("one");
    room.SendMessage("two");
    std::vector<std::string> said;
    ASSERT_TRUE(Until([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(40)); // the room takes a line a second by the server's clock
        other.Line().Update(app.clock.Real());
        while (auto event = other.Line().Next())
            if (event->kind == wire::Event::PublicMessage && event->user != other.Line().Me()) said.push_back(event->text);
        return said.size() == 3;
    })) << "lines wait until the room takes them";
    EXPECT_EQ(said, (std::vector<std::string>{letters.substr(0, 400), "one", "two"}));
    other.Leave();
    ASSERT_TRUE(Await<events::MultiplayerUserExitGame>());
    EXPECT_EQ(Last<events::MultiplayerUserExitGame>(), *users[0].Find("id"));
    EXPECT_EQ(Count<events::ReceiveChatMessage>(), 4u) << "and once";
}

TEST_F(Rooms, PlayOneRoundForAllAndPayOnce)
{
    ASSERT_TRUE(other.EnterRoom(OurZone, OurRoom));
    CoinClient& room = Enter();
    ASSERT_TRUE(Await<events::MultiplayerRoundOver>());
    EXPECT_FALSE(room.IsPlaying());
    double coins = Storage::Instance().Coins;
    room.Bet();
    room.KillConnection(); // nobody knows whether the bet has arrived
    ASSERT_TRUE(Until([&] { return !room.bets.empty(); }));
    EXPECT_TRUE(other.Hear("bet"));
    ASSERT_TRUE(Until([&] { return Storage::Instance().Coins == coins + Price; }));
    EXPECT_EQ(CoinsAtTheServer(), coins + Price);
    EXPECT_EQ(room.bets.size(), 1u);
    EXPECT_THAT(room.counted, testing::Contains(0));

    server.Script(R"({"coins": 7777, "player": )" + Storage::Instance().UserID.Get() + "}");
    EXPECT_TRUE(Until([&] { return Storage::Instance().Coins == 7777; })) << "whatever changes them elsewhere";
}

TEST_F(Rooms, ThatCannotBeEnteredSayWhy)
{
    server.Script(R"({"level": 9, "player": )" + Storage::Instance().UserID.Get() + "}");
    Enter();
    ASSERT_TRUE(Await<events::ServerConnectionLostEvent>());
    EXPECT_EQ(Last<events::ServerConnectionLostEvent>(), "too good");
    other.login.Set("sid", "guessed");
    EXPECT_FALSE(other.EnterRoom(OurZone, OurRoom)) << "nobody comes in with another's name";
}

TEST_F(Rooms, KeepPlayersWhomTheZoneSendsThereAgain)
{
    Enter();
    ASSERT_TRUE(Await<events::ServerRoomJoinEvent>());
    for (std::string last : {"Multi7", "Closed since"}) {
        server.Script(R"({"push": {"command": "afterJoinZone", "keys": {"last_joined_room_id": ")" + last + R"("}}, "player": )" +
            Storage::Instance().UserID.Get() + "}");
        ASSERT_TRUE(Await<events::ServerZoneJoinEvent>(Count<events::ServerZoneJoinEvent>() + 1));
        EXPECT_TRUE(Await<events::MultiplayerRoundOver>(Count<events::MultiplayerRoundOver>() + 1));
        EXPECT_EQ(Count<events::ServerConnectionLostEvent>(), 0u) << last;
    }
}

TEST_F(Rooms, HavePeopleOfTheHouse)
{
    ASSERT_TRUE(other.EnterRoom(OurZone, "Multi99"));
    auto& room = app.scene.Root().AddChild("Bingo").Add<ServerLine>().Open(std::make_unique<SFSMultiplayerServer>(99));
    ASSERT_TRUE(Until([&] { return room.GetUsers().size() > 7; }));
    auto users = room.GetUsers();
    EXPECT_EQ(*users[0].Find("platform"), "bot");
    EXPECT_THAT(users[0].Find("pic")->Text(), testing::EndsWith(".png"));
    EXPECT_FALSE(users[0].Find("name")->Text().empty());
    server.Script(R"({"room": {"remark": true}, "player": )" + Storage::Instance().UserID.Get() + "}");
    EXPECT_TRUE(Await<events::ReceiveChatMessage>());
}

// Each reply and variable of the bingo rooms, as their views hear of it.
TEST_F(Rooms, TellTheirBingoToTheViews)
{
    Keep<events::CardPricesUpdateEvent>();
    Keep<events::MultiplayerExistCard>();
    Keep<events::MultiplayerResponseSelectNumber>();
    Keep<events::MultiplayerResponseBingo>();
    Keep<events::MultiplayerResponsePowerUp>();
    Keep<events::MultiplayerResponseBuyCard>();
    Keep<events::MultiplayerGiveCard>();
    Keep<events::MultiplayerSpinBall>();
    Keep<events::MultiPatterBingoCount>();
    Keep<events::MultiplayerPersonalRoundOver>();
    auto& room = app.scene.Root().GetOrAdd<ServerLine>().Open(std::make_unique<SFSMultiplayerServer>(99));
    ASSERT_TRUE(Until([&] { return room.GetUsers().size() > 6; }));
    std::string me = Storage::Instance().UserID;
    auto push = [&](const std::string& command, const std::string& keys) {
        server.Script(R"({"player": )" + me + R"(, "push": {"command": ")" + command + R"(", "keys": )" + keys + "}}");
    };
    auto set = [&](const std::string& keys) { server.Script(R"({"player": )" + me + R"(, "room": )" + keys + "}"); };

    push("afterJoinRoom",
        R"({"amount": 2, "selected_multi": 3, "betConfig": [{"bet": 100, "jackpotRate": 1}, {"bet": 200, "jackpotRate": 2}],
        "card_price_by_group": [[{"coinsType": 1, "cardPrice": 100}, {"coinsType": 1, "cardPrice": 180}], [{"coinsType": 2, "cardPrice": 5}]],
        "award_by_group": [[{"coinsType": 1, "award": 7}], [{"coinsType": 1, "award": 8}, {"coinsType": 1, "award": 9}]]})");
    ASSERT_TRUE(Until([&] { return Told<events::MultiplayerExistCard>(); }));
    const auto& prices = Told<events::CardPricesUpdateEvent>()->cardPrices;
    ASSERT_EQ(prices.size(), 3u);
    EXPECT_EQ(rooms::FindPrice(prices, 2, 1)->Type, rooms::CardPrice::chip);
    EXPECT_EQ(rooms::FindPrice(prices, 2, 1)->Award, 8);
    EXPECT_EQ(Told<events::MultiplayerExistCard>()->multiplier, 3);
    EXPECT_EQ(room.GetCurrentBetVO(140)->Value, 100);
    EXPECT_EQ(room.GetCurrentBetVO(150)->Value, 200);

    push("numberSelect",
        R"({"uuid": "a", "numberIdx": 4, "energy": 0.5, "type": "coinsBall", "statusCode": 0, "coins": 30, "powerUpType": "autoDaubing"})");
    ASSERT_TRUE(Until([&] { return Told<events::MultiplayerResponseSelectNumber>(); }));
    EXPECT_EQ(Told<events::MultiplayerResponseSelectNumber>()->powerupType, multibingo::PowerupType::coinsBall);
    EXPECT_EQ(Told<events::MultiplayerResponseSelectNumber>()->getPowerupType, multibingo::PowerupType::autoDaubing);

    push("bingo", R"({"id": -5, "uuid": "a"})");
    push("bingo",
        R"({"id": )" + std::to_string(room.GetUsers()[0].Find("id")->Int()) + R"(, "uuid": "a", "pattern": "corners", "is_fake": true})");
    ASSERT_TRUE(Until([&] { return Told<events::MultiplayerResponseBingo>(); }));
    EXPECT_EQ(Count<events::MultiplayerResponseBingo>(), 1u) << "nobody knows who that was";
    EXPECT_TRUE(Told<events::MultiplayerResponseBingo>()->isFake);
    EXPECT_FALSE(Told<events::MultiplayerResponseBingo>()->isMe);

    set(R"({"mine": {"name": "buyCardStatusCode", "is": 2}})");
    ASSERT_TRUE(Until([&] { return Told<events::MultiplayerResponseBuyCard>(); }));
    EXPECT_FALSE(Told<events::MultiplayerResponseBuyCard>()->isSuccess);
    set(R"({"mine": {"name": "cards", "is": [{"uuid": "a", "isNew": true, "coinsNumber": [3, 4], "numbers": [1, 2]}]}})");
    ASSERT_TRUE(Until([&] { return Told<events::MultiplayerGiveCard>(); }));
    ASSERT_EQ(Count<events::MultiplayerResponsePowerUp>(), 1u) << "coins on fresh cards";
    EXPECT_EQ(Told<events::MultiplayerResponsePowerUp>()->type, multibingo::PowerupType::coinsBox);
    set(R"({"mine": {"name": "cards", "is": [{"uuid": "a", "coinsNumber": [3, 4]}]}})");
    set(R"({"totalWinCountByPattern": [{"name": "bingo", "winCount": 2, "value": 1.5}], "calledBingoNumbers": [7, 9], "gameState": "PLAYING", "gamePattern": [{"patternName": "bingo"}, {"patternName": "one_row"}, {"patternName": "one_row_match_3"}],
        "pointsByPlayer": [{"playerId": "somebody"}]})");
    ASSERT_TRUE(Until([&] { return Told<events::MultiplayerSpinBall>(); }));
    EXPECT_EQ(Count<events::MultiplayerResponsePowerUp>(), 1u);
    EXPECT_THAT(Told<events::MultiplayerSpinBall>()->balls, testing::ElementsAre(7, 9));
    EXPECT_EQ(Told<events::MultiPatterBingoCount>()->patterns.at("bingo").winCount, 2);
    ASSERT_TRUE(Until([&] { return room.IsPlaying() && room.InitGamePatterns().size() == 3; }));
    EXPECT_EQ(room.InitGamePatterns()[0].patternName, "one_row_match_3");
    set(R"({"gameState": "waiting"})");
    set(R"({"timePlan": {"currentTime": "1", "startTime": "2", "endTime": "3", "isLocked": true}})");
    ASSERT_TRUE(Await<events::MultiplayerLocked>());
    EXPECT_TRUE(room.IsPlaying()) << "only what is known changes that";
    EXPECT_FALSE(Told<events::MultiplayerPersonalRoundOver>()) << "he didn't play";
    push("timeOver", "{}");
    app.Step(0.2f);
    EXPECT_EQ(Count<events::MultiplayerLocked>(), 1u) << "once is enough";
}

}
