#include "rules/rooms/Paris.h"
#include "rules/rooms/ParisWords.h"
#include <algorithm>

namespace rooms {

namespace {

constexpr int CrossingsInARow = CardSide + 1;

Mask MaskOf(const Value& cells) { return Pattern::ToPattern(cells.ListOf<int>()); }
bool Has(const std::vector<ParisPowerupType>& list, ParisPowerupType type) { return std::ranges::count(list, type) > 0; }

}

bool ParisExclusions::Allow(ParisPowerupType type, const std::vector<ParisPowerupType>& bought) const
{
    if (!bought.empty() && Has(alone, type)) return false;
    return std::ranges::none_of(
        bought, [&](ParisPowerupType had) { return had == type || Has(alone, had) || (Has(oneOf, had) && Has(oneOf, type)); });
}

Mask AroundCrossing(int crossing)
{
    Mask cells = 0;
    if (crossing < 0 || crossing >= Crossings) return cells;
    for (int row : {crossing / CrossingsInARow - 1, crossing / CrossingsInARow})
        for (int column : {crossing % CrossingsInARow - 1, crossing % CrossingsInARow})
            if (row >= 0 && row < CardSide && column >= 0 && column < CardSide) cells |= Pattern::Bit(row * CardSide + column);
    return cells;
}

void Treats::Lay(ParisPowerupType type, const Value& told, std::string_view uuid)
{
    const ParisWords::Treat* words = ParisWords::TreatOf(type);
    if (!words) return;
    const Value& lies = told[words->lies][uuid];
    Laid laid;
    if (type == ParisPowerupType::cheese) laid.triggers = laid.marks = AroundCrossing(lies.Int(-1));
    else if (type == ParisPowerupType::perfume) {
        laid.triggers = Pattern::Bit(lies.Int(-1));
        laid.marks = laid.triggers | MaskOf(told[ParisWords::PerfumeDrops][uuid]);
    } else laid.triggers = MaskOf(lies);
    m_Laid[type] = laid;
}

void Treats::TakeBack(ParisPowerupType type, const Value& told, std::string_view uuid)
{
    const ParisWords::Treat* words = ParisWords::TreatOf(type);
    if (!words || !told[words->taken][uuid]) return;
    Laid& laid = m_Laid[type];
    laid.triggers = laid.marks ? 0 : laid.triggers & ~MaskOf(told[words->taken][uuid]);
}

std::vector<ParisPowerupType> Treats::On(int cell) const
{
    std::vector<ParisPowerupType> there;
    for (const auto& [type, laid] : m_Laid)
        if (Pattern::IsInPattern(laid.triggers, cell)) there.push_back(type);
    return there;
}

bool Treats::Take(ParisPowerupType type, int cell)
{
    auto laid = m_Laid.find(type);
    if (laid == m_Laid.end() || !Pattern::IsInPattern(laid->second.triggers, cell)) return false;
    laid->second.triggers &= laid->second.marks ? 0 : ~Pattern::Bit(cell);
    return true;
}

Mask Treats::Lying() const
{
    Mask cells = 0;
    for (const auto& [type, laid] : m_Laid) cells |= laid.triggers ? laid.triggers | laid.marks : 0;
    return cells;
}

Treats::Laid Treats::Find(ParisPowerupType type) const
{
    auto found = m_Laid.find(type);
    return found == m_Laid.end() ? Laid() : found->second;
}

void Redeal(CardVO& card, std::vector<int> numbers)
{
    Mask marks = 0;
    for (int cell = 0; cell < std::min(card.Length(), int(numbers.size())); ++cell)
        if (card.IsSelected(card.GetIndex(numbers[std::size_t(cell)]))) marks |= Pattern::Bit(cell, card.Length());
    card.Marks = marks;
    card.numbers = std::move(numbers);
}

}
