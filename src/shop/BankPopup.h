#pragma once
#include "engine/TextField.h"
#include "engine/Toggle.h"
#include "shop/OfferItem.h"
#include "ui/BasicPopup.h"
#include <vector>

// The bank: packages of coins and of chips, the cheapest first, and what the player's loyalty adds to them.
class BuyCoinsPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void Open(bool chips); // tells the player why, if nothing can be bought now
    void InitBankTab(int tab);    // 0: coins, 1: chips
    void OnClick();               // the cross that closes it
    void OnWebBank();

    void Start() override;
    void Update() override;

    Ref<Toggle> m_CoinToggle, m_ChipToggle;
    Ref<Object> m_NewCoinBank, m_LegacyCoinBank, m_ChipBank; // the first two lay out the coins differently; the backend chooses one
    std::vector<Ref<OfferItem>> m_SingleOffers, m_SingleOffersLegacy, m_SingleChipOffers;
    Ref<Object> m_Boost;
    Ref<Text> m_BoostPercentage;
    Ref<Image> m_LoyaltyIcon;
    Ref<Object> secretBankBtn; // shows while there is no hourly bonus to collect

private:
    static void plotItems(const std::vector<Ref<OfferItem>>& rows, eProductType type);
    bool m_Chips = false;
};
