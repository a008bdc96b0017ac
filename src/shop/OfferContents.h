#pragma once
#include "backend/Request.h"
#include "models/PopupVO.h"
#include "shop/Product.h"

// What the backend has on sale: the bank, offers, the piggy bank. The session has the list of them.

// The bank's packages of coins, or of chips, the largest first.
class BankVO final : public ExternalContentVO {
public:
    bool Init(const Value& item) override;
    std::string Segment; // the group of players whose prices these are
};

// How the bank should look. Servers may send it, but the game doesn't use it yet.
class BankGraphicsVO final : public ExternalContentVO {
public:
    bool Init(const Value& item) override;
    float LevelMultiplier = 1, ShowTimer = 0;
    std::string UserLanguage;
};

// An offer that is open for a time. After a pause the backend says when it is open again.
class TimedOffer : public PopupVO, public Tracked {
public:
    bool GetOpenForTime() const override;
    virtual bool GetIsOpen() { return GetOpenForTime(); }              // it may be shown now
    void UpdateCooldownEndTime(std::int64_t cooldownEndTime) override; // the backend is asked for the next times at that date
    bool HasTimer() const { return !TimerSeconds.empty(); }

private:
    void Ask();
    int m_Waits = 0;    // how often a wait has begun; only the last one ends with a request
    double m_Asked = 0; // when the backend was asked last, on its own clock
};

// A single product with its own picture.
class PromotionVO final : public TimedOffer {
public:
    bool Init(const Value& item) override;
    float WasPriceRatio = 0;
};

// Several products: a chain, in which buying one unlocks the next (rolling_po, secret_po), or a choice (three_po).
class SuperOfferVo final : public TimedOffer {
public:
    bool Init(const Value& item) override;
    bool GetIsOpen() override;                     // a chain that is bought begins anew here, as often as the backend lets it
    bool OnBuySuccess(std::string_view productId); // false: it isn't one of these
    int ro_limit_purchase_count = 1;               // how often a bought chain may begin anew; below 0: it stays open

private:
    bool IsBought() const;
    bool m_Restarted = false;
    void SetStatus(ProductVO& product, ProductVO::eSuperOfferStatus status);
};

// Coins gather in it while the player plays, and he gets them when he buys it. A full one can be bought for a limited time.
class PigBankVO final : public ExternalContentVO {
public:
    bool Init(const Value& item) override;
    std::shared_ptr<ProductVO> GetOpenProduct() override { return ProductList.front(); }
    bool GetOpenForTime() const override { return ExternalContentVO::GetOpenForTime() && !IsExpried(); }
    bool IsExpried() const;
    std::optional<double> End() const; // the date until which a full one can be bought
    double MaxValue = 0, EffectiveHours = 0;
    std::string ExpiredTime; // the same date as text; empty while it isn't full
};

void RegisterOfferContents();

// When the offer is open: SocialPOTimerUpdatedEvent. Offers with several products are all asked for as "rolling_po".
Request& CallGetPOTimer(const std::string& poID, ExternalContentVO::TypeEnum type = ExternalContentVO::TypeEnum::po);
inline Request& CallGetSuperOfferPOTimer(const std::string& poID) { return CallGetPOTimer(poID, ExternalContentVO::TypeEnum::rolling_po); }
// Calls back with the number of pieces that are left.
Request& CallUpdateCountDownOfPo(const std::string& productID, std::function<void(int)> updateCountDown);
