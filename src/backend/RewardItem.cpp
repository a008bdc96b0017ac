#include "backend/RewardItem.h"
#include "backend/DoubleXpVO.h"
#include "backend/LevelEvents.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/FreeGameManager.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/Log.h"
#include <cmath>
#include <map>

namespace {

using Type = RewardItem::RewardType;

struct Grants : std::map<Type, RewardItem::Grant> {};

void AddTo(const LoginValue<double>& balance, const RewardItem& item, const char* what)
{
    balance += item.Value;
    QA::LogFormat("reward item {0}: {1}, balance: {2}", {what, item.Value, balance.Get()});
}

void Fly(const char* effect) { EffectManager::Instance().Add(effect, EffectManager::eEffectLayer::PopupEffect); }

void TakeLoyalty(const Value& data)
{
    if (!data.IsTable()) return;
    LoyaltyVO brought(data);
    const Storage& storage = Storage::Instance();
    int before = storage.LoyaltyLevel;
    // Values that the reward doesn't bring stay as they are.
    auto keep = [&](const char* key, auto& value, auto told) {
        if (data[key]) value = told;
    };
    keep("loyalty_level", storage.LoyaltyLevel, brought.Level());
    keep("loyalty_point", storage.LoyaltyPoints, brought.LoyaltyPoints());
    keep("loyalty_this_level_begin", storage.LoyaltyThisLevel, brought.LoyaltyThisLevel());
    keep("loyalty_next_level_begin", storage.LoyaltyNextLevel, brought.LoyaltyNextLevel());
    keep("this_month_purchase_count", storage.ThisMonthPurchasedCount, brought.ThisMonthPurchaseCount());
    if (before < brought.Level()) Events::Instance().Raise(events::SocialUserLoyaltyLevelUpEvent(before, brought.Level()));
    QA::Log("show LoyaltyLevelUp!");
}

}

std::optional<RewardItem> RewardItem::FactoryCreate(const ::Value& content)
{
    auto type = ExactEnumValue<RewardType>(content["type"].TextView());
    if (!type) return std::nullopt;

    RewardItem item;
    item.Type = *type;
    item.Data = content["data"];
    switch (item.Type) {
    case Type::wheel:
    case Type::wheel_purchased: item.Value = 1; break;
    case Type::puzzle: item.Value = double(item.Data.Size()); break;
    case Type::product:
    case Type::loyalty: break;
    case Type::double_xp:
        item.m_ExpiredTime = content["double_xp_expired_time"].Integer();
        item.Value = double(item.Data ? item.Data.Integer() : content["double_xp_duration"].Integer());
        break;
    case Type::free_spin:
    case Type::free_card: item.Value = item.Data.Int(); break;
    default: item.Value = item.Data.Number();
    }
    return item;
}

std::vector<RewardItem> RewardItem::ParseItems(const ::Value& itemObjs)
{
    std::vector<RewardItem> items;
    for (std::size_t i = 0; i < itemObjs.Size(); ++i)
        if (auto item = FactoryCreate(itemObjs[i]); item && item->Value != 0) items.push_back(std::move(*item));
    return items;
}

void RewardItem::SetGrant(RewardType type, Grant grant) { Service<Grants>()[type] = std::move(grant); }

void RewardItem::Apply() const
{
    const Storage& storage = Storage::Instance();
    switch (Type) {
    case Type::coins: return AddTo(storage.Coins, *this, "coins");
    case Type::chips: return AddTo(storage.Chips, *this, "chip");
    case Type::free_spin: Fly("effect_fly_free_spin"); return FreeGameManager::Instance().AddFreeSpinCount(int(Value), true);
    case Type::free_card: Fly("effect_fly_free_card"); return FreeGameManager::Instance().AddFreeCardCount(int(Value), true);
    case Type::double_xp: return m_ExpiredTime ? DoubleXpVO::UpdateExpiredTime(m_ExpiredTime) : DoubleXpVO::Add(std::int64_t(Value));
    case Type::loyalty: return TakeLoyalty(Data);
    default: break;
    }
    const Grants& grants = Service<Grants>();
    if (auto grant = grants.find(Type); grant != grants.end()) grant->second(*this);
    else Log("Nobody grants the reward \"" + std::string(EnumName(Type)) + "\" yet", LogLevel::Warning);
}

std::string RewardItem::ShownAmount() const
{
    switch (Type) {
    case RewardType::double_xp: return Utils::FormatTimeKeepTwo(Value);
    case RewardType::loyalty: return LoyaltyVO::GetLoyaltyName(LoyaltyVO(Data).Level());
    case RewardType::product: return Localize("reward_product");
    default: return Utils::FormatBalance(Value);
    }
}

std::string RewardItem::GetTextMeshIcon() const
{
    static const std::map<RewardType, const char*> icons{{Type::coins, R"(<sprite="invite_coins" index=1>)"},
        {Type::chips, R"(<sprite="balance_chip" index=1>)"}, {Type::wheel, R"(<sprite="wheel" index=0>)"},
        {Type::puzzle, R"(<sprite="puzzle_piece" index=0>)"}, {Type::free_spin, R"(<sprite="free_spin" index=1>)"},
        {Type::free_card, R"(<sprite="free_card" index=1>)"}, {Type::loyalty, R"(<sprite="loyalty_point" index=1>)"},
        {Type::double_xp, R"(<sprite="double_xp" index=0>)"}};
    auto icon = icons.find(Type);
    return icon == icons.end() ? "" : icon->second;
}
