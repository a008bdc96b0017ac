#include "slots/Suspense.h"
#include "slots/ScrollReel.h"
#include <algorithm>
#include <bit>

const Fields<Suspense>& FieldsOf(Suspense*)
{
    static const Fields<Suspense> fields =
        Fields<Suspense>()
            .Required("icon", &Suspense::icon)
            .Add("count", &Suspense::count)
            .Add("steps", &Suspense::steps)
            .Add("sound", &Suspense::sound)
            .Add("wins", &Suspense::wins);
    return fields;
}

bool Suspense::Rises(const slots::Machine& rules, std::span<const int> icons, const std::vector<slots::LineWin>& won, int reel) const
{
    if (icon <= 0) return false;
    std::ptrdiff_t seen = 0;
    for (int left = 0; left < reel; ++left) seen += std::ranges::count(rules.Column(icons, left), icon);
    return seen == count ||
        (wins && reel > 2 && std::ranges::any_of(won, [&](const slots::LineWin& win) { return std::popcount(win.cells) >= reel; }));
}

void Suspense::Hold(const std::vector<Ref<ScrollReel>>& reels, std::size_t reel) const
{
    reels[reel]->TurnOn(steps);
    for (std::size_t later = reel + 1; later < reels.size(); ++later) reels[later]->Prolong(steps);
}
