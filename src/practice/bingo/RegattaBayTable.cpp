#include "practice/bingo/RegattaBayTable.h"
#include <algorithm>
#include <cmath>

using bingo::Buff;

namespace practice {

namespace {

// The board: each advantage twice, so that two dice can lead to any of them from everywhere. `gain`: what a round with it brings
// more than one without, in bets on a card; tools/odds tells it.
struct Cell {
    Buff buff;
    int rounds;
    double gain;
};
constexpr Cell Half[] = {
    {Buff::Square, 12, 0.13},
    {Buff::Marks, 3, 0.4},
    {Buff::Colors, 3, 0.35},
    {Buff::Bomb, 1, 2.1},
    {Buff::DoubleLines, 6, 0.23},
    {Buff::Race, 1, 0},
    {Buff::None, 10, 0},
    {Buff::SilverBall, 1, 1.55},
    {Buff::FreeBalls, 6, 0.13},
    {Buff::Columns, 1, 0.77},
    {Buff::MoreBalls, 2, 0.55},
};
constexpr int HalfSize = int(std::size(Half)), BoardSize = 2 * HalfSize;
const Cell& CellAt(int position) { return Half[position % HalfSize]; }
bool IsRich(const Cell& cell) { return cell.gain > 0.2 || cell.buff == Buff::Race; }

const std::vector<bingo::RaceGame::Boat> Boats{
    {{2, 3}, {4, 4}, {6, 5}, {8, 8}, {10, 15}},
    {{2, 2}, {4, 3}, {6, 5}, {8, 15}, {10, 60}},
    {{2, 1}, {4, 1}, {6, 4}, {8, 30}, {10, 150}},
};
constexpr double TurboChance = 0.45;

constexpr int FreeBalls = 3, FreeAmong = 6; // how many of the first extra balls are free
constexpr int ColorEvery = 15;              // numbers of one colour
constexpr int LateBalls = 12;               // the silver ball is one of the last balls of the draw

}

bool ReadKept(std::string_view written, RegattaBayTable::Advantage& to)
{
    std::vector<int> numbers;
    if (!::ReadKept(written, numbers) || numbers.size() < 3 || numbers[0] < 0 || numbers[0] >= BoardSize) return false;
    to = {numbers[0], numbers[1], numbers[2], {numbers.begin() + 3, numbers.end()}};
    return true;
}

std::string WriteKept(const RegattaBayTable::Advantage& advantage)
{
    std::vector<int> numbers{advantage.position, advantage.rounds, advantage.most};
    numbers.insert(numbers.end(), advantage.cells.begin(), advantage.cells.end());
    return ::WriteKept(numbers);
}

RegattaBayTable::RegattaBayTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
    : BingoTable(machine, player, seed), m_Advantages(player.Kept()["advantages"].Text()), m_FewestCards(player.Kept()["cards"].Text())
{}

void RegattaBayTable::Script(const Value& next)
{
    BingoTable::Script(next);
    m_NextBuff = next["buff"].Int(-1);
    m_NextRounds = next["rounds"].Int();
    m_Turbos = next["turbo"] ? std::optional(next["turbo"].Bool()) : std::nullopt;
}

// Advantages

RegattaBayTable::Advantage RegattaBayTable::Land(int position)
{
    position %= BoardSize;
    const Cell& cell = CellAt(position);
    int forced = std::exchange(m_NextRounds, 0), rounds = forced > 0 ? forced : cell.rounds;
    return {position, rounds, rounds, ChooseCells(cell.buff)};
}

// One cell on each card, or on two of them.
std::vector<int> RegattaBayTable::ChooseCells(Buff buff)
{
    std::vector<int> cells;
    if (buff != Buff::Marks && buff != Buff::Columns) return cells;
    for (int card = buff == Buff::Columns ? int(m_Random.Below(2)) : 0; card < m_Machine.cards; card += buff == Buff::Columns ? 2 : 1)
        cells.push_back(card * m_Machine.CellCount() + int(m_Random.Below(m_Machine.CellCount())));
    return cells;
}

Value RegattaBayTable::WithCells(Value reply, const Advantage& advantage) const
{
    Buff buff = CellAt(advantage.position).buff;
    if (buff == Buff::Columns) reply.Set("mark_column_nums_buff", Value::ArrayOf(advantage.cells));
    if (buff == Buff::Marks) reply.Set("mark_num_per_card_buff", Value::ArrayOf(advantage.cells));
    return reply;
}

// A bet that was never played has the advantage of the first cell.
RegattaBayTable::Advantage RegattaBayTable::At(int bet)
{
    Advantage advantage = m_Advantages.Get(bet);
    if (advantage.most == 0) Keep(bet, advantage = Land(0));
    return advantage;
}

void RegattaBayTable::Keep(int bet, Advantage advantage)
{
    m_Advantages.Set(bet, std::move(advantage));
    m_Player.Kept().Set("advantages", m_Advantages.Written());
}

// Rich advantages follow the stake: the fewer cards were played with the last one, the more rarely they come. Else players would sit out
// the poor ones with a single card.
std::vector<int> RegattaBayTable::Roll(int bet, int position)
{
    const int cards = m_FewestCards.Get(bet); // 0: he is new here
    const bool mayBeRich = cards == 0 || m_Random.Chance((cards + 0.5) / (m_Machine.cards + 0.5));
    while (true) {
        std::vector dice{int(m_Random.Between(1, 6)), int(m_Random.Between(1, 6))};
        if (mayBeRich || !IsRich(CellAt(position + dice[0] + dice[1]))) return dice;
    }
}

// Remembers the fewest cards that were played with this advantage.
void RegattaBayTable::CountCards(int bet, int cards, bool isFirst)
{
    m_FewestCards.Set(bet, isFirst ? cards : std::min(m_FewestCards.Get(bet), cards));
    m_Player.Kept().Set("cards", m_FewestCards.Written());
}

bool RegattaBayTable::Owed(const Advantage& advantage) const
{
    return CellAt(advantage.position).buff == Buff::Race && advantage.rounds > 0;
}

// Rounds

void RegattaBayTable::OnLogin(Table& keys)
{
    m_Player.AddCoins(RaceWin()); // the player has left during a race
    if (m_Race) keys.Set("creditos", m_Player.Coins());
    EndRace();
    std::vector<int> board;
    for (int position = 0; position < BoardSize; ++position) board.push_back(int(CellAt(position).buff));
    keys.Set("buffWheel", Value::ArrayOf(board));
    List buffs, rewards;
    for (const auto& [bet, advantage] : m_Advantages)
        buffs.push_back(Table{{"buffBet", bet}, {"buffID", int(CellAt(advantage.position).buff)}, {"buff_max_value", advantage.most},
            {"buff_pos", advantage.position}, {"buffValue", advantage.rounds}});
    for (const auto& boat : Boats) {
        List buoys;
        for (auto [turbos, coins] : boat) buoys.push_back(Table{{"turbo_count", turbos}, {"coins", coins}});
        rewards.push_back(std::move(buoys));
    }
    keys.Set("buffs", std::move(buffs));
    keys.Set("go_kart_rewards", std::move(rewards));
}

void RegattaBayTable::OnBegin(Round& round)
{
    m_Bet = round.cards.Bet();
    Advantage advantage = At(m_Bet);
    Buff buff = CellAt(advantage.position).buff;
    bingo::PlayWith(buff, advantage.cells, round.cards);
    m_FreeBalls.clear();
    while (buff == Buff::FreeBalls && int(m_FreeBalls.size()) < FreeBalls)
        if (int ball = int(m_Random.Below(FreeAmong)); !std::ranges::count(m_FreeBalls, ball)) m_FreeBalls.push_back(ball);
    if (buff == Buff::SilverBall) round.pick = int(m_Random.Between(round.cards.balls - LateBalls, round.cards.balls - 1));
}

// Uses up one round of the advantage. As long as the silver ball has no number, the balls after it aren't told.
void RegattaBayTable::OnDraw(Round& round, Table& reply)
{
    Advantage advantage = At(m_Bet);
    CountCards(m_Bet, round.cards.Open(), advantage.rounds >= advantage.most);
    --advantage.rounds;
    Keep(m_Bet, advantage);
    m_MayDouble = m_MayRollAgain = false;
    if (!m_FreeBalls.empty()) reply.Set("free_eb_buff", Value::ArrayOf(m_FreeBalls));
    if (CellAt(advantage.position).buff == Buff::Colors) {
        std::vector<int> colors;
        for (int ball = 0; ball < m_Machine.extraBalls; ++ball)
            colors.push_back((round.drum[std::size_t(round.cards.balls + ball)] - 1) / ColorEvery);
        reply.Set("eb_colors_buff", Value::ArrayOf(colors));
    }
    if (!round.picking) return;
    reply.Set("bolas", Value::ArrayOf(std::vector<std::int8_t>(round.drum.begin(), round.drum.begin() + round.pick)));
    reply.Set("random_select_ball_position_buff", round.pick);
    reply.Erase("magic_ball_pos");
}

std::optional<BingoTable::Offer> RegattaBayTable::NextOffer(const Round& round) const
{
    auto offer = BingoTable::NextOffer(round);
    if (offer && !offer->mega && std::ranges::count(m_FreeBalls, round.bought)) offer->price = 0;
    return offer;
}

std::vector<Message> RegattaBayTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "buffHandler") return Board(keys["action"].Text(), keys["currentBet"].Int());
    if (command == "goKartHandler") return Race(keys["action"].Text(), keys["rewardType"].Int(-1));
    if (command == "select_num_handler") {
        auto messages = BingoTable::Answer("magic_ball", Table{{"select_ball_num", keys["selectedBallNum"]}});
        if (messages.back().command == "magic_ball") messages.back().command = command;
        return messages;
    }
    if (command == "solicitajogada" && keys.Size() && !m_Round) {
        Advantage advantage = At(keys["aposta"].Int());
        if (advantage.rounds < 1 || Owed(advantage)) return {Refusal("first the dice")};
    }
    auto messages = BingoTable::Answer(command, keys);
    if (command != "solicitanumeros" || messages.back().command == "erro" || m_Bet == 0) return messages;
    Advantage advantage = At(m_Bet);
    advantage.cells = ChooseCells(CellAt(advantage.position).buff);
    messages.back().keys = WithCells(messages.back().keys, advantage);
    Keep(m_Bet, std::move(advantage));
    return messages;
}

