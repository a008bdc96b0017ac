#include "practice/rooms/ParisRoom.h"
#include <cmath>
#include <numeric>

namespace practice {

namespace {

constexpr double FogTime = 5;      // seconds from the last bingo to the hunt
constexpr double HuntGoesOn = 1.6; // factor by which the treasure usually grows until it is found
constexpr int LuckyNumbers = 3;

}

ParisRoom::ParisRoom(const RoomHouse& house, const ParisRules& rules) : ParisMarket(house, rules)
{
    Set({{"tournament_multi_on_call_bingo", Value::ArrayOf(m_Paris.factors)}});
    Prepare();
}

// The round

void ParisRoom::Prepare()
{
    CalledRoom::Prepare();
    Close();
    m_Phase = Phase::Bingos;
    m_Winners.clear();
    CardsCounted();
}

void ParisRoom::CardsCounted() { SetTreasure(m_Paris.huntShare * std::max(CardsSold(Playing()), m_Rules.people.front())); }

void ParisRoom::SetTreasure(double value)
{
    m_Treasure = std::round(value * 100) / 100;
    Set({{"current_treasure_hunt_prize", m_Treasure}});
}

void ParisRoom::Begin()
{
    Open();
    m_Guesses.clear();
    m_Told = IsWatched() ? std::exchange(m_Next, Table()) : Table();
    m_Hunt = &m_Random.Pick(m_Paris.hunts);
    for (const auto& hunt : m_Paris.hunts)
        if (hunt.name == m_Told["hunt"].TextView()) m_Hunt = &hunt;
    Set({{"treasure_hunt_pattern_name", m_Hunt->name}, {"treasure_hunt_pattern_format", m_Hunt->cells}});
    CardsCounted();
    double value = double(ThisRound().prize) / m_Rules.cardPrice,
           firstOnes = std::accumulate(m_Paris.factors.begin(), m_Paris.factors.end(), 0.0) - double(m_Paris.factors.size());
    int paysFor = int((m_Purse - m_Treasure * HuntGoesOn) / value - firstOnes + m_Random.Unit());
    m_Wins = Bingos(std::min(paysFor, CardsSold(true)));
    Set({{"totalWinCount", m_Wins}});
}

std::string ParisRoom::Won(const rooms::CardVO& card, rooms::Mask marks) const
{
    if (m_Phase == Phase::Bingos) return CalledRoom::Won(card, marks);
    bool found = m_Phase == Phase::Hunt && card.bingo && rooms::Pattern::IsTargetPattern(marks, rooms::Pattern::FromDigits(m_Hunt->cells));
    return found ? m_Hunt->name : std::string();
}

void ParisRoom::Win(Hand& hand, rooms::CardVO& card, const std::string& pattern)
{
    if (m_Phase == Phase::Hunt) {
        m_Phase = Phase::Found;
        double coins = rooms::RewardOf(float(m_Treasure), hand.now.price);
        Give(hand, coins);
        return TellWin(hand, card, pattern, {{"won_luck_pattern", true}, {"luck_pattern_coins_prize", std::int64_t(coins)}});
    }
    card.bingo = true;
    --m_Wins;
    const int times = HasSandwich(hand, card) ? rooms::SandwichPays : 1;
    int factor = m_Winners.size() < m_Paris.factors.size() ? m_Paris.factors[m_Winners.size()] : 1;
    m_Winners.push_back(hand.name);
    Give(hand, rooms::RewardOf(float(ThisRound().prize) / float(m_Rules.cardPrice), hand.now.price) * factor * times);
    TellWin(hand, card, pattern, {{"tournament", int(m_Winners.size())}, {"tournament_multi_prize", factor}});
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
    for (int number = 1; number <= m_Rules.numbers; ++number)
        if (!IsOut(hand, number)) open.push_back(number);
    m_Random.Shuffle(open);
    if (auto wanted = m_Told["lucky"].As<std::vector<int>>()) open = *wanted;
    if (open.size() < LuckyNumbers) return;
    std::vector<int>& numbers = m_Guesses[hand.name].numbers;
    numbers.assign(open.begin(), open.begin() + LuckyNumbers);
    if (hand.guest) Set(*hand.guest, {{"luckNums", Value::ArrayOf(numbers), true}});
}

bool ParisRoom::Take(Guess& guess, int number)
{
    const int first = FirstOf(guess.numbers);
    if (Playing() && !guess.number && std::ranges::count(guess.numbers, number) && (!first || JustDrawn(first))) guess.number = number;
    return number && guess.number == number;
}

// Once, and only if it came before the other two.
double ParisRoom::PayGuess(Hand& hand)
{
    Guess& guess = m_Guesses[hand.name];
    if (!Playing() || !guess.number || guess.isPaid || FirstOf(guess.numbers) != guess.number) return 0;
    guess.isPaid = true;
    double coins = rooms::RewardOf(float(m_Paris.luckyNumber), hand.now.price);
    Give(hand, coins);
    return coins;
}

LiveBingo::Messages ParisRoom::AnswerMore(Hand& hand, const std::string& command, const Value& keys)
{
    constexpr const char* GuessNumber = "guessNum";
    if (command == "usePowerUp")
        return {{command, Table{{"state", Take(m_Guesses[hand.name], keys["guess_num"].Int())}, {"powerUpType", GuessNumber}}}};
    if (command == "triggerPowerUp" && keys["type"].TextView() == GuessNumber)
        return {{command, Table{{"powerUpType", GuessNumber}, {"guess_num_prize", std::int64_t(PayGuess(hand))}}}};
    return ParisMarket::AnswerMore(hand, command, keys);
}

void ParisRoom::Returned(Hand& hand)
{
    if (!Playing()) return;
    Table told = Bought(hand);
    const Guess& guess = m_Guesses[hand.name];
    if (!guess.numbers.empty()) told.Set("luck_guess_nums", Value::ArrayOf(guess.numbers));
    if (guess.number) told.Set("guess_num", guess.number);
    if (m_Phase != Phase::Bingos)
        told = told.With({{"treasure_hunt_pattern_format", m_Hunt->cells}, {"treasure_hunt_pattern_name", m_Hunt->name}});
    Tell(*hand.guest, "resume", told);
    for (std::size_t i = 0; i < std::min(m_Winners.size(), m_Paris.factors.size()); ++i) // he sees them, and the chat is silent
        if (auto user = Room().Find(m_Winners[i]))
            Tell(*hand.guest, "bingo",
                Table{{"id", user->id}, {"tournament", int(i) + 1}, {"tournament_multi_prize", m_Paris.factors[i]}, {"isFake", true}});
}

void ParisRoom::Script(const Value& told)
{
    ParisMarket::Script(told);
    for (const char* next : {"hunt", "lucky"})
        if (told.Has(next)) m_Next.Set(next, told[next]);
}

}
