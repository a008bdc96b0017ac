#include "practice/rooms/ParisMarket.h"
#include "rules/rooms/ParisWords.h"
#include <cmath>

namespace practice {

namespace ParisWords = rooms::ParisWords;

namespace {
constexpr int Shuffles = 5; // from which the baguette takes the best
}

// All payments come back in the end. If a round pays too much, the next one pays less.
void ParisMarket::Open()
{
    m_Bags.clear();
    m_Purse += m_Rules.back * CardsSold(true);
}

void ParisMarket::Spend(double price)
{
    m_Purse += m_Rules.back * price;
    m_Played.paid += price;
}

void ParisMarket::Give(Hand& hand, double coins)
{
    m_Purse -= coins / hand.now.price;
    Pay(hand, coins);
}

// What it sells

double ParisMarket::BasePrice(const Hand& hand, const ParisRules::Feature& feature) const
{
    return feature.chips ? feature.chips : std::floor(hand.factor * m_Rules.cardPrice * feature.price);
}

void ParisMarket::TellRoom(Table& reply, const Hand& hand) const
{
    auto names = [](const std::vector<Type>& types) {
        std::vector<std::string> list;
        for (Type type : types) list.emplace_back(ParisWords::Of(type));
        return Value::ArrayOf(list);
    };
    List features;
    for (const auto& each : m_Paris.features)
        features.push_back(Table{{"name", ParisWords::Of(each.name)}, {"coinsType", each.chips ? "hard_currency" : "coins"},
            {"price", std::int64_t(BasePrice(hand, each))}});
    reply.Set("card_price_by_group", PriceList(hand));
    reply.Set("available_features", std::move(features));
    reply.Set("exclusion_features", names(m_Paris.alone));
    reply.Set("self_exclusion_features", names(m_Paris.oneOf));
}

Table ParisMarket::Buy(Hand& hand, const Value& keys)
{
    const Value& name = keys["powerUpType"];
    std::string uuid = keys["uuid"].Text();
    auto feature = std::ranges::find(m_Paris.features, ParisWords::Read(name.TextView()), &ParisRules::Feature::name);
    Table told{{"powerUpType", name}, {"statusCode", 2}};
    if (!Playing() || !Sells() || hand.cards.empty() || feature == m_Paris.features.end()) return told;
    Bag& bag = m_Bags[hand.name];
    const rooms::CardVO* card = FindCard(hand, uuid);
    double price = BasePrice(hand, *feature) * hand.now.multiple; // the game reckons it in the same way
    bool open = m_Paris.Allow(feature->name, bag.bought) &&
        (!rooms::NeedsCard(feature->name) || (card && !card->bingo && Won(*card, card->Marks).empty()));
    if (!open || (feature->chips ? hand.player->Chips() : hand.player->Coins()) < price) return told;
    if (feature->chips) hand.player->AddChips(-price);
    else {
        hand.player->AddCoins(-price);
        hand.now.paid += price;
        Owe(hand);
        Spend(price / hand.now.price);
    }
    bag.bought.push_back(feature->name);
    Table effects = bag.told[feature->name] = Use(hand, *feature, uuid);
    return told.With(effects).With({{"statusCode", 1}});
}

Table ParisMarket::Use(Hand& hand, const ParisRules::Feature& feature, const std::string& uuid)
{
    if (ParisWords::TreatOf(feature.name)) return Lay(hand, feature);
    Bag& bag = m_Bags[hand.name];
    rooms::CardVO* chosen = FindCard(hand, uuid);
    switch (feature.name) {
    case Type::painting: return Paint(hand, feature);
    case Type::lafayette: return DrawFor(hand, feature);
    case Type::croissant: bag.croissant = true; break;
    case Type::sandwich: bag.sandwich = uuid; break;
    case Type::wine: Replace(hand, *chosen); break;
    case Type::baguette: Shuffle(hand, *chosen); break;
    default: break;
    }
    if (feature.name == Type::wine || feature.name == Type::baguette) // his cards follow the answer
        After(0, [this, name = hand.name] {
            if (Hand* then = Find(name); then && then->guest && !then->cards.empty()) TellCards(*then);
        });
    return {};
}

rooms::Mask ParisMarket::Taken(const Hand& hand, const rooms::CardVO& card)
{
    return card.Marks | m_Bags[hand.name].treats[card.uuid].Lying();
}

std::vector<int> ParisMarket::OpenCells(const Hand& hand, const rooms::CardVO& card, int most)
{
    std::vector<int> open = card.bingo ? std::vector<int>() : rooms::Pattern::CellsOf(~Taken(hand, card) & rooms::Pattern::FULL);
    m_Random.Shuffle(open);
    open.resize(std::min(open.size(), std::size_t(most)));
    return open;
}

int ParisMarket::OpenCrossing(const Hand& hand, const rooms::CardVO& card, int mostCells)
{
    int best = -1, most = 0;
    for (int crossing = 0; crossing < rooms::Crossings && !card.bingo; ++crossing) {
        int cells = std::popcount(rooms::AroundCrossing(crossing) & ~Taken(hand, card));
        if (cells <= most || cells > mostCells) continue;
        best = crossing;
        most = cells;
    }
    return best;
}

Table ParisMarket::Lay(Hand& hand, const ParisRules::Feature& feature)
{
    Table places, drops;
    for (const rooms::CardVO& card : hand.cards) {
        std::vector<int> cells = OpenCells(hand, card, feature.cells);
        if (feature.name == Type::cheese) places.Set(card.uuid, OpenCrossing(hand, card, feature.cells));
        else if (feature.name == Type::perfume) places.Set(card.uuid, cells.empty() ? -1 : cells.front());
        else places.Set(card.uuid, Value::ArrayOf(cells));
        drops.Set(card.uuid, Value::ArrayOf(cells));
    }
    Table told{{ParisWords::TreatOf(feature.name)->lies, std::move(places)}};
    if (feature.name == Type::perfume) told.Set(ParisWords::PerfumeDrops, std::move(drops));
    for (const rooms::CardVO& card : hand.cards) m_Bags[hand.name].treats[card.uuid].Lay(feature.name, told, card.uuid);
    return told;
}

Table ParisMarket::Paint(Hand& hand, const ParisRules::Feature& feature)
{
    Table places;
    for (rooms::CardVO& card : hand.cards) {
        std::vector<int> cells = OpenCells(hand, card, feature.cells);
        places.Set(card.uuid, Value::ArrayOf(cells));
        for (int cell : cells) Mark(hand, card, cell);
    }
    return {{ParisWords::PaintedCells, std::move(places)}};
}

Table ParisMarket::DrawFor(Hand& hand, const ParisRules::Feature& feature)
{
    std::set<int> numbers;
    for (const rooms::CardVO& card : hand.cards)
        for (int cell = 0; cell < card.Length() && !card.bingo; ++cell)
            if (!card.IsSelected(cell)) numbers.insert(card.numbers[std::size_t(cell)]);
    std::vector<int> balls(numbers.begin(), numbers.end());
    m_Random.Shuffle(balls);
    balls.resize(std::min(balls.size(), std::size_t(feature.cells)));
    m_Bags[hand.name].balls = balls;
    for (int number : balls)
        for (rooms::CardVO& card : hand.cards)
            if (int cell = card.GetIndex(number); cell >= 0) card.SelectNumber(cell);
    return {{ParisWords::LafayetteBalls, Value::ArrayOf(balls)}};
}

// What it does to cards

void ParisMarket::Mark(Hand& hand, rooms::CardVO& card, int cell)
{
    if (!card.SelectNumber(cell)) return;
    if (!Drawn(card.numbers[std::size_t(cell)])) card.ShowFree(cell);
    if (!PlayedByHouse(hand)) return;
    Marked(hand, card, cell);
    LookForWins(hand, card);
}

void ParisMarket::Replace(Hand& hand, rooms::CardVO& card)
{
    card = NewCard();
    for (int cell = 0; cell < card.Length(); ++cell)
        if (IsOut(hand, card.numbers[std::size_t(cell)])) card.SelectNumber(cell);
}

rooms::Mask ParisMarket::Missing(const rooms::CardVO& card) const
{
    rooms::Mask least = rooms::Pattern::FULL;
    for (const std::string& name : ThisRound().patterns)
        for (rooms::Mask mask : rooms::Pattern::GetPatterns(name))
            least = std::min(least, mask & ~card.Marks, [](rooms::Mask a, rooms::Mask b) { return std::popcount(a) < std::popcount(b); });
    return least;
}

// Each number stays in its column. Of some ways to deal them the player gets the best one; what lies on the cells stays there.
void ParisMarket::Shuffle(Hand& hand, rooms::CardVO& card)
{
    rooms::CardVO best = card;
    for (int i = 0; i < Shuffles; ++i) {
        std::vector<int> numbers = card.numbers;
        for (int column = 0; column < card.Width; ++column) {
            std::vector<std::size_t> cells; // the cells that have a number
            std::vector<int> inColumn;
            for (auto cell = std::size_t(column); cell < numbers.size(); cell += std::size_t(card.Width)) {
                if (!numbers[cell]) continue;
                cells.push_back(cell);
                inColumn.push_back(numbers[cell]);
            }
            m_Random.Shuffle(inColumn);
            for (std::size_t i = 0; i < cells.size(); ++i) numbers[cells[i]] = inColumn[i];
        }
        rooms::CardVO dealt = card;
        rooms::Redeal(dealt, std::move(numbers));
        if (i == 0 || std::popcount(Missing(dealt)) < std::popcount(Missing(best))) best = dealt;
    }
    card = best;
    card.free.clear();
    for (int cell : rooms::Pattern::CellsOf(card.Marks))
        if (!IsOut(hand, card.numbers[std::size_t(cell)])) card.ShowFree(cell);
    Bag& bag = m_Bags[hand.name];
    for (auto& [type, told] : bag.told) { // marks that have moved away from where these say
        bool spread = (type == Type::cheese || type == Type::perfume) && bag.taken[type].erase(card.uuid);
        if (type == Type::croissant && told[ParisWords::CroissantCard].TextView() == card.uuid) told.Set(ParisWords::CroissantCell, -1);
        if (type != Type::painting && !spread) continue;
        for (const auto& [key, cards] : told)
            if (Table* byCard = cards.AsTable()) byCard->Erase(card.uuid);
    }
}

// What lies on cells, once each and only on marked ones; and where the croissant goes.
Table ParisMarket::Trigger(Hand& hand, const Value& keys)
{
    Table told{{"powerUpType", keys["type"]}, {"uuid", keys["uuid"]}, {"numberIdx", keys["index"].Int(-1)}};
    if (!Playing()) return told;
    Type type = ParisWords::Read(keys["type"].TextView());
    int cell = keys["index"].Int(-1);
    Bag& bag = m_Bags[hand.name];
    rooms::CardVO* card = FindCard(hand, keys["uuid"].TextView());
    if (type == Type::croissant) {
        if (!card || card->bingo || card->IsSelected(cell) || cell < 0 || cell >= card->Length() || !std::exchange(bag.croissant, false))
            return told;
        Mark(hand, *card, cell);
        Table placed{{ParisWords::CroissantCard, card->uuid}, {ParisWords::CroissantCell, cell}};
        bag.told[type] = placed;
        return told.With(placed);
    }
    const auto* words = ParisWords::TreatOf(type);
    if (!words || !card || !card->IsSelected(cell) || !bag.treats[card->uuid].Take(type, cell)) return told;
    bag.taken[type][card->uuid].insert(cell);
    rooms::Mask marks = bag.treats[card->uuid].Marks(type);
    for (int each : rooms::Pattern::CellsOf(marks)) Mark(hand, *card, each);
    if (marks) return told;
    auto feature = std::ranges::find(m_Paris.features, type, &ParisRules::Feature::name);
    double prize = std::floor(feature->pays * std::floor(hand.factor * m_Rules.cardPrice * hand.now.multiple) / hand.now.cards);
    if (type == Type::vanilla) prize = hand.player->EarnExperience(prize, m_World.now);
    else Give(hand, prize);
    return told.With({{words->prize, std::int64_t(prize)}});
}

// For a player who is away the house takes what lies on marked cells.
void ParisMarket::Marked(Hand& hand, rooms::CardVO& card, int cell)
{
    if (!hand.player) return;
    for (Type type : m_Bags[hand.name].treats[card.uuid].On(cell))
        Trigger(hand, Table{{"type", ParisWords::Of(type)}, {"uuid", card.uuid}, {"index", cell}});
}

// Players of the house buy croissants for their last mark. Otherwise players who buy would always be first.
void ParisMarket::LookForWins(Hand& hand, const rooms::CardVO& card)
{
    CalledRoom::LookForWins(hand, card);
    if (hand.player || card.bingo || std::popcount(Missing(card)) != 1 || !m_Random.Chance(m_Shoppers)) return;
    After(Thinks(), hand, card, [this](Hand& then, rooms::CardVO& held) {
        auto croissant = std::ranges::find(m_Paris.features, Type::croissant, &ParisRules::Feature::name);
        rooms::Mask missing = Missing(held);
        Bag& bag = m_Bags[then.name];
        if (!Sells() || held.bingo || std::popcount(missing) != 1 || croissant == m_Paris.features.end() ||
            !m_Paris.Allow(Type::croissant, bag.bought))
            return;
        bag.bought.push_back(Type::croissant);
        Spend(m_Paris.shoppersPay);
        Mark(then, held, rooms::Pattern::CellsOf(missing).front());
    });
}

// Repeats the answers to his purchases, as far as they still hold.
Table ParisMarket::Bought(const Hand& hand)
{
    const Bag& bag = m_Bags[hand.name];
    Table told;
    std::vector<std::string> names;
    for (Type type : bag.bought) {
        names.emplace_back(ParisWords::Of(type));
        if (auto effects = bag.told.find(type); effects != bag.told.end()) told = told.With(effects->second);
    }
    for (const auto& [type, cards] : bag.taken) {
        Table cells;
        for (const auto& [uuid, taken] : cards) cells.Set(uuid, Value::ArrayOf(std::vector<int>(taken.begin(), taken.end())));
        told.Set(ParisWords::TreatOf(type)->taken, std::move(cells));
    }
    if (!names.empty()) told.Set("have_paid_features", Value::ArrayOf(names));
    if (!bag.sandwich.empty()) told.Set(ParisWords::SandwichCard, bag.sandwich);
    return told;
}

LiveBingo::Messages ParisMarket::AnswerMore(Hand& hand, const std::string& command, const Value& keys)
{
    if (command == "payForBingo") return {{command, Buy(hand, keys)}};
    return command == "triggerPowerUp" ? Messages{{command, Trigger(hand, keys)}} : Messages();
}

void ParisMarket::Script(const Value& told)
{
    CalledRoom::Script(told);
    m_Shoppers = told["shoppers"].Number(m_Shoppers);
}

}