// The board

int RegattaBayTable::Chips(double coins) const { return std::max(1, int(std::round(coins / CoinsPerChip(m_Player)))); }

int RegattaBayTable::DoublePrice(int bet, const Advantage& advantage) const
{
    const Cell& cell = CellAt(advantage.position);
    return cell.gain > 0 ? Chips(cell.gain * cell.rounds * bet * m_Machine.cards) : 0;
}

int RegattaBayTable::RollPrice(int bet) const
{
    double worth = 0;
    for (const Cell& cell : Half) worth += cell.gain * cell.rounds / HalfSize;
    return Chips(worth * bet * m_Machine.cards);
}

std::vector<Message> RegattaBayTable::Board(const std::string& action, int bet)
{
    if (!std::ranges::count(Bets(m_Player, m_Stakes), bet)) return {Refusal("no such bet")};
    if (m_Round && action != "init") return {Refusal("a round is running")};
    if (m_Race) return {Refusal("a boat is on the water")};
    if (std::exchange(m_Bet, bet) != bet) m_MayRollAgain = m_MayDouble = false;
    Advantage advantage = At(bet);
    bool again = action == "overwrite", twice = action == "double";
    int price = again ? RollPrice(bet) : twice ? DoublePrice(bet, advantage) : 0;
    std::vector<int> dice{0, 0};
    if (again && !m_MayRollAgain) return {Refusal("no second roll")};
    if (twice && (!m_MayDouble || price == 0)) return {Refusal("these rounds can't be doubled")};
    if (m_Player.Chips() < price) return {Refusal("not enough chips")};
    if (action == "normal" && advantage.rounds > 0) return {Refusal("there are rounds left")};
    m_Player.AddChips(-price);
    if (twice) {
        advantage.rounds *= 2;
        m_MayDouble = m_MayRollAgain = false;
    } else if (again || action == "normal") {
        dice = Roll(bet, advantage.position);
        for (int sum = 2; sum <= 12; ++sum) { // a script may want the dice to lead to an advantage
            if (int(CellAt(advantage.position + sum).buff) != m_NextBuff) continue;
            int larger = std::min(6, sum - 1);
            dice = {sum - larger, larger};
        }
        m_NextBuff = -1;
        advantage = Land(advantage.position + dice[0] + dice[1]);
        m_MayRollAgain = !again;
        m_MayDouble = true;
    }
    Keep(bet, advantage);

    Table reply = Balances(m_Player);
    reply.Set("buffValue", advantage.rounds);
    reply.Set("buff_max_value", advantage.most);
    reply.Set("buff_pos", advantage.position);
    reply.Set("buff_dices", Value::ArrayOf(dice));
    reply.Set("add_buff_state", true);
    reply.Set("is_bought_double", twice);
    reply.Set("roll_again_price", m_MayRollAgain ? RollPrice(bet) : 0);
    reply.Set("double_buff_rounds_price", m_MayDouble ? DoublePrice(bet, advantage) : 0);
    return {{"buffHandler", WithCells(std::move(reply), advantage)}};
}

