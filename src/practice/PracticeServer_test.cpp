#include "engine/Folder.h"
#include "engine/Json.h"
#include "practice/TestPlayer.h"
#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>
#include <httplib.h>
#include <set>
#include <thread>

namespace {

constexpr int Bingo = 39, Poker = 86;
constexpr const char* Ok = "ok";
constexpr const char* Error = "error";

// A server and the player who signed in last, so that scripts mean him.
struct PracticeTest : testing::Test {
    PracticeTest()
    {
        std::filesystem::remove_all(folder); // of a run that was killed, and had the same number
        Restart();
    }
    ~PracticeTest() override
    {
        server.reset();
        std::filesystem::remove_all(folder);
    }
    void Restart()
    {
        server.reset();
        server = std::make_unique<PracticeServer>(PracticeServer::Settings{.folder = folder});
    }
    void Kill()
    {
        server->Kill();
        Restart();
    }
    // The next round fills the first card's top row.
    Table WinningSpin(const Value& machine) const
    {
        auto numbers = machine["numeros"].As<std::vector<std::int8_t>>().value();
        server->Script(R"({"result": {"balls": )" + WriteJson(Value::ArrayOf(std::vector(numbers.begin(), numbers.begin() + 5))) + "}}");
        return {{"aposta", 3}, {"qtd", std::int8_t(1)}, {"cartela", machine["cartela"]}};
    }
    void Later(int seconds) { server->Script(R"({"later": )" + std::to_string(seconds) + "}"); }
    std::string folder = testing::TempDir() + "practice-" + std::to_string(getpid());
    std::unique_ptr<PracticeServer> server;
};

using PracticeAccounts = PracticeTest;
using PracticeBonuses = PracticeTest;
using PracticeProfile = PracticeTest;
using PracticeMachines = PracticeTest;
using PracticeMishaps = PracticeTest;

double CoinsIn(const Value& reply) { return reply["reward_items"][0]["data"].Number(); }

TEST_F(PracticeAccounts, SignTheSameGuestInAgain)
{
    TestPlayer guest(*server), again(*server), other(*server, "phone 2");
    ASSERT_TRUE(guest.SignIn());
    EXPECT_GT(guest.Coins(), 0);
    ASSERT_TRUE(again.SignIn() && other.SignIn());
    EXPECT_EQ(again.login["user"]["id"], guest.login["user"]["id"]);
    EXPECT_NE(other.login["user"]["id"], guest.login["user"]["id"]);

    EXPECT_EQ(guest.Do("settings")["status"], Error) << "only the newest session counts";
    EXPECT_EQ(again.Do("settings")["status"], Ok);
    EXPECT_EQ(again.Do("logout")["status"], Ok);
    EXPECT_EQ(again.Do("settings")["status"], Error);
    EXPECT_EQ(other.Do("delete_user")["status"], Ok);
    TestPlayer back(*server, "phone 2");
    ASSERT_TRUE(back.SignIn());
    EXPECT_NE(back.login["user"]["id"], other.login["user"]["id"]) << "a deleted player begins anew";
}

TEST_F(PracticeAccounts, AreShownTheLobbyAsItIsForThem)
{
    auto tile = [](const TestPlayer& player, int id) {
        const Value& tabs = player.login["mobile_data"]["icon_list"];
        Value found;
        for (std::size_t tab = 0; tab < tabs.Size(); ++tab)
            for (std::size_t i = 0; i < tabs[tab]["list"].Size(); ++i) {
                Value each = tabs[tab]["list"][i];
                for (const char* key : {"height", "width", "fav", "unlock_level", "icon_scale", "referenceID", "overlay"})
                    EXPECT_TRUE(each.Has(key)) << key;
                if (each["id"].Int() == id) found = each;
            }
        return found;
    };
    TestPlayer guest(*server), bruno(*server);
    ASSERT_TRUE(guest.SignIn());
    EXPECT_TRUE(tile(guest, Bingo)["is_highlight"].Bool());
    EXPECT_GT(tile(guest, 42)["unlock_level"].Int(), 1);
    EXPECT_TRUE(guest.login["is_new"].Bool() && guest.SignIn() && !guest.login["is_new"].Bool());
    ASSERT_TRUE(bruno.SignInWith("facebook_connect.php", {{"access_token", "facebook:9002"}}));
    EXPECT_EQ(tile(bruno, 42)["overlay"], "OVERLAY_VIP");
    EXPECT_GT(tile(bruno, 42)["end_time"].Number(), bruno.login["time"].Number());
}

TEST_F(PracticeAccounts, KnowPeopleOfOtherCompaniesAndLinkGuests)
{
    TestPlayer ana(*server), davi(*server), frank(*server), guest(*server);
    EXPECT_FALSE(ana.SignInWith("facebook_connect.php", {{"access_token", "facebook:1"}})) << "nobody knows him";
    EXPECT_FALSE(ana.SignInWith("facebook_connect.php", {{"access_token", "google:7001"}}));
    ASSERT_TRUE(ana.SignInWith("facebook_connect.php", {{"access_token", "facebook:9001"}}));
    EXPECT_EQ(ana.login["facebook"]["first_name"], "Ana");
    ASSERT_TRUE(davi.SignInWith("google_connect.php", {{"auth_code", "google:7001"}}));
    ASSERT_TRUE(frank.SignInWith("appleid_connect.php", {{"apple_id", "5001"}, {"identityToken", "apple:5001"}}));
    EXPECT_TRUE(frank.SignInWith("appleid_connect.php", {{"apple_id", "5001"}})) << "known on this device";
    EXPECT_FALSE(TestPlayer(*server, "phone 2").SignInWith("appleid_connect.php", {{"apple_id", "5001"}}));

    ASSERT_TRUE(guest.SignIn());
    EXPECT_EQ(guest.Ask("link_account.php", {{"network", "facebook"}, {"token", "facebook:9001"}})["message"], "account_already_linked");
    Value linked = guest.Ask("link_account.php", {{"network", "facebook"}, {"token", "facebook:9002"}});
    EXPECT_GT(linked["coins"].Number(), guest.Coins());
    TestPlayer bruno(*server);
    ASSERT_TRUE(bruno.SignInWith("facebook_connect.php", {{"access_token", "facebook:9002"}}));
    EXPECT_EQ(bruno.login["user"]["id"], guest.login["user"]["id"]);
    EXPECT_TRUE(bruno.login["is_link"].Bool());
}

TEST_F(PracticeAccounts, ProveAnAddressWithTheLinkOfTheMail)
{
    TestPlayer guest(*server);
    ASSERT_TRUE(guest.SignIn());
    guest.Do("save_user_info", {{"type", "email"}, {"value", "ana@example.com"}});
    std::string mail = guest.Ask("mail")["mail"][0]["text"].Text(), code = mail.substr(mail.find("email_code=") + 11);
    Value token = guest.Ask("get_guest_token.php", {{"device_id", "phone 1"}})["token"];
    for (const char* status : {"success", ""}) {
        ASSERT_TRUE(guest.SignInWith("guest_connect.php", {{"token", token}, {"email_code", code}}));
        const Value& info = guest.login["user_info"];
        EXPECT_EQ(info["email_verified_status"].Text(), status) << "a link works once";
        EXPECT_EQ(info["email"].Text() + info["email_is_collected"].Text(), "ana@example.com1");
    }
}

TEST_F(PracticeAccounts, FriendsInviteAndGive)
{
    TestPlayer ana(*server), bruno(*server);
    ASSERT_TRUE(ana.SignInWith("facebook_connect.php", {{"access_token", "facebook:9001"}}) &&
        bruno.SignInWith("facebook_connect.php", {{"access_token", "facebook:9002"}}));
    Value invited = ana.Do("create_invite", {{"to", "9101,9102,nobody"}});
    EXPECT_EQ(invited["apprved_list"].Size(), 2u);
    EXPECT_EQ(invited["update"]["score"]["coins"].Number(), ana.Coins() + invited["coins_all_invite"].Number());
    EXPECT_EQ(ana.Do("create_invite", {{"to", "9101"}})["coins_all_invite"].Int(), 0) << "each friend pays once";
    EXPECT_EQ(ana.Do("get_invite_excluded_ids")["1"]["id"], "9102");

    std::size_t before = bruno.Do("list_requests")["items"].Size();
    ana.Do("create_request", {{"type", "gift"}, {"to", "9002"}});
    ana.Do("create_request", {{"type", "gift"}, {"to", "9002"}});
    EXPECT_EQ(ana.Do("request_user_ids")["users_sent"]["gift"][0], "9002");
    EXPECT_EQ(bruno.Do("list_requests")["items"].Size(), before + 1) << "one a day";
    Value taken = bruno.Do("accept_request", {{"all", true}});
    EXPECT_EQ(
        taken["update"]["score"]["coins"].Number(), bruno.Coins() + taken["bonus_coins"].Number() * taken["accepted_requests"].Number());
    EXPECT_EQ(bruno.Do("accept_request")["accepted_requests"].Int(), 0);
}

TEST_F(PracticeBonuses, EachDayHasItsPresentAndNeverTwo)
{
    TestPlayer player(*server);
    std::string presents;
    for (int day = 0; day < 7; ++day) {
        ASSERT_TRUE(player.SignIn());
        bool five = player.login["collected_daily_bonus"].Int() == 0,
             more = player.login["collected_daily_bonus_twenty_five"].Text() == "0";
        EXPECT_NE(five, more);
        const char *due = "update_user_bonus", *other = "collect_daily_bonus_twenty_five";
        if (more) std::swap(due, other);
        for (const char* page : {other, due, other})
            EXPECT_EQ(player.Do(page, {{"bonus_type", "daily_bonus"}})["status"], page == due ? Ok : Error) << day;
        presents += five ? '5' : '+';
        EXPECT_EQ(player.login["second_day_free_spin_reward"].Int() > 0, day == 1);
        server->Script(R"({"later": 86400})");
    }
    EXPECT_EQ(presents, "55555++");

    server->Script(R"({"day of 25": 9, "wheel": 1000})");
    ASSERT_TRUE(player.SignIn());
    Value reply = player.Do("collect_daily_bonus_twenty_five");
    EXPECT_EQ(reply["reward"]["value"].Int(), 1000);
    EXPECT_EQ(reply["chips"], player.login["score"]["chips"]) << "the game adds those of the day";
    EXPECT_EQ(player.Do("collect_daily_bonus_twenty_five")["status"], Error);
    double chips = player.login["score"]["chips"].Number();
    ASSERT_TRUE(player.SignIn());
    EXPECT_EQ(player.login["score"]["chips"].Number(), chips + 5);
    EXPECT_EQ(player.Do("collect_purchased_wheel")["status"], Error) << "the day's wheel has turned already";
}

TEST_F(PracticeBonuses, WhatIsGivenIsOwnedAndALiftedLevelEnds)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(
        R"({"lift": 60, "give": [{"type": "wheel_purchased", "data": {"wheel_id": "1", "product": {"items": [{"type": "wheel", "coins": [70]}]}}}]})");
    ASSERT_TRUE(player.SignIn());
    EXPECT_EQ(player.login["loyalty"]["loyalty_level"].Int(), 1);
    double coins = player.Coins();
    server->Script(R"({"later": 100})");
    EXPECT_EQ(player.Do("collect_purchased_wheel")["update"]["score"]["coins"].Number(), coins + 70);
    EXPECT_EQ(player.Do("collect_purchased_wheel")["status"], Error);
    ASSERT_TRUE(player.SignIn());
    EXPECT_EQ(player.login["loyalty"]["loyalty_level"].Int(), 0);
}

