#include "rules/poker/Machine.h"
#include "engine/Random.h"
#include "rules/MachineFiles.h"
#include <algorithm>
#include <bit>

namespace poker {

const Fields<Prize>& FieldsOf(Prize*)
{
    static const Fields<Prize> fields =
        Fields<Prize>()
            .Required("hand", &Prize::hand)
            .Required("prize", &Prize::prize)
            .Add("jackpot", &Prize::jackpot)
            .Required("example", &Prize::example);
    return fields;
}

const Fields<Machine>& FieldsOf(Machine*)
{
    static const Fields<Machine> fields =
        Fields<Machine>()
            .Required("id", &Machine::id)
            .Required("name", &Machine::name)
            .Required("prizes", &Machine::prizes)
            .Required("paidLocks", &Machine::paidLocks)
            .Add("lockPrice", &Machine::lockPrice)
            .Add("points", &Machine::points)
            .Add("bonus", &Machine::bonus)
            .Add("minBet", &Machine::minBet)
            .Add("maxBet", &Machine::maxBet)
            .Add("jackpot", &Machine::jackpot);
    return fields;
}

std::map<int, Machine> ReadMachines(const Files& files) { return ReadMachineFiles<Machine>(files, "poker/machines"); }

const Prize* Machine::PrizeOf(EHoldPokerType hand) const
{
    auto found = std::ranges::find(prizes, hand, &Prize::hand);
    return found == prizes.end() ? nullptr : &*found;
}

Machine::Holds Machine::HoldsAfter(int deal) const
{
    if (std::ranges::count(paidLocks, deal)) return Holds::Paid;
    return paidLocks.empty() || deal < std::ranges::max(paidLocks) ? Holds::Free : Holds::Over;
}

double Machine::WorthOfNextDeal(std::span<const PokerCardInfo> hand, Random& random) const
{
    constexpr int Samples = 400;
    auto worth = [&](std::span<const PokerCardInfo> cards) {
        const Prize* prize = PrizeOf(WinPattern(cards));
        return prize ? double(prize->prize) : 0;
    };
    std::vector<PokerCardInfo> rest = PokerPack();
    std::erase_if(rest, [&](const PokerCardInfo& card) { return std::ranges::find(hand, card) != hand.end(); });
    unsigned suggested = 0;
    for (int place : CheckHoldPokerType(hand).m_AutoLockPokerIndex) suggested |= 1u << place;

    const double now = worth(hand);
    double best = 0;
    for (unsigned held = 1; held < 31; ++held) { // a bit for each of the five cards; at least one is held, and one drawn
        const int drawn = 5 - std::popcount(held);
        if (drawn > 1 && held != suggested) continue; // the others hardly ever bring more
        std::vector<PokerCardInfo> next(hand.begin(), hand.end());
        double sum = 0;
        const int deals = drawn == 1 ? int(rest.size()) : Samples;
        for (int deal = 0; deal < deals; ++deal) {
            for (std::size_t place = 0; place < next.size(); ++place) {
                if (held >> place & 1) continue;
                if (drawn == 1) {
                    next[place] = rest[std::size_t(deal)]; // each of the other cards in turn
                    continue;
                }
                std::swap(rest[place], rest[std::size_t(random.Between(int(place), int(rest.size()) - 1))]);
                next[place] = rest[place];
            }
            sum += worth(next);
        }
        best = std::max(best, sum / deals - now);
    }
    return best;
}

}
