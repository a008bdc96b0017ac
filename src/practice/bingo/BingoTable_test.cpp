#include "practice/bingo/BingoTable.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "practice/Machines.h"
#include "practice/TestSeat.h"
#include "practice/bingo/TestBingoPlayer.h"
#include <gmock/gmock.h>
#include <numeric>
#include <set>

namespace practice {
namespace {

using testing::ElementsAre;

const std::map<int, bingo::Machine>& AllRules()
{
    static const auto machines = bingo::ReadMachines(Files(ProjectData, ""));
    return machines;
}

std::vector<std::uint8_t> Numbers(const Value& bytes)
{
    auto numbers = bytes.ListOf<std::int8_t>();
    return {numbers.begin(), numbers.end()};
}

// Plays as the game does: it knows the machine's data and what comes over the wire, and marks its own cards.
struct Client {
    const bingo::Machine& machine;
    TestSeat player;
    BingoTable table;
    Value login = table.LoginKeys();
    std::vector<std::uint8_t> numbers = Numbers(login["numeros"]), drawn;
    bingo::Cards cards{machine, numbers, 0};
    int bet = 0;
    Value reply;                         // the last one
    std::map<std::string, double> games; // the games that this round has opened, and what they bring

    explicit Client(int id, std::uint64_t seed = 1) : machine(AllRules().at(id)), table(machine, player, seed) {}

    const Value& Say(std::string_view command, const Value& keys = Table())
    {
        std::vector<Message> messages = table.Answer(command, keys);
        EXPECT_FALSE(messages.empty()) << command;
        reply = messages.empty() ? Value() : messages.back().keys;
        for (const bingo::PickGame::Rules& game : machine.pickGames)
            if (auto values = reply[game.key].As<std::vector<double>>()) games[game.key] = game.Total(*values);
        return reply;
    }
    const Value& Spin(int bets, int open, std::string_view command = "solicitajogada")
    {
        bet = bets;
        cards = bingo::Cards(machine, numbers, open);
        games.clear();
        Say(command, Table{{"aposta", bet}, {"qtd", std::int8_t(open)}, {"bet_index", 0}, {"platform", "Android"}, {"step_id", 3}});
        drawn = Numbers(reply["bolas"]);
        for (std::uint8_t ball : drawn) cards.Mark(ball);
        return reply;
    }
    const Value& Buy()
    {
        Say("solicitajogada");
        cards.Mark(reply["extra"].Int());
        return reply;
    }
    // a ball whose number he may choose
    void LetBe()
    {
        if (reply.Has("magic_ball_pos")) Say("magic_ball", Table{{"select_ball_num", -1}});
    }
    double Games() const
    {
        return std::accumulate(games.begin(), games.end(), 0.0, [](double sum, const auto& game) { return sum + game.second; });
    }
    double Win() const { return double(cards.Prize()) * bet + Games(); }
    bool Offered() const { return reply["tembolaextra"].Bool(); }

