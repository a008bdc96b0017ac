#include "shop/Product.h"
#include "backend/SocialImpl.h"
#include "rules/Purchase.h"
#include <algorithm>

namespace {

using Type = ProductVO::Item::TypeEnum;

// The keys that tell the amount of an item. Kinds that aren't listed bring nothing that the game can show.
struct Kind {
    Type type;
    const char *amount, *was = "", *discount = "";
    bool required = false;
};
constexpr Kind Kinds[] = {
    {Type::coins, "after_discount_coins", "base_coins", "coins_discount"},
    {Type::chips, "after_discount_chips", "base_chips", "chips_discount"},
    {Type::pig_coins, "coins", "", "", true},
    {Type::pig_extra_coin, "pig_extra_coin"},
    {Type::free_spin, "free_spin"},
    {Type::free_card, "free_card"},
    {Type::double_xp, "double_xp_duration"},
};

template<class Fits> std::shared_ptr<ProductVO> FindFirst(const std::vector<std::shared_ptr<ProductVO>>& all, const Fits& fits)
{
    auto found = std::ranges::find_if(all, [&](const auto& product) { return fits(*product); });
    return found == all.end() ? nullptr : *found;
}

}

std::optional<ProductVO::Item> ProductVO::Item::FactoryCreate(const Value& content)
{
    auto type = ExactEnumValue<TypeEnum>(content["type"].TextView());
    if (!type) return {};
    Item item{.Type = *type};
    if (*type == TypeEnum::wheel) {
        item.Values = ::Wheel(content);
        return item.Values.Empty() ? std::nullopt : std::optional(item);
    }
    auto kind = std::ranges::find(Kinds, *type, &Kind::type);
    if (kind == std::end(Kinds) || (kind->required && !content.Has(kind->amount))) return {};
    item.Amount = content[kind->amount].Number();
    item.WasAmount = content[kind->was].Number();
    item.Discount = content[kind->discount].Number();
    return item;
}

const Fields<ProductVO>& FieldsOf(ProductVO*)
{
    using P = ProductVO;
    static const Fields<P> fields =
        Fields<P>()
            .Add("product_id", &P::ID)
            .Add("googlePlayID", &P::StoreID)
            .Add("was_googlePlayID", &P::WasStoreID)
            .Add("hash", &P::Hash)
            .Add("is_free", &P::IsFree)
            .Add("currency", &P::Currency)
            .Add("price", &P::Price)
            .Add("was_price", &P::WasPrice)
            .Add("loyalty_base_point", &P::BaseLoyaltyPoint)
            .Add("total_pieces", &P::PuzzlePiecesAmount)
            .Add("feature_id", &P::FeatureId)
            .Add("flag", &P::Flag)
            .Add("event_name", &P::EventName)
            .Add("count_down", &P::CountDown);
    return fields;
}

std::shared_ptr<ProductVO> ProductVO::Read(const Value& data, eProductType type)
{
    auto product = std::make_shared<ProductVO>();
    if (!data.IsTable() || !ReadRecord(data, *product)) return nullptr;
    for (std::size_t i = 0; i < data["items"].Size(); ++i)
        if (auto item = Item::FactoryCreate(data["items"][i])) product->Items.push_back(std::move(*item));
    product->Type = type;
    product->Data = data;
    return product;
}

std::shared_ptr<ProductVO> ProductVO::CreateProduct(const Value& data, eProductType type, std::string_view prename, bool complete)
{
    if (complete && !(data.Has("googlePlayID") && data.Has("hash") && data.Has("items"))) return nullptr;
    auto product = Read(data, type);
    if (!product) return nullptr;
    product->Name = std::string(prename) + "_" + product->ID;
    Catalogue::Instance().Products.push_back(product);
    return product;
}

const ProductVO::Item* ProductVO::Find(Item::TypeEnum type) const
{
    auto found = std::ranges::find(Items, type, &Item::Type);
    return found == Items.end() ? nullptr : &*found;
}

double ProductVO::AmountOf(Item::TypeEnum type) const
{
    const Item* item = Find(type);
    return item ? item->Amount : 0;
}

double ProductVO::ShownCoins() const { return WithLoyalty(Amount(), SocialImpl::Instance().LoyaltyVO().PurchaseBonus()); }
double ProductVO::ShownChips() const { return WithLoyalty(ChipsAmount(), SocialImpl::Instance().LoyaltyVO().PurchaseChipsBonus()); }

float ProductVO::GetProductPurchaseLP(const LoyaltyVO& loyalty) const
{
    return float(PurchaseLoyaltyPoints(
        BaseLoyaltyPoint, loyalty.ThisMonthPurchaseCount(), loyalty.PurchaseLoyaltyPointsFactor(), loyalty.MaxPurchaseLoyaltyPoints()));
}

Catalogue& Catalogue::Instance()
{
    SocialImpl& session = SocialImpl::Instance();
    auto* made = session.Get<Catalogue>();
    return made ? *made : session.Make<Catalogue>();
}

std::vector<std::shared_ptr<ProductVO>> Catalogue::getProductByType(eProductType type) const
{
    std::vector<std::shared_ptr<ProductVO>> found;
    std::ranges::copy_if(Products, std::back_inserter(found), [&](const auto& product) { return product->Type == type; });
    return found;
}

std::shared_ptr<ProductVO> Catalogue::getProductByStoreID(std::string_view id) const
{
    return FindFirst(Products, [&](const ProductVO& product) { return product.StoreID == id; });
}

std::shared_ptr<ProductVO> Catalogue::getProductByItemID(std::string_view id) const
{
    return FindFirst(Products, [&](const ProductVO& product) { return product.ID == id; });
}
