#pragma once
#include "backend/LoyaltyVO.h"
#include "core/LoginValue.h"
#include "engine/Fields.h"
#include "rules/Wheel.h"
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

inline const LoginValue<std::string> Country{"country", ""}; // where the player pays

// The backend is told these names.
enum class eProductType : int {
    BankCoins,
    Promotion,
    BankChips,
    PromotionChips,
    PromotionCoins,
    PromotionCoinsAndChips,
    RollingPo,
    ThreePo,
    Wheel,
    SecretPo
};

// Something that the player can buy: what the backend says of it, and the price that the store asks.
class ProductVO {
public:
    struct Item {
        enum class TypeEnum : std::uint8_t {
            wheel,
            XP,
            coins,
            pig_coins,
            pig_extra_coin,
            chips,
            free_spin,
            free_card,
            scratch_card,
            double_xp,
            puzzle,
            loyalty
        };
        TypeEnum Type{};
        double Amount = 0;                  // coins, chips, spins, cards; seconds of double experience
        double WasAmount = 0, Discount = 0; // coins and chips: without the bonus that is advertised, and that bonus in percent
        ::Wheel Values;                     // of a wheel
        static std::optional<Item> FactoryCreate(const Value& content); // none for what this game doesn't know, or can't read
    };

    // Joins the catalogue. Products that aren't complete are none. Steps of a chain may be: a present has neither price nor store.
    static std::shared_ptr<ProductVO> CreateProduct(
        const Value& product, eProductType type, std::string_view prename, bool complete = true);
    static std::shared_ptr<ProductVO> Read(const Value& product, eProductType type); // for itself alone; none when it can't be read

    std::string ID, Name; // name: the offer's and the id
    eProductType Type{};
    std::string StoreID, WasStoreID; // the store's product, and the one whose price is struck through
    std::string Hash;                // the backend knows by it what is to be credited
    bool IsFree = false;
    std::string Currency, PriceWithCurrencyString, WasPriceWithCurrencyString; // the texts are the store's
    float Price = 0, WasPrice = 0;
    bool IsBest = false, IsPopular = false;
    float BaseLoyaltyPoint = 0;
    int PuzzlePiecesAmount = 0;
    std::string FeatureId, Flag, EventName = "empty";
    int CountDown = -1; // how many are left for everybody; -1: no limit. Other negative numbers mean none, like 0
    std::vector<Item> Items;
    Value Data; // all that the backend says

    const Item* Find(Item::TypeEnum type) const; // the first of its kind
    double AmountOf(Item::TypeEnum type) const;
    double Amount() const { return AmountOf(Item::TypeEnum::coins); }
    double ChipsAmount() const { return AmountOf(Item::TypeEnum::chips); }
    double ShownCoins() const; // what is credited: with the share that the player's loyalty adds
    double ShownChips() const;
    bool IsSoldOut() const { return CountDown == 0 || CountDown < -1; }
    bool IsPriced() const { return !PriceWithCurrencyString.empty(); } // the store sells it
    float GetProductPurchaseLP(const LoyaltyVO& loyalty) const;        // loyalty points that it brings

    // As a step of an offer.
    enum class eSuperOfferStatus : std::uint8_t { Lock, UnLock, Purchased };
    eSuperOfferStatus m_SuperOfferStatus = eSuperOfferStatus::UnLock, m_SuperOfferInitStatus = eSuperOfferStatus::UnLock;
    bool BuyBtnLock = false, LockRewardMsg = false, LockRewardAvatar = false; // what is hidden of it: price, amounts, picture
    bool GetIsLock() const { return m_SuperOfferStatus == eSuperOfferStatus::Lock; }
    bool GetIsUnLock() const { return m_SuperOfferStatus == eSuperOfferStatus::UnLock; }
    bool GetIsPurchased() const { return m_SuperOfferStatus == eSuperOfferStatus::Purchased; }
};
const Fields<ProductVO>& FieldsOf(ProductVO*);

// All products of this sign-in, from all offers. The store takes out what it doesn't sell.
struct Catalogue {
    static Catalogue& Instance();
    std::vector<std::shared_ptr<ProductVO>> Products;

    std::vector<std::shared_ptr<ProductVO>> getProductByType(eProductType type) const;
    std::shared_ptr<ProductVO> getProductByStoreID(std::string_view id) const;
    std::shared_ptr<ProductVO> getProductByItemID(std::string_view id) const;
};
