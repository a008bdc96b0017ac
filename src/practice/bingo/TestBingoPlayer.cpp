#include "practice/bingo/TestBingoPlayer.h"
#include "rules/bingo/Buffs.h"
#include "rules/bingo/KitchenGame.h"
#include <algorithm>

namespace practice {

namespace {

constexpr int TriesInARace = 11; // how often most people press in a race

// What games that aren't in a machine's file bring on average, in bets, by the machine and the pattern that opens them.
const std::map<std::pair<int, std::string>, int> OwnGames{{{56, "pinata"}, 16}, {{61, "clutch"}, 36}, {{64, "wheel"}, 137}};

}

TestBingoPlayer::TestBingoPlayer(const bingo::Machine& machine, MachineGame& table, int bet, int cards, bool buysBalls)
    : m_Machine(machine), m_Table(table), m_Bet(bet), m_Cards(cards), m_Open(cards), m_Buys(buysBalls)
{
    Value login = table.LoginKeys();
    auto numbers = login["numeros"].ListOf<std::int8_t>();
    m_Numbers.assign(numbers.begin(), numbers.end());
    m_Board = login["buffWheel"].ListOf<int>();
}

Value TestBingoPlayer::Say(std::string_view command, const Value& keys)
{
    auto messages = m_Table.Answer(command, keys);
    std::erase_if(messages, [](const Message& message) { return message.command == "jackpotWin"; }); // news
    return messages.empty() ? Value() : messages.back().keys;
}

Value TestBingoPlayer::Spin()
{
    m_Open = m_FreeSpins > 0 ? m_Machine.cards : m_Cards; // as the game does
    Value keys = Table{{"aposta", m_Bet}, {"qtd", std::int8_t(m_Open)}};
    if (m_FreeSpins > 0) return Say("free_spin", keys);
    Value reply = Say("solicitajogada", keys);
    while (reply.Has("mensagem") && !m_Board.empty()) {
        Board();
        reply = Say("solicitajogada", keys);
    }
    staked += double(m_Bet) * m_Cards;
    return reply;
}

// Rolls for the next advantage, and sails the race if that is what comes.
void TestBingoPlayer::Board()
{
    Value landed = Say("buffHandler", Table{{"action", "normal"}, {"currentBet", m_Bet}});
    if (landed.Has("mensagem")) return;
    m_Advantage = m_Board[std::size_t(landed["buff_pos"].Int())];
    if (m_Advantage != int(bingo::Buff::Race)) return;
    Say("goKartHandler", Table{{"action", "select_turbo"}, {"rewardType", rounds % 3}});
    for (int i = 0; i < TriesInARace; ++i) Say("goKartHandler", Table{{"action", "get_turbo"}});
    Value over = Say("goKartHandler", Table{{"action", "over"}});
    won += over["buffReward"].Number();
    advantages[m_Advantage].won += over["buffReward"].Number();
    m_Advantage = m_Board[std::size_t(over["buff_pos"].Int())];
}

void TestBingoPlayer::Visit(const Value& reply)
{
    for (Value hit = reply; hit["triggered"].Bool() || hit["bonus_over"].Bool(true) == false;) hit = Say("bonus_spin", Table{{"power", 2}});
    if (reply["won_all_bells"].Bool() && reply["buffID"].Int() == 3) Kitchen();
}

// Opens the first boxes with all that the plates have brought; nobody knows what is in them.
void TestBingoPlayer::Kitchen()
{
    using enum bingo::KitchenGame::Tool;
    auto say = [&](const char* action, Table keys = {}) { return Say("lemon_game_handler", keys.With({{"action", action}})); };
    auto find = [](const Value& told) { return bingo::KitchenGame::Find{told["type"].Int(), told["value"].Int()}; };
    auto three = [](const Value& told) { return std::array{told[0].Int(), told[1].Int(), told[2].Int()}; };
    Value joined = say("join", {{"currentBet", m_Bet}});
    bingo::KitchenGame kitchen(
        joined["lemon_games_max_cards"].Int(), three(joined["lemon_games_pizza_materials"]), three(joined["lemon_games_reward"]));
    while (kitchen.PlatesLeft()) kitchen.Turn(find(say("select_cards")["lemon_games_card"]));
    for (int box = 0; !kitchen.Over(); ++box) {
        if (kitchen.RowOver()) {
            kitchen.NextRow();
            box = 0;
        }
        auto tool = kitchen.Cutting() || kitchen.Rounds() == 0 ? Knife : None;
        kitchen.Open(box, tool, find(say("open_box", {{"clubs_type", int(tool)}, {"box_index", box}})["lemon_games_boxes"][box]));
    }
    won += say("over")["lemon_games_buffs_reward"].Number();
}

bingo::Cards TestBingoPlayer::Marked(const Value& drawn) const
{
    bingo::Cards cards(m_Machine, m_Numbers, m_Open);
    for (std::size_t i = 0; i < drawn.Size(); ++i) cards.Mark(drawn[i].Int() & 255);
    return cards;
}

// The number that helps most at the next place of the drum.
int TestBingoPlayer::BestNumber(const Value& drawn) const
{
    bingo::Cards cards = Marked(drawn);
    cards.ChangePatterns([&](bingo::Pattern& pattern) { // he knows what they open
        for (const auto& rules : m_Machine.pickGames)
            if (rules.pattern == pattern.name) pattern.prize += int(rules.Average());
        if (auto own = OwnGames.find({m_Machine.id, pattern.name}); own != OwnGames.end()) pattern.prize += own->second;
    });
    int place = int(drawn.Size()),
        number = cards.BestNumber(std::max(0, m_Machine.balls - place - 1), int(cards.Drum().size()) - place - 1);
    return number ? number : -1;
}

// Reads what a draw or a ball has brought, and chooses a number if he can.
void TestBingoPlayer::See(Value& reply)
{
    if (reply.Has("bolas")) m_Balls = reply["bolas"].As<std::vector<int>>().value();
    else m_Balls.push_back(reply["extra"].Int());
    int place = reply["magic_ball_pos"].Int(-1);
    if (place < 0) return;
    m_Balls.resize(std::size_t(place));
    reply = Say("magic_ball", Table{{"select_ball_num", BestNumber(Value::ArrayOf(m_Balls))}});
    m_Balls.push_back(reply["select_ball_num"].Int());
    if (place < m_Machine.balls) m_Balls = reply["bolas"].As<std::vector<int>>().value();
    ++choices;
}

// Where colours are told, he buys only as long as one of the next two balls could be one that he misses.
bool TestBingoPlayer::Fits(const Value& colors, const Value& drawn, int bought) const
{
    bingo::Cards cards = Marked(drawn);
    for (int card = 0; card < m_Open; ++card)
        for (const bingo::Hint& hint : cards.Hints(card)) {
            int color = (m_Numbers[std::size_t(card * m_Machine.CellCount() + hint.cell)] - 1) / 15;
            if (colors[std::size_t(bought)].Int(-1) == color || colors[std::size_t(bought) + 1].Int(-1) == color) return true;
        }
    return false;
}

void TestBingoPlayer::Play(int count)
{
    for (int end = rounds + count; rounds < end; ++rounds) {
        double stakedBefore = staked;
        Value reply = Spin();
        if (reply.Has("random_select_ball_position_buff"))
            reply = Say("select_num_handler", Table{{"selectedBallNum", BestNumber(reply["bolas"])}});
        See(reply);
        Visit(reply);
        wins += reply["ganho"].Number() > 0;
        offers += reply["tembolaextra"].Bool();
        Value colors = reply["eb_colors_buff"], drawn = reply["bolas"];
        for (int bought = 0; reply["tembolaextra"].Bool() && !reply["isMegaBall"].Bool(); ++bought) {
            double price = reply["double_ebPrice"].Number();
            if (price > 0 && !(colors ? Fits(colors, drawn, bought) : m_Buys)) break;
            staked += price;
            reply = Say("solicitajogada");
            See(reply);
            Visit(reply);
        }
        Value over = Say("executado");
        m_FreeSpins = over["left_free_spin_amount"].Int();
        double paid = over["ganho"].Number();
        won += paid;
        advantages[m_Advantage].staked += staked - stakedBefore;
        advantages[m_Advantage].won += paid;
    }
}

}
