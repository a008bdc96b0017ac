#include "shop/RewardAvatar.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/EnumNames.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "rules/Purchase.h"

using Item = ProductVO::Item::TypeEnum;

Object* RewardAvatar::GetObj(Item type) const { return object().Child(EnumName(type)); }

void RewardAvatar::Clear()
{
    m_WheelCount = 0;
    for (Object* slot : object().Children()) slot->SetActive(false);
}

void RewardAvatar::SetValue(Item type, const char* icon, const std::string& text)
{
    Object* slot = GetObj(type);
    auto* label = slot ? slot->GetBelow<Text>(Inactive::Include) : nullptr;
    if (!label) return;
    slot->SetActive(true);
    label->SetText("<sprite=\"" + std::string(icon) + "\" index=0> " + text);
}

void RewardAvatar::SetRewardValue(const ProductVO::Item& item)
{
    const LoyaltyVO loyalty = SocialImpl::Instance().LoyaltyVO();
    switch (item.Type) {
    case Item::wheel: return SetValue(item.Type, "wheel", std::to_string(++m_WheelCount));
    case Item::coins: return SetValue(item.Type, "po_coin", Utils::FormatBalance(WithLoyalty(item.Amount, loyalty.PurchaseBonus())));
    case Item::chips: return SetValue(item.Type, "po_chip", Utils::FormatBalance(WithLoyalty(item.Amount, loyalty.PurchaseChipsBonus())));
    case Item::free_spin: return SetValue(item.Type, "free_spin", Utils::FormatBalance(item.Amount));
    case Item::free_card: return SetValue(item.Type, "free_card", Utils::FormatBalance(item.Amount));
    case Item::double_xp: return SetValue(item.Type, "double_xp", Utils::FormatTimeKeepTwo(item.Amount));
    default: return;
    }
}

void RewardAvatar::Show(const ProductVO& product)
{
    Clear();
    for (const auto& item : product.Items) SetRewardValue(item);
    if (product.BaseLoyaltyPoint != 0)
        SetValue(
            Item::loyalty, "loyalty_point", "+" + Utils::FormatBalance(product.GetProductPurchaseLP(SocialImpl::Instance().LoyaltyVO())));
    if (product.PuzzlePiecesAmount != 0) SetValue(Item::puzzle, "puzzle_piece", std::to_string(product.PuzzlePiecesAmount));
}

void RewardAvatar::ShowExtras(const ProductVO& product, double loyalty)
{
    Clear();
    for (const auto& item : product.Items)
        if (item.Type != Item::coins && item.Type != Item::chips) SetRewardValue(item);
    if (loyalty > 0) SetValue(Item::loyalty, "loyalty_point", "+" + Utils::FormatBalance(loyalty));
}