TEST_F(PracticeBonuses, PresentsOfTheShopAreTakenOnceAndStepsInTheirOrder)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(
        R"({"level": 12, "contents": [{"id": "gifts", "type": "three_po", "products": [{"product_id": "gift", "hash": "gift", "is_free": true, "items": [{"type": "coins", "after_discount_coins": 100}]}]}]})");
    ASSERT_TRUE(player.SignIn());
    Value gift = player.Do("save_free_purchased", {{"hash", "gift"}});
    EXPECT_GT(gift["coins"].Number(), player.Coins());
    EXPECT_EQ(player.Do("save_free_purchased", {{"hash", "gift"}})["coins"], gift["coins"]) << "asked again, it is told again";
    EXPECT_EQ(player.Do("save_free_purchased", {{"hash", "chain 2"}})["status"], Error) << "the step before it isn't bought";
    EXPECT_EQ(player.Do("save_free_purchased", {{"hash", "coins 1"}})["status"], Error) << "it has a price";
}

TEST_F(PracticeBonuses, ComeWhenTheyAreDueAndStayOverARestart)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    double coins = player.Coins();
    for (int hour = 0; hour < player.login["bonus"]["hourly_bonus_count_max"].Int(); ++hour) {
        Value hourly = player.Do("collect_bonus");
        ASSERT_EQ(hourly["status"], Ok);
        EXPECT_EQ(hourly["reward"]["value"], player.login["bonus"]["hourly_bonuses"]["1"]);
        coins += CoinsIn(hourly);
        EXPECT_EQ(hourly["update"]["score"]["coins"].Number(), coins);
        EXPECT_EQ(player.Do("collect_bonus")["status"], Error) << "an hour hasn't passed";
        server->Script(R"({"later": 3600})");
    }
    Value wheel = player.Do("collect_bonus");
    auto parts = player.login["bonus"]["random"].As<std::vector<double>>().value();
    EXPECT_THAT(parts, testing::Contains(wheel["reward"]["value"].Number()));
    EXPECT_EQ(wheel["update"]["bonus"]["hourly_bonus_count"].Int(), 0);
    coins += wheel["reward"]["value"].Number();

    Value daily = player.Do("update_user_bonus", {{"bonus_type", "daily_bonus"}, {"call", 5}});
    coins += CoinsIn(daily);
    player.Do("settings", {{"call", 6}});
    Value repeated = player.Do("update_user_bonus", {{"bonus_type", "daily_bonus"}, {"call", 5}});
    EXPECT_EQ(repeated["reward_items"], daily["reward_items"]) << "the answer was lost: it comes again";
    EXPECT_EQ(repeated["balance"]["coins"].Number(), coins);
    EXPECT_EQ(player.Do("update_user_bonus", {{"bonus_type", "daily_bonus"}, {"call", 7}})["status"], Error);

    Restart();
    TestPlayer again(*server);
    ASSERT_TRUE(again.SignIn());
    EXPECT_EQ(again.Coins(), coins);
}

