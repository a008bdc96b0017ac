#pragma once
#include "core/events/Views.h"
#include "engine/Animator.h"
#include "engine/Component.h"
#include "gameserver/RoundOverEvent.h"
#include "shop/PigBank.h"
#include "shop/ShopEvents.h"
#include "ui/Countdown.h"

class Image;

// The shop's buttons in the lobby and in games: the piggy bank that fills, offers with the time they have left, and a sign while a
// purchase isn't finished. Hidden buttons take no room.
class BuyBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void onDealButton();
    void onBuyPigBank();
    void onProcessing();

    void Start() override;
    void Update() override;

    Ref<Object> m_PigButton, m_DealButton, m_ProcessPurchaseIcon;
    Ref<Image> m_PigCoins;
    Ref<Countdown> m_PigTime, m_DealTime;
    Ref<Animator> m_Light; // shines over the piggy bank when coins come in

private:
    void Refresh();
    void ShowPig();
    void ShowDeal();
    void MaxReached(PigBankVO& bank);
    void OnRound(const events::ServerRoundOverResponseEvent&);
    void OnGame(const events::UIEnterGame& event);
    template<class E> void OnChange(const E&) { Refresh(); }
    double m_DealEnd = 0, m_PigEnd = 0; // dates to which the countdowns run; 0: none runs
    float m_Shown = -1;                 // how full the piggy bank is on the screen, from 0 to 1; -1: it hasn't been shown yet
    bool m_ReachMax = false, m_OffersFullPig = false;
};
