#include "rules/poker/Hand.h"
#include <algorithm>
#include <array>

namespace {

constexpr int Lowest = int(EPokerPointType::Two), Ace = int(EPokerPointType::Ace), Window = 5;
constexpr int RoyalFlushPointSum = 60;           // ten to ace
constexpr int RoyalFlushMissOneMinPointSum = 46; // with the joker in place of the ace
constexpr const char* Suits[] = {"", "clubs", "diamonds", "hearts", "spades"};
constexpr const char* Points[] = {"", "", "2", "3", "4", "5", "6", "7", "8", "9", "10", "j", "q", "k", "a"};

struct Counted {
    explicit Counted(std::span<const PokerCardInfo> cards) : hand(cards)
    {
        for (const PokerCardInfo& card : cards) {
            hasTwo = hasTwo || card.m_PointType == EPokerPointType::Two;
            if (card.m_PointType == EPokerPointType::None || card.m_SuitType == EPokerSuitType::None) continue;
            wild = wild || card.m_PointType == EPokerPointType::Joker || card.m_SuitType == EPokerSuitType::Joker;
            sum += int(card.m_PointType);
            if (card.m_PointType != EPokerPointType::Joker) ++points[std::size_t(card.m_PointType)];
            if (card.m_SuitType != EPokerSuitType::Joker) ++suits[std::size_t(card.m_SuitType)];
        }
        most = *std::ranges::max_element(points);
        for (int count : points)
            if (count > 0 && (least < 0 || count < least)) least = count;
        mostOfSuit = *std::ranges::max_element(suits);
    }

    EHoldPokerType Pattern() const
    {
        using enum EHoldPokerType;
        const bool flush = IsFlush(), straight = IsStraight();
        if (most == 4 && wild) return FiveOfAKind;
        if (flush && (sum == RoyalFlushPointSum || (wild && straight && sum >= RoyalFlushMissOneMinPointSum))) return RoyalFlush;
        if (flush && straight) return StraightFlush;
        if (most + wild == 4) return FourOfAKind;
        if (least == 2 && most + wild == 3) return FullHouse; // three and two, or two pairs and the joker
        if (flush) return Flush;
        if (straight) return Straight;
        if (most + wild == 3) return ThreeOfAKind;
        return Pairs() == 2 ? TwoPair : None;
    }

    bool IsFlush() const { return mostOfSuit + wild >= 5; }

    // Five points in a row from the lowest card on; the joker fills one gap, or stands at an end. A two belongs to no
    // straight, neither here nor among the suggested cards.
    bool IsStraight() const
    {
        if (hasTwo) return false;
        bool spare = wild;
        int place = 0;
        for (int point = 0; point <= Ace; ++point) {
            int count = points[std::size_t(point)];
            if (count > 1) return false;
            if (count == 0 && place == 0) continue;
            ++place;
            if (count > 0) continue;
            if (place > Window) return true;
            if (!std::exchange(spare, false)) return false;
        }
        return true;
    }

    int Pairs() const { return int(std::ranges::count(points, 2)); }

    // Cards of a point, or of a suit, that is there this many times. The joker counts as one of them.
    template<class Of> std::vector<int> Same(std::span<const int> counts, int times, Of of) const
    {
        std::vector<int> places;
        for (int i = 0; i < int(hand.size()); ++i) {
            const PokerCardInfo& card = hand[std::size_t(i)];
            if (card.m_PointType == EPokerPointType::None || card.m_SuitType == EPokerSuitType::None) continue;
            if (int what = int(std::invoke(of, card)); what == 0 || counts[std::size_t(what)] == times - wild) places.push_back(i);
        }
        return places;
    }
    std::vector<int> SamePoint(int times) const { return Same(points, times, &PokerCardInfo::m_PointType); }
    std::vector<int> SameSuit(int times) const { return Same(suits, times, &PokerCardInfo::m_SuitType); }

    int PlaceOf(EPokerPointType point) const
    {
        auto found = std::ranges::find_if(
            hand, [&](const PokerCardInfo& card) { return card.m_PointType == point && card.m_SuitType != EPokerSuitType::None; });
        return found == hand.end() ? -1 : int(found - hand.begin());
    }

