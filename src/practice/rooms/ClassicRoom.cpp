#include "practice/rooms/ClassicRoom.h"
#include <algorithm>
#include <cmath>

namespace practice {

const Fields<ClassicRules::PowerUp>& FieldsOf(ClassicRules::PowerUp*)
{
    using PowerUp = ClassicRules::PowerUp;
    static const Fields<PowerUp> fields =
        Fields<PowerUp>()
            .Required("name", &PowerUp::name)
            .Add("cells", &PowerUp::cells)
            .Add("coins", &PowerUp::coins)
            .Add("marks", &PowerUp::marks)
            .Add("ball", &PowerUp::ball)
            .Add("withAllCards", &PowerUp::withAllCards);
    return fields;
}

const Fields<ClassicRules>& FieldsOf(ClassicRules*)
{
    static const Fields<ClassicRules> fields =
        CommonFields<ClassicRules>().Required("rounds", &ClassicRules::rounds).Required("powerUps", &ClassicRules::powerUps);
    return fields;
}

ClassicRoom::ClassicRoom(const RoomHouse& house, const ClassicRules& rules) : CalledRoom(house, rules), m_PowerUps(rules.powerUps)
{
    std::vector<std::string> names;
    for (const PowerUp& each : m_PowerUps) names.push_back(each.name);
    Set({{"powerUpNames", Value::ArrayOf(names)}});
    Prepare();
}

const ClassicRules::PowerUp* ClassicRoom::Find(std::string_view name) const
{
    auto found = std::ranges::find(m_PowerUps, name, &PowerUp::name);
    return found == m_PowerUps.end() ? nullptr : &*found;
}

int ClassicRoom::LevelOf(int multiple) const
{
    auto level = std::ranges::find(m_Rules.multiples, multiple);
    return level == m_Rules.multiples.end() ? -1 : int(level - m_Rules.multiples.begin());
}

void ClassicRoom::Begin()
{
    double paysFor =
        (m_Rules.back * CardsSold(true) * m_Rules.cardPrice - std::exchange(m_CoinsGiven[&ThisRound()], 0)) / ThisRound().prize;
    m_Wins = Bingos(int(paysFor + m_Random.Unit()));
    Set({{"totalWinCount", m_Wins}});
    m_Boosts.clear();
    for (auto& [name, hand] : Hands()) {
        if (hand.now.cards < m_Rules.mostCards) continue;
        for (const PowerUp& each : m_PowerUps) {
            if (!each.withAllCards) continue;
            Table told = Use(hand, each.name);
            if (hand.guest) Tell(*hand.guest, "usePowerUp", told);
        }
    }
}

void ClassicRoom::Win(Hand& hand, rooms::CardVO& card, const std::string& pattern)
{
    card.bingo = true;
    --m_Wins;
    Pay(hand, hand.now.price * ThisRound().prize / m_Rules.cardPrice);
    TellWin(hand, card, pattern);
    Set({{"totalWinCount", m_Wins}});
}

// Energy and power-ups. For players who are away the house uses them.

void ClassicRoom::Script(const Value& told)
{
    CalledRoom::Script(told);
    if (std::string next = told["power-up"].Text(); Find(next))
        for (auto& [name, hand] : Hands()) m_Boosts[name].next = next;
}

std::string ClassicRoom::PowerUpFor(const Hand& hand)
{
    std::string& next = m_Boosts[hand.name].next;
    while (next.empty())
        if (const PowerUp& any = m_Random.Pick(m_PowerUps); !any.withAllCards) next = any.name;
    return next;
}

Value ClassicRoom::Cells(const std::vector<Coins>& cells, const std::string& type)
{
    std::map<std::string, std::vector<int>> byCard;
    for (const Coins& each : cells)
        if (each.type == type) byCard[each.uuid].push_back(each.cell);
    List cards;
    for (const auto& [uuid, indexes] : byCard) cards.push_back(Table{{"uuid", uuid}, {"indexes", Value::ArrayOf(indexes)}});
    return cards;
}

std::vector<int> ClassicRoom::OpenCells(const Hand& hand, const rooms::CardVO& card)
{
    const auto& coins = m_Boosts[hand.name].cells;
    std::vector<int> open;
    for (int cell = 0; cell < card.Length(); ++cell)
        if (!card.IsSelected(cell) &&
            std::ranges::none_of(coins, [&](const Coins& each) { return each.uuid == card.uuid && each.cell == cell; }))
            open.push_back(cell);
    return open;
}

Table ClassicRoom::Use(Hand& hand, const std::string& type)
{
    Boost& boost = m_Boosts[hand.name];
    Table told{{"state", true}, {"powerUpType", type}};
    std::vector<Coins> open; // the places that it may take
    for (const rooms::CardVO& card : hand.cards)
        for (int cell : card.bingo ? std::vector<int>() : OpenCells(hand, card)) open.push_back({type, card.uuid, cell});
    m_Random.Shuffle(open);
    const PowerUp& used = *Find(type);
    if (used.ball) {
        if (open.empty()) return told;
        int number = FindCard(hand, open.front().uuid)->numbers[std::size_t(open.front().cell)];
        boost.balls[type] = number;
        return told.With({{"luckyBall", number}});
    }
    if (used.marks) return told.With({{"cards", Give(hand)}});
    if (!used.cells) {
        hand.isAuto = true;
        return told.With({{"auto", true}});
    }
    std::erase_if(boost.cells, [&](const Coins& each) { return each.type == type; }); // a new one takes the place of the old
    open.resize(std::min(open.size(), std::size_t(used.cells)));
    for (Coins& place : open) {
        place.coins = used.coins;
        boost.cells.push_back(place);
    }
    return told.With({{"cards", Cells(boost.cells, type)}});
}

Value ClassicRoom::Give(Hand& hand)
{
    std::vector<Coins> given;
    for (rooms::CardVO& card : hand.cards) {
        std::vector<int> open = OpenCells(hand, card);
        if (card.bingo || open.empty()) continue;
        int cell = m_Random.Pick(open);
        card.SelectNumber(cell);
        card.ShowFree(cell);
        given.push_back({"", card.uuid, cell});
        if (PlayedByHouse(hand)) LookForWins(hand, card);
    }
    return Cells(given, "");
}

int ClassicRoom::PayCoins(Hand& hand, int coins)
{
    if (!coins) return 0;
    m_CoinsGiven[&ThisRound()] += coins;
    Pay(hand, std::floor(hand.now.price * coins / m_Rules.cardPrice));
    return coins;
}

int ClassicRoom::Collect(Hand& hand, const std::string& uuid, int cell)
{
    auto& cells = m_Boosts[hand.name].cells;
    auto found = std::ranges::find_if(cells, [&](const Coins& each) { return each.uuid == uuid && each.cell == cell; });
    if (found == cells.end()) return 0;
    int coins = found->coins;
    cells.erase(found);
    return PayCoins(hand, coins);
}

// Once for each cell and ball, and only for what has been drawn.
Table ClassicRoom::Trigger(Hand& hand, const Value& keys)
{
    std::string type = keys["type"].Text();
    Table told{{"powerUpType", type}};
    auto& balls = m_Boosts[hand.name].balls;
    if (auto ball = balls.find(type); ball != balls.end()) {
        if (!Drawn(ball->second)) return told;
        balls.erase(ball);
        const PowerUp& used = *Find(type);
        return used.marks ? told.With({{"cards", Give(hand)}}) : told.With({{"coins", PayCoins(hand, used.coins)}});
    }
    const rooms::CardVO* card = FindCard(hand, keys["uuid"].TextView());
    int cell = keys["index"].Int(-1);
    int coins = card && card->IsSelected(cell) ? Collect(hand, card->uuid, cell) : 0;
    return told.With({{"uuid", keys["uuid"]}, {"numberIdx", cell}, {"coins", coins}});
}

void ClassicRoom::Marked(Hand& hand, rooms::CardVO& card, int cell)
{
    Collect(hand, card.uuid, cell);
    for (const auto& [type, number] : std::map(m_Boosts[hand.name].balls))
        if (Drawn(number)) Trigger(hand, Table{{"type", type}});
    Charge(hand);
    if (hand.energy < 1) return;
    After(Thinks(), hand, card, [this](Hand& then, rooms::CardVO&) {
        if (then.energy < 1 || !PlayedByHouse(then)) return;
        then.energy = 0;
        Use(then, PowerUpFor(then));
        m_Boosts[then.name].next.clear();
    });
}

void ClassicRoom::Returned(Hand& hand)
{
    if (!Playing()) return;
    const Boost& boost = m_Boosts[hand.name];
    auto tell = [&](const std::string& type, Table keys) {
        Tell(*hand.guest, "usePowerUp", keys.With({{"state", true}, {"powerUpType", type}}));
    };
    if (hand.isAuto) tell("autoDaubing", {{"auto", true}});
    for (const PowerUp& each : m_PowerUps)
        if (Value cards = Cells(boost.cells, each.name); cards.Size()) tell(each.name, {{"cards", cards}});
    for (const auto& [type, number] : boost.balls) tell(type, {{"luckyBall", number}});
}

LiveBingo::Messages ClassicRoom::AnswerMore(Hand& hand, const std::string& command, const Value& keys)
{
    if (command == "triggerPowerUp") return {{command, Playing() ? Trigger(hand, keys) : Table{{"powerUpType", keys["type"]}}}};
    if (command != "usePowerUp") return {};
    std::string type = PowerUpFor(hand);
    if (hand.energy < 1 || keys["type"].TextView() != type || !Playing()) return {{command, Table{{"state", false}}}};
    hand.energy = 0;
    m_Boosts[hand.name].next.clear();
    return {{command, Use(hand, type)}};
}

}