TEST_F(PracticeAccounts, AreLetIntoTheClubThatTheyAskedBeforeARestart)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"level": 60})");
    ASSERT_TRUE(player.EnterZone("VipClub"));
    Value found = player.Say("search_club", Table{{"name", "Full House"}}, "search_club")["club_list"][0];
    ASSERT_TRUE(player.Say("request_join_club", Table{{"club_id", found["id"]}}, "request_join_club")["result"].Bool());
    player.Leave();
    Restart();
    TestPlayer again(*server);
    ASSERT_TRUE(again.SignIn());
    for (int seconds : {10, 0}) Later(seconds);
    ASSERT_TRUE(again.EnterZone("VipClub"));
    EXPECT_FALSE(again.Hear("onJoinZone")["roomName"].IsNone());
}

TEST_F(PracticeBonuses, AClockThatWasAheadCostsNothingAndBringsNothing)
{
    TestPlayer player(*server);
    auto daily = [&] { return player.Do("update_user_bonus", {{"bonus_type", "daily_bonus"}})["status"].Text(); };
    constexpr int Day = 86400;
    ASSERT_TRUE(player.SignIn());
    EXPECT_EQ(daily(), Ok);
    for (int turn = 0; turn < 2; ++turn) {
        Later(10 * Day);
        player.SignIn();
        EXPECT_EQ(daily(), turn == 0 ? Ok : Error) << "each day pays once";
        player.Do("collect_bonus");
        Later(-10 * Day);
        player.SignIn();
        EXPECT_EQ(daily(), Error);
        EXPECT_LE(player.login["bonus"]["time_next_bonus"].Number(), player.login["time"].Number() + 3601);
    }
    Later(Day);
    player.SignIn();
    EXPECT_EQ(daily(), Ok);
}

