#pragma once
#include "backend/LoyaltyVO.h"
#include "core/LoginValue.h"
#include "engine/Fields.h"
#include "rules/Wheel.h"
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

inline const LoginValue<std::string> Country{"country", ""}; // the country where the player pays

// These names are sent to the backend.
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
        double Amount = 0;                  // the number of coins, chips, spins or cards, or the seconds of double experience
        double WasAmount = 0, Discount = 0; // for coins and chips: the amount without the advertised bonus, and that bonus in percent
        ::Wheel Values;                     // for a wheel
        // Empty for kinds that this game doesn't know, and for what it can't read.
        static std::optional<Item> FactoryCreate(const Value& content);
    };

    // Adds it to the catalogue. Null when a complete product is wanted and this one isn't: presents in a chain have no price, for example.
    static std::shared_ptr<ProductVO> CreateProduct(
        const Value& product, eProductType type, std::string_view prename, bool complete = true);
    // Doesn't add it to the catalogue; null when it can't be read.
    static std::shared_ptr<ProductVO> Read(const Value& product, eProductType type);

    std::string ID, Name; // Name is the offer's name and the id
    eProductType Type{};
    std::string StoreID, WasStoreID; // the store's names of this product, and of one whose price is shown struck through
    std::string Hash;                // tells the backend what is to be credited
    bool IsFree = false;
    std::string Currency, PriceWithCurrencyString, WasPriceWithCurrencyString; // the texts come from the store
    float Price = 0, WasPrice = 0;
    bool IsBest = false, IsPopular = false;
    float BaseLoyaltyPoint = 0;
    int PuzzlePiecesAmount = 0;
    std::string FeatureId, Flag, EventName = "empty";
    int CountDown = -1; // how many are left for everybody; -1: no limit. Other negative numbers mean none, like 0
    std::vector<Item> Items;
    Value Data; // the record as the backend has sent it

    const Item* Find(Item::TypeEnum type) const; // the first item of this kind; null if there is none
    double AmountOf(Item::TypeEnum type) const;
    double Amount() const { return AmountOf(Item::TypeEnum::coins); }
    double ChipsAmount() const { return AmountOf(Item::TypeEnum::chips); }
    double ShownCoins() const; // what is credited: with the share that the player's loyalty adds
    double ShownChips() const;
    bool IsSoldOut() const { return CountDown == 0 || CountDown < -1; }
    bool IsPriced() const { return !PriceWithCurrencyString.empty(); } // the store sells it
    float GetProductPurchaseLP(const LoyaltyVO& loyalty) const;        // loyalty points that it brings

    // These matter for the steps of an offer.
    enum class eSuperOfferStatus : std::uint8_t { Lock, UnLock, Purchased };
    eSuperOfferStatus m_SuperOfferStatus = eSuperOfferStatus::UnLock, m_SuperOfferInitStatus = eSuperOfferStatus::UnLock;
    bool BuyBtnLock = false, LockRewardMsg = false, LockRewardAvatar = false; // whether its price, its amounts and its picture are hidden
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