    // The lowest point of a straight that lacks one card, or two with a joker. Empty: it lacks more.
    std::vector<int> StraightDraw(int from, int step) const
    {
        std::vector<int> found;
        int gaps = wild ? 2 : 1;
        for (int i = 0, point = from; i < Window && point >= Lowest && point <= Ace; ++i, point += step) {
            if (points[std::size_t(point)] > 0) found.push_back(point);
            else if (--gaps < 0) return {};
        }
        return found;
    }

    std::vector<int> SuggestStraight() const
    {
        std::vector<int> places;
        if (int joker = PlaceOf(EPokerPointType::Joker); joker >= 0) places.push_back(joker);
        auto held = [](int count) { return count > 0; };
        auto low = std::ranges::find_if(points, held);
        if (low == points.end()) return places;
        int high = Ace;
        while (points[std::size_t(high)] == 0) --high;
        std::vector<int> draw = StraightDraw(int(low - points.begin()), 1);
        if (draw.empty()) draw = StraightDraw(high, -1);
        for (int point : draw)
            if (point != Lowest) places.push_back(PlaceOf(EPokerPointType(point)));
        return places;
    }

    std::span<const PokerCardInfo> hand;
    std::array<int, 15> points{};
    std::array<int, 5> suits{};
    int most = 0, least = -1, mostOfSuit = 0, sum = 0;
    bool wild = false, hasTwo = false;
};

}

// Cards

PokerCardInfo PokerCardInfo::FromServer(int icon, int flower)
{
    constexpr EPokerSuitType flowers[] = {EPokerSuitType::None, EPokerSuitType::Spade, EPokerSuitType::Heart, EPokerSuitType::Club,
        EPokerSuitType::Diamond, EPokerSuitType::Joker};
    PokerCardInfo card;
    if (icon == 1) card.m_PointType = EPokerPointType::Ace;
    else if (icon == 0 || icon == 14) card.m_PointType = EPokerPointType::Joker;
    else if (icon >= 2 && icon <= 13) card.m_PointType = EPokerPointType(icon);
    if (flower >= 1 && flower <= 5) card.m_SuitType = flowers[flower];
    return card;
}

int PokerCardInfo::Icon() const
{
    return m_PointType == EPokerPointType::Ace ? 1 : m_PointType == EPokerPointType::Joker ? 14 : int(m_PointType);
}

int PokerCardInfo::Flower() const
{
    constexpr int flowers[] = {5, 3, 4, 2, 1}; // joker, club, diamond, heart, spade
    return m_SuitType == EPokerSuitType::None ? 0 : flowers[int(m_SuitType)];
}

std::string PokerCardInfo::Picture() const
{
    if (m_PointType == EPokerPointType::None || m_SuitType == EPokerSuitType::None) return {};
    if (m_PointType == EPokerPointType::Joker || m_SuitType == EPokerSuitType::Joker) return "joker";
    return std::string(Suits[int(m_SuitType)]) + "_" + Points[int(m_PointType)];
}

std::vector<PokerCardInfo> PokerPack()
{
    std::vector<PokerCardInfo> pack{{EPokerPointType::Joker, EPokerSuitType::Joker}};
    for (int point = Lowest; point <= Ace; ++point)
        for (int suit = 1; suit <= 4; ++suit) pack.push_back({EPokerPointType(point), EPokerSuitType(suit)});
    return pack;
}

// Hands

CheckedHand CheckHoldPokerType(std::span<const PokerCardInfo> hand)
{
    using enum EHoldPokerType;
    const Counted cards(hand);
    auto won = [&](std::vector<int> places) { return CheckedHand{cards.Pattern(), places, places}; };
    switch (cards.Pattern()) {
    case None: break;
    case FourOfAKind: return won(cards.SamePoint(4));
    case ThreeOfAKind: return won(cards.SamePoint(3));
    case TwoPair: return won(cards.SamePoint(2));
    default: return won({0, 1, 2, 3, 4});
    }
    if (cards.mostOfSuit + cards.wild == 4) return {None, {}, cards.SameSuit(4)};
    CheckedHand nothing{None, {}, cards.SuggestStraight()};
    if (nothing.m_AutoLockPokerIndex.empty() && cards.Pairs() == 1) nothing.m_AutoLockPokerIndex = cards.SamePoint(2);
    return nothing;
}

EHoldPokerType WinPattern(std::span<const PokerCardInfo> hand) { return Counted(hand).Pattern(); }