TEST_F(PracticeAccounts, ADamagedOneIsSetAside)
{
    std::string id;
    for (const char* device : {"phone 1", "phone 2"}) {
        TestPlayer player(*server, device);
        ASSERT_TRUE(player.SignIn());
        id = player.login["user"]["id"].Text();
    }
    server.reset();
    Folder home(folder);
    home.Write("players/" + id + ".json", "{half");
    Restart();
    TestPlayer next(*server, "phone 3");
    ASSERT_TRUE(next.SignIn());
    EXPECT_GT(next.login["user"]["id"].Integer(), Value(id).Integer()) << "nobody gets his number";
    EXPECT_EQ(home.Read("players/" + id + ".json.broken"), "{half");
}

TEST_F(PracticeBonuses, LevelsMustBeReached)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    auto levelUp = [&](int level) { return player.Do("update_user_bonus", {{"bonus_type", "level_up"}, {"level", level}}); };
    EXPECT_EQ(levelUp(2)["status"], Error);
    server->Script(R"({"experience": )" + player.login["score"]["next_level_xp"].Text() + "}");
    EXPECT_EQ(levelUp(3)["status"], Error);
    Value reply = levelUp(2);
    ASSERT_EQ(reply["status"], Ok);
    for (const char* key : {"bonuses", "level", "levelMultiplier", "levelMultiplierPuzzle", "chipsLevelMultiplier", "bet_steps",
             "user_max_bet", "xp", "time", "all_xps", "this_level_xp", "next_level_xp", "default_bet", "loyalty_level", "loyalty_point",
             "loyalty_this_level_begin", "loyalty_next_level_begin", "reward_items"})
        EXPECT_TRUE(reply.Has(key)) << key;
    EXPECT_GT(reply["bet_steps"].Size(), player.login["bet_steps"].Size()) << "a new bet opens";
    EXPECT_EQ(player.Do("get_machine_settings", {{"machineId", Bingo}})["bet_steps"], reply["bet_steps"]);

    ASSERT_TRUE(player.SignIn());
    double coins = player.Coins();
    EXPECT_EQ(levelUp(2)["reward_items"], reply["reward_items"]) << "the first answer may have been lost";
    ASSERT_TRUE(player.SignIn());
    EXPECT_EQ(player.Coins(), coins) << "it's paid once";

    server->Script(R"({"level": 200})");
    ASSERT_TRUE(player.SignIn());
    EXPECT_EQ(player.login["score"]["next_level_xp"], player.login["score"]["this_level_xp"])
        << "or the game asks for a level after each round";
}

TEST_F(PracticeBonuses, LoyaltyAddsToTheHourlyOne)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"loyalty": 1})");
    Value reply = player.Do("collect_bonus");
    EXPECT_GT(reply["reward"]["value"].Number(), 0);
    EXPECT_EQ(CoinsIn(reply), std::floor(1.1 * reply["reward"]["value"].Number()));
}

// It comes with the take-off: until then a player can leave and gets the stake back.
TEST_F(PracticeBonuses, DoubleExperienceCountsInTheCrashGame)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"level": 20, "coins": 100000, "give": [{"type": "double_xp", "data": 600}]})");
    ASSERT_TRUE(player.EnterRoom("MultiplayerZone", "Multi101"));
    auto experience = [&](const char* speed) { // of the room's clock
        return server->Script(R"({"chips": 1, "room": {"speed": )" + std::string(speed) + "}}")["player"]["score"]["xp"].Number();
    };
    const double before = experience("0.01");
    player.Line().Call("bet", Table{{"bet", 10}, {"bet_index", 0}}, player.Line().LastRoom().get());
    ASSERT_TRUE(player.Hear("bet"));
    EXPECT_EQ(experience("30"), before);
    for (int i = 0; i < 500 && experience("30") == before; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(experience("30"), before + 20);
}

