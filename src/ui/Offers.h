#pragma once
#include "backend/ExternalContentVO.h"
#include "engine/App.h"
#include "models/Adverts.h"
#include "ui/Stage.h"
#include <functional>
#include <map>
#include <memory>

// Shows the popups and offers that the backend has for a certain moment, always in the same order. Each feature registers how its
// kind of record is opened; records of other kinds are left out.
//
//   Offers::Instance().Set(Offers::Type::three_po, [](const Offers::Record& record) { return ThreeOfferPopup::Open(record); });
class Offers {
public:
    static constexpr const char* BonusVideo = "popup_ad_video_free_bonus"; // the video that can be watched before the hourly bonus
    using Type = ExternalContentVO::TypeEnum;
    using Record = std::shared_ptr<ExternalContentVO>;
    using Open = std::function<bool(const Record& record)>; // false: there was nothing to show
    enum Occasion { Moment = 1, Personal = 2, LowBalance = 4, JustPopups = 8, JustPigBank = 16 };

    static Offers& Instance() { return Service<Offers>(); }
    Offers();
    void Set(Type type, Open open) { m_Openers[type] = std::move(open); }
    // Everything that is meant for this moment. True when a promotion was among it.
    bool Show(eTriggerType trigger, int gameID = TriggerSet::AnyGame, Occasion occasion = Moment) const;
    bool Show(const Record& record) const;           // a single record
    bool ShowFeatured(Type type, int feature) const; // records with this feature id, which banners name. True when one opened
    bool Opens(Type type) const { return m_Openers.contains(type); }
    bool IsForLowBalance() const { return m_ForLowBalance; } // what opens now is shown because the player can't pay, and tells him so
    Act Turn() const { return m_Turn; }                      // of what opens now

    std::function<void(bool chips)> OpenShop; // empty until the shop has registered
    std::function<bool()> OpenBonus;          // a bonus that the player can collect; false when there is none now
    // Offers coins for watching a video; false when there is none now. Before a bonus the video adds to it, and `without` gives the bonus
    // alone to a player who declines.
    std::function<bool(AdsConfigVO::EAdsTrigger when, std::function<void()> without)> OpenVideo;
    std::function<bool()> IsStoreReady; // the shop raises ShopStateEvent when it is
    // For features that sell something of their own: the product's price with its currency, empty when it isn't for sale, and the
    // purchase itself.
    std::function<std::string(const Value& product)> PriceOf;
    std::function<void(const Value& product, std::function<void(bool bought)> done)> Buy;

private:
    std::map<Type, Open> m_Openers;
    mutable bool m_ForLowBalance = false;
    mutable Act m_Turn = Act::Asked;
};
