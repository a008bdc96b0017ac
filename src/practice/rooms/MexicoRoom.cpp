#include "practice/rooms/MexicoRoom.h"
#include "rules/rooms/CountPatterns.h"
#include <algorithm>
#include <cmath>

namespace practice {

const Fields<CountRules::Win>& FieldsOf(CountRules::Win*)
{
    using Win = CountRules::Win;
    static const Fields<Win> fields =
        Fields<Win>()
            .Required("pattern", &Win::pattern)
            .Add("count", &Win::count)
            .Add("share", &Win::share)
            .Add("jackpotBalls", &Win::jackpotBalls)
            .Add("jackpot", &Win::jackpot)
            .Add("grows", &Win::grows);
    return fields;
}

const Fields<CountRules>& FieldsOf(CountRules*)
{
    static const Fields<CountRules> fields = CommonFields<CountRules>().Required("wins", &CountRules::wins);
    return fields;
}

namespace {

bool HasWon(const rooms::CardVO& card, const std::string& pattern)
{
    return std::ranges::count(card.bingoByPattern, pattern, &rooms::CardVO::WonPattern::patternName) > 0;
}

}

MexicoRoom::MexicoRoom(const RoomHouse& house, const CountRules& rules) : LiveBingo(house, rules)
{
    for (const CountRules::Win& win : rules.wins) m_Wins.push_back({win, win.count, 1, win.jackpot});
    Prepare();
}

void MexicoRoom::Prepare()
{
    List patterns;
    for (Open& win : m_Wins) {
        win.left = win.count;
        patterns.push_back(Table{{"patternName", win.pattern}, {"winCount", win.left}, {"value", win.value},
            {"jackpotLimitAmount", win.jackpotBalls}, {"prize", 0}, {"winPer", 0.f}});
    }
    Set({{"gamePattern", std::move(patterns)}});
    CardsCounted();
    TellJackpots();
}

bool MexicoRoom::Over() const
{
    return std::ranges::all_of(m_Wins, [](const Open& win) { return win.left <= 0; });
}

// A card wins each pattern once.
void MexicoRoom::Begin()
{
    for (Open& win : m_Wins) win.left = std::min(win.count, CardsSold(true));
    CardsCounted();
}

// All cards together pay for all wins.
void MexicoRoom::CardsCounted()
{
    int cards = std::max(CardsSold(Playing()), m_Rules.people.front());
    for (Open& win : m_Wins)
        win.value = std::max(0.1f, std::floor(float(m_Rules.back * win.share * cards / std::max(win.left, 1) * 10)) / 10);
    TellWins();
}

void MexicoRoom::TellWins()
{
    List counts;
    int left = 0;
    for (const Open& win : m_Wins) {
        counts.push_back(Table{{"name", win.pattern}, {"winCount", win.left}, {"value", win.value}});
        left += win.left;
    }
    Set({{"totalWinCount", left}, {"totalWinCountByPattern", std::move(counts)}});
}

void MexicoRoom::TellJackpots()
{
    List pools;
    for (const Open& win : m_Wins) pools.push_back(Table{{"name", win.pattern}, {"prizePool", std::int64_t(win.pool)}});
    Set({{"jackpot_per_pattern", std::move(pools)}});
}

void MexicoRoom::TellRoom(Table& reply, const Hand& hand) const
{
    List bets;
    for (int multiple : m_Rules.multiples)
        bets.push_back(Table{{"bet", int(hand.factor * m_Rules.cardPrice * multiple)}, {"jackpotRate", double(multiple)}});
    reply.Set("card_price_by_group", PriceList(hand));
    reply.Set("betConfig", std::move(bets));
}

LiveBingo::Messages MexicoRoom::Claim(Hand& hand, const Value& keys)
{
    rooms::CardVO* card = FindCard(hand, keys["uuid"].TextView());
    auto win = std::ranges::find(m_Wins, keys["patternName"].Text(), &Open::pattern);
    if (!card || win == m_Wins.end() || !rooms::IsReached(win->pattern, *card, keys["gridIndex"].Int(-1))) return {};
    Claimed(hand, *card);
    Win(hand, *card, *win, keys["gridIndex"].Int());
    return {};
}

void MexicoRoom::LookForWins(Hand& hand, const rooms::CardVO& card)
{
    for (const Open& win : m_Wins) {
        if (win.left <= 0 || HasWon(card, win.pattern)) continue;
        int cell = 0; // the first one with which the pattern can be claimed
        while (cell < card.Length() && !(card.IsSelected(cell) && rooms::IsReached(win.pattern, card, cell))) ++cell;
        if (cell == card.Length()) continue;
        After(Thinks(), hand, card, [this, pattern = win.pattern, cell](Hand& then, rooms::CardVO& held) {
            if (PlayedByHouse(then)) Win(then, held, *std::ranges::find(m_Wins, pattern, &Open::pattern), cell);
        });
    }
}

void MexicoRoom::Win(Hand& hand, rooms::CardVO& card, Open& win, int cell)
{
    if (win.left <= 0 || HasWon(card, win.pattern)) return;
    card.bingoByPattern.push_back({win.pattern, cell});
    --win.left;
    Pay(hand, rooms::RewardOf(win.value, hand.now.price));
    Table more{{"gridIndex", cell}};
    if (Balls() <= win.jackpotBalls || (hand.player && std::exchange(m_JackpotNext, false))) {
        auto chips = std::int64_t(win.pool * hand.now.rate);
        if (hand.player) hand.player->AddChips(double(chips));
        more = more.With({{"jackpot_win", true}, {"jackpot_win_on_round", chips}});
        win.pool = win.jackpot;
        TellJackpots();
    }
    win.pool += win.grows * CardsSold(true);
    TellWin(hand, card, win.pattern, std::move(more));
    TellWins();
}

void MexicoRoom::Script(const Value& told)
{
    LiveBingo::Script(told);
    if (told.Has("jackpot")) m_JackpotNext = told["jackpot"].Bool();
}

}
