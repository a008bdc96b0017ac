#pragma once
#include "engine/EnumNames.h"
#include "engine/Value.h"
#include <algorithm>
#include <cstdint>
#include <vector>

// The moments at which the server may want something shown.
enum class eTriggerType : std::uint8_t {
    enter_lobby,
    enter_game_id,
    back_to_lobby,
    out_of_coins_game_id,
    eb_out_of_coins_game_id,
    exit_bank,
    after_wheel,
    purchase,
    spins_left,
    out_of_chips_game_id,
    featured,
    deal_button,
    purchased,
    max_piggy_reached,
    enter_club,
    after_interstitial_ads
};

// When a record of the server's is to be shown: {"enter_lobby": 1, "out_of_coins_game_id": 39}. "false" switches one off.
class TriggerSet {
public:
    struct Trigger {
        eTriggerType Type{};
        int Value = 0; // a game, or AnyGame; for `featured`, what the banner leads to
    };
    static constexpr int AnyGame = -1;

    void Read(const Value& triggers)
    {
        for (const auto& [name, value] : triggers.IsTable() ? *triggers.AsTable() : Table())
            if (auto type = ExactEnumValue<eTriggerType>(name); type && value.Text() != "false") m_Triggers.push_back({*type, value.Int()});
    }
    const Trigger* Get(eTriggerType type) const
    {
        auto found = std::ranges::find(m_Triggers, type, &Trigger::Type);
        return found == m_Triggers.end() ? nullptr : &*found;
    }
    bool IsValid(eTriggerType type, int gameID) const
    {
        using enum eTriggerType;
        bool ofGame =
            type == enter_game_id || type == out_of_coins_game_id || type == eb_out_of_coins_game_id || type == out_of_chips_game_id;
        return std::ranges::any_of(m_Triggers, [&](const Trigger& trigger) {
            return trigger.Type == type && (!ofGame || trigger.Value == AnyGame || trigger.Value == gameID);
        });
    }

private:
    std::vector<Trigger> m_Triggers;
};
