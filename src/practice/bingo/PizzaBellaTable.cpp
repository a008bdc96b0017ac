#include "practice/bingo/PizzaBellaTable.h"
#include <algorithm>

using bingo::KitchenGame;

namespace practice {

namespace {

enum Wedge { Nothing, DoublePrize, Tomatoes, TheKitchen };
constexpr double Chances[] = {0.1, 0.3, 0.32, 0.28};
constexpr double KitchenWorth = 21; // bets that it brings on average
constexpr int Rows = 3, Columns = 5;
constexpr int Plates = 3, Boxes = 3;
constexpr double RoundsUnderPlate = 0.6; // chance that a plate hides rounds and not a tool
constexpr std::array Targets{4, 5, 6}, Rewards{12, 25, 50};

constexpr int Splashes = (Rows - 1) * (Columns - 1); // places on a card that a tomato may hit
std::array<int, 4> Splash(int place)
{
    int corner = place / (Columns - 1) * Columns + place % (Columns - 1);
    return {corner, corner + 1, corner + Columns, corner + Columns + 1};
}

Table Write(KitchenGame::Find find) { return {{"type", find.type}, {"value", find.value}}; }

}

PizzaBellaTable::PizzaBellaTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
    : BingoTable(machine, player, seed), m_Owed(player.Kept()["kitchens"].Text())
{
    PlaceBells();
}

void PizzaBellaTable::Script(const Value& next)
{
    BingoTable::Script(next);
    m_Next = next.Copy();
}

void PizzaBellaTable::PlaceBells()
{
    m_Bells.clear();
    for (int card = 0; card < m_Machine.cards; ++card)
        m_Bells.push_back(card * m_Machine.CellCount() + int(m_Random.Below(m_Machine.CellCount())));
}

void PizzaBellaTable::Owe(int bet, int wedge)
{
    m_Owed.Set(bet, wedge);
    m_Player.Kept().Set("kitchens", m_Owed.Written());
}

void PizzaBellaTable::OnLogin(Table& keys)
{
    keys.Set("bell_indexs", Value::ArrayOf(m_Bells));
    LeaveKitchen();
    List owed;
    for (auto [bet, wedge] : m_Owed) owed.push_back(Table{{"buffBet", bet}, {"buffID", wedge}});
    keys.Set("lemon_games_buffs", std::move(owed));
}

// The bells

void PizzaBellaTable::OnBegin(Round& round)
{
    m_Wedge = -1;
    m_Told = false;
    m_Tomatoes.clear();
    auto numbers = Numbers();
    m_Silent.clear();
    for (int bell : m_Bells) m_Silent.push_back(numbers[std::size_t(bell)]);
    if (!m_Next["bells"].Bool()) return;
    m_Next.Set("bells", false);
    std::size_t place = 0;
    for (std::uint8_t number : m_Silent) std::swap(*std::ranges::find(round.drum, number), round.drum[place++]);
}

// Bells of closed cards ring, too, so that the wheel comes as often with any number of cards.
void PizzaBellaTable::Mark(Round& round, int ball)
{
    BingoTable::Mark(round, ball);
    std::erase(m_Silent, ball);
    if (m_Wedge < 0 && m_Silent.empty()) TurnWheel(round);
}

// The record of the round has the prize of the wheel at once; the player sees it when the wheel stops.
void PizzaBellaTable::TurnWheel(Round& round)
{
    double at = m_Random.Unit();
    for (m_Wedge = 0; m_Wedge < TheKitchen && at >= Chances[m_Wedge]; ++m_Wedge) at -= Chances[m_Wedge];
    if (m_Wedge == TheKitchen && !m_Random.Chance(PartOfCards(round))) m_Wedge = Nothing; // it pays by the bet, however many cards play
    m_Wedge = std::clamp(m_Next["wedge"].Int(m_Wedge), int(Nothing), int(TheKitchen));
    for (int card = 0; card < round.cards.Open(); ++card) {
        if (m_Wedge == DoublePrize) round.cards.SetFactor(card, 2);
        if (m_Wedge != Tomatoes) continue;
        for (int cell : Splash(int(m_Random.Below(Splashes)))) {
            round.cards.Give(card, cell);
            m_Tomatoes.push_back(card * m_Machine.CellCount() + cell);
        }
    }
    if (m_Wedge == TheKitchen) Owe(round.cards.Bet(), TheKitchen);
}

BingoTable::Gain PizzaBellaTable::GainByGames(const Round& round) const
{
    if (m_Silent.size() != 1) return {};
    bingo::Cards rung = round.cards;
    rung.Mark(m_Silent.front());
    double worth = Chances[DoublePrize] * double(rung.Prize()) + Chances[TheKitchen] * PartOfCards(round) * KitchenWorth;
    for (int card = 0; card < rung.Open(); ++card)
        for (int place = 0; place < Splashes; ++place) {
            bingo::Cards hit = rung;
            for (int cell : Splash(place)) hit.Give(card, cell);
            worth += Chances[Tomatoes] * double(hit.Prize() - rung.Prize()) / Splashes;
        }
    return {worth / double(round.Left().size())};
}

void PizzaBellaTable::TellBells(Table& reply)
{
    bool news = m_Wedge >= 0 && !m_Told;
    reply.Set("won_all_bells", news);
    if (!news) return;
    m_Told = true;
    reply.Set("buffID", m_Wedge);
    if (m_Wedge == Tomatoes) reply.Set("bomb_indexs", Value::ArrayOf(m_Tomatoes));
}

// The kitchen

std::vector<Message> PizzaBellaTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "lemon_game_handler") return Kitchen(keys["action"].Text(), keys);
    auto messages = BingoTable::Answer(command, keys);
    if (command == "solicitanumeros" && messages.back().command != "erro") {
        PlaceBells();
        messages.back().keys.Set("bell_indexs", Value::ArrayOf(m_Bells));
    }
    return messages;
}

