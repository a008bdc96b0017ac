#pragma once
#include "rules/rooms/Paris.h"

// The servers' words for what is sold in Paris: they call the croissant "shark". Only messages use them; everywhere else a croissant is a
// croissant.
namespace rooms::ParisWords {

std::string_view Of(ParisPowerupType type);
ParisPowerupType Read(std::string_view word); // None: this game doesn't know it

inline constexpr const char* PaintedCells = "luck_pos_per_card";
inline constexpr const char* LafayetteBalls = "cylinder_ebs";
inline constexpr const char* PerfumeDrops = "pearl_luck_pos";
inline constexpr const char* SandwichCard = "star_card_uuid";
inline constexpr const char *CroissantCard = "shark_mark_card_uuid", *CroissantCell = "shark_mark_pos";

// What lies on cells: where, by card; what was taken from there; and what that has paid.
struct Treat {
    const char *lies, *taken, *prize;
};
const Treat* TreatOf(ParisPowerupType type); // null: it doesn't lie on cells

}
