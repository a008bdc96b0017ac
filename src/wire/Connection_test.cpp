#include "wire/Client.h"
#include "wire/Server.h"
#include <algorithm>
#include <atomic>
#include <gmock/gmock.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

using namespace wire;

namespace {

// A server and its players in one process, on a clock of their own.
class ConnectionTest : public testing::Test, public ServerGames {
protected:
    struct Player {
        Client client;
        std::vector<Event> events;

        const Event* Last(Event::Kind kind) const
        {
            for (std::size_t i = events.size(); i-- > 0;)
                if (events[i].kind == kind) return &events[i];
            return nullptr;
        }
        int Count(Event::Kind kind) const { return int(std::ranges::count(events, kind, &Event::kind)); }
    };

    ConnectionTest()
    {
        server.AddRoom("Zona12", "Sala12", 2);
        server.AddRoom("Zona12", "Secret", 10, "open sesame");
        EXPECT_TRUE(server.Listen());
    }

    void Turn(double seconds = 0)
    {
        now += seconds;
        server.Update(now, 1);
        for (Player* player : players) {
            player->client.Update(now);
            while (auto event = player->client.Next()) player->events.push_back(std::move(*event));
        }
    }

    // Turns until the player has heard that many events of the kind.
    const Event& Await(Player& player, Event::Kind kind, int count = 1, double seconds = 0)
    {
        for (int turn = 0; turn < 2000 && player.Count(kind) < count; ++turn) Turn(seconds);
        EXPECT_EQ(player.Count(kind), count) << "event " << kind;
        static const Event none{};
        const Event* last = player.Last(kind);
        return last ? *last : none;
    }

    void Enter(Player& player, const std::string& name, bool join = true)
    {
        if (!std::ranges::count(players, &player)) players.push_back(&player);
        player.events.clear();
        player.client.Connect("127.0.0.1", server.Port());
        ASSERT_TRUE(Await(player, Event::Connection).success);
        player.client.Login("Zona12", name);
        Await(player, Event::Login);
        if (!join) return;
        player.client.Join("Sala12");
        Await(player, Event::RoomJoin);
    }

    std::optional<Refused> Login(const std::string&, User& user, const Value& parameters, Value& reply) override
    {
        if (user.name == "banned") return Refused{NameBanned, {user.name}};
        user.variables.Set({"level", 3});
        if (parameters) reply = Table{{"seen", parameters}};
        return {};
    }
    void Request(User& user, Room* room, const std::string& command, const Value& parameters) override
    {
        requests.push_back(command);
        if (command == "throw") throw std::runtime_error("a game's fault");
        server.Send(user, command, Table{{"echo", parameters}, {"room", room ? room->name : "none"}}, room, command == "lost");
    }
    void Gone(User& user) override { gone.push_back(user.name); }
    bool MaySet(const User&, const Room*, const Variable& variable) override { return variable.name != "coins"; }

