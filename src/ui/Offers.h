#pragma once
#include "backend/ExternalContentVO.h"
#include "engine/App.h"
#include "models/Adverts.h"
#include <functional>
#include <map>
#include <memory>

// What the backend shows and offers at certain moments: its popups and the shop's offers, in one order everywhere. A feature
// registers how its kind of record is opened; kinds that nobody opens are left out.
//
//   Offers::Instance().Set(Offers::Type::three_po, [](const Offers::Record& record) { return ThreeOfferPopup::Open(record); });
class Offers {
public:
    static constexpr const char* BonusVideo = "popup_ad_video_free_bonus"; // offered before the hourly bonus
    using Type = ExternalContentVO::TypeEnum;
    using Record = std::shared_ptr<ExternalContentVO>;
    using Open = std::function<bool(const Record& record)>; // false: it had nothing to show
    enum Occasion { Moment = 1, Personal = 2, LowBalance = 4, JustPopups = 8, JustPigBank = 16 };

    static Offers& Instance() { return Service<Offers>(); }
    Offers();
    void Set(Type type, Open open) { m_Openers[type] = std::move(open); }
    // All that is meant for this moment. True when a promotion was among it.
    bool Show(eTriggerType trigger, int gameID = TriggerSet::AnyGame, Occasion occasion = Moment) const;
    bool Show(const Record& record) const;           // this one
    bool ShowFeatured(Type type, int feature) const; // those that a banner means by their feature id. True when one opened
    bool Opens(Type type) const { return m_Openers.contains(type); }

    std::function<void(bool chips)> OpenShop; // none until the shop registers
    std::function<bool()> OpenBonus;          // coins that the player may take; false when there are none now
    // Coins for watching an advert: false when there is none now. Before a bonus it adds to that; who says no gets just the bonus.
    std::function<bool(AdsConfigVO::EAdsTrigger when, std::function<void()> without)> OpenVideo;
    std::function<bool()> IsStoreReady; // the shop raises ShopStateEvent when it is
    // How another feature sells something of its own, as the backend describes it: the price with its currency, empty when it can't
    // be had, and the purchase, after which the account has it.
    std::function<std::string(const Value& product)> PriceOf;
    std::function<void(const Value& product, std::function<void(bool bought)> done)> Buy;

private:
    std::map<Type, Open> m_Openers;
};
