#pragma once
#include "engine/Fields.h"
#include "rules/slots/Machine.h"

class ScrollReel;

// When the reels to its left show enough of an icon, a reel rolls on, faster and with its light on.
struct Suspense {
    int icon = 0, count = 2; // 0: no icon does it
    bool wins = false;       // also when a line has already won on three reels and may go on
    int steps = 40;          // that the reel rolls on
    std::string sound;

    bool Rises(const slots::Machine& rules, std::span<const int> icons, const std::vector<slots::LineWin>& won, int reel) const;
    void Hold(const std::vector<Ref<ScrollReel>>& reels, std::size_t reel) const; // those on its right wait for it
};
const Fields<Suspense>& FieldsOf(Suspense*);