TEST_F(PracticeBonuses, ABetThatWasPlayedStays)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"level": 10, "coins": 9000})");
    auto suggested = [&](int game) { return player.Do("get_machine_settings", {{"machineId", game}})["default_bet"].Int(); };
    EXPECT_EQ(suggested(Bingo), 15) << "150 rounds with four cards";
    EXPECT_EQ(suggested(83), 3) << "and with 20 lines";

    Value machine = player.Enter(Bingo);
    player.Say("solicitajogada", Table{{"aposta", 3}, {"qtd", std::int8_t(4)}, {"cartela", machine["cartela"]}}, "jogada");
    player.Say("creditar", Table(), "jogadafinalizada");
    server->Script(R"({"coins": 100000, "experience": 9000})");
    EXPECT_EQ(suggested(Bingo), 3);
    Value level = player.Do("update_user_bonus", {{"bonus_type", "level_up"}, {"level", 11}, {"machineId", Bingo}});
    EXPECT_EQ(level["default_bet"].Int(), 3) << WriteJson(level);
}

TEST(PracticeServer, PlaysWithoutRoomForAnyFile)
{
    PracticeServer full({.folder = "/dev/null/players"});
    TestPlayer player(full);
    ASSERT_TRUE(player.SignIn());
    EXPECT_FALSE(player.login["mobile_data"].Has("lang")) << "the game has texts of its own";
    EXPECT_TRUE(player.Enter(Bingo)["numeros"]);
}

TEST_F(PracticeBonuses, MissionsAreCountedInTheGamesAndPaidOnce)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"level": 5, "coins": 100000})");
    Value missions = player.Do("mission", {{"type", "get_mission_task_info"}})["mission"], task, slots;
    ASSERT_EQ(missions["task_list"].Size(), 3u);
    std::set<int> kinds;
    for (int i = 0; i < 3; ++i) {
        Value each = missions["task_list"][i];
        kinds.insert(each["type"].Int());
        if (!task && each["type"].Int() == 1 && each["counts"].TextView() == "rounds") task = each;
        if (each["type"].Int() == 2) slots = each;
    }
    EXPECT_TRUE(kinds.contains(1) && kinds.contains(2)) << "something for every kind of machine";
    server->Script(R"({"loyalty": 5})");
    for (int asked = 0; asked < 2; ++asked)
        EXPECT_EQ(player.Do("mission", {{"type", "get_mission_task_info"}})["mission"]["score_target"].Int(), 75) << "a privilege";
    ASSERT_TRUE(task);
    Table which{{"type", "collect_task_bonus"}, {"task_id", task["id"]}};
    EXPECT_EQ(player.Do("mission", which)["status"], Error);

    Value machine = player.Enter(Bingo), over;
    for (int round = 0; round < task["target"].Int(); ++round) {
        player.Say("solicitajogada", Table{{"aposta", task["limit_bet"].Int()}, {"qtd", std::int8_t(1)}, {"cartela", machine["cartela"]}},
            "jogada");
        over = player.Say("creditar", Table(), "jogadafinalizada");
        EXPECT_GT(over["pigBank"].Number(), 0);
    }
    EXPECT_EQ(over["mission_id"], task["id"]);
    EXPECT_EQ(over["mission_value"], task["target"]);
    Value paid = player.Do("mission", which);
    EXPECT_EQ(CoinsIn(paid), CoinsIn(task));
    EXPECT_EQ(paid["mission"]["score"], task["score"]);
    EXPECT_EQ(player.Do("mission", which)["status"], Error);

    player.Enter(Poker);
    server->Script(R"({"result": {"hand": ["hearts_9", "clubs_9", "spades_9", "diamonds_9", "joker"]}})");
    player.Say("solicitajogada", Table{{"aposta", slots["limit_bet"].Int()}, {"locked_cards", List()}}, "jogada");
    EXPECT_EQ(player.Say("executado", Table(), "jogadafinalizada")["mission_id"], slots["id"]) << "poker counts with the slots";
}

TEST_F(PracticeBonuses, MissionsAreCountedAtTheSameTime)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"login": {"mission": {"unlock_level": 1, "end_time": 4e9, "task_list": [
        {"id": 1, "type": 1, "counts": "rounds", "value": 0, "target": 20}, {"id": 2, "type": 1, "counts": "rounds", "value": 0, "target": 2},
        {"id": 3, "type": 0, "counts": "hourly", "value": 0, "target": 2}]}}})");
    Value machine = player.Enter(Bingo);
    auto play = [&] {
        player.Say("solicitajogada", Table{{"aposta", 1}, {"qtd", std::int8_t(1)}, {"cartela", machine["cartela"]}}, "jogada");
        return player.Say("creditar", Table(), "jogadafinalizada")["mission_id"].Int();
    };
    EXPECT_EQ(play(), 1) << "the one in the bar";
    EXPECT_EQ(play(), 2) << "it is done";
    EXPECT_EQ(play(), 1);
    Value hourly = player.Do("collect_bonus");
    EXPECT_EQ(hourly["mission_task_id"], 3);
    EXPECT_EQ(hourly["mission_value"], 1);
}

