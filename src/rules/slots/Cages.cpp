#include "rules/slots/Cages.h"
#include "engine/Random.h"
#include "rules/bingo/Odds.h"
#include "rules/slots/Machine.h"
#include <algorithm>
#include <numeric>

namespace slots {

const Fields<Cages>& FieldsOf(Cages*)
{
    static const Fields<Cages> fields =
        Fields<Cages>().Required("icon", &Cages::icon).Required("least", &Cages::least).Required("most", &Cages::most);
    return fields;
}

void Cages::Load(const Files& files, const Machine& machine)
{
    auto boards = bingo::ReadBoards(files);
    if (auto board = boards.find(machine.id); board != boards.end()) card = board->second;
}

bool Cages::Fits(const Machine& machine) const { return machine.HasIcons({icon}) && least > 0 && most >= least; }

// No ball comes twice, so that the last cage may have fewer.
std::vector<std::vector<int>> Cages::Draw(const Machine& machine, std::span<const int> icons, Random& random) const
{
    std::vector<std::vector<int>> balls;
    std::vector<int> drum(std::size_t(card.numbers));
    std::iota(drum.begin(), drum.end(), 1);
    random.Shuffle(drum);
    for (int reel = 0; reel < machine.Reels() && !drum.empty(); ++reel) {
        if (!std::ranges::count(machine.Column(icons, reel), icon)) continue;
        auto count = std::min(std::ptrdiff_t(random.Between(least, most)), std::ptrdiff_t(drum.size()));
        balls.emplace_back(drum.end() - count, drum.end());
        drum.erase(drum.end() - count, drum.end());
    }
    return balls;
}

double Cages::Adds(const Machine& machine) const
{
    std::vector<double> chances(std::size_t(card.numbers) + 1); // of 0 balls, 1 ball, 2 balls...
    chances[0] = 1;
    for (int reel = 0; reel < machine.Reels(); ++reel) {
        double opens = 0;
        for (const auto& column : machine.Columns(reel)) opens += std::ranges::count(column.icons, icon) ? column.chance : 0;
        std::vector<double> next(chances.size());
        for (std::size_t balls = 0; balls < chances.size(); ++balls) {
            next[balls] += chances[balls] * (1 - opens);
            for (int more = least; more <= most; ++more)
                next[std::min(balls + std::size_t(more), next.size() - 1)] += chances[balls] * opens / (most - least + 1);
        }
        chances = std::move(next);
    }
    double back = 0;
    for (std::size_t balls = 1; balls < chances.size(); ++balls) {
        bingo::Machine drawn = card;
        drawn.balls = int(balls);
        back += chances[balls] * bingo::OddsOf(drawn).back;
    }
    return back / machine.PricedLines(int(machine.lines.size()));
}

}
