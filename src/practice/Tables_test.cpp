#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include "practice/Machines.h"
#include "practice/TestSeat.h"
#include <gtest/gtest.h>
#include <limits>

// Whatever a client says to a machine, in whatever order: nothing breaks, and nobody pays more than he has.
namespace practice {
namespace {

constexpr const char* Commands[] = {"solicitajogada", "solicitajogada", "solicitajogada", "executado", "creditar", "round", "extra",
    "poupanca", "finaliza", "finalizajogada", "respostalogin", "tutorialSpin", "free_spin", "bonus_spin", "magic_ball", "solicitanumeros",
    "bonus_over", "buffHandler", "choose_bonus", "double_free_spin", "goKartHandler", "half_bet", "lemon_game_handler", "lock_poker_card",
    "mister_champion", "solicitajogada", "executado", "open_box", "open_lock", "select_num_handler"};

struct Words {
    const std::vector<std::string>& keys;
    Random random;

    Value Any()
    {
        switch (random.Below(9)) {
        case 0: return std::numeric_limits<int>::min();
        case 1: return std::numeric_limits<int>::max();
        case 2: return std::numeric_limits<double>::infinity();
        case 3: return std::nan("");
        case 4: return "over";
        case 5: return random.Chance(0.5);
        case 6: return Value::ArrayOf(std::vector<int>{int(random.Between(-3, 90)), int(random.Between(-3, 90)), -1});
        case 7: return int(random.Between(-300, 300));
        default: return int(random.Between(-1, 9));
        }
    }
    // Mostly a proper request, so that rounds begin and go on.
    Table Some()
    {
        if (random.Chance(0.1)) return {};
        constexpr const char* lines[] = {"21", "201", "401", "8001", "100001", "2000001", "40000001"}; // the first of 5 to 30
        Table said{{"aposta", 1}, {"qtd", std::int8_t(4)}, {"cartela", 1}, {"lines", Value::ArrayOf(std::vector{1})},
            {"linhas", lines[random.Below(std::size(lines))]}, {"selected_card_nums", Value::ArrayOf(std::vector<int>(20, 7))},
            {"qtdCartelasAbertas", 4}, {"numCartela", 1}, {"select_ball_num", int(random.Between(-1, 90))}};
        for (int i = int(random.Below(4)); i > 0; --i) said.Set(keys[random.Below(keys.size())], Any());
        return said;
    }
};

TEST(Tables, StandWhateverIsSaid)
{
    const Files files(ProjectData, "");
    Machines machines;
    AddBingoTables(machines, files);
    AddSlotTables(machines, files);
    AddPokerTables(machines, files);
    AddLottoTables(machines, files);
    const std::vector<std::string> keys{"action", "aposta", "balls", "bolas", "box_index", "buff_id", "cardID", "cartela", "clubs_type",
        "creditos", "currentBet", "double_bonus", "extra", "extrasnaocompradas", "ganho", "jackpot", "jackpotWin", "jackpot_double",
        "left_free_spin_amount", "lines", "linhas", "locked_cards", "mensagem", "numCartela", "power", "qtd", "qtdCartelasAbertas",
        "rewardType", "select_ball_num", "selectedBallNum", "selected_card_nums", "step_id", "user_id"};
    for (auto& [id, machine] : machines) {
        std::size_t rounds = 0;
        for (std::uint64_t seed = 1; seed <= 40; ++seed) {
            TestSeat player;
            player.coins = 3000;
            player.freeSpins = 2;
            Words words{keys, Random(seed)};
            auto table = machine.open(player, seed);
            table->LoginKeys();
            for (int said = 0; said < 100; ++said) {
                std::string command = Commands[words.random.Below(std::size(Commands))];
                Table told = words.Some();
                try {
                    table->Answer(command, told);
                } catch (const std::exception& error) {
                    ADD_FAILURE() << id << " " << command << " " << WriteJson(told) << ": " << error.what();
                }
                ASSERT_GE(table->OpenWin(), 0) << id;
                ASSERT_TRUE(player.coins >= 0 && player.chips >= 0) << id << " " << command << " " << WriteJson(told);
            }
            table->Leave();
            rounds += player.rounds.size();
        }
        EXPECT_GT(rounds, 20u) << id << ": nobody has played";
    }
}

}
}