TEST_F(PracticeBonuses, TheLastPieceOfAPictureEndsTheWayToPieces)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"level": 30, "coins": 1000000, "give": [{"type": "puzzle", "data": [1, 2, 3, 4, 5, 6, 7, 8]}]})");
    Value machine = player.Enter(Bingo), over;
    for (int rounds = 0; rounds < 100 && !over["puzzle_piece_ids"]; ++rounds) {
        player.Say("solicitajogada", Table{{"aposta", 1}, {"qtd", std::int8_t(1)}, {"cartela", machine["cartela"]}}, "jogada");
        over = player.Say("creditar", Table(), "jogadafinalizada");
    }
    EXPECT_EQ(over["puzzle_piece_ids"], Value(List{9}));
    EXPECT_EQ(over["puzzle_spin_target"], 0);
}

TEST_F(PracticeProfile, AddressesAreProvenWithACode)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    auto save = [&](const char* type, Table more) { return player.Do("save_user_info", more.With({{"type", type}})); };
    auto verify = [&](const std::string& code) { return save("verify_code", {{"value", code}, {"verify_type", "email"}}); };
    auto code = [&] {
        std::string text = player.Ask("mail")["mail"][0]["text"].Text();
        return text.substr(text.find_first_of("0123456789"), 6);
    };
    EXPECT_EQ(save("email", {{"value", "no address"}})["msg"], "Email Incorrect Format");
    ASSERT_EQ(save("email", {{"value", "ana@example.com"}})["status"], Ok);
    EXPECT_EQ(verify("wrong")["error_code_num"].Int(), 1);
    ASSERT_EQ(save("email", {{"value", "ana@example.com"}})["status"], Ok);
    EXPECT_EQ(verify("wrong")["error_code_num"].Int(), 2) << "a new code brings no new attempts";
    EXPECT_EQ(verify("wrong")["block_timers"].Int(), 30);
    EXPECT_EQ(verify(code())["status"], Error) << "too late";
    EXPECT_EQ(save("email", {{"value", "ana@example.com"}})["msg"], "need to wait 30 minutes");
    server->Script(R"({"later": 1801})");
    ASSERT_EQ(save("email", {{"value", "ana@example.com"}})["status"], Ok);
    EXPECT_EQ(save("collect", {{"collect_type", "email"}})["status"], Error) << "not proven yet";
    EXPECT_TRUE(verify(code())["email_is_verified"].Bool());
    Value collected = save("collect", {{"collect_type", "email"}});
    EXPECT_EQ(collected["coins"].Number(), player.Coins() + collected["bonus"].Number());
    EXPECT_EQ(save("collect", {{"collect_type", "email"}})["status"], Error);
}

TEST_F(PracticeMachines, KeepWhatWasPlayedOverARestart)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    Value machine = player.Enter(Bingo);
    ASSERT_TRUE(machine);
    EXPECT_EQ(machine["creditos"].Number(), player.Coins());
    Value draw = player.Say("solicitajogada", Table{{"aposta", 2}, {"qtd", std::int8_t(4)}, {"cartela", machine["cartela"]}}, "jogada");
    EXPECT_EQ(draw["creditos"].Number(), player.Coins() - 8);
    double coins = player.Say("executado", Table(), "jogadafinalizada")["creditos"].Number();
    EXPECT_GE(coins, player.Coins() - 8);
    double bonus = CoinsIn(player.Do("collect_bonus"));
    Restart();
    TestPlayer again(*server);
    ASSERT_TRUE(again.SignIn());
    EXPECT_EQ(again.Coins(), coins + bonus);
}

// A player who leaves in the middle of a round finds his win at the next sign-in, once.
TEST_F(PracticeMachines, ForgetNothingThatAPlayerWasToldWhenTheServerIsKilled)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    player.Say("solicitajogada", WinningSpin(player.Enter(Bingo)), "jogada");
    double coins = player.Say("creditar", Table(), "jogadafinalizada")["creditos"].Number();
    Later(3600);
    coins += CoinsIn(player.Do("collect_bonus"));
    server->Kill();
    // it was killed while it wrote this
    std::ofstream(folder + "/journal", std::ios::app) << "players/1001.json 9000\n{\"login\": {\"score";
    Restart();
    TestPlayer back(*server);
    ASSERT_TRUE(back.SignIn());
    EXPECT_EQ(back.Coins(), coins);
}

TEST_F(PracticeMachines, PayARoundThatBrokeOff)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    double won = player.Say("solicitajogada", WinningSpin(player.Enter(Bingo)), "jogada")["ganho"].Number();
    ASSERT_GT(won, 0);
    player.Leave();
    Value claims;
    for (int tries = 0; tries < 100 && claims.Size() == 0; ++tries) claims = player.Do("get_claim_bonuses")["claim_bonuses"];
    ASSERT_EQ(claims[0]["coins"].Number(), won);
    EXPECT_EQ(CoinsIn(player.Do("collect_pending_bonus", {{"bonus_id", claims[0]["id"]}})), won);
    EXPECT_EQ(player.Do("collect_pending_bonus", {{"bonus_id", claims[0]["id"]}})["status"], Error);
}

