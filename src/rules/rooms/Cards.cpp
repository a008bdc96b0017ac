#include "rules/rooms/Cards.h"
#include "rules/rooms/CountPatterns.h"
#include <algorithm>
#include <cmath>

namespace rooms {

const Fields<CardVO::Position>& FieldsOf(CardVO::Position*)
{
    using Position = CardVO::Position;
    static const Fields<Position> fields = Fields<Position>().Add("column", &Position::column).Add("row", &Position::row);
    return fields;
}

const Fields<CardVO::WonPattern>& FieldsOf(CardVO::WonPattern*)
{
    using Won = CardVO::WonPattern;
    static const Fields<Won> fields = Fields<Won>().Add("patternName", &Won::patternName).Add("gridIndex", &Won::gridIndex);
    return fields;
}

const Fields<CardVO>& FieldsOf(CardVO*)
{
    static const Fields<CardVO> fields =
        Fields<CardVO>()
            .Add("uuid", &CardVO::uuid)
            .Add("numbers", &CardVO::numbers)
            .Add("free", &CardVO::free)
            .Add("coinsNumber", &CardVO::coinsNumber)
            .Add("isNew", &CardVO::isNew)
            .Add("bingo", &CardVO::bingo)
            .Add("bingoByPattern", &CardVO::bingoByPattern)
            .Add("almost", &CardVO::almost)
            .Add("falseBingo", &CardVO::falseBingo)
            .Add("prizes", &CardVO::prizes);
    return fields;
}

const Fields<PatternVO>& FieldsOf(PatternVO*)
{
    static const Fields<PatternVO> fields =
        Fields<PatternVO>()
            .Add("patternName", &PatternVO::patternName)
            .Add("winPer", &PatternVO::winPer)
            .Add("value", &PatternVO::value)
            .Add("prize", &PatternVO::prize)
            .Add("winCount", &PatternVO::winCount)
            .Add("jackpotLimitAmount", &PatternVO::jackpotLimitAmount);
    return fields;
}

void CardVO::Init(int height, int width)
{
    Height = height;
    Width = width;
    numbers.resize(std::size_t(Length())); // a cell without a number can't be marked
    Marks = 0;
    for (const Position& cell : free)
        if (cell.column >= 0 && cell.column < width) SelectNumber(cell.column + width * cell.row);
}

bool CardVO::SelectNumber(int index)
{
    Mask cell = Pattern::Bit(index, Length());
    if (!cell || Marks & cell) return false;
    Marks |= cell;
    return true;
}

std::vector<int> CardVO::SelectedBalls() const
{
    std::vector<int> selected(std::size_t(Length()), 0);
    for (int cell : Pattern::CellsOf(Marks, Length())) selected[std::size_t(cell)] = 1;
    return selected;
}

int CardVO::GetIndex(int number) const
{
    auto found = std::ranges::find(numbers, number);
    return found == numbers.end() ? -1 : int(found - numbers.begin());
}

int CardVO::MarksInRow(int row) const
{
    int marks = 0;
    for (int column = 0; column < Width; ++column) marks += IsSelected(row * Width + column);
    return marks;
}

void SortPatterns(std::vector<PatternVO>& patterns)
{
    for (PatternVO& pattern : patterns) pattern.limitCount = GetCountProperty(pattern.patternName);
    auto fewer = [](int marks, const PatternVO& pattern) { return marks < pattern.limitCount; };
    for (auto each = patterns.begin(); each != patterns.end(); ++each)
        std::rotate(std::upper_bound(patterns.begin(), each, each->limitCount, fewer), each, each + 1);
}

std::vector<Mask> MasksOf(const std::vector<PatternVO>& patterns)
{
    std::vector<Mask> masks;
    for (const PatternVO& pattern : patterns) std::ranges::copy(Pattern::GetPatterns(pattern.patternName), std::back_inserter(masks));
    return masks;
}

const CardPrice* FindPrice(const std::vector<CardPrice>& prices, int level, int cards)
{
    auto found = std::ranges::find_if(prices, [&](const CardPrice& price) { return price.Level == level && price.CardAmount == cards; });
    return found == prices.end() ? nullptr : &*found;
}

// 12.2f is a little less than 12.2, which costs a coin where cards are dear. So the decimals are counted that somebody wrote.
double RewardOf(float value, double cardPrice)
{
    constexpr double Decimals = 1e4;
    return std::floor(std::round(double(value) * Decimals) / Decimals * cardPrice + 1e-3);
}

double ToPay(double price, int cards, int freeCards)
{
    if (freeCards <= 0 || cards <= 0) return price;
    return freeCards >= cards ? 0 : std::floor(price / cards) * (cards - freeCards);
}

}
