#include "practice/slots/SlotTable.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "practice/Machines.h"
#include "practice/TestSeat.h"
#include "rules/slots/Ladder.h"
#include "rules/slots/Lanterns.h"
#include "rules/slots/Machine.h"
#include "rules/slots/Meter.h"
#include <gmock/gmock.h>
#include <numeric>

namespace practice {
namespace {

const std::map<int, slots::Machine>& Machines()
{
    static const auto machines = slots::ReadMachines(Files(ProjectData, ""));
    return machines;
}

// Each at its own kind of table.
std::unique_ptr<MachineGame> Sit(int id, Player& player)
{
    static const auto tables = [] {
        practice::Machines all;
        AddSlotTables(all, Files(ProjectData, ""));
        return all;
    }();
    return tables.at(id).open(player, 1);
}

// Asks as the game does.
struct Client {
    const slots::Machine& machine;
    TestSeat player;
    std::unique_ptr<MachineGame> table;
    bool v3 = machine.dialect == slots::Machine::Dialect::V3;

    explicit Client(int id) : machine(Machines().at(id)), table(Sit(id, player)) {}

    Message Ask(std::string_view command, const Value& keys = Table())
    {
        auto messages = table->Answer(command, keys);
        EXPECT_FALSE(messages.empty()) << command;
        return messages.empty() ? Message() : messages.back();
    }
    Value Spin(int bet = 100, const std::string& lines = "")
    {
        std::string all = machine.lines.size() == 25 ? "3ffffff" : "1fffff";
        std::vector<int> each(machine.lines.size());
        std::iota(each.begin(), each.end(), 1);
        return Ask("solicitajogada",
            Table{{"aposta", bet}, {"lines", Value::ArrayOf(each)}, {"linhas", lines.empty() ? all : lines}, {"bet_index", 0},
                {"platform", "Android"}})
            .keys;
    }
    int left = 0; // free spins
    void CountFreeSpins(const Value& spin)
    {
        if (spin.Has("left_free_spin_amount")) return void(left = spin["left_free_spin_amount"].Int());
        left = std::max(0, left - 1) + spin["noOfSpins"].Int();
        for (std::size_t i = 0; i < spin["new_free_spin"].Size(); ++i) left += spin["new_free_spin"][i]["amount"].Int();
    }
    Value End()
    {
        table->Answer("bonus_over", Table());
        return Ask(v3 ? "finalizajogada" : "executado").keys;
    }
};

class Slots : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Machines, Slots, testing::ValuesIn([] {
    std::vector<int> ids;
    for (const auto& [id, machine] : Machines()) ids.push_back(id);
    return ids;
}()),
    [](const auto& test) { return Machines().at(test.param).name; });

TEST_P(Slots, PayWhatTheyTell)
{
    Client client(GetParam());
    int bonuses = 0;
    for (int round = 0; round < 1500; ++round) {
        double before = client.player.coins;
        Value spin = client.Spin(round % 2 ? 100 : 5);
        bool free = client.left > 0;
        double price = free ? 0 : (round % 2 ? 100 : 5) * client.machine.PricedLines(int(client.machine.lines.size()));
        ASSERT_EQ(client.player.coins, before - price);
        client.CountFreeSpins(spin);
        double won = spin["ganho"].Number() + spin["ganhoBonus"].Number();
        bonuses += spin["ganhoBonus"].Number() > 0;

        client.table->Answer("bonus_over", Table());
        auto messages = client.table->Answer(client.v3 ? "finalizajogada" : "executado", Table());
        if (client.machine.Bonus("boxes") || client.machine.Get<slots::Meter>())
            won = messages.back().keys["ganho"].Number(); // nobody has chosen
        double jackpot = messages.size() > 1 ? messages[0].keys["jackpotWin"].Number(messages[0].keys["jackpot"].Number()) : 0;
        ASSERT_EQ(client.player.coins, before - price + won + jackpot);
        ASSERT_EQ(messages.back().keys["creditos"].Number(), client.player.coins);
    }
    EXPECT_TRUE(!client.v3 || client.machine.bonuses.empty() || bonuses > 10) << bonuses;
}

TEST_P(Slots, OpenEveryGameAndJackpotThatAScriptAsksFor)
{
    Client client(GetParam());
    for (const auto& bonus : client.machine.bonuses) {
        if (!std::ranges::count(client.machine.pays, bonus.name, &slots::Pay::bonus)) continue; // free spins open it
        client.table->Script(Table{{"bonus", bonus.name}});
        Value spin = client.Spin();
        if (!client.v3) {
            EXPECT_EQ(spin["won_pattern_index_bye_line"].Size(), 1u) << bonus.name;
            client.End();
            continue;
        }
        EXPECT_EQ(spin["tipoBonus"].Int(), bonus.type);
        EXPECT_EQ(spin["monsterBonus"].Bool(), bonus.type == 0);
        EXPECT_EQ(spin["linhasPremiadas"].Size(), 1u) << bonus.name;
        client.End();
    }
    for (const auto& jackpot : client.machine.jackpots) {
        if (!std::ranges::count(client.machine.pays, jackpot.name, &slots::Pay::jackpot)) continue; // a game brings it
        client.table->Script(Table{{"jackpot", jackpot.name}});
        client.Spin();
        EXPECT_EQ(client.table->Answer(client.v3 ? "finalizajogada" : "executado", Table()).size(), 2u) << jackpot.name;
    }
}

TEST(SlotTable, RefusesWhatTheGameCantAsk)
{
    Client client(83);
    auto refused = [&](const Value& reply) { return reply.Has("mensagem") && client.player.coins == 1e9; };
    EXPECT_TRUE(refused(client.Spin(7))); // no bet of this player's
    for (const char* lines : {"100000", "fffff", "3fffff", "nonsense", "123456789"}) EXPECT_TRUE(refused(client.Spin(100, lines))) << lines;
    EXPECT_TRUE(refused(client.End()));
    client.player.coins = 99;
    EXPECT_TRUE(client.Spin(5).Has("mensagem"));
    EXPECT_FALSE(client.Spin(5, "100003").Has("mensagem")); // two lines
    EXPECT_EQ(client.player.coins, 89);
    EXPECT_TRUE(client.Spin(5, "100001").Has("mensagem")); // one round at a time
}

// A meter fills with the rounds of its own bet, and is there at the next visit. Full, it sends lanterns with the next answer.
TEST(SlotTable, SendsLanternsWhenTheMeterIsFull)
{
    Client client(77);
    const auto& lanterns = *client.machine.Get<slots::Lanterns>();
    int full = lanterns.full;
    auto amount = [&](const Value& reply, int bet) {
        for (std::size_t i = 0; i < reply["amount_by_bet"].Size(); ++i)
            if (reply["amount_by_bet"][i]["bet"].Int() == bet) return reply["amount_by_bet"][i]["amount"].Int();
        return -1;
    };
    auto spin = [&](int bet) {
        Value reply = client.Spin(bet);
        client.End();
        return reply;
    };
    spin(5);
    client.table->Script(Table{{"meter", full - 1}});
    EXPECT_EQ(amount(spin(100), 100), full - 1);
    client.table = Sit(77, client.player);
    EXPECT_EQ(amount(client.table->LoginKeys(), 5), 1);
    EXPECT_EQ(amount(client.table->LoginKeys(), 100), full - 1);
    Value last = spin(100);
    EXPECT_EQ(amount(last, 100), full);
    EXPECT_EQ(last["lantern_wild_position"].Size(), 0u);
    for (int round = 0; round < lanterns.rounds; ++round) {
        Value lit = spin(100);
        EXPECT_EQ(amount(lit, 100), 0);
        EXPECT_GT(lit["lantern_wild_position"][0]["lantern_wild_pos"].Size(), 0u);
    }
    Value after = spin(100);
    EXPECT_EQ(amount(after, 100), 1);
    EXPECT_EQ(after["lantern_wild_position"].Size(), 0u);
}

TEST(SlotTable, EmptiesTheMeterOfTheGodsAtAnotherBet)
{
    Client client(98);
    for (int bet : {1, 100}) {
        if (bet == 1) client.table->Script(Table{{"meter", 2}});
        Value spin = client.Spin(bet);
        EXPECT_LE(spin["current_amount"].Int(), bet == 1 ? 2 : 1);
        EXPECT_FALSE(spin["triggered"].Bool());
        client.End();
    }
}

// Free spins cost nothing, so that a player without coins can play them. If he leaves, he gets what they would have brought.
TEST(SlotTable, PlaysTheFreeSpinsThatAPlayerLeaves)
{
    Client client(77);
    client.table->Script(Table{{"free spins", 3}});
    EXPECT_EQ(client.Spin()["left_free_spin_amount"].Int(), 3);
    client.End();
    client.player.coins = 0;
    for (int left : {2, 1}) {
        client.table->Script(Table{{"free spins", 0}});
        EXPECT_EQ(client.Ask("free_spin", Table{{"aposta", 100}}).keys["left_free_spin_amount"].Int(), left);
        client.End();
        client.player.coins = 0;
    }
    double owed = client.table->OpenWin();
    client.table->Leave();
    EXPECT_EQ(client.player.unclaimed, owed);
    EXPECT_TRUE(client.Spin().Has("mensagem")) << "the next one has to be paid for";
}

// Whatever a machine adds to its reels counts in free spins that the player leaves, too. All prizes are alike here, so that chance plays no
// part in the sum.
TEST(SlotTable, PaysFreeSpinsThatWereLeftLikePlayedOnes)
{
    for (int id : {77, 91, 98}) {
        slots::Machine machine = Machines().at(id);
        for (slots::Pay& pay : machine.pays) pay.prize = 50;
        for (slots::BonusGame& game : machine.bonuses)
            for (auto& choice : game.stages[0]) choice.value = 50;
        TestSeat player;
        SlotTable table(machine, player, 1);
        constexpr int Series = 1000, Spins = 40, Bet = 100;
        double owed = 0;
        for (int series = 0; series < Series; ++series) {
            table.Script(Table{{"free spins", Spins}});
            table.Answer("solicitajogada", Table{{"aposta", Bet}});
            table.Answer("executado", Table());
            owed += table.OpenWin();
            table.Leave();
        }
        double each = owed / Series / Spins / Bet / machine.PricedLines(int(machine.lines.size()));
        double further = 1 / (1 - machine.FreeSpinsPerSpin()); // they bring more free spins
        double played = machine.GivesBack() / machine.RoundsPerPaidOne() * further;
        EXPECT_NEAR(each / played, 1, 0.1) << machine.name;
    }
}

// Penguins wait with theirs until he comes again.
TEST(SlotTable, KeepsFreeSpinsForTheNextVisit)
{
    Client client(82);
    client.table->Script(*ReadJson(R"({"free spins": [[5, 3], [2, 2]]})"));
    Value spin = client.Spin();
    double won = spin["ganho"].Number() + spin["ganhoBonus"].Number();
    EXPECT_EQ(spin["noOfSpins"].Int(), 3);
    client.table->Leave();
    EXPECT_EQ(client.player.unclaimed, won);
    client.player.coins = 0;
    client.table = Sit(82, client.player);
    EXPECT_EQ(client.table->LoginKeys()["premiosPagos"].As<std::vector<int>>(), (std::vector<int>{0, 2, 0, 3}));
    EXPECT_FALSE(client.Spin().Has("mensagem")) << "it costs nothing";
}

// Rounds without a win lift the next one; another bet begins below.
TEST(SlotTable, LiftsTheWinAfterLostRounds)
{
    Client client(78);
    const auto& pay = *std::ranges::find_if(client.machine.pays, [](const slots::Pay& each) { return each.prize > 0; });
    std::vector<int> lost(std::size_t(client.machine.CellCount()), 0), won = lost;
    for (int cell : client.machine.lines[0]) won[std::size_t(cell)] = pay.icon;
    auto spin = [&](const std::vector<int>& icons, int bet) {
        client.table->Script(Table{{"icons", Value::ArrayOf(icons)}});
        double win = client.Spin(bet)["ganho"].Number();
        client.End();
        return win;
    };
    double plain = spin(won, 100);
    ASSERT_GT(plain, 0);
    int lifted = client.machine.Get<slots::Ladder>()->After(4);
    ASSERT_GT(lifted, 1);
    for (int round = 0; round < 4; ++round) spin(lost, 100);
    EXPECT_EQ(spin(won, 100), plain * lifted);
    EXPECT_EQ(spin(won, 100), plain);
    for (int round = 0; round < 4; ++round) spin(lost, 100);
    EXPECT_EQ(spin(won, 5), plain / 20);
}

TEST(SlotTable, SellsFurtherLocks)
{
    Client client(78);
    client.player.chips = 100;
    client.table->Script(Table{{"bonus", "locks"}});
    ASSERT_EQ(client.Spin()["locks"].Size(), 5u);
    int spins = 0;
    for (int lock = 0; lock < 3; ++lock) {
        Value reply = client.Ask("open_lock").keys;
        spins += reply["current_lock"].Int();
        EXPECT_EQ(reply["continue_open_next_lock"].Bool(), lock < 2);
    }
    EXPECT_EQ(client.player.chips, 100 - 2 - 4);
    EXPECT_TRUE(client.Ask("open_lock").keys.Has("mensagem"));
    client.End();
    int free = 0;
    for (double before = client.player.coins; !client.Spin().Has("mensagem") && client.player.coins == before;
        before = client.player.coins, ++free)
        client.End();
    EXPECT_EQ(free, spins);
}

// The last box is his; until then the last offer is.
TEST(SlotTable, OffersCoinsForTheBoxes)
{
    Client client(78);
    double paid = 0;
    for (int opened : {0, 1, 2, 4, 6}) {
        client.table->Script(Table{{"bonus", "boxes"}});
        double before = client.player.coins - 100 * client.machine.PricedLines(int(client.machine.lines.size()));
        ASSERT_EQ(client.Spin()["boxes"].Size(), 7u);
        double offer = client.table->OpenWin();
        for (int box = 0; box < opened; ++box) {
            Value reply = client.Ask("open_box").keys;
            if (reply["current_prize"].Number() > 0) offer = reply["current_prize"].Number();
            if (reply["isJackPotWin"].Bool()) offer = client.table->OpenWin();
        }
        EXPECT_EQ(client.table->OpenWin(), offer);
        client.End();
        EXPECT_EQ(client.player.coins, before + offer);
        paid += offer;
    }
    EXPECT_GT(paid, 0);
}

// The sign shows the same sum at every bet, and this sum is paid.
TEST(SlotTable, PaysTheWholeSmallJackpot)
{
    Client client(83);
    double told = client.table->LoginKeys()["smallerJackpot"].Number();
    client.table->Script(Table{{"jackpot", "small"}});
    client.Spin(100);
    EXPECT_EQ(client.table->Answer("finalizajogada", Table())[0].keys["jackpot"].Number(), told);
}

// The higher the bet, the more often it wins the jackpot, and always all of it. A bet that is too low for it gets what the last box is
// worth, and nobody speaks of a jackpot.
TEST(SlotTable, HasTheWholeJackpotInABoxForBetsThatCanWinIt)
{
    Client client(78);
    client.player.bets = {5, 2500, 10000};
    std::vector<int> jackpots;
    for (double bet : client.player.bets) {
        jackpots.push_back(0);
        for (int round = 0; round < 200; ++round) {
            client.player.jackpot = 1e6;
            client.table->Script(Table{{"bonus", "boxes"}});
            client.Spin(int(bet));
            Value last;
            for (int box = 0; box < 6; ++box) last = client.Ask("open_box").keys;
            bool won = last["isJackPotWin"].Bool();
            jackpots.back() += won;
            EXPECT_EQ(client.table->Answer("executado", Table()).size(), won ? 2u : 1u);
            EXPECT_EQ(client.player.jackpot, won ? 0 : 1e6);
        }
    }
    EXPECT_EQ(jackpots[0], 0);
    EXPECT_GT(jackpots[1], 0);
    EXPECT_GT(jackpots[2], 2 * jackpots[1]);
}

TEST(SlotTable, KeepsWhatAPlayerLeaves)
{
    Client client(84);
    client.table->Script(Table{{"bonus", "devil"}, {"steps", Value::ArrayOf(std::vector<int>{2, 3, 5})}});
    Value spin = client.Spin();
    EXPECT_EQ(spin["monsterBonusWon"].Number(), 2 * 3 * 5 * 100);
    EXPECT_EQ(spin["modalList"][0].Int(), 5);
    client.table->Leave();
    EXPECT_EQ(client.player.unclaimed, spin["ganho"].Number() + spin["ganhoBonus"].Number());
}

}
}
