#include "rules/lotto/Draw.h"
#include "rules/MachineFiles.h"
#include <algorithm>
#include <cmath>

namespace lotto {

namespace {

int Factor(const Card::Row& row) { return (row.silver ? SILVER_BALL_REWARD : 1) * (row.gold ? GOLD_BALL_REWARD : 1); }

void Light(Card::Row& row, BallType type)
{
    row.silver = row.silver || type == BallType::Slive;
    row.gold = row.gold || type == BallType::Gold;
}

void Reach(Card::Row& row, const std::vector<Pattern>& patterns, std::size_t found, double worth)
{
    if (row.pattern == int(found)) return;
    row.pattern = int(found);
    row.win = patterns[found].prize * worth;
}

}

const Fields<Pattern>& FieldsOf(Pattern*)
{
    static const Fields<Pattern> fields =
        Fields<Pattern>().Required("code", &Pattern::code).Required("prize", &Pattern::prize).Add("jackpot", &Pattern::jackpot);
    return fields;
}

const Fields<Machine>& FieldsOf(Machine*)
{
    static const Fields<Machine> fields =
        Fields<Machine>()
            .Required("id", &Machine::id)
            .Required("name", &Machine::name)
            .Add("cards", &Machine::cards)
            .Required("sequence", &Machine::sequence)
            .Required("any", &Machine::any)
            .Add("silver", &Machine::silver)
            .Add("gold", &Machine::gold)
            .Add("minBet", &Machine::minBet)
            .Add("maxBet", &Machine::maxBet)
            .Add("jackpot", &Machine::jackpot);
    return fields;
}

std::map<int, Machine> ReadMachines(const Files& files) { return ReadMachineFiles<Machine>(files, "lotto/machines"); }

int Pattern::BitAmount() const { return int(std::ranges::count(code, '1')); }

std::uint32_t Pattern::BinaryCode() const
{
    std::uint32_t bits = 0;
    for (char place : code) bits = bits << 1 | (place == '1');
    return bits;
}

// Every way in which the places of a card can hit, with a silver and a gold ball in every place or none.
double Machine::GivesBack(double jackpotInBets) const
{
    const int places = Places();
    const std::vector<int> card(std::size_t(places), 0);
    double back = 0;
    for (int hits = 0; hits < 1 << places; ++hits)
        for (int silverAt = -1; silverAt < places; ++silverAt)
            for (int goldAt = -1; goldAt < places; ++goldAt) {
                if (silverAt >= 0 && silverAt == goldAt) continue;
                double chance =
                    (silverAt < 0 ? 1 - silver : silver / places) * (goldAt < 0 ? 1 - gold : gold / (silverAt < 0 ? places : places - 1));
                Draw draw(*this, 1, card);
                for (int i = 0; i < places; ++i) {
                    bool hit = hits >> i & 1;
                    chance *= hit ? 0.1 : 0.9;
                    draw.Ball(hit ? 0 : 1, i == silverAt ? BallType::Slive : i == goldAt ? BallType::Gold : BallType::Normal);
                }
                back += chance * (draw.Win() + (draw.IsJackpot() ? jackpotInBets : 0));
            }
    return back;
}

Draw::Draw(const Machine& machine, int bet, std::span<const int> digits) : m_Machine(&machine), m_Bet(bet)
{
    const auto places = std::size_t(machine.Places());
    for (std::size_t first = 0; places && first + places <= digits.size(); first += places) {
        auto own = digits.subspan(first, places);
        m_Cards.push_back({.digits{own.begin(), own.end()}, .marks = std::vector<Card::Mark>(places)});
    }
}

void Draw::Ball(int digit, BallType type)
{
    double sum = 0;
    for (Card& card : m_Cards) {
        if (m_Drawn < int(card.digits.size()) && card.digits[std::size_t(m_Drawn)] == digit) MarkCard(card, type);
        sum += card.Win();
    }
    m_Win = std::max(m_Win, sum);
    ++m_Drawn;
}

void Draw::MarkCard(Card& card, BallType type) const
{
    Card::Mark& mark = card.marks[std::size_t(m_Drawn)];
    mark = Card::Mark::Any;
    Light(card.any, type);
    std::uint32_t code = 0;
    for (Card::Mark each : card.marks) code = code << 1 | (each != Card::Mark::None);
    const int hits = int(std::ranges::count_if(card.marks, [](Card::Mark each) { return each != Card::Mark::None; }));

    int inSequence = 0;
    const auto& sequence = m_Machine->sequence;
    auto found =
        std::ranges::find_if(sequence, [&](const Pattern& pattern) { return (code & pattern.BinaryCode()) == pattern.BinaryCode(); });
    if (found != sequence.end()) {
        inSequence = found->BitAmount();
        if (code == found->BinaryCode()) {
            mark = Card::Mark::Sequence;
            Light(card.sequence, type);
        }
        Reach(card.sequence, sequence, std::size_t(found - sequence.begin()), double(m_Bet) * Factor(card.any));
    }
    const auto& any = m_Machine->any;
    auto count = std::ranges::find(any, hits, &Pattern::BitAmount);
    if (count != any.end() && inSequence < hits)
        Reach(card.any, any, std::size_t(count - any.begin()), double(m_Bet) * Factor(card.sequence));
}

bool Draw::IsJackpot() const
{
    return std::ranges::any_of(m_Cards,
        [&](const Card& card) { return card.sequence.pattern >= 0 && m_Machine->sequence[std::size_t(card.sequence.pattern)].jackpot; });
}

}
