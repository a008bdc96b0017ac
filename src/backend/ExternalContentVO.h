#pragma once
#include "backend/RewardItem.h"
#include "backend/TriggerSet.h"
#include "core/AssetDescription.h"
#include "core/Localization.h"
#include <array>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class ProductVO;

// Something that the server offers or shows: an offer, a bank, a popup, a wheel... Features register the classes of theirs:
//
//   ExternalContentVO::Register<BankVO>(ExternalContentVO::TypeEnum::bank);
class ExternalContentVO {
public:
    enum class TypeEnum {
        none,
        po,
        bank,
        bank_graphics,
        popup,
        bonus,
        wheel,
        reward_wheel,
        wheel_purchased,
        variables,
        pig_bank,
        ad,
        chipbank,
        rolling_po,
        three_po,
        secret_po
    };
    template<class T> static void Register(TypeEnum type)
    {
        Maker(type) = [] { return std::make_shared<T>(); };
    }
    static std::shared_ptr<ExternalContentVO> FactoryCreate(TypeEnum type); // null: no feature has registered a class for this type

    virtual ~ExternalContentVO() = default;
    virtual bool Init(const Value& item);                                               // false: it's left out. Subclasses call this first
    virtual std::shared_ptr<ProductVO> GetOpenProduct() { return nullptr; }             // the product that is shown now
    virtual bool GetOpenForTime() const;                                                // the server's date lies in its window
    virtual void OnSpinSuccess(const std::string& /*productId*/, double /*newTime*/) {} // for wheels: when the product can be had again
    virtual void UpdateCooldownEndTime(std::int64_t /*cooldownEndTime*/) {}             // for offers: when the pause after it ends

    std::string FileURL() const; // its picture in the player's language; empty without any
    std::string FileName() const;
    AssetDescription GetAssetDescription() const { return {FileName(), true, FileURL(), ""}; }

    std::string ID;
    std::string FeatureId; // the name by which other records call it; for a popup also an address
    TypeEnum Type{};
    std::string Name, TimerSeconds;
    double ExpiredTime = 0, CDEndTime = 0; // when a timed one ends, and the pause after it, on the server's clock
    std::string DisplayStartTime, DisplayEndTime, StartInTime, EndInTime; // dates
    int OpenMachineID = -1;                                               // a tap opens this game
    TriggerSet Triggers;                                                  // the moments at which it opens without a tap
    struct Art {
        std::string Language, Url;
    };
    std::vector<Art> Arts;
    std::vector<std::shared_ptr<ProductVO>> ProductList;

private:
    using Make = std::function<std::shared_ptr<ExternalContentVO>()>;
    static Make& Maker(TypeEnum type);
};

// A bonus that a link brings.
struct BonusVO final : ExternalContentVO {
    bool Init(const Value& item) override;
    bool IsChips() const { return bonusType == "chips"; }

    int Bonus_amount = 0;
    std::string Bonus_id, bonusType;
    std::vector<RewardItem> RewardItems;
};

// Which features are switched on.
struct CustomVO final : ExternalContentVO {
    bool Init(const Value& item) override;
    bool IsMultiplayer = false, IsMultiplayerPopup = false, IsMultiplayerVideoBingo = false;
};
