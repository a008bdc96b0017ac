#include "practice/rooms/ParisRoom.h"
#include <cmath>
#include <numeric>

namespace practice {

using rooms::ParisPowerupType;

namespace {

constexpr double FogTime = 5;                                      // seconds from the last bingo to the hunt
constexpr double HuntGoesOn = 1.6;                                // the treasure grows by so much until it is found, as a rule
constexpr int LuckyNumbers = 3, Shuffles = 5;

}

const Fields<ParisRules::Feature>& FieldsOf(ParisRules::Feature*)
{
    using Feature = ParisRules::Feature;
    static const Fields<Feature> fields = Fields<Feature>()
        .Required("name", &Feature::name).Add("price", &Feature::price).Add("chips", &Feature::chips).Add("cells", &Feature::cells).Add("pays", &Feature::pays);
    return fields;
}

const Fields<ParisRules::Hunt>& FieldsOf(ParisRules::Hunt*)
{
    using Hunt = ParisRules::Hunt;
    static const Fields<Hunt> fields = Fields<Hunt>().Required("name", &Hunt::name).Required("cells", &Hunt::cells);
    return fields;
}

const Fields<ParisRules>& FieldsOf(ParisRules*)
{
    using Rules = ParisRules;
    static const Fields<Rules> fields = CommonFields<Rules>()
        .Required("rounds", &Rules::rounds).Required("factors", &Rules::factors).Required("features", &Rules::features).Required("hunts", &Rules::hunts)
        .Add("alone", &Rules::alone).Add("oneOf", &Rules::oneOf).Add("huntShare", &Rules::huntShare).Add("huntGrows", &Rules::huntGrows).Add("luckyNumber", &Rules::luckyNumber).Add("shoppers", &Rules::shoppers);
    return fields;
}

ParisRoom::ParisRoom(const RoomHouse& house, const ParisRules& rules) : CalledRoom(house, rules), m_Paris(rules)
{
    Set({{"tournament_multi_on_call_bingo", Value::ArrayOf(m_Paris.factors)}});
    Prepare();
}

// The round

void ParisRoom::Prepare()
{
    CalledRoom::Prepare();
    m_Bags.clear();
    m_Phase = Phase::Bingos;
    m_Rank = 0;
    CardsCounted();
}

void ParisRoom::CardsCounted() { SetTreasure(m_Paris.huntShare * std::max(CardsSold(Playing()), m_Rules.people.front())); }

void ParisRoom::SetTreasure(double value)
{
    m_Treasure = std::round(value * 100) / 100;
    Set({{"current_treasure_hunt_prize", m_Treasure}});
}

// All that was paid comes back in the end: what this round gives too much, the next one has less.
void ParisRoom::Begin()
{
    m_Bags.clear();
    bool isWatched = std::ranges::any_of(Hands(), [](const auto& each) { return each.second.player && each.second.now.cards; });
    m_Told = isWatched ? std::exchange(m_Next, Table()) : Table();
    m_Hunt = &m_Random.Pick(m_Paris.hunts);
    for (const auto& hunt : m_Paris.hunts)
        if (hunt.name == m_Told["hunt"].TextView()) m_Hunt = &hunt;
    Set({{"treasure_hunt_pattern_name", m_Hunt->name}, {"treasure_hunt_pattern_format", m_Hunt->cells}});
    CardsCounted();
    m_Purse += m_Rules.back * CardsSold(true);
    double value = double(Now().prize) / m_Rules.cardPrice, firstOnes = std::accumulate(m_Paris.factors.begin(), m_Paris.factors.end(), 0.0) - double(m_Paris.factors.size());
    int paysFor = int((m_Purse - m_Treasure * HuntGoesOn) / value - firstOnes + m_Random.Unit());
    m_Wins = Bingos(std::min(paysFor, CardsSold(true)));
    Set({{"totalWinCount", m_Wins}});
}

std::string ParisRoom::Won(const rooms::CardVO& card, rooms::Mask marks) const
{
    if (m_Phase == Phase::Bingos) return CalledRoom::Won(card, marks);
    bool found = m_Phase == Phase::Hunt && card.bingo && rooms::Pattern::IsTargetPattern(marks, rooms::PatternOf(m_Hunt->cells));
    return found ? m_Hunt->name : std::string();
}

// People of the house shop, too: a croissant for the last mark. Else who buys would always be the first.
void ParisRoom::LookForWins(Hand& hand, const rooms::CardVO& card)
{
    CalledRoom::LookForWins(hand, card);
    if (hand.player || card.bingo || std::popcount(Missing(card)) != 1 || !m_Random.Chance(m_Shoppers)) return;
    After(Thinks(), hand, card, [this](Hand& then, rooms::CardVO& held) {
        auto croissant = std::ranges::find(m_Paris.features, Type::shark, &ParisRules::Feature::name);
        rooms::Mask missing = Missing(held);
        Bag& bag = m_Bags[then.name];
        if (m_Phase != Phase::Bingos || held.bingo || std::popcount(missing) != 1 || croissant == m_Paris.features.end() || !m_Paris.Allow(Type::shark, bag.bought)) return;
        bag.bought.push_back(Type::shark);
        Spend(croissant->price);
        Mark(then, held, rooms::Pattern::CellsOf(missing).front());
    });
}

void ParisRoom::Spend(double price)
{
    m_Purse += m_Rules.back * price;
    m_Played.paid += price;
}

void ParisRoom::Give(Hand& hand, double coins)
{
    m_Purse -= coins / hand.now.price;
    Pay(hand, coins);
}

void ParisRoom::Win(Hand& hand, rooms::CardVO& card, const std::string& pattern)
{
    int times = m_Bags[hand.name].sandwich == card.uuid ? rooms::SandwichPays : 1;
    if (m_Phase == Phase::Hunt) {
        m_Phase = Phase::Found;
        double coins = rooms::RewardOf(float(m_Treasure), hand.now.price) * times;
        Give(hand, coins);
        return TellWin(hand, card, pattern, {{"won_luck_pattern", true}, {"luck_pattern_coins_prize", std::int64_t(coins)}});
    }
    card.bingo = true;
    --m_Wins;
    int factor = m_Rank < int(m_Paris.factors.size()) ? m_Paris.factors[std::size_t(m_Rank)] : 1;
    Give(hand, rooms::RewardOf(float(Now().prize) / float(m_Rules.cardPrice), hand.now.price) * factor * times);
    TellWin(hand, card, pattern, {{"tournament", ++m_Rank}, {"tournament_multi_prize", factor}});
    Set({{"totalWinCount", m_Wins}});
    if (m_Wins <= 0) StartHunt();
}

// The treasure hunt, and the lucky numbers of those who can't join it

void ParisRoom::StartHunt()
{
    m_Phase = Phase::Fog;
    for (auto& [name, hand] : Hands())
        if (hand.player && !hand.cards.empty() && std::ranges::none_of(hand.cards, &rooms::CardVO::bingo)) OfferLuckyNumbers(hand);
    After(FogTime, [this, round = m_Played.rounds] {
        if (!Playing() || m_Played.rounds != round) return;
        m_Phase = Phase::Hunt;
        for (auto& [name, hand] : Hands())
            for (const rooms::CardVO& card : hand.cards)
                if (PlayedByHouse(hand)) LookForWins(hand, card);
        Hunting();
    });
}

void ParisRoom::Hunting()
{
    if (!Playing() || m_Phase != Phase::Hunt) return;
    SetTreasure(m_Treasure + m_Paris.huntGrows * CardsSold(true));
    for (auto& [name, hand] : Hands())
        if (hand.player && PlayedByHouse(hand)) PayGuess(hand);
    After(1, [this] { Hunting(); });
}

void ParisRoom::OfferLuckyNumbers(Hand& hand)
{
    std::vector<int> open;
    Bag& bag = m_Bags[hand.name];
    for (int number = 1; number <= m_Rules.numbers; ++number)
        if (!IsOut(bag, number)) open.push_back(number);
    m_Random.Shuffle(open);
    if (auto wanted = m_Told["lucky"].As<std::vector<int>>()) open = *wanted;
    if (open.size() < LuckyNumbers) return;
    bag.lucky.assign(open.begin(), open.begin() + LuckyNumbers);
    if (hand.guest) Set(*hand.guest, {{"luckNums", Value::ArrayOf(bag.lucky), true}});
}

// Once, and only if it came before the other two.
double ParisRoom::PayGuess(Hand& hand)
{
    Bag& bag = m_Bags[hand.name];
    if (!bag.guess || bag.guessed || FirstOf(bag.lucky) != bag.guess) return 0;
    bag.guessed = true;
    double coins = rooms::RewardOf(float(m_Paris.luckyNumber), hand.now.price);
    Give(hand, coins);
    return coins;
}

// The shop

double ParisRoom::BasePrice(const Hand& hand, const ParisRules::Feature& feature) const
{
    return feature.chips ? feature.chips : std::floor(hand.factor * m_Rules.cardPrice * feature.price);
}

void ParisRoom::TellRoom(Table& reply, const Hand& hand) const
{
    auto names = [](const std::vector<Type>& types) {
        std::vector<std::string> list;
        for (Type type : types) list.emplace_back(EnumName(type));
        return Value::ArrayOf(list);
    };
    List features;
    for (const auto& each : m_Paris.features)
        features.push_back(Table{{"name", EnumName(each.name)}, {"coinsType", each.chips ? "hard_currency" : "coins"}, {"price", std::int64_t(BasePrice(hand, each))}});
    reply.Set("card_price_by_group", PriceList(hand));
    reply.Set("available_features", std::move(features));
    reply.Set("exclusion_features", names(m_Paris.alone));
    reply.Set("self_exclusion_features", names(m_Paris.oneOf));
}

Table ParisRoom::Buy(Hand& hand, const Value& keys)
{
    const Value& name = keys["powerUpType"];
    std::string uuid = keys["uuid"].Text();
    auto feature = std::ranges::find(m_Paris.features, EnumValue<Type>(name.TextView()).value_or(Type::None), &ParisRules::Feature::name);
    Table told{{"powerUpType", name}, {"statusCode", 2}};
    if (!Playing() || m_Phase != Phase::Bingos || hand.cards.empty() || feature == m_Paris.features.end()) return told;
    Bag& bag = m_Bags[hand.name];
    const rooms::CardVO* card = FindCard(hand, uuid);
    double price = BasePrice(hand, *feature) * hand.now.rate;
    bool open = m_Paris.Allow(feature->name, bag.bought) && (!rooms::NeedsCard(feature->name) || (card && !card->bingo && Won(*card, card->Marks).empty()));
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

Table ParisRoom::Use(Hand& hand, const ParisRules::Feature& feature, const std::string& uuid)
{
    Bag& bag = m_Bags[hand.name];
    Table places, drops;
    for (rooms::CardVO& card : hand.cards) {
        rooms::Mask taken = card.Marks | bag.treats[card.uuid].Lying();
        std::vector<int> open = card.bingo ? std::vector<int>() : rooms::Pattern::CellsOf(~taken & rooms::Pattern::FULL);
        m_Random.Shuffle(open);
        open.resize(std::min(open.size(), std::size_t(feature.cells)));
        if (feature.name == Type::jellyFish) {                     // where most is open
            int best = -1, most = 0;
            for (int crossing = 0; crossing < 36 && !card.bingo; ++crossing)
                if (int cells = std::popcount(rooms::AroundCrossing(crossing) & ~taken); cells > most) best = crossing, most = cells;
            places.Set(card.uuid, best);
        } else if (feature.name == Type::pearl) {
            places.Set(card.uuid, open.empty() ? -1 : open.front());
            drops.Set(card.uuid, Value::ArrayOf(open));
        } else places.Set(card.uuid, Value::ArrayOf(open));
    }
    if (const auto* keys = rooms::KeysOf(feature.name)) {
        Table told{{keys->lies, std::move(places)}};
        if (feature.name == Type::pearl) told.Set("pearl_luck_pos", std::move(drops));
        for (const rooms::CardVO& card : hand.cards) bag.treats[card.uuid].Lay(feature.name, told, card.uuid);
        return told;
    }
    rooms::CardVO* chosen = FindCard(hand, uuid);
    switch (feature.name) {
    case Type::camera:
        for (rooms::CardVO& card : hand.cards)
            for (int cell : places[card.uuid].As<std::vector<int>>().value_or(std::vector<int>())) Mark(hand, card, cell);
        return {{"luck_pos_per_card", std::move(places)}};
    case Type::cylinder: {
        std::set<int> numbers;
        for (const rooms::CardVO& card : hand.cards)
            for (int cell = 0; cell < card.Length() && !card.bingo; ++cell)
                if (!card.IsSelected(cell)) numbers.insert(card.numbers[std::size_t(cell)]);
        std::vector<int> open(numbers.begin(), numbers.end());
        m_Random.Shuffle(open);
        open.resize(std::min(open.size(), std::size_t(feature.cells)));
        bag.balls = open;
        for (int number : open)
            for (rooms::CardVO& card : hand.cards)
                if (int cell = card.GetIndex(number); cell >= 0) card.SelectNumber(cell);
        return {{"cylinder_ebs", Value::ArrayOf(open)}};
    }
    case Type::shark: bag.croissant = true; break;
    case Type::star: bag.sandwich = uuid; break;
    case Type::fishingNet: Replace(hand, *chosen); break;
    case Type::swirl: Shuffle(hand, *chosen); break;
    default: break;
    }
    if (feature.name == Type::fishingNet || feature.name == Type::swirl)       // his cards follow the answer
        After(0, [this, name = hand.name] { if (Hand* then = Find(name); then && then->guest && !then->cards.empty()) TellCards(*then); });
    return {};
}

void ParisRoom::Mark(Hand& hand, rooms::CardVO& card, int cell)
{
    if (!card.SelectNumber(cell)) return;
    if (!Drawn(card.numbers[std::size_t(cell)])) card.free.push_back({cell % card.Width, cell / card.Width});      // so he sees it when he comes back
    if (PlayedByHouse(hand)) Marked(hand, card, cell), LookForWins(hand, card);
}

void ParisRoom::Replace(Hand& hand, rooms::CardVO& card)
{
    Bag& bag = m_Bags[hand.name];
    card = NewCard();
    for (int cell = 0; cell < card.Length(); ++cell)
        if (IsOut(bag, card.numbers[std::size_t(cell)])) card.SelectNumber(cell);
}

rooms::Mask ParisRoom::Missing(const rooms::CardVO& card) const
{
    rooms::Mask least = rooms::Pattern::FULL;
    for (const std::string& name : Now().patterns)
        for (rooms::Mask mask : rooms::Pattern::GetPatterns(name)) least = std::min(least, mask & ~card.Marks, [](rooms::Mask a, rooms::Mask b) { return std::popcount(a) < std::popcount(b); });
    return least;
}

// Each number stays in its column. Of some ways to deal them the player gets the best one; what lies on the cells stays there.
void ParisRoom::Shuffle(Hand& hand, rooms::CardVO& card)
{
    rooms::CardVO best = card;
    for (int i = 0; i < Shuffles; ++i) {
        std::vector<int> numbers = card.numbers;
        for (int column = 0; column < card.Width; ++column) {
            std::vector<int*> cells;
            std::vector<int> inColumn;
            for (int cell = column; cell < card.Length(); cell += card.Width)
                if (int& number = numbers[std::size_t(cell)]) cells.push_back(&number), inColumn.push_back(number);
            m_Random.Shuffle(inColumn);
            for (std::size_t row = 0; row < cells.size(); ++row) *cells[row] = inColumn[row];
        }
        rooms::CardVO dealt = card;
        rooms::Redeal(dealt, std::move(numbers));
        if (i == 0 || std::popcount(Missing(dealt)) < std::popcount(Missing(best))) best = dealt;
    }
    card = best;
    card.free.clear();
    Bag& bag = m_Bags[hand.name];
    for (int cell : rooms::Pattern::CellsOf(card.Marks))
        if (!IsOut(bag, card.numbers[std::size_t(cell)])) card.free.push_back({cell % card.Width, cell / card.Width});
    for (auto& [type, told] : bag.told) {                          // marks that have moved away from where these say
        bool spread = (type == Type::jellyFish || type == Type::pearl) && bag.taken[type].erase(card.uuid);
        if (type == Type::shark && told["shark_mark_card_uuid"].TextView() == card.uuid) told.Set("shark_mark_pos", -1);
        if (type != Type::camera && !spread) continue;
        for (const auto& [key, cards] : told)
            if (Table* byCard = cards.AsTable()) byCard->Erase(card.uuid);
    }
}

// What lies on cells, once each and only on marked ones; and where the croissant goes.
Table ParisRoom::Trigger(Hand& hand, const Value& keys)
{
    Table told{{"powerUpType", keys["type"]}, {"uuid", keys["uuid"]}, {"numberIdx", keys["index"].Int(-1)}};
    if (!Playing()) return told;
    if (keys["type"].TextView() == "guessNum") return told.With({{"guess_num_prize", std::int64_t(PayGuess(hand))}});
    Type type = EnumValue<Type>(keys["type"].TextView()).value_or(Type::None);
    int cell = keys["index"].Int(-1);
    Bag& bag = m_Bags[hand.name];
    rooms::CardVO* card = FindCard(hand, keys["uuid"].TextView());
    if (type == Type::shark) {
        if (!card || card->bingo || card->IsSelected(cell) || cell < 0 || cell >= card->Length() || !std::exchange(bag.croissant, false)) return told;
        Mark(hand, *card, cell);
        Table placed{{"shark_mark_card_uuid", card->uuid}, {"shark_mark_pos", cell}};
        bag.told[type] = placed;
        return told.With(placed);
    }
    const auto* places = rooms::KeysOf(type);
    if (!places || !card || !card->IsSelected(cell) || !bag.treats[card->uuid].Take(type, cell)) return told;
    bag.taken[type][card->uuid].insert(cell);
    rooms::Mask marks = bag.treats[card->uuid].Marks(type);
    for (int each : rooms::Pattern::CellsOf(marks)) Mark(hand, *card, each);
    if (marks) return told;
    auto feature = std::ranges::find(m_Paris.features, type, &ParisRules::Feature::name);
    double prize = std::floor(feature->pays * hand.now.price / hand.now.cards);
    if (type == Type::orangeBait) hand.player->AddExperience(prize);
    else Give(hand, prize);
    return told.With({{places->prize, std::int64_t(prize)}});
}

// Nobody taps for who is away: the house takes what lies there.
void ParisRoom::Marked(Hand& hand, rooms::CardVO& card, int cell)
{
    if (!hand.player) return;
    for (Type type : m_Bags[hand.name].treats[card.uuid].On(cell)) Trigger(hand, Table{{"type", EnumName(type)}, {"uuid", card.uuid}, {"index", cell}});
}

// Coming back

void ParisRoom::Returned(Hand& hand)
{
    if (!Playing()) return;
    const Bag& bag = m_Bags[hand.name];
    Table told;
    std::vector<std::string> names;
    for (Type type : bag.bought) {
        names.emplace_back(EnumName(type));
        if (auto effects = bag.told.find(type); effects != bag.told.end()) told = told.With(effects->second);
    }
    for (const auto& [type, cards] : bag.taken) {
        Table cells;
        for (const auto& [uuid, taken] : cards) cells.Set(uuid, Value::ArrayOf(std::vector<int>(taken.begin(), taken.end())));
        told.Set(rooms::KeysOf(type)->taken, std::move(cells));
    }
    if (!names.empty()) told.Set("have_paid_features", Value::ArrayOf(names));
    if (!bag.sandwich.empty()) told.Set("star_card_uuid", bag.sandwich);
    if (!bag.lucky.empty()) told.Set("luck_guess_nums", Value::ArrayOf(bag.lucky));
    if (bag.guess) told.Set("guess_num", bag.guess);
    if (m_Phase != Phase::Bingos) told = told.With({{"treasure_hunt_pattern_format", m_Hunt->cells}, {"treasure_hunt_pattern_name", m_Hunt->name}});
    Tell(*hand.guest, "resume", told);
}

LiveBingo::Messages ParisRoom::AnswerMore(Hand& hand, const std::string& command, const Value& keys)
{
    if (command == "payForBingo") return {{command, Buy(hand, keys)}};
    if (command == "triggerPowerUp") return {{command, Trigger(hand, keys)}};
    if (command != "usePowerUp") return {};
    Bag& bag = m_Bags[hand.name];
    int guess = keys["guess_num"].Int();
    bool open = Playing() && !bag.guess && std::ranges::count(bag.lucky, guess) && !FirstOf(bag.lucky);
    if (open) bag.guess = guess;
    return {{command, Table{{"state", open || (guess && bag.guess == guess)}, {"powerUpType", "guessNum"}}}};
}

void ParisRoom::Script(const Value& told)
{
    CalledRoom::Script(told);
    m_Shoppers = told["shoppers"].Number(m_Shoppers);
    for (const char* next : {"hunt", "lucky"})
        if (told.Has(next)) m_Next.Set(next, told[next]);
}

}
