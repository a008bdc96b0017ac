#pragma once
#include "engine/Value.h"
#include <functional>
#include <optional>
#include <string>
#include <vector>

// One thing that the backend grants: an amount, or something with data of its own.
class RewardItem {
public:
    enum class RewardType { coins, chips, wheel, puzzle, free_spin, free_card, product, loyalty, double_xp, wheel_purchased };

    static std::optional<RewardItem> FactoryCreate(const ::Value& content); // none for an unknown type
    static std::vector<RewardItem> ParseItems(const ::Value& itemObjs);     // those that are worth something

    RewardType Type{};
    double Value = 0;                    // as shown
    ::Value Data;                        // an amount, the ids of puzzle pieces, a wheel, an offer...
    void Apply() const;                  // grants it
    std::string GetTextMeshIcon() const; // goes before the amount
    std::string ShownAmount() const;     // the amount without its icon: a number, a time, or a name
    std::string ShownWithIcon() const { return GetTextMeshIcon() + " " + ShownAmount(); }

    // The shop and the puzzles fill this in for what they grant.
    using Grant = std::function<void(const RewardItem& item)>;
    static void SetGrant(RewardType type, Grant grant);

private:
    std::int64_t m_ExpiredTime = 0; // of double experience
};