// The race

std::vector<Message> RegattaBayTable::Race(const std::string& action, int boat)
{
    auto answer = [](Table keys) { return std::vector<Message>{{"goKartHandler", std::move(keys)}}; };
    if (action == "select_turbo") {
        if (m_Race || !Owed(At(m_Bet))) return {Refusal("no race")};
        bool there = boat >= 0 && boat < int(Boats.size());
        if (there) m_Race = Sailing{bingo::RaceGame(Boats[std::size_t(boat)]), m_Bet};
        return answer({{"select_gokart_state", there}});
    }
    if (!m_Race) return {Refusal("no race")};
    if (action == "get_turbo") {
        bool turbo = m_Race->tries++ < bingo::RaceGame::MostTries && m_Turbos.value_or(m_Random.Chance(TurboChance));
        if (turbo) m_Race->race.Turbo();
        return answer({{"isGetTurbo", turbo}});
    }
    double won = RaceWin();
    m_Player.AddCoins(won);
    int bet = m_Race->bet;
    EndRace();
    Advantage next = At(bet);
    return answer({{"buffReward", std::int64_t(won)}, {"buff_pos", next.position}, {"buffValue", next.rounds}});
}

void RegattaBayTable::EndRace()
{
    if (m_Race) Keep(m_Race->bet, Land(At(m_Race->bet).position + 1));
    m_Race.reset();
    m_MayRollAgain = m_MayDouble = false;
}

void RegattaBayTable::Leave()
{
    BingoTable::Leave(); // keeps what the boat has won, too
    EndRace();
}

}
