#pragma once
#include "backend/PurchaseEvents.h"
#include "shop/OfferContents.h"
#include "shop/OfferItem.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"
#include "ui/ServerPicture.h"
#include <vector>

// An offer of the backend, with the time that is left: a picture with a price, a product with what it brings, a choice, a chain. Its
// template is part of the game or comes with the offer's art.
class OfferPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static bool Open(const std::shared_ptr<ExternalContentVO>& offer); // false: there is nothing to show
    void OnBuy();

    void Start() override;
    void ClosePopup() override;

    Ref<Countdown> m_Timer;
    std::vector<Ref<OfferItem>> m_Items; // one for each product; the others are hidden
    Ref<ServerPicture> m_Picture;        // the picture that the offer brings
    Ref<Object> m_ExtraCoinEffect;       // shows if the player's loyalty level adds to the amount
    Ref<Text> m_PurchaseBonus;
    Ref<Object> m_TooLittle; // shows if the player has just tried to buy something that he can't pay

private:
    void Leave(); // without UIPromotionClose, as it wasn't the player who declined
    void ShowTime();
    void AskWhatIsLeft();
    void OnTimes(const events::SocialPOTimerUpdatedEvent&) { ShowTime(); }
    std::shared_ptr<TimedOffer> m_Offer;
};