TEST_F(PracticeMachines, OweTheWinOfARoundInWhichAProgramWasKilled)
{
    for (bool serverToo : {false, true}) {
        SCOPED_TRACE(serverToo);
        TestPlayer player(*server);
        ASSERT_TRUE(player.SignIn());
        double won = player.Say("solicitajogada", WinningSpin(player.Enter(Bingo)), "jogada")["ganho"].Number();
        ASSERT_GT(won, 0);
        player.Line().Drop();
        if (serverToo) Kill();
        TestPlayer back(*server);
        ASSERT_TRUE(back.SignIn());
        ASSERT_EQ(back.login["claim_bonuses"].Size(), 1u);
        EXPECT_EQ(back.login["claim_bonuses"][0]["coins"].Number(), won);
        EXPECT_EQ(CoinsIn(back.Do("collect_pending_bonus", {{"bonus_id", back.login["claim_bonuses"][0]["id"]}})), won);
        EXPECT_TRUE(back.Enter(Bingo)) << "the old line is gone";
        Value(back.login["user"]).Set("id", "+" + back.login["user"]["id"].Text());
        EXPECT_FALSE(back.Enter(Bingo)) << "nobody sits there twice";
    }
}

TEST_F(PracticeMachines, TheSameSeedDrawsTheSame)
{
    std::string first;
    for (int run = 0; run < 2; ++run) {
        PracticeServer other({.seed = 77});
        TestPlayer player(other);
        ASSERT_TRUE(player.SignIn());
        Value machine = player.Enter(Bingo);
        Value draw = player.Say("solicitajogada", Table{{"aposta", 1}, {"qtd", std::int8_t(4)}, {"cartela", machine["cartela"]}}, "jogada");
        std::string all = WriteJson(draw["bolas"]) + WriteJson(machine["numeros"]);
        if (run == 0) first = all;
        else EXPECT_EQ(all, first);
    }
}

TEST_F(PracticeMachines, TheLobbyShowsJackpotsAndTournaments)
{
    TestPlayer player(*server);
    EXPECT_FALSE(player.EnterLobby()) << "nobody is signed in";
    ASSERT_TRUE(player.SignIn() && player.EnterLobby());
    Value jackpots = player.Say("login_lobby", Table{{"club_id", std::int64_t(0)}}, "lobby_jackpot_update")["jackpot"];
    ASSERT_GT(jackpots.Size(), 0u);
    EXPECT_TRUE(jackpots[0]["game_id"].As<int>() && jackpots[0]["jackpot"].As<double>() > 0.0);
    EXPECT_GT(player.Say("common.getTournamentArena", Table(), "getTournamentArena")["tournament_list"][0]["prize"].Number(), 0);
}

TEST_F(PracticeMachines, PayTheWinnerOfATournamentOnce)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    Value machine = player.Enter(Bingo);
    int id = player.Hear("trm.onLogin")["tourId"].Int();
    EXPECT_TRUE(player.Say("pre_join_tournament", Table{{"tourId", id}}, "pre_join_tournament")["result"].Bool());
    server->Script(R"({"later": 60})");
    EXPECT_TRUE(player.Hear("trm.start")["isRunning"].Bool());

    auto numbers = machine["numeros"].As<std::vector<std::int8_t>>().value();
    std::string full = WriteJson(Value::ArrayOf(std::vector(numbers.begin(), numbers.begin() + 15)));
    for (int round = 0; round < 5; ++round) { // wins count as soon as enough was staked
        server->Script(R"({"result": {"balls": )" + full + "}}");
        player.Say("solicitajogada", Table{{"aposta", 3}, {"qtd", std::int8_t(4)}, {"cartela", machine["cartela"]}}, "jogada");
        player.Say("creditar", Table(), "jogadafinalizada");
    }
    server->Script(R"({"login": {"mission": {"unlock_level": 1, "end_time": 4e9, "task_list": [
        {"id": 9, "type": 0, "counts": "tournaments", "value": 0, "target": 2, "limit_bet": 0}]}}})");
    server->Script(R"({"clock": 86400})"); // in 1970
    EXPECT_LE(player.Hear("trm.update")["duration"].Int(), 300);
    server->Script(R"({"later": 300})");
    Value end = player.Hear("trm.end");
    EXPECT_EQ(end["winners"][0]["uid"], player.login["user"]["id"]);
    EXPECT_EQ(end["mission_id"], 9);
    EXPECT_EQ(end["mission_value"], 1);
    std::string claim = end["pending_round_id"].Text();
    double prize = CoinsIn(player.Do("collect_pending_bonus", {{"bonus_id", claim}}));
    EXPECT_GT(prize, 0);
    EXPECT_EQ(player.Do("collect_pending_bonus", {{"bonus_id", claim}})["status"], Error);
    Value history = player.Do("get_tournament_history")["tournaments_history"];
    EXPECT_EQ(history[0]["rank"], 1);
    EXPECT_EQ(history[0]["prize"].Number(), prize);
    EXPECT_EQ(history[0]["is_credit"], "Y");
}

