#pragma once
#include "engine/Fields.h"
#include <span>
#include <string>
#include <vector>

// Hands of five cards from a pack with one joker, which stands for any card. Aces are always high, and a Two is part of no straight.
enum class EPokerPointType : int { None = -1, Joker = 0, Two = 2, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Jack, Queen, King, Ace };
enum class EPokerSuitType : int { None = -1, Joker = 0, Club, Diamond, Heart, Spade };
enum class EHoldPokerType : int {
    None = 0,
    TwoPair = 2,
    ThreeOfAKind = 4,
    Straight = 8,
    Flush = 16,
    FullHouse = 32,
    FourOfAKind = 64,
    StraightFlush = 128,
    RoyalFlush = 256,
    FiveOfAKind = 512
};
template<> inline const ExtraNames<EHoldPokerType> MoreNames<EHoldPokerType> = {
    {"StraightFlush", EHoldPokerType::StraightFlush},
    {"RoyalFlush", EHoldPokerType::RoyalFlush},
    {"FiveOfAKind", EHoldPokerType::FiveOfAKind},
};

struct PokerCardInfo {
    EPokerPointType m_PointType = EPokerPointType::None;
    EPokerSuitType m_SuitType = EPokerSuitType::None;

    static PokerCardInfo FromServer(int icon, int flower); // unknown numbers become None, which counts for nothing
    int Icon() const;                                      // the number that servers use
    int Flower() const;
    std::string Picture() const; // "hearts_10", "joker"; empty without a face
    bool operator==(const PokerCardInfo&) const = default;
};
std::vector<PokerCardInfo> PokerPack(); // all 53 cards

// What a hand is, which cards make it, and which ones to hold for another deal. Places count from 0.
struct CheckedHand {
    EHoldPokerType m_WinPattern = EHoldPokerType::None;
    std::vector<int> m_WinPokerIndex, m_AutoLockPokerIndex;
};
CheckedHand CheckHoldPokerType(std::span<const PokerCardInfo> hand);
EHoldPokerType WinPattern(std::span<const PokerCardInfo> hand); // faster, as it looks for nothing else
