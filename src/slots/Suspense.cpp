#include "slots/Suspense.h"
#include "slots/ScrollReel.h"
#include <algorithm>
#include <bit>

const Fields<Suspense>& FieldsOf(Suspense*)
{
    static const Fields<Suspense> fields =
        Fields<Suspense>().Add("wins", &Suspense::wins).Add("seconds", &Suspense::seconds).Add("sound", &Suspense::sound);
    return fields;
}

bool Suspense::Rises(const slots::Machine& rules, std::span<const int> icons, std::span<const int> played,
    const std::vector<slots::LineWin>& won, int reel) const
{
    return rules.MissesOne(icons, reel, played) ||
        (wins && reel > 2 && std::ranges::any_of(won, [&](const slots::LineWin& win) { return std::popcount(win.cells) >= reel; }));
}

void Suspense::Hold(const std::vector<Ref<ScrollReel>>& reels, std::size_t reel) const
{
    reels[reel]->TurnOn(seconds);
    for (std::size_t later = reel + 1; later < reels.size(); ++later) reels[later]->Prolong(seconds);
}
