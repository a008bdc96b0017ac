/*
 * Turns the number of turbos and the time since the start into buoys passed, prize and place of
 * the boat, and draws the signs for a press of GO. Rowed gives the progress by turbos alone;
 * Passed and Place add the drift to it. Prize and Place both build on Passed, so the boat is shown
 * past just those buoys that pay.
 */
#include "rules/bingo/RaceGame.h"
#include "engine/Random.h"
#include <algorithm>

namespace bingo {

namespace {
// Slightly more than one, so that the first buoy is passed before time is up: at 30 / 1.05, about
// 28.6 seconds.
constexpr float Drift = 1.05f;      // buoys in the whole time
constexpr float JustBefore = 0.06f; // a buoy, as near as it comes without passing it
constexpr int InARow = 3;
}

float RaceGame::Rowed() const
{
    int before = 0;
    for (std::size_t i = 0; i < m_Buoys.size(); ++i) {
        int next = m_Buoys[i].first;
        // With buoys at 3, 5 and 8 turbos, 4 turbos give 1 + (4 - 3) / (5 - 3) = 1.5.
        if (m_Turbos < next) return float(i) + float(m_Turbos - before) / float(next - before);
        before = next;
    }
    return float(m_Buoys.size());
}

int RaceGame::Passed(float seconds) const
{
    float rowed = Rowed();
    // Drift can help only past the first buoy; the later ones need their turbos.
    return std::min(Buoys(), std::max(int(rowed), rowed + Drift * seconds / Seconds >= 1 ? 1 : 0));
}

std::int64_t RaceGame::Prize(float seconds) const
{
    std::int64_t prize = 0;
    for (int buoy = Passed(seconds) - 1; buoy >= 0; --buoy) prize += PrizeOf(buoy);
    return prize;
}

float RaceGame::Place(float seconds) const
{
    if (m_Buoys.empty()) return 0;
    auto passed = float(Passed(seconds));
    // Drift may carry the boat on, but it stops short of the next buoy until that one counts as
    // passed.
    float place = std::clamp(Rowed() + Drift * seconds / Seconds, passed, passed + 1 - JustBefore);
    return std::min(1.f, place / float(Buoys()));
}

RaceGame::Row RaceGame::Reveal(Random& random, int signs, bool turbo)
{
    Row row;
    int run = 0, enough = std::min(InARow, signs);
    for (int i = 0; i < signs; ++i) {
        // A random turbo sign is allowed only while the run stays shorter than `enough`, so chance
        // can't show a win.
        row.turbos.push_back(random.Chance(0.5) && run + 1 < enough);
        run = row.turbos.back() ? run + 1 : 0;
    }
    if (!turbo || signs < 1) return row;
    row.first = int(random.Below(std::uint32_t(signs - enough + 1)));
    // Random signs beside the filled ones may be turbos as well, so the run is then widened to
    // both sides.
    std::fill_n(row.turbos.begin() + row.first, enough, true);
    while (row.first > 0 && row.turbos[std::size_t(row.first - 1)]) --row.first;
    while (row.first + row.count < signs && row.turbos[std::size_t(row.first + row.count)]) ++row.count;
    return row;
}

}