static Value EnterAtGoldenTournament(TestPlayer& player, PracticeServer& server)
{
    player.Enter(Bingo);
    Value race = player.Hear("trm.onLogin");
    while (!race["isGold"].Bool()) {
        server.Script(R"({"later": 480})");
        race = player.Hear("trm.upcoming");
    }
    return race;
}

TEST_F(PracticeMachines, TheListOfTournamentsTellsTheWholePrizeOfAGoldenOne)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    Value race = EnterAtGoldenTournament(player, *server);
    Value list = player.Say("common.getTournamentArena", Table(), "getTournamentArena")["tournament_list"];
    std::size_t row = 0;
    while (row < list.Size() && list[row]["gameIDs"] != race["gameIDs"]) ++row;
    EXPECT_EQ(list[row]["prize"].Number(), race["normalPrize"].Number() + race["goldPrize"].Number());
}

TEST_F(PracticeMachines, GiveBackWhatATournamentHasCostThatARestartEnds)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"coins": 100000})");
    Value race = EnterAtGoldenTournament(player, *server);
    Value joined = player.Say("join_tournament", Table{{"tourId", race["tourId"]}}, "join_tournament");
    ASSERT_TRUE(joined["result"].Bool());
    Restart();
    TestPlayer again(*server);
    ASSERT_TRUE(again.SignIn());
    EXPECT_EQ(again.Coins(), joined["balance"].Number() + race["opt_in_price_coins"].Number());
    EXPECT_EQ(again.login["score"]["chips"].Number(), joined["hard_currency"].Number() + race["opt_in_price_dinero"].Number());
}

TEST_F(PracticeAccounts, FetchTextsBundlesAndPictures)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    httplib::Client web("127.0.0.1", server->WebPort());
    auto get = [&](std::string url) { return web.Get(url.substr(server->Url().size() - 1)); };
    const Value& mobile = player.login["mobile_data"];
    auto texts = get(mobile["lang"]["url"].Text());
    EXPECT_THAT(texts->body, testing::HasSubstr("game_id_39"));
    EXPECT_EQ(web.Head("/files/" + mobile["lang"]["name"].Text())->get_header_value("Content-Length"), std::to_string(texts->body.size()));
    EXPECT_TRUE(ReadJson(get(mobile["asset_list"]["Android"]["manifest"].Text())->body).value()["bundles"].IsList());
    EXPECT_THAT(get(player.login["cdn_host"].Text() + "icons/avatar_2.png")->body, testing::StartsWith("\x89PNG"));
    EXPECT_EQ(web.Get("/pictures/../../CMakeLists.txt")->status, 404);
    EXPECT_EQ(web.Get("/files/..%2F..%2Fplayers%2F1001.json")->status, 404);
}

TEST_F(PracticeMishaps, HappenToTheBackendsAnswers)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    server->Script(R"({"on": "collect_bonus", "do": "refuse"})");
    EXPECT_EQ(player.Do("settings")["status"], Ok) << "only that command is meant";
    EXPECT_EQ(player.Do("collect_bonus")["status"], Error);
    server->Script(R"({"do": "spoil"})");
    EXPECT_FALSE(player.Do("settings")) << "half an answer is none";
    server->Script(R"({"on": "collect_bonus", "do": "drop"})");
    EXPECT_FALSE(player.Do("collect_bonus"));
    EXPECT_EQ(player.Do("collect_bonus")["status"], Error) << "it was carried out";
    server->Script(R"({"on": "guest_connect.php", "with": {"is_block": true}})");
    EXPECT_TRUE(player.SignIn() && player.login["is_block"].Bool());
    auto start = std::chrono::steady_clock::now();
    server->Script(R"({"do": "delay", "seconds": 0.2})");
    EXPECT_EQ(player.Do("settings")["status"], Ok);
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(200));
    EXPECT_EQ(server->Script(R"({"do": "explode"})")["status"], Error);
}

TEST_F(PracticeMishaps, HappenOnTheGameServersLine)
{
    TestPlayer player(*server);
    ASSERT_TRUE(player.SignIn());
    Value machine = player.Enter(Bingo);
    Table spin{{"aposta", 1}, {"qtd", std::int8_t(1)}, {"cartela", machine["cartela"]}};
    server->Script(R"({"on": "solicitajogada", "do": "refuse"})");
    EXPECT_FALSE(player.Say("solicitajogada", spin, "erro")["mensagem"].Text().empty());
    server->Script(R"({"push": {"command": "jackpotWin", "keys": {"user_id": "nobody"}}})");
    EXPECT_EQ(player.Hear("jackpotWin")["user_id"], "nobody");

    player.Call("solicitajogada", spin);
    server->Script(R"({"cut": true})");
    EXPECT_EQ(player.Do("get_claim_bonuses")["status"], Ok) << "the game asks for prizes at any time";
    EXPECT_TRUE(player.Hear("jogada")) << "the line came back, and nothing was lost";
    EXPECT_TRUE(player.Say("creditar", Table(), "jogadafinalizada"));
}

}
