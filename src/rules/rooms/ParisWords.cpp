#include "rules/rooms/ParisWords.h"
#include <algorithm>
#include <optional>

namespace rooms::ParisWords {

namespace {

struct Ware {
    ParisPowerupType type;
    std::string_view word;
    std::optional<Treat> treat = {};
};

using enum ParisPowerupType;
const Ware Wares[]{
    {mint, "greenBait", Treat{"green_bait_luck_pos", "green_bait_have_got_pos", "green_bait_luck_pos_prize"}},
    {lemon, "redBait", Treat{"red_bait_luck_pos", "red_bait_have_got_pos", "red_bait_luck_pos_prize"}},
    {vanilla, "orangeBait", Treat{"orange_bait_luck_pos", "orange_bait_have_got_pos", "orange_bait_luck_exp"}},
    {cheese, "jellyFish", Treat{"jelly_luck_random_pos", "jelly_have_got_luck_indexs", ""}},
    {perfume, "pearl", Treat{"pearl_luck_main_pos", "pearl_have_got_luck_pos", ""}},
    {lafayette, "cylinder"},
    {wine, "fishingNet"},
    {croissant, "shark"},
    {sandwich, "star"},
    {baguette, "swirl"},
    {painting, "camera"},
};

}

std::string_view Of(ParisPowerupType type)
{
    auto ware = std::ranges::find(Wares, type, &Ware::type);
    return ware == std::end(Wares) ? std::string_view() : ware->word;
}

ParisPowerupType Read(std::string_view word)
{
    auto ware = std::ranges::find(Wares, word, &Ware::word);
    return ware == std::end(Wares) ? None : ware->type;
}

const Treat* TreatOf(ParisPowerupType type)
{
    auto ware = std::ranges::find(Wares, type, &Ware::type);
    return ware == std::end(Wares) || !ware->treat ? nullptr : &*ware->treat;
}

}