    Server server{*this, {.idleUser = 100, .idleStranger = 60}};
    double now = 1000;
    std::vector<Player*> players;
    std::vector<std::string> requests, gone;
};

TEST_F(ConnectionTest, EntersZoneAndRoomAndTalksToTheGame)
{
    Player player;
    players.push_back(&player);
    player.client.Connect("localhost", server.Port());
    EXPECT_TRUE(Await(player, Event::Connection).success);
    player.client.Login("Zona12", "42", Table{{"club_version", 3}});
    const Event& login = Await(player, Event::Login);
    EXPECT_EQ(login.user->name, "42");
    EXPECT_EQ(login.data["seen"]["club_version"].Int(), 3);
    EXPECT_EQ(player.client.ZoneRooms().size(), 2u);
    EXPECT_TRUE(player.client.FindRoom("Secret")->hasPassword);
    EXPECT_EQ(player.client.ReconnectSeconds(), 20);

    player.client.Join("Sala12");
    EXPECT_EQ(Await(player, Event::RoomJoin).room->name, "Sala12");
    EXPECT_EQ((*player.client.Me())["level"].Int(), 3);
    EXPECT_EQ(player.client.LastRoom()->users.size(), 1u);

    player.client.Call("spin", Table{{"bet", std::int8_t(4)}, {"text", std::string(50'000, 'x')}});
    player.client.Call("spin", {}, player.client.LastRoom().get());
    EXPECT_FALSE(Await(player, Event::ExtensionResponse, 2).data["echo"].IsNone());
    const Event& first = player.events[player.events.size() - 2];
    EXPECT_EQ(first.text, "spin");
    EXPECT_EQ(first.data["room"].Text(), "none");
    EXPECT_TRUE(std::holds_alternative<std::int8_t>(first.data["echo"]["bet"].Raw()));
    EXPECT_EQ(first.data["echo"]["text"].Text().size(), 50'000u);
    EXPECT_EQ(player.events.back().data["room"].Text(), "Sala12");
    EXPECT_EQ(player.events.back().room->name, "Sala12");

    std::vector<std::int64_t> noise(32'000); // it can't be packed
    for (std::size_t i = 0; i < noise.size(); ++i) noise[i] = std::int64_t((i + 1) * 0x9E3779B97F4A7C15u);
    Value large = Value::ArrayOf(noise);
    player.client.Call("too large", Table{{"a", large}, {"b", large}, {"c", large}});
    player.client.Call("throw");
    player.client.Ping();
    Await(player, Event::PingPong);
    player.client.Logout();
    Await(player, Event::Logout);
    EXPECT_EQ(requests.size(), 3u) << "the client keeps to the server's limit";
    EXPECT_EQ(gone, std::vector<std::string>{"42"});
    player.client.Login("Zona12", "42");
    Await(player, Event::Login, 2);
}

TEST_F(ConnectionTest, TellsWhyItWasRefused)
{
    Player player, other, third;
    Enter(player, "42");
    Enter(other, "43");
    Enter(third, "44", false);
    struct Case {
        const char* room;
        const char* password;
        const char* text;
        int code;
    };
    int refusals = 0;
    for (const Case& c : {Case{"Sala12", "", "Room Sala12 has no free place", 20}, {"Sala13", "", "No such room", 22},
             {"Secret", "", "Password for room Secret is wrong", 21}}) {
        third.client.Join(c.room, c.password);
        const Event& error = Await(third, Event::RoomJoinError, ++refusals);
        EXPECT_EQ(error.text, c.text);
        EXPECT_EQ(error.code, c.code);
    }
    third.client.Join("Secret", "open sesame");
    Await(third, Event::RoomJoin);

    Player fourth;
    players.push_back(&fourth);
    fourth.client.Connect("127.0.0.1", server.Port());
    Await(fourth, Event::Connection);
    refusals = 0;
    for (auto [zone, name, text] : {std::tuple{"Nowhere", "1", "No zone named Nowhere"},
             {"Zona12", "42", "42 is already online in zone Zona12"}, {"Zona12", "banned", "banned is banned"}}) {
        fourth.client.Login(zone, name);
        EXPECT_EQ(Await(fourth, Event::LoginError, ++refusals).text, text);
    }

    Player nobody;
    players.push_back(&nobody);
    nobody.client.Connect("127.0.0.1", 1);
    EXPECT_FALSE(Await(nobody, Event::Connection).success);
}

TEST_F(ConnectionTest, EverybodyInARoomFollowsIt)
{
    Player one, two;
    Enter(one, "1");
    Enter(two, "2");
    EXPECT_EQ(Await(one, Event::UserEnterRoom).user->name, "2");
    Await(one, Event::UserCountChange, 1, 0.5);
    EXPECT_EQ(one.client.FindRoom("Sala12")->count, 2);

    two.client.Say("olá", Table{{"emotion", 3}});
    const Event& said = Await(one, Event::PublicMessage);
    EXPECT_EQ(said.text, "olá");
    EXPECT_EQ(said.user->name, "2");
    EXPECT_EQ(said.data["emotion"].Int(), 3);
    Await(two, Event::PublicMessage);

    Room& room = *server.FindRoom("Zona12", "Sala12");
    server.SetVariables(room, {{"gameState", "PLAYING"}, {"balls", List{1, 2, 3}}});
    server.SetVariables(room, {{"gameState", "idle"}});
    EXPECT_EQ(Await(one, Event::RoomVariablesUpdate, 2).changed, std::vector<std::string>{"gameState"});
    EXPECT_EQ((*one.client.LastRoom())["gameState"].Text(), "idle");
    EXPECT_EQ((*one.client.LastRoom())["balls"].As<std::vector<int>>(), (std::vector<int>{1, 2, 3}));

    two.client.SetVariables({{"coins", 1e9}, {"name", "Two"}, {"secret", 1, true}});
    EXPECT_EQ(Await(one, Event::UserVariablesUpdate).changed, std::vector<std::string>{"name"});
    EXPECT_EQ(Await(two, Event::UserVariablesUpdate).changed, (std::vector<std::string>{"name", "secret"}));
    EXPECT_FALSE((*two.client.Me())["coins"]);
    EXPECT_EQ((*one.client.LastRoom()->Find("2"))["name"].Text(), "Two");

    two.client.Join("Secret", "open sesame"); // leaves the other one
    EXPECT_EQ(Await(one, Event::UserExitRoom).user->name, "2");
    EXPECT_EQ(Await(two, Event::RoomJoin, 2).room->name, "Secret");
    two.client.Leave();
    Await(two, Event::UserExitRoom, 2);
    EXPECT_FALSE(two.client.LastRoom());
}

TEST_F(ConnectionTest, ARoomThatOpenedLaterIsAsKnownAsTheOthers)
{
    Player player;
    Enter(player, "1");
    Room& later = server.AddRoom("Zona12", "Later");
    server.SetVariables(later, {{"ballSpeed", 3}});
    player.client.Join("Later");
    Await(player, Event::RoomJoin, 2);
    EXPECT_EQ((*player.client.LastRoom())["ballSpeed"].Int(), 3);
}

TEST_F(ConnectionTest, AVariableReadsAsItWasWhenItsEventCame)
{
    Player player;
    Enter(player, "1");
    Room& room = *server.FindRoom("Zona12", "Sala12");
    for (int ball = 1; ball <= 20; ++ball) server.SetVariables(room, {{"ball", ball}});
    for (int ball = 1; ball <= 20;) {
        server.Update(now, 1);
        player.client.Update(now);
        while (player.client.Next()) EXPECT_EQ((*player.client.LastRoom())["ball"].Int(), ball++);
    }
}

TEST_F(ConnectionTest, ABrokenLineComesBackAndNothingIsLost)
{
    Player player, watcher;
    Enter(player, "1");
    Enter(watcher, "2");
    User& user = *server.FindRoom("Zona12", "Sala12")->Find("1");
    int answers = 0;
    for (bool byServer : {true, false}) {
        SCOPED_TRACE(byServer);
        server.Send(user, "before");
        if (byServer) server.Cut(user);
        else player.client.Drop();
        server.Send(user, "meanwhile");
        player.client.Call("asked");
        int retries = byServer ? 1 : 2;
        Await(player, Event::ConnectionRetry, retries);
        player.client.Call("asked while away");
        Await(player, Event::ConnectionResume, retries, 0.1);
        Await(player, Event::ExtensionResponse, answers += 4);
        player.client.Call("after");
        Await(player, Event::ExtensionResponse, ++answers);
        EXPECT_EQ(player.client.LastRoom()->name, "Sala12");
    }
    EXPECT_EQ(watcher.Count(Event::UserExitRoom), 0);
    EXPECT_EQ(player.Count(Event::Connection), 1);
    EXPECT_TRUE(gone.empty());
}

TEST_F(ConnectionTest, WhatIsAskedAgainIsAnsweredAgainAndCarriedOutOnce)
{
    Player player;
    Enter(player, "1");
    int heard = player.client.Call("buy"), lost = player.client.Call("lost");
    EXPECT_EQ(Await(player, Event::ExtensionResponse).call, heard);
    for (int call : {heard, lost, heard, lost}) player.client.Repeat(call);
    EXPECT_EQ(Await(player, Event::ExtensionResponse, 2).call, lost);
    player.client.Disregard(*player.Last(Event::ExtensionResponse));
    player.client.Repeat(lost);
    Await(player, Event::ExtensionResponse, 3);
    EXPECT_THAT(requests, testing::ElementsAre("buy", "lost"));
}

TEST_F(ConnectionTest, ASlowLineKeepsTheOrder)
{
    Player player;
    Enter(player, "1");
    Room& room = *server.FindRoom("Zona12", "Sala12");
    server.Hold(*room.Find("1"), 7);
    player.client.Call("first");
    for (int turn = 0; turn < 100 && requests.empty(); ++turn) Turn();
    server.Send(room, "second");
    for (int second = 0; second < 6; ++second) Turn(1);
    EXPECT_EQ(player.Count(Event::ExtensionResponse), 0);
    Turn(1);
    EXPECT_EQ(Await(player, Event::ExtensionResponse, 2).text, "second");
}

TEST_F(ConnectionTest, AUserWhoStaysAwayTooLongIsLost)
{
    Player player, watcher;
    Enter(player, "1");
    Enter(watcher, "2");
    player.client.Drop();
    players.erase(players.begin());
    for (double seconds : {0, 0, 19}) Turn(seconds);
    EXPECT_TRUE(gone.empty());
    EXPECT_TRUE(server.Away(*server.FindRoom("Zona12", "Sala12")->Find("1")));
    Turn(2);
    EXPECT_EQ(gone, std::vector<std::string>{"1"});
    EXPECT_EQ(Await(watcher, Event::UserExitRoom).user->name, "1");
    players.push_back(&player);
    EXPECT_EQ(Await(player, Event::ConnectionLost, 1, 0.1).text, "unknown"); // the server has forgotten it
    EXPECT_FALSE(player.client.Connected());
}

TEST_F(ConnectionTest, LeavingIsHeardAtOnce)
{
    Player player;
    Enter(player, "1");
    player.client.Disconnect();
    for (int turn = 0; turn < 100 && gone.empty(); ++turn) server.Update(now, 1);
    EXPECT_EQ(gone, std::vector<std::string>{"1"});
    EXPECT_EQ(Await(player, Event::ConnectionLost).text, "manual");
    Enter(player, "1"); // and may return
}

TEST_F(ConnectionTest, TheServerEndsConnections)
{
    Player kicked, idle, stranger;
    Enter(kicked, "1");
    Enter(idle, "2");
    server.Kick(*server.FindRoom("Zona12", "Sala12")->Find("1"));
    EXPECT_EQ(Await(kicked, Event::ConnectionLost).text, "kick");
    players.push_back(&stranger);
    stranger.client.Connect("127.0.0.1", server.Port());
    Await(stranger, Event::Connection);
    for (int i = 0; i < 11; ++i) {
        idle.client.Ping(); // is no request
        Turn(10);
    }
    EXPECT_EQ(Await(idle, Event::ConnectionLost).text, "idle");
    Await(stranger, Event::ConnectionLost);
    EXPECT_EQ(kicked.Count(Event::ConnectionRetry) + idle.Count(Event::ConnectionRetry), 0);
}

TEST_F(ConnectionTest, NonsenseEndsTheLineAndNoMore)
{
    Player player, other;
    Enter(player, "1");
    Enter(other, "2");
    server.SendBytes(*server.FindRoom("Zona12", "Sala12")->Find("1"), "HTTP/1.1 200 OK\r\n");
    EXPECT_EQ(Await(player, Event::ConnectionLost).text, "unknown") << "nobody knows what is missing";
    Enter(player, "1");
    for (const Table& odd : {Table{}, Table{{"c", 1}}, Table{{"c", "x"}, {"a", List{}}, {"p", 3}},
             Table{{"c", std::int8_t(1)}, {"a", 13}, {"p", Table{{"c", ""}}}}}) {
        std::string frame;
        ASSERT_TRUE(WriteFrame(odd, 1000, frame));
        server.SendBytes(*server.FindRoom("Zona12", "Sala12")->Find("1"), frame);
    }
    for (int action : {0, 1, 4, 7, 11, 12, 1000, 1001, 1002, 1003, 1004}) {
        std::string frame;
        Value junk = Table{{"r", List{"x", 5}}, {"u", "who"}, {"vl", List{1, Value(List{"x"}), Value(List{})}}, {"rl", 7}, {"ul", "y"}};
        ASSERT_TRUE(WriteFrame(Table{{"c", std::int8_t(0)}, {"a", std::int16_t(action)}, {"p", junk}}, 1000, frame));
        server.SendBytes(*server.FindRoom("Zona12", "Sala12")->Find("1"), frame);
    }
    other.client.Call("still here");
    Await(other, Event::ExtensionResponse);
    player.client.Call("still here");
    Await(player, Event::ExtensionResponse);
}

TEST_F(ConnectionTest, ASteppedProgramWaitsForItsAnswers)
{
    Player player;
    Enter(player, "1");
    std::atomic<bool> over = false;
    std::thread elsewhere([&] {
        while (!over) server.Update(now, 1);
    });
    int steps = 0;
    for (int asked = 0; asked < 20; ++asked) {
        player.client.Call("spin");
        for (std::optional<Event> event; !event; ++steps) {
            player.client.Update(now, 50);
            event = player.client.Next();
        }
    }
    over = true;
    elsewhere.join();
    EXPECT_LE(steps, 25);
}

TEST_F(ConnectionTest, ATalkerDoesNotHoldUpTheOthers)
{
    Player talker;
    Enter(talker, "1");
    for (int i = 0; i < 10; ++i) talker.client.Call("talk", Table{{"text", std::string(900'000, 'x')}}); // packs to nearly nothing
    std::size_t most = 0;
    for (int turn = 0; turn < 200 && requests.size() < 10; ++turn) {
        std::size_t before = requests.size();
        server.Update(now, 1);
        most = std::max(most, requests.size() - before);
    }
    EXPECT_EQ(requests.size(), 10u);
    EXPECT_EQ(most, 1u);
}

TEST_F(ConnectionTest, PeopleOfTheHouseNeedNoFileHandles)
{
    Room& hall = server.AddRoom("Zona12", "Hall", 1000);
    for (int i = 0; i < 200; ++i) server.Invite(hall, "neighbour", {});
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    rlimit few{100, files.rlim_max};
    setrlimit(RLIMIT_NOFILE, &few);
    Player player;
    Enter(player, "42");
    setrlimit(RLIMIT_NOFILE, &files);
    EXPECT_TRUE(player.Last(Event::RoomJoin));
}

TEST(Listener, RestsWhileThereAreNoFileHandles)
{
    Listener listener;
    ASSERT_TRUE(listener.Listen());
    Dial dial("127.0.0.1", listener.Port());
    while (dial.Update() == Dial::State::Trying) {}
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    rlimit none{3, files.rlim_max};
    setrlimit(RLIMIT_NOFILE, &none);
    EXPECT_LT(listener.Accept(10), 0);
    setrlimit(RLIMIT_NOFILE, &files);
    EXPECT_LT(listener.Poll(10).fd, 0);
    EXPECT_GE(listener.Poll(11).fd, 0);
    int socket = listener.Accept(11);
    EXPECT_GE(socket, 0) << "a call that came meanwhile isn't forgotten";
    close(socket);
}

TEST(Line, KnowsWhatHasNotArrived)
{
    Listener listener;
    ASSERT_TRUE(listener.Listen());
    int room = 4096;
    setsockopt(listener.Poll(0).fd, SOL_SOCKET, SO_RCVBUF, &room, sizeof room);
    Dial dial("127.0.0.1", listener.Port());
    while (dial.Update() == Dial::State::Trying) {}
    Line line = dial.Take();
    line.Send("arrives");
    line.Send(std::string(300'000, 'x'));
    line.Send("waits");
    EXPECT_THAT(line.TakeUnsent(), testing::ElementsAre(testing::SizeIs(300'000), "waits"));
}

TEST(Password, IsHashedWithTheToken)
{
    EXPECT_EQ(HashedPassword("0123456789abcdef0123456789abcdef", "secret"), "5211df07cd46b5585096e3714f622238");
    EXPECT_EQ(HashedPassword("0123456789abcdef0123456789abcdef", ""), "");
}

}
