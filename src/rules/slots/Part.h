#pragma once
#include "engine/Fields.h"
#include <memory>

class Files;
class Random;

namespace slots {

struct Machine;

// A rule that only some games have, besides the reels, lines, pays and free spins of all. Each part has a file of its own, a row in
// Parts.cpp, and its key in the machine's file. The game's table on the practice server draws what it brings, the game's class shows it;
// both find it with `machine.Get<Lanterns>()`.
class Part {
public:
    virtual ~Part() = default;

    virtual void Load(const Files&, const Machine&) {}              // what the part needs of other files
    virtual bool Fits(const Machine&) const { return true; }        // false: the machine can't be played with it
    virtual double Adds(const Machine&) const { return 0; }         // to the share of all bets that comes back
    virtual int Opener() const { return 0; }                        // the icon that opens bonus games by this part; 0: it opens none
    virtual double OtherRest(std::vector<int>&) const { return 0; } // turns a reel's column into another one, and answers how often

    // ---- In free spins that the player has left and the server plays alone; as often as it happens on average
    using Cells = std::vector<int>;
    virtual Cells Change(const Machine&, std::vector<int>& /*icons*/, Random&) const { return {}; }      // gives cells other icons
    virtual Cells Cover(const Machine&, const std::vector<int>& /*icons*/, Random&) const { return {}; } // makes cells wild
    virtual double Brings(Random&) const { return 0; }                                                   // bets on a line
};

struct PartKind {
    std::string_view key;                                                          // in the machine's file
    std::shared_ptr<Part> (*read)(const Value& from, const FieldContext& context); // nothing: it can't be read
};
const std::vector<PartKind>& PartKinds();

}
