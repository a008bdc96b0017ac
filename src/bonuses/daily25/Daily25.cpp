#include "bonuses/daily25/Daily25.h"
#include <algorithm>
#include <cmath>

using Type = RewardItem::RewardType;

namespace {

const RewardItem* Find(const Daily25::DayVO* day, Type type)
{
    if (!day) return nullptr;
    auto found = std::ranges::find(day->RewardItems, type, &RewardItem::Type);
    return found == day->RewardItems.end() ? nullptr : &*found;
}

}

Daily25::Daily25(const Value& login)
{
    const Value& days = login["daily_bonus_twenty_five"];
    for (std::size_t i = 0; i < days.Size(); ++i) {
        const Value& day = days[i];
        DayVO read{day["id"].Int(), day["day"].Int(), day["is_current_days"].Bool()};
        if (read.IsToday) m_Today = int(i);
        read.IsCollected = m_Today < 0;
        read.CoinsLevel = read.Day / (int(days.Size()) / 3 + 1);
        read.RewardItems = RewardItem::ParseItems(day["reward_items"]);
        Days.push_back(std::move(read));
    }
}

Wheel Daily25::GetWheel() const
{
    const RewardItem* wheel = Find(CurrentDay(), Type::wheel);
    if (!wheel) return {};
    const Value &data = wheel->Data, &product = data["product"] ? data["product"] : data["products"][0];
    for (std::size_t i = 0; i < product["items"].Size(); ++i)
        if (product["items"][i]["type"].TextView() == "wheel") return Wheel(product["items"][i]);
    return {};
}

std::vector<Daily25::Prize> Daily25::Prizes(double spinValue, double loyaltyShare) const
{
    std::vector<Prize> prizes;
    auto add = [&](Prize::Type type, double value) {
        if (value > 0) prizes.push_back({type, value});
    };
    const RewardItem* coins = Find(CurrentDay(), Type::coins);
    add(Prize::Type::Wheel, spinValue);
    add(Prize::Type::Days, coins ? coins->Value : 0);
    add(Prize::Type::VIP, coins ? std::floor(coins->Value * loyaltyShare) : 0);
    if (CurrentDay())
        for (const RewardItem& item : CurrentDay()->RewardItems)
            if (item.Type != Type::coins && item.Type != Type::wheel && item.Type != Type::wheel_purchased)
                prizes.push_back({Prize::Type::RewardItem, item.Value, &item});
    return prizes;
}

double Daily25::Total(const std::vector<Prize>& prizes)
{
    double total = 0;
    for (const Prize& prize : prizes) total += prize.item ? 0 : prize.value;
    return total;
}
