#include "practice/rooms/LiveBingo.h"
#include "practice/rooms/Dealing.h"
#include <algorithm>
#include <cmath>
#include <numeric>

namespace practice {

namespace {

constexpr const char* LiveZone = "MultiplayerZone";
constexpr int DealAt = 3; // seconds before the start. From then on nobody can buy cards for this round
constexpr double AfterTheLastWin = 3, FirstBall = 2.5, OnItsWay = 1, LivesEvery = 5; // seconds
constexpr double EnergyForAPowerUp = 4, ForEachCard = 3.5;                           // marks
constexpr double Talkative = 0.25;
constexpr double Quickest = 0.2, Slowest = 3.4, Learns = 0.2; // seconds of a player of the house; how much each claim changes them

std::string RoomOf(int game) { return "Multi" + std::to_string(game); }

}

LiveBingo::LiveBingo(const RoomHouse& house, LiveBingoRules rules)
    : SharedRoom(house, LiveZone, RoomOf(rules.id)), m_Rules(std::move(rules)), m_Random(house.world.background.Next()),
      m_Crowd(house, *house.server.FindRoom(LiveZone, RoomOf(m_Rules.id)), m_Rules.people.front(), m_Rules.people.back()),
      m_BallSeconds(m_Rules.ballSeconds)
{
    Set({{"gameState", "idle"}, {"calledBingoNumbers", Value::ArrayOf(std::vector<int>())},
        {"ballSpeed", int(std::lround(m_Rules.ballSeconds))}, {"cardPrice", m_Rules.cardPrice}, {"isAuto", false},
        {"powerUpNames", Value::ArrayOf(std::vector<std::string>())}, {"cardCount", 0}, {"totalBuyCardPlayerAmount", 0},
        {"totalWinCount", 0}});
    Count(m_Rules.countDown);
    After(LivesEvery, [this] { Live(); });
}

bool LiveBingo::IsWatched() const
{
    return std::ranges::any_of(m_Hands, [](const auto& each) { return each.second.player && each.second.now.cards; });
}

LiveBingo::Hand* LiveBingo::Find(const std::string& name)
{
    auto found = m_Hands.find(name);
    return found == m_Hands.end() ? nullptr : &found->second;
}

rooms::CardVO* LiveBingo::FindCard(Hand& hand, std::string_view uuid) const
{
    auto found = std::ranges::find(hand.cards, uuid, &rooms::CardVO::uuid);
    return found == hand.cards.end() ? nullptr : &*found;
}

// Somebody's round may still run when all have gone.
bool LiveBingo::Sleeps() const
{
    return !m_Awake && SharedRoom::Sleeps() && std::ranges::none_of(m_Hands, [](const auto& each) {
        return each.second.player && (each.second.now.cards || each.second.next.cards);
    });
}

// People come and go

LiveBingo::Messages LiveBingo::Greet(Account& player)
{
    return {{"afterJoinZone", Table{{"free_card", player.login["free_card"]["count"].Int()}}}};
}

void LiveBingo::Joined(Guest& guest)
{
    Hand& hand = m_Hands[guest.user.name];
    hand.name = guest.user.name;
    hand.player = guest.account;
    hand.guest = &guest;
    if (!hand.now.cards && !hand.next.cards) hand.factor = m_World.economy.HighestBet(guest.account->Level());
    Set(guest, {{"multiplier", hand.factor}});
    Table reply{{"free_card", guest.account->login["free_card"]["count"].Int()}};
    if (hand.next.cards) reply = reply.With({{"amount", hand.next.cards}, {"selected_multi", hand.next.multiple}});
    TellRoom(reply, hand);
    Tell(guest, "afterJoinRoom", std::move(reply));
    if (!hand.cards.empty()) {
        if (m_World.speaksOtherwise) Returned(hand); // what he has bought for his cards may come first
        TellCards(hand);
        if (!m_World.speaksOtherwise) Returned(hand);
    }
    hand.player->AddCoins(std::exchange(hand.waiting, 0)); // he sees what was won for him
    std::string name = guest.user["name"].Text();
    After(name.empty() ? 2 : 4, [this, name] {
        if (name.empty()) m_Crowd.Remark("idle");
        else m_Crowd.Welcome(name);
    });
}

void LiveBingo::Left(Guest& guest)
{
    Hand* hand = Find(guest.user.name);
    if (!hand) return;
    hand->guest = nullptr;
    if (hand->now.cards || hand->next.cards) return;
    m_Hands.erase(guest.user.name);
}

void LiveBingo::Live()
{
    m_Crowd.Change(int(Guests().size()));
    if (m_Random.Chance(Talkative)) m_Crowd.Remark("idle");
    After(LivesEvery, [this] { Live(); });
}

// Between two rounds

void LiveBingo::Count(int seconds)
{
    if (m_Script["start"]) seconds = std::min(seconds, DealAt);
    m_Script.AsTable()->Erase("start");
    m_Left = seconds;
    Set({{"countDown", seconds}});
    if (seconds == m_Rules.countDown) Sell(seconds);
    if (seconds <= DealAt && !m_Dealt) Deal();
    After(1, [this, seconds] {
        if (seconds > 1) Count(seconds - 1);
        else Start();
    });
}

// Players of the house buy like real ones: some at once, most when the clock runs out.
void LiveBingo::Sell(int seconds)
{
    for (const Crowd::Person& person : m_Crowd.People())
        After(m_Random.Unit() * (seconds - DealAt - 1), [this, name = person.user.name] {
            if (std::ranges::none_of(m_Crowd.People(), [&](const auto& each) { return each.user.name == name; }) || m_Left <= DealAt ||
                m_Playing)
                return;
            Hand& hand = m_Hands[name];
            hand.name = name;
            hand.next = {.cards = int(m_Random.Between(1, m_Rules.mostCards)), .price = 1000};
            TellCounts();
        });
}

int LiveBingo::FirstOf(const std::vector<int>& numbers) const
{
    auto first = std::ranges::find_first_of(m_Drawn, numbers);
    return first == m_Drawn.end() ? 0 : *first;
}

bool LiveBingo::JustDrawn(int number) const { return !m_Drawn.empty() && m_Drawn.back() == number && Time() - m_LastBall < OnItsWay; }

int LiveBingo::CardsSold(bool now) const
{
    return std::accumulate(m_Hands.begin(), m_Hands.end(), 0,
        [&](int sum, const auto& each) { return sum + (now ? each.second.now : each.second.next).cards; });
}

void LiveBingo::TellCounts()
{
    bool now = m_Playing || m_Dealt;
    int players =
        int(std::ranges::count_if(m_Hands, [&](const auto& each) { return (now ? each.second.now : each.second.next).cards > 0; }));
    Set({{"cardCount", CardsSold(now)}, {"totalBuyCardPlayerAmount", players}});
    if (!m_Playing) CardsCounted();
}

int LiveBingo::LevelOf(int multiple) const { return multiple >= 1 && multiple <= int(m_Rules.multiples.size()) ? multiple - 1 : -1; }

Value LiveBingo::PriceList(const Hand& hand) const
{
    List levels;
    for (int multiple : m_Rules.multiples) {
        List prices;
        for (int cards = 1; cards <= m_Rules.mostCards; ++cards)
            prices.push_back(Table{{"coinsType", 1}, {"cardPrice", std::int64_t(hand.factor * m_Rules.cardPrice * multiple) * cards}});
        levels.push_back(std::move(prices));
    }
    return levels;
}

void LiveBingo::Buy(Hand& hand, int cards, int multiple)
{
    Account& player = *hand.player;
    int level = LevelOf(multiple), free = std::min(FreeCards(player, m_Rules.id, level + 1), cards),
        rate = level < 0 ? 0 : m_Rules.multiples[std::size_t(level)];
    double price = std::floor(hand.factor * m_Rules.cardPrice * rate), due = rooms::ToPay(price * cards, cards, free);
    bool sold = level >= 0 && cards >= 1 && cards <= m_Rules.mostCards && !hand.next.cards && player.Coins() >= due;
    if (sold) {
        player.AddCoins(-due);
        ChangeFreeCards(player, -free);
        hand.next = {cards, free, multiple, rate, price, due};
        Owe(hand);
        TellCounts();
    }
    Set(*hand.guest, {{"buyCardStatusCode", sold ? 1 : 2, true}});
}

void LiveBingo::GiveBack(Hand& hand)
{
    Account& player = *hand.player;
    player.AddCoins(hand.next.paid);
    ChangeFreeCards(player, hand.next.freeCards);
    hand.next = {};
    Owe(hand);
    TellCounts();
}

rooms::CardVO LiveBingo::NewCard()
{
    return DealCard(m_Random, {m_Rules.numbers, m_Rules.height, m_Rules.width, m_Rules.free},
        std::to_string(m_Round) + "-" + std::to_string(++m_LastCard));
}

void LiveBingo::Deal()
{
    m_Dealt = true;
    ++m_Round;
    m_LastCard = 0;
    for (auto& [name, hand] : m_Hands) {
        hand.now = std::exchange(hand.next, {});
        hand.cards.clear();
        for (int i = 0; i < hand.now.cards; ++i) hand.cards.push_back(NewCard());
        hand.energy = 0;
        hand.charged.clear();
        hand.isAuto = false;
        for (std::size_t i = 0; hand.player && i < hand.cards.size(); ++i) Renumber(hand.cards[i], m_Script["cards"][i]);
        if (hand.guest && !hand.cards.empty()) TellCards(hand);
    }
}

void LiveBingo::TellCards(const Hand& hand)
{
    List cards;
    for (const auto& card : hand.cards) cards.push_back(WriteRecord(card));
    Set(*hand.guest, {{"selected_multi", hand.now.multiple, true}, {"cards", std::move(cards), true}});
}

// The draw

void LiveBingo::Start()
{
    auto player = std::ranges::find_if(m_Hands, [](const auto& each) { return each.second.player && !each.second.cards.empty(); });
    m_Drum = FillDrum(m_Random, m_Rules.numbers, m_Script, player == m_Hands.end() ? std::vector<rooms::CardVO>() : player->second.cards);
    m_Drawn.clear();
    m_Playing = true;
    // a script waits for the first round in which a real player has cards
    if (std::ranges::any_of(m_Hands, [](const auto& each) { return each.second.player && each.second.now.cards; })) m_Script = Table();
    for (const auto& [name, hand] : m_Hands) {
        m_Played.cards += hand.now.cards;
        m_Played.paid += hand.now.cards;
        if (!hand.player || !hand.now.cards) continue;
        hand.player->EarnExperience(hand.now.paid, m_World.now);
    }
    ++m_Played.rounds;
    Begin();
    Set({{"countDown", 0}, {"calledBingoNumbers", Value::ArrayOf(std::vector<int>())}, {"gameState", "PLAYING"}});
    if (m_Random.Chance(0.6)) m_Crowd.Remark("start");
    After(FirstBall, [this] { Draw(); });
}

void LiveBingo::Draw()
{
    if (!m_Playing) return;
    if (m_Silence > 0) return After(std::exchange(m_Silence, 0), [this] { Draw(); });
    if (Over() || m_Drawn.size() == m_Drum.size() || !CardsSold(true)) return After(AfterTheLastWin, [this] { End(); });
    int ball = m_Drum[m_Drawn.size()];
    m_Drawn.push_back(ball);
    m_LastBall = Time();
    Set({{"calledBingoNumbers", Value::ArrayOf(m_Drawn)}});
    if (m_Drawn.size() == 1)
        for (const auto& [name, hand] : m_Hands)
            if (hand.player) Owe(hand);
    for (auto& [name, hand] : m_Hands)
        for (rooms::CardVO& card : hand.cards) {
            int cell = card.GetIndex(ball);
            bool marked = card.SelectNumber(cell);
            if (!PlayedByHouse(hand)) continue;
            if (marked) Marked(hand, card, cell);
            if (marked || hand.player) LookForWins(hand, card);
        }
    After(m_BallSeconds, [this] { Draw(); });
}

void LiveBingo::End()
{
    m_Playing = m_Dealt = false;
    Set({{"gameState", "idle"}});
    if (m_Random.Chance(0.7)) m_Crowd.Remark("lost");
    for (auto hand = m_Hands.begin(); hand != m_Hands.end();) {
        Hand& each = hand->second;
        each.cards.clear();
        each.now = {};
        if (each.player) {
            if (each.waiting > 0) each.player->AddClaim(each.waiting, m_Rules.id, Account::Claim::Round);
            each.waiting = 0;
            Owe(each);
            m_World.accounts.Changed(each.player->Id());
        }
        if (each.guest || each.next.cards) ++hand;
        else hand = m_Hands.erase(hand);
    }
    TellCounts();
    Prepare();
    Count(m_Rules.countDown);
}

// What players do

LiveBingo::Messages LiveBingo::Answer(Guest& guest, const std::string& command, const Value& keys)
{
    Hand& hand = *Find(guest.user.name);
    if (command == "buyCard") {
        Buy(hand, keys["amount"].Int(), keys["multiple"].Int(1));
        return {{command, Table{{"free_card", hand.player->login["free_card"]["count"].Int()}}}};
    }
    if (command == "cancelBuyCard") {
        bool open = hand.next.cards > 0;
        if (open) GiveBack(hand);
        return {{command, Table{{"statusCode", open ? 0 : 1}, {"free_card", hand.player->login["free_card"]["count"].Int()}}}};
    }
    if (command == "numberSelect") return Mark(hand, keys);
    if (command == "bingo") return m_Playing ? Claim(hand, keys) : Messages();
    return AnswerMore(hand, command, keys);
}

// The player taps a number of his card, which must have been drawn. Each cell brings energy once.
LiveBingo::Messages LiveBingo::Mark(Hand& hand, const Value& keys)
{
    rooms::CardVO* card = FindCard(hand, keys["uuid"].TextView());
    int cell = keys["index"].Int(-1);
    if (!m_Playing || !card || cell < 0 || cell >= card->Length() || !card->IsSelected(cell)) return {};
    rooms::Mask& charged = hand.charged[card->uuid];
    if (!(charged & rooms::Pattern::Bit(cell))) Charge(hand);
    charged |= rooms::Pattern::Bit(cell);
    return {{"numberSelect",
        Table{{"uuid", card->uuid}, {"numberIdx", cell}, {"energy", hand.energy}, {"type", PowerUpFor(hand)}, {"statusCode", 0},
            {"coins", 0}}}};
}

void LiveBingo::Charge(Hand& hand)
{
    if (!hand.isAuto) hand.energy = std::min(1.0, hand.energy + 1 / (EnergyForAPowerUp + ForEachCard * hand.now.cards));
}

void LiveBingo::Pay(Hand& hand, double coins)
{
    m_Played.won += coins / hand.now.price;
    ++m_Played.wins;
    if (!hand.player) return;
    if (hand.guest) hand.player->AddCoins(coins);
    else hand.waiting += coins;
    Owe(hand);
}

// The people of the house are as quick as those who play against them, so that nobody wins more than his share by being quick.
void LiveBingo::Claimed(const Hand& hand, const rooms::CardVO& card)
{
    if (PlayedByHouse(hand)) return;
    auto last = std::ranges::find_if(m_Drawn.rbegin(), m_Drawn.rend(), [&](int number) { return card.GetIndex(number) >= 0; });
    const double needed = Time() - m_LastBall + m_BallSeconds * double(last - m_Drawn.rbegin());
    m_Pace = std::clamp(m_Pace + Learns * (needed - m_Pace), Quickest, Slowest);
}

void LiveBingo::TellWin(const Hand& hand, const rooms::CardVO& card, const std::string& pattern, Table more)
{
    auto user = Room().Find(hand.name);
    Tell("bingo", Table{{"id", user ? user->id : 0}, {"userId", hand.name}, {"uuid", card.uuid}, {"pattern", pattern}}.With(more));
    if (!user) return;
    if (hand.player || !m_Random.Chance(Talkative)) return;
    After(1.5, [this, name = hand.name] {
        for (const Crowd::Person& winner : m_Crowd.People())
            if (winner.user.name == name) m_Crowd.Remark(winner, "won");
    });
}

void LiveBingo::After(double seconds, const Hand& hand, const rooms::CardVO& card, std::function<void(Hand&, rooms::CardVO&)> call)
{
    After(seconds, [this, name = hand.name, uuid = card.uuid, call = std::move(call)] {
        Hand* then = m_Playing ? Find(name) : nullptr;
        if (rooms::CardVO* held = then ? FindCard(*then, uuid) : nullptr) call(*then, *held);
    });
}

void LiveBingo::Script(const Value& told)
{
    if (told.Has("speed")) SetSpeed(told["speed"].Number(1));
    if (told.Has("silence")) m_Silence = told["silence"].Number();
    m_Awake = told["awake"].Bool(m_Awake);
    if (told.Has("closed")) TellClosed(told["closed"].Bool());
    if (told.Has("energy"))
        for (auto& [name, hand] : m_Hands) hand.energy = told["energy"].Number();
    for (const char* next : {"balls", "cards", "one short", "start"})
        if (told.Has(next)) m_Script.Set(next, told[next]);
}

}
