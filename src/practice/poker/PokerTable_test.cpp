#include "practice/poker/PokerTable.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "practice/TestSeat.h"
#include <gmock/gmock.h>

namespace practice {
namespace {

constexpr int Bet = 100;

struct Client {
    TestSeat player;
    std::map<int, poker::Machine> machines = poker::ReadMachines(Files(ProjectData, ""));
    const poker::Machine& rules = machines.at(86);
    PokerTable table{rules, player, 3};
    std::vector<PokerCardInfo> hand;
    Value reply;

    Value Ask(std::string_view command, const Value& keys = Table()) { return table.Answer(command, keys).back().keys; }
    bool Deal(const std::vector<int>& held = {}, const char* command = "solicitajogada", int bet = Bet)
    {
        reply = Ask(command, Table{{"aposta", bet}, {"locked_cards", Value::ArrayOf(held)}});
        if (reply.Has("mensagem")) return false;
        hand.clear();
        for (std::size_t i = 0; i < reply["poker"].Size(); ++i)
            hand.push_back(PokerCardInfo::FromServer(reply["poker"][i]["icon"].Int(), reply["poker"][i]["flower"].Int()));
        return true;
    }
    double Won() const { return reply["ganho"].Number(); }
    void Script(const char* key, std::vector<std::string> cards, std::vector<std::string> next = {})
    {
        table.Script(Table{{key, Value::ArrayOf(std::move(cards))}, {"next", Value::ArrayOf(std::move(next))}});
    }
    double Worth() const { return player.coins + CoinsPerChip(player) * player.chips; }
};

TEST(PokerTable, KeepsWhatIsHeldAndPaysTheLastHand)
{
    Client client;
    for (int round = 0; round < 2000; ++round) {
        double before = client.player.coins, spent = Bet;
        ASSERT_TRUE(client.Deal());
        for (int deal = 1; deal < 3; ++deal) {
            std::vector<int> held = CheckHoldPokerType(client.hand).m_AutoLockPokerIndex;
            if (held.empty() || held.size() == 5) break;
            auto old = client.hand;
            ASSERT_TRUE(client.Deal(held));
            spent += Bet;
            for (int place : held) ASSERT_EQ(client.hand[std::size_t(place)], old[std::size_t(place)]);
        }
        for (std::size_t i = 0; i < 5; ++i) ASSERT_EQ(std::ranges::count(client.hand, client.hand[i]), 1);
        const auto* prize = client.rules.PrizeOf(WinPattern(client.hand));
        ASSERT_EQ(client.Won(), prize ? prize->prize * Bet : 0);
        Value end = client.Ask("executado");
        ASSERT_EQ(end["ganho"].Number(), client.Won());
        if (!prize || !prize->jackpot) ASSERT_EQ(client.player.coins, before - spent + client.Won() + end["prize"].Number());
    }
}

TEST(PokerTable, AFreeSpinPaysForAllDealsOfARound)
{
    Client client;
    client.player.freeSpins = 1;
    client.player.coins = 0;
    client.Script("hand", {"hearts_9", "spades_9", "clubs_4", "diamonds_7", "spades_k"}, {"clubs_3", "diamonds_5", "hearts_8"});
    ASSERT_TRUE(client.Deal({}, "solicitajogada", 1));
    ASSERT_TRUE(client.Deal({0, 1}, "solicitajogada", 1));
    EXPECT_EQ(client.Ask("executado")["free_spin"].Int(), 0);
    EXPECT_FALSE(client.Deal({}, "solicitajogada", 1));
}

// Counts the bonus for unlucky rounds and the jackpot as well, and chips as the coins that they are worth. No way to play wins in the long
// run: neither holding the suggested cards, nor dealing on only where it pays, nor buying every lock.
TEST(PokerTable, GivesBackWhatTheHouseWants)
{
    enum Way { Suggested, Choosy, Locks };
    auto play = [](Way way, int rounds) {
        Client client;
        Random random(11);
        client.player.coins = 1e12;
        client.player.chips = 1e9;
        double spent = 0, before = client.Worth();
        for (int round = 0; round < rounds; ++round) {
            client.player.jackpot = client.rules.jackpot.start;
            client.Deal();
            spent += Bet;
            for (int deal = 1; deal < 5; ++deal) {
                std::vector<int> held = CheckHoldPokerType(client.hand).m_AutoLockPokerIndex;
                if (held.empty() || held.size() == 5 || (way == Choosy && client.rules.WorthOfNextDeal(client.hand, random) < 1)) break;
                bool paid = client.rules.HoldsAfter(deal) == poker::Machine::Holds::Paid;
                if (paid && way != Locks) break;
                if (paid) spent += CoinsPerChip(client.player) * client.reply["lock_card_price"].Number();
                else spent += Bet;
                if (paid) client.Ask("lock_poker_card");
                client.Deal(held, paid ? "free_spin" : "solicitajogada");
            }
            client.Ask("executado");
        }
        return 1 + (client.Worth() - before) / spent;
    };
    double suggested = play(Suggested, 100'000);
    EXPECT_GE(suggested, 0.92);
    EXPECT_LE(suggested, 0.945);
    EXPECT_LT(play(Choosy, 15'000), 1);
    EXPECT_LT(play(Locks, 15'000), 1);
}

TEST(PokerTable, RefusesWhatTheButtonsDontOffer)
{
    Client client;
    EXPECT_FALSE(client.Deal({1})); // nothing to hold yet
    EXPECT_FALSE(client.Deal({}, "solicitajogada", 7));
    EXPECT_FALSE(client.Deal({}, "free_spin"));
    EXPECT_TRUE(client.Ask("executado").Has("mensagem"));
    client.Script("hand", {"hearts_a", "spades_a", "clubs_4", "diamonds_7", "spades_9"}, {"clubs_3", "diamonds_5", "hearts_8"});
    ASSERT_TRUE(client.Deal());
    EXPECT_FALSE(client.Deal()); // without held cards the round must end first
    EXPECT_FALSE(client.Deal({0, 1, 2, 3, 4}));
    EXPECT_FALSE(client.Deal({0, 5}));
    EXPECT_FALSE(client.Deal({0, 1}, "solicitajogada", 5)); // not at another bet
    EXPECT_FALSE(client.Ask("lock_poker_card")["result"].Bool());
    EXPECT_TRUE(client.Ask("open_box").Has("mensagem")); // a pair of aces wins nothing
    EXPECT_FALSE(client.Ask("half_bet")["result"].Bool());

    ASSERT_TRUE(client.Deal({0, 1}));
    ASSERT_TRUE(client.Deal({0, 1}));
    double price = client.reply["lock_card_price"].Number();
    EXPECT_FALSE(client.Deal({0, 1})) << "the third deal asks for a lock";
    double chips = client.player.chips, coins = client.player.coins;
    EXPECT_TRUE(client.Ask("lock_poker_card")["result"].Bool());
    EXPECT_EQ(client.player.chips, chips - price);
    EXPECT_FALSE(client.Ask("lock_poker_card")["result"].Bool()); // once
    EXPECT_FALSE(client.Deal({0, 1}, "free_spin", 5));
    ASSERT_TRUE(client.Deal({0, 1}, "free_spin"));
    EXPECT_EQ(client.player.coins, coins);
    client.player.chips = 0;
    EXPECT_FALSE(client.Ask("lock_poker_card")["result"].Bool());
    client.player.chips = 1000;
    EXPECT_TRUE(client.Ask("lock_poker_card")["result"].Bool());
    ASSERT_TRUE(client.Deal({0, 1})); // the lock holds, this deal is paid, the free one is still there
    EXPECT_FALSE(client.Deal({0, 1}, "free_spin")) << "there is no sixth deal";
    client.Ask("executado");
    EXPECT_TRUE(client.Deal({}, "free_spin"));
}

TEST(PokerTable, DoublesOrTakes)
{
    Client client;
    auto win = [&](std::vector<bool> picks) {
        client.Script("hand", {"hearts_7", "spades_7", "clubs_7", "diamonds_2", "spades_9"});
        client.table.Script(Table{{"gamble", Value::ArrayOf(std::move(picks))}});
        ASSERT_TRUE(client.Deal());
        ASSERT_EQ(client.Won(), 300);
    };
    win({true, true});
    double before = client.player.coins;
    EXPECT_TRUE(client.Ask("half_bet")["result"].Bool());
    EXPECT_FALSE(client.Ask("half_bet")["result"].Bool());
    EXPECT_EQ(client.Ask("open_box")["prize"].Number(), 300);
    EXPECT_EQ(client.Ask("open_box")["prize"].Number(), 600);
    EXPECT_FALSE(client.Deal({0, 1, 2})) << "cards are dealt no more";
    EXPECT_EQ(client.Ask("executado")["ganho"].Number(), 750);
    EXPECT_EQ(client.player.coins, before + 750);

    win({true, false});
    EXPECT_EQ(client.Ask("open_box")["prize"].Number(), 600);
    EXPECT_FALSE(client.Ask("open_box")["result"].Bool());
    EXPECT_TRUE(client.Ask("open_box").Has("mensagem"));
    EXPECT_EQ(client.Ask("executado")["ganho"].Number(), 0);

    win({});
    client.table.Leave();
    EXPECT_EQ(client.player.unclaimed, 300);
}

TEST(PokerTable, PaysAJackpotOutOfItsPotWhenThePlayerLeaves)
{
    Client client;
    const auto& prize = *std::ranges::find_if(client.rules.prizes, &poker::Prize::jackpot);
    client.Script("hand", prize.example);
    const double pot = client.player.jackpot;
    ASSERT_TRUE(client.Deal());
    const double jackpot = client.table.OpenWin() - client.Won();
    ASSERT_GT(jackpot, 0);
    client.table.Leave();
    EXPECT_EQ(client.player.unclaimed, client.Won() + jackpot);
    EXPECT_EQ(client.player.jackpot, pot - jackpot);
}

// Each bet has a row of its own; a full one pays, and what it holds outlives the visit.
TEST(PokerTable, ComfortsTheUnlucky)
{
    Client client;
    auto lose = [&](int bet) {
        client.Script("hand", {"hearts_2", "spades_4", "clubs_7", "diamonds_9", "spades_k"});
        client.Deal({}, "solicitajogada", bet);
        return client.Ask("executado");
    };
    for (int round = 1; round < client.rules.points; ++round) EXPECT_FALSE(lose(Bet).Has("prize"));
    EXPECT_FALSE(lose(5).Has("prize"));
    PokerTable later(client.rules, client.player, 4);
    EXPECT_EQ(later.LoginKeys()["amount_by_bet"].Size(), 2u);
    double before = client.player.coins;
    EXPECT_EQ(lose(Bet)["prize"].Number(), client.rules.bonus * Bet);
    EXPECT_EQ(client.player.coins, before - Bet + client.rules.bonus * Bet);
    EXPECT_EQ(later.LoginKeys()["amount_by_bet"].Size(), 1u);
}

}
}