void PizzaBellaTable::FillBoxes()
{
    m_Boxes.clear();
    for (int i = 0; i < Boxes; ++i) m_Boxes.push_back({int(m_Random.Below(KitchenGame::Toppings)), int(m_Random.Between(1, 3))});
    m_Kitchen->NextRow();
}

KitchenGame::Find PizzaBellaTable::TurnPlate()
{
    int type = m_Random.Chance(RoundsUnderPlate) ? int(KitchenGame::Tool::None) : int(m_Random.Below(2));
    if (m_Kitchen->PlatesLeft() == 1 && m_Kitchen->Rounds() == 0) type = int(KitchenGame::Tool::None); // at least one plate has some
    KitchenGame::Find plate{type, type == int(KitchenGame::Tool::None) ? int(m_Random.Between(1, 3)) : 1};
    if (const Value& forced = m_Next["plates"][std::size_t(Plates - m_Kitchen->PlatesLeft())]) plate = {forced[0].Int(), forced[1].Int()};
    m_Kitchen->Turn(plate);
    if (m_Kitchen->PlatesLeft() == 0) FillBoxes();
    return plate;
}

void PizzaBellaTable::OpenBox(int box, KitchenGame::Tool tool)
{
    m_Kitchen->Open(box, tool, m_Boxes[std::size_t(box)]);
    if (m_Kitchen->RowOver() && !m_Kitchen->Over()) FillBoxes();
}

// A pizza that was begun is made without the player, so that nobody leaves a bad one for a better one.
void PizzaBellaTable::LeaveKitchen()
{
    if (m_Kitchen && m_Kitchen->PlatesLeft() < Plates) {
        while (m_Kitchen->PlatesLeft() > 0) TurnPlate();
        while (m_Kitchen->Rounds() + m_Kitchen->Has(KitchenGame::Tool::Knife) > 0)
            for (auto tool : {KitchenGame::Tool::None, KitchenGame::Tool::Knife})
                for (int box = 0; box < Boxes; ++box)
                    if (m_Kitchen->MayOpen(box, tool)) OpenBox(box, tool);
        if (auto won = m_Kitchen->Prize() * m_KitchenBet; won > 0) m_Player.KeepUnclaimedWin(double(won));
        Owe(m_KitchenBet, 0);
    }
    m_Kitchen.reset();
}

void PizzaBellaTable::Leave()
{
    LeaveKitchen();
    BingoTable::Leave();
}

std::vector<Message> PizzaBellaTable::Kitchen(const std::string& action, const Value& keys)
{
    auto refuse = [](const char* why) { return std::vector<Message>{Refusal(why)}; };
    auto answer = [](Table keys) { return std::vector<Message>{{"lemon_game_handler", std::move(keys)}}; };
    if (action == "join") {
        m_KitchenBet = keys["currentBet"].Int();
        if (!m_Owed.Get(m_KitchenBet)) return refuse("the kitchen is closed");
        m_Kitchen.emplace(Plates, Targets, Rewards);
        return answer(
            {{"lemon_games_max_cards", Plates}, {"lemon_games_reward", Value::ArrayOf(std::vector(Rewards.begin(), Rewards.end()))},
                {"lemon_games_pizza_materials", Value::ArrayOf(std::vector(Targets.begin(), Targets.end()))}});
    }
    if (!m_Kitchen) return refuse("nobody is in the kitchen");
    if (action == "select_cards") {
        if (m_Kitchen->PlatesLeft() < 1) return refuse("no more plates");
        return answer({{"lemon_games_card", Write(TurnPlate())}});
    }
    if (action == "open_box") {
        int box = keys["box_index"].Int(-1), tool = keys["clubs_type"].Int(-1);
        if (m_Kitchen->Looked()) tool = tool == int(KitchenGame::Tool::Scissors) ? int(KitchenGame::Tool::None) : -1;
        if (box >= Boxes || tool < 0 || tool > 2 || !m_Kitchen->MayOpen(box, KitchenGame::Tool(tool))) return refuse("that box stays shut");
        List row;
        for (KitchenGame::Find each : m_Boxes) row.push_back(Write(each));
        OpenBox(box, KitchenGame::Tool(tool));
        return answer({{"lemon_games_boxes", std::move(row)}});
    }
    if (action != "over" || !m_Kitchen->Over()) return refuse("the pizza isn't ready");
    auto won = m_Kitchen->Prize() * m_KitchenBet;
    m_Player.AddCoins(double(won));
    Owe(m_KitchenBet, 0);
    m_Kitchen.reset();
    return answer({{"lemon_games_buffs_reward", won}});
}

}
