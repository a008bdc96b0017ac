#pragma once
#include "engine/Fields.h"
#include "rules/slots/Machine.h"

class ScrollReel;

// When a game or free spins are one icon away, the next reel rolls on, faster and with its light on.
struct Suspense {
    bool wins = false; // also holds a reel when a line has won on three reels already and may go on
    float seconds = 1.4f;
    std::string sound = "Suspense";

    bool Rises(const slots::Machine& rules, std::span<const int> icons, std::span<const int> played, const std::vector<slots::LineWin>& won,
        int reel) const;
    void Hold(const std::vector<Ref<ScrollReel>>& reels, std::size_t reel) const; // makes this reel and all on its right land later
};
const Fields<Suspense>& FieldsOf(Suspense*);
