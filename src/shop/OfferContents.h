#pragma once
#include "backend/Request.h"
#include "models/PopupVO.h"
#include "shop/Product.h"

// What the backend has on sale: the bank, offers with their moments, the piggy bank. The session has the list of them.

// The coins, or the chips, of the bank: the largest package first.
class BankVO final : public ExternalContentVO {
public:
    bool Init(const Value& item) override;
    std::string Segment; // the group of players whose prices these are
};

// How the bank should look. Nothing asks for it yet; a server may send it.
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
    void UpdateCooldownEndTime(std::int64_t cooldownEndTime) override; // asks for the next times then
    bool HasTimer() const { return !TimerSeconds.empty(); }

private:
    void Ask();
    int m_Waits = 0;    // only the last one counts
    double m_Asked = 0; // a date of the server
};

// One product with a picture of its own.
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
    int ro_limit_purchase_count = 1;               // how often it begins anew; less than 0: it stays open

private:
    bool IsBought() const;
    bool m_Restarted = false;
    void SetStatus(ProductVO& product, ProductVO::eSuperOfferStatus status);
};

// Coins that gather while the player plays. He breaks it by buying it; a full one waits only so long.
class PigBankVO final : public ExternalContentVO {
public:
    bool Init(const Value& item) override;
    std::shared_ptr<ProductVO> GetOpenProduct() override { return ProductList.front(); }
    bool GetOpenForTime() const override { return ExternalContentVO::GetOpenForTime() && !IsExpried(); }
    bool IsExpried() const;
    std::optional<double> End() const; // of a full one; a date
    double MaxValue = 0, EffectiveHours = 0;
    std::string ExpiredTime; // a date; empty while it isn't full
};

void RegisterOfferContents();

// When the offer is open: SocialPOTimerUpdatedEvent. Offers with several products are all asked for as "rolling_po".
Request& CallGetPOTimer(const std::string& poID, ExternalContentVO::TypeEnum type = ExternalContentVO::TypeEnum::po);
inline Request& CallGetSuperOfferPOTimer(const std::string& poID) { return CallGetPOTimer(poID, ExternalContentVO::TypeEnum::rolling_po); }
Request& CallUpdateCountDownOfPo(const std::string& productID, std::function<void(int)> updateCountDown); // how many of it are left