    // A draw that marks these cells of the first card and, as far as the drum goes, none besides.
    List DrawFor(bingo::Cells cells) const
    {
        List wanted, others;
        auto first = std::span(numbers).first(std::size_t(machine.CellCount()));
        for (std::size_t i = 0; i < numbers.size(); ++i)
            if (i >= first.size()) {
                if (!std::ranges::count(first, numbers[i]) && !std::ranges::count(others, Value(int(numbers[i]))))
                    others.push_back(int(numbers[i]));
            } else if (cells >> i & 1) wanted.push_back(int(numbers[i]));
        wanted.insert(wanted.end(), others.begin(), others.end());
        wanted.resize(std::size_t(machine.balls));
        return wanted;
    }
    bingo::Cells Shape(std::string_view pattern) const
    {
        for (const bingo::Pattern& each : machine.patterns)
            if (each.name == pattern) return each.cells[0].cells;
        ADD_FAILURE() << "no pattern " << pattern;
        return 0;
    }
    int NumberIn(bingo::Cells cells) const { return numbers[std::size_t(std::countr_zero(cells))]; }
};

class Tables : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Machines, Tables, testing::ValuesIn([] {
    std::vector<int> ids;
    for (const auto& [id, machine] : AllRules()) ids.push_back(id);
    return ids;
}()),
    [](const auto& test) { return AllRules().at(test.param).name; });

TEST_P(Tables, PayWhatTheCardsShow)
{
    Client client(GetParam());
    Random random(5);
    int bought = 0, collected = 0;
    for (int round = 0; round < 300; ++round) {
        double before = client.player.coins;
        int open = 1 + round % client.machine.cards;
        client.Spin(round % 3 ? 100 : 5, open);
        double spent = double(client.bet) * open;
        client.LetBe();
        EXPECT_EQ(client.reply["ganho"].Number(), client.Win());
        EXPECT_EQ(client.reply["creditos"].Number(), before - spent);
        while (client.Offered() && random.Chance(0.9)) {
            if (!client.reply["isMegaBall"].Bool()) spent += client.reply["double_ebPrice"].Number();
            client.Buy();
            client.LetBe();
            EXPECT_EQ(client.reply["ganho"].Number(), client.Win());
            ++bought;
        }
        collected += client.Offered();
        client.Say(client.Offered() ? "creditar" : "executado");
        EXPECT_EQ(client.reply["ganho"].Number(), client.Win());
        EXPECT_EQ(client.reply["creditos"].Number(), before - spent + client.Win());
        EXPECT_EQ(client.player.rounds.back().spent, spent);
        if (round % 10 == 9) client.numbers = Numbers(client.Say("solicitanumeros")["numeros"]);
    }
    EXPECT_GT(bought, 100);
    EXPECT_GT(collected, 10);
}

TEST_P(Tables, WinEveryPatternWhenItIsDrawn)
{
    Client client(GetParam());
    for (const bingo::Pattern& pattern : client.machine.patterns) {
        if (!pattern.inPlay) continue;
        client.table.Script(Table{{"balls", client.DrawFor(pattern.cells[0].cells)}});
        client.Spin(5, 1);
        EXPECT_EQ(client.cards.Marks(0), pattern.cells[0].cells | client.machine.free.cells) << pattern.name;
        double won = client.machine.keepsWins ? client.Win() : 5.0 * pattern.prize + client.Games(); // with what it was on its way there
        EXPECT_EQ(client.reply["ganho"].Number(), won) << pattern.name;
        client.Say("executado");
        EXPECT_EQ(client.reply["ganho"].Number(), won) << pattern.name;
    }
}

// A player who buys no balls but takes the free ones wins in every third or fourth round. What comes back is known exactly from the
// rules' own test; this number of rounds shows it to some four percent, as great prizes are rare.
TEST_P(Tables, AreFairOverManyEvenings)
{
    practice::Machines machines;
    AddBingoTables(machines, Files(ProjectData, ""), SimulatedTables);
    TestSeat player;
    auto table = machines.at(GetParam()).open(player, 6); // with what is its own
    const bingo::Machine& machine = AllRules().at(GetParam());
    TestBingoPlayer simulated(machine, *table, 5, machine.cards, false);
    simulated.Play(100'000);
    double rounds = simulated.rounds;
    EXPECT_THAT(simulated.won / simulated.staked, testing::AllOf(testing::Gt(0.88), testing::Lt(1)));
    EXPECT_THAT(rounds / simulated.wins, testing::AllOf(testing::Gt(3), testing::Lt(4))) << "rounds for each one that wins something";
    EXPECT_THAT(rounds / simulated.offers, testing::AllOf(testing::Gt(2), testing::Lt(7))) << "rounds for each one that offers balls";
    EXPECT_EQ(simulated.choices > 0, machine.magicBall.draws > 0);
}

// Tries out what each of the remaining balls would bring. With this margin players who buy all balls get back 92 to 97 percent of
// everything; see tools/odds.
TEST_P(Tables, SellBallsForALittleMoreThanTheyBring)
{
    Client client(GetParam());
    double asked = 0, brings = 0;
    for (int round = 0; round < 400; ++round) {
        client.Spin(100, client.machine.cards);
        client.LetBe();
        std::vector<std::uint8_t> left = client.cards.Drum();
        auto take = [&](const Value& ball) { std::erase(left, std::uint8_t(ball.Int())); };
        for (std::uint8_t ball : client.drawn) take(int(ball));
        while (client.Offered() && !client.reply["isMegaBall"].Bool()) {
            if (double price = client.reply["double_ebPrice"].Number(); price > 0) {
                asked += price;
                for (std::uint8_t ball : left) brings += double(client.cards.GainOf(ball)) * client.bet / double(left.size());
            }
            take(client.Buy()["extra"]);
            client.LetBe();
        }
        client.Say("executado");
    }
    EXPECT_GT(asked / brings, 1.04);
    if (client.machine.magicBall.extraBalls == 0 && client.machine.pickGames.empty()) EXPECT_LT(asked / brings, 1.08);
}

TEST(BingoTable, SendsEveryKeyInItsWireType)
{
    Client client(39);
    const std::int8_t byte = 0;
    const std::int64_t whole = 0;
    const Value bytes = Value::ArrayOf(std::vector<std::int8_t>());
    auto expect = [](const Value& reply, std::initializer_list<std::pair<const char*, Value>> keys) {
        for (const auto& [key, kind] : keys) EXPECT_EQ(reply[key].Raw().index(), kind.Raw().index()) << key;
    };
    expect(client.login,
        {{"creditos", 0.0}, {"hard_currency", whole}, {"numeros", bytes}, {"qtd", 0}, {"cartela", 0}, {"acumulado", 0.0},
            {"jackpot_min_bet", 0}, {"puzzle_min_bet", whole}, {"betConfig", List()}, {"machineConfig", Table()}});
    expect(client.login["machineConfig"], {{"ballSpeed", 0}, {"ballDelay", 0.f}});
    ASSERT_EQ(client.login["betConfig"].Size(), 3u); // 50000 is more than the machine takes
    expect(client.login["betConfig"][0], {{"bet", 0}, {"jackpotRate", 0.0}});

    bingo::Cells cells = client.Shape("bunting"), last = cells & ~(cells - 1);
    client.table.Script(Table{{"balls", client.DrawFor(cells & ~last)}, {"free", 2}});
    expect(client.Spin(5, 1),
        {{"creditos", 0.0}, {"hard_currency", whole}, {"xp", 0.0}, {"ganho", 0.0}, {"bolas", bytes}, {"extra", byte},
            {"tembolaextra", true}, {"isMegaBall", true}, {"double_ebPrice", 0.0}, {"gratis", byte}});
    expect(client.Buy(), {{"extra", byte}, {"tembolaextra", true}, {"isMegaBall", true}, {"double_ebPrice", 0.0}});
    EXPECT_FALSE(client.reply.Has("bolas"));

    client.player.rewards = {.mission = RoundRewards::Mission{1, 2, 3}, .piggyBank = 10};
    client.player.happy = HappyHour{"2026-12-23 18:00:00", "2026-12-23 19:00:00", {39}, 5};
    expect(client.Say("creditar"),
        {{"creditos", 0.0}, {"hard_currency", whole}, {"ganho", 0.0}, {"mission_id", whole}, {"mission_value", whole},
            {"mission_Target", whole}, {"happy_hours_bonus", whole}, {"happy_hours_min_bet", whole}, {"pigBank", 0.0}});
    expect(client.table.LoginKeys(),
        {{"happy_hours_start", ""}, {"happy_hours_end", ""}, {"happy_hours_games", Value::ArrayOf(std::vector<int>())},
            {"happy_hours_min_bet", whole}});
    expect(client.Say("solicitanumeros"), {{"cartela", 0}, {"numeros", bytes}});
}

TEST(BingoTable, SellsBallsWhileACardMissesOneCell)
{
    Client client(39);
    bingo::Cells cells = client.Shape("bunting"), last = cells & ~(cells - 1);
    auto other = client.numbers[std::size_t(client.machine.CellCount()) * 4 - 1];
    client.table.Script(Table{{"balls", client.DrawFor(cells & ~last)}, {"extra", List{other, client.NumberIn(last)}}, {"free", 2}});
    client.Spin(100, 1);
    ASSERT_TRUE(client.Offered());
    EXPECT_EQ(client.reply["double_ebPrice"].Number(), 212); // 60 times 100 with one ball of thirty, and a little for the house
    EXPECT_EQ(client.reply["gratis"].Int(), 2);

    double coins = client.player.coins;
    client.Buy();
    EXPECT_EQ(client.reply["extra"].Int(), other);
    EXPECT_EQ(client.player.coins, coins - 212);
    EXPECT_EQ(client.reply["double_ebPrice"].Number(), 0); // the free one
    client.Buy();
    EXPECT_EQ(client.reply["ganho"].Number(), 6000);
    EXPECT_EQ(client.player.coins, coins - 212);
    EXPECT_FALSE(client.Offered());
}

TEST(BingoTable, SellsTheLastBallsForChipsAndShowsWhatWasNotBought)
{
    Client client(39);
    client.player.bets = {1, 100};
    bingo::Cells cells = client.Shape("bingo");
    List misses;
    for (int i = 0; i < 9; ++i) misses.push_back(client.numbers[std::size_t(59 - i)]);
    client.table.Script(Table{{"balls", client.DrawFor(cells & (cells - 1))}, {"extra", misses}, {"free", 0}});
    client.Spin(100, 1);
    for (int ball = 1; ball <= 8; ++ball) {
        ASSERT_TRUE(client.Offered() && !client.reply["isMegaBall"].Bool()) << ball;
        client.Buy();
    }
    ASSERT_TRUE(client.Offered() && client.reply["isMegaBall"].Bool());
    double coins = client.player.coins, chips = client.player.chips, price = client.reply["double_ebPrice"].Number();
    EXPECT_GE(price, 1);
    client.Buy();
    EXPECT_EQ(client.player.coins, coins);
    EXPECT_EQ(client.player.chips, chips - price);
    ASSERT_TRUE(client.Offered());
    EXPECT_EQ(Numbers(client.Say("creditar")["extrasnaocompradas"]).size(), 1u);
}

// Neither the ball that waits for its number nor those after it mark anything, until the player has chosen, or gone on.
TEST(BingoTable, LetsThePlayerChooseABallsNumber)
{
    Client client(39);
    bingo::Cells line = client.Shape("line_top"), last = line & ~(line - 1);
    List draw = client.DrawFor(line & ~last);
    int missing = client.NumberIn(last);
    for (int place : {4, 12, 29}) {
        SCOPED_TRACE(place);
        auto begin = [&] {
            client.table.Script(Table{{"balls", draw}, {"pick", place}, {"extra", List{missing}}});
            client.Spin(5, 1);
            EXPECT_EQ(client.reply["magic_ball_pos"].Int(), place);
            EXPECT_EQ(Numbers(client.reply["bolas"]).size(), 30u);
            EXPECT_FALSE(client.Offered());
        };
        auto choose = [&](int number) { return client.Say("magic_ball", Table{{"select_ball_num", number}}); };
        begin();
        EXPECT_TRUE(choose(draw[0].Int()).Has("mensagem")) << "it is marked";
        EXPECT_TRUE(choose(client.numbers[20]).Has("mensagem")) << "on a closed card";
        EXPECT_EQ(choose(missing)["ganho"].Number(), 20);
        EXPECT_EQ(client.reply["select_ball_num"].Int(), missing);
        EXPECT_EQ(Numbers(client.reply["bolas"])[std::size_t(place)], missing);
        EXPECT_TRUE(choose(missing).Has("mensagem"));
        EXPECT_EQ(client.Say("executado")["ganho"].Number(), 20);

        begin();
        EXPECT_EQ(choose(-1)["select_ball_num"].Int(), draw[std::size_t(place)].Int());
        EXPECT_EQ(client.Say("executado")["ganho"].Number(), 0);
        begin();
        EXPECT_EQ(client.Say("executado")["ganho"].Number(), 0) << "it kept its own";
    }

    // A player who is gone meanwhile is owed what the ball's own number wins, also when the server itself ends here.
    List won = client.DrawFor(line);
    client.table.Script(Table{{"balls", won}, {"pick", 3}});
    client.Spin(5, 1);
    EXPECT_EQ(client.table.OpenWin(), 20);
    client.table.Leave();
    EXPECT_EQ(client.player.unclaimed, 20);

    // A bought ball too.
    bingo::Cells cells = client.Shape("bunting"), one = cells & ~(cells - 1);
    client.table.Script(Table{{"balls", client.DrawFor(cells & ~one)}, {"pick", 30}});
    client.Spin(5, 1);
    ASSERT_TRUE(client.Offered());
    EXPECT_EQ(client.Buy()["magic_ball_pos"].Int(), 30);
    EXPECT_FALSE(client.Offered());
    EXPECT_EQ(client.Say("magic_ball", Table{{"select_ball_num", client.NumberIn(one)}})["ganho"].Number(), 300);
}

TEST(BingoTable, CountsTheFreeSpinsThatTheMachineGives)
{
    Client client(39);
    double coins = client.player.coins;
    EXPECT_TRUE(client.Spin(5, 4, "free_spin").Has("mensagem"));
    client.table.Script(Table{{"free spins", 2}});
    for (int left : {1, 0}) {
        EXPECT_EQ(client.Spin(5, 4, "free_spin")["left_free_spin_amount"].Int(-1), left);
        coins += client.Win();
        EXPECT_EQ(client.Say("executado")["left_free_spin_amount"].Int(-1), left);
        EXPECT_EQ(client.player.coins, coins);
    }
    EXPECT_TRUE(client.Spin(5, 4, "free_spin").Has("mensagem"));
    EXPECT_TRUE(client.Say("bonus_spin", Table{{"power", 2}}).Has("mensagem")) << "it has no bonus game";
}

TEST(BingoTable, RefusesWhatARealServerWouldAndGoesOn)
{
    struct {
        const char* command;
        Table keys;
    } cases[] = {
        {"solicitajogada", {{"aposta", 3}, {"qtd", std::int8_t(4)}}},     // no step
        {"solicitajogada", {{"aposta", 50000}, {"qtd", std::int8_t(4)}}}, // more than the machine takes
        {"solicitajogada", {{"aposta", 5}, {"qtd", std::int8_t(5)}}},
        {"solicitajogada", {{"aposta", 5}, {"qtd", std::int8_t(0)}}},
        {"solicitajogada", {{"aposta", "5"}, {"qtd", "4"}}},            // texts are no numbers
        {"solicitajogada", {{"aposta", 100}, {"qtd", std::int8_t(4)}}}, // 399 coins
        {"solicitajogada", {}},                                         // a ball without a round
        {"executado", {}},
        {"creditar", {}},
    };
    Client client(39);
    client.player.coins = 399;
    for (const auto& [command, keys] : cases) {
        auto replies = client.table.Answer(command, keys);
        ASSERT_EQ(replies.size(), 1u);
        EXPECT_EQ(replies[0].command, "erro") << command << keys.size();
        EXPECT_TRUE(replies[0].keys["mensagem"].IsText());
        EXPECT_EQ(client.player.coins, 399);
    }
    EXPECT_THAT(client.table.Answer("unknown", {}), testing::IsEmpty());

    // A round goes on whatever is refused meanwhile, until it is ended.
    client.table.Script(Table{{"balls", client.DrawFor(client.Shape("line_top"))}});
    client.Spin(5, 1);
    EXPECT_TRUE(client.Say("solicitanumeros").Has("mensagem"));
    EXPECT_TRUE(client.Spin(5, 1).Has("mensagem"));
    EXPECT_EQ(client.Say("creditar")["creditos"].Number(), 399 - 5 + 20);

    // A ball that the player can't pay leaves the round as it was: it can still be collected.
    Client poor(39);
    bingo::Cells cells = poor.Shape("bunting");
    poor.table.Script(Table{{"balls", poor.DrawFor(cells & (cells - 1))}, {"free", 0}});
    poor.player.coins = 100;
    poor.Spin(100, 1);
    EXPECT_TRUE(poor.Buy().Has("mensagem"));
    EXPECT_TRUE(poor.Say("creditar").Has("extrasnaocompradas"));
}

TEST(BingoTable, PlaysFreeSpinsForNothingAtTheirBet)
{
    Client client(39);
    client.player.freeSpins = 1;
    client.player.coins = 4;
    EXPECT_TRUE(client.Spin(5, 1).Has("mensagem")) << "they are for the lowest bet";
    client.Spin(1, 4);
    EXPECT_EQ(client.player.coins, 4);
    EXPECT_EQ(client.Say("executado")["free_spin"].As<int>(), 0);
    EXPECT_EQ(client.player.rounds.back().spent, 0);
    EXPECT_EQ(client.player.coins, 4 + client.Win());
}

TEST(BingoTable, GivesTheJackpotForItsPatternInTheDraw)
{
    for (auto [bet, wins] : {std::pair{100, true}, {1, false}}) { // 1 is below the jackpot's smallest bet
        Client client(39);
        client.table.Script(Table{{"balls", client.DrawFor(client.Shape("bingo"))}});
        double coins = client.player.coins;
        client.Spin(bet, 1);
        auto messages = client.table.Answer("executado", {});
        ASSERT_EQ(messages.size(), wins ? 2u : 1u);
        double jackpot = wins ? messages[0].keys["jackpotWin"].Number() : 0;
        EXPECT_EQ(client.player.coins, coins - bet + 3000 * bet + jackpot);
        if (!wins) continue;
        EXPECT_EQ(messages[0].command, "jackpotWin");
        EXPECT_EQ(messages[0].keys["user_id"].As<std::int64_t>(), 7);
        EXPECT_EQ(jackpot, 400'000); // a hundredth, as the bet is of the highest
        EXPECT_EQ(messages[0].keys["jackpot_double"].Number(), client.player.jackpot);
        EXPECT_EQ(messages[1].keys["ganho"].Number(), 300'000); // the cards' win alone
    }
}

TEST(BingoTable, BringsABonusInHappyHoursAndLeaguePointsForWins)
{
    struct {
        std::vector<int> games;
        int minBet;
        double bonus;
    } cases[] = {{{42, 39}, 100, 3}, {{39}, 101, 0}, {{42}, 1, 0}};
    for (const auto& each : cases) {
        Client client(39);
        client.player.bets = {1, 100};
        client.player.happy = HappyHour{"", "", each.games, each.minBet};
        client.table.Script(Table{{"balls", client.DrawFor(client.Shape("line_top"))}});
        double coins = client.player.coins;
        client.Spin(100, 1);
        EXPECT_EQ(client.Say("executado")["happy_hours_bonus"].Number(), each.bonus);
        EXPECT_EQ(client.player.coins, coins - 100 + 400 + each.bonus);
        EXPECT_EQ(client.player.league, 4) << "a point for each highest bet";
    }
}

// It is played on the cards that the player sees, whatever card his present was for.
TEST(BingoTable, TakesALuckyCardForNoBoard)
{
    Client client(39);
    Table keys{{"aposta", 5}, {"qtd", std::int8_t(1)}, {"cartela", 3}, {"cardID", 3}};
    client.table.Script(Table{{"balls", client.DrawFor(client.Shape("line_top"))}});
    EXPECT_EQ(client.Say("solicitajogada", keys)["ganho"].Number(), 20);
}

TEST(BingoTable, KeepsTheWinOfARoundThatWasLeft)
{
    Client client(42);
    client.table.Script(Table{{"balls", client.DrawFor(client.Shape("crown"))}});
    client.Spin(5, 1);
    double coins = client.player.coins;
    client.table.Leave();
    client.table.Leave();
    EXPECT_EQ(client.player.unclaimed, 60);
    EXPECT_EQ(client.player.coins, coins);
}

TEST(BingoTable, GuidedSpinsShowWhatTheyExplain)
{
    for (std::uint64_t seed = 1; seed <= 20; ++seed) {
        Client client(39, seed);
        client.player.lesson = "video_bingo_spin1";
        client.Spin(5, 4, "tutorialSpin");
        EXPECT_GT(client.reply["ganho"].Number(), 0);
        EXPECT_FALSE(client.Offered());
        client.Say("executado");
        client.player.lesson = "video_bingo_spin3";
        client.Spin(5, 4, "tutorialSpin");
        EXPECT_TRUE(client.Offered());
        EXPECT_EQ(client.reply["double_ebPrice"].Number(), 0);
        double before = client.reply["ganho"].Number();
        EXPECT_GT(client.Buy()["ganho"].Number(), before);
    }
}

}
}
