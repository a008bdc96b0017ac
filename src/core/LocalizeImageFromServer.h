#pragma once
#include "core/SpriteManager.h"
#include "core/events/Bonuses.h"
#include "core/events/Shop.h"
#include <string>
#include <vector>

// A picture that the server chooses: a sheet's entry of the name that the open offer has, by default the paid wheel's. It
// changes when the offer does, and shows the default entry once the offer is bought.
class LocalizeImageFromServer final : public LocalizeImage {
public:
    void Awake() override;
    void UpdateImageIcon();                                        // reads the offer again

    bool LoadAssetBundle = true;                                   // off: only the pictures of its languages
    SpriteAssetBundleType spriteAssetType = SpriteAssetBundleType::btnicon_asset;
    std::string m_DefaultSpriteName;
    std::string m_PopupName = "wheel";                             // the offer's type in the login data

private:
    struct Product { std::string ID, EventName = "empty"; double StartPurchaseTime = 0; bool PurchasedStatus = false; };
    friend const Fields<Product>& FieldsOf(Product*);
    void OnPurchased(const events::SetpProductPurchasedState&);
    void OnStartTime(const events::SetProductStartPurchaseTime&);
    void ReadOffer();
    void Follow();                                                 // once a second
    void ShowEntry();
    int FindOpenProduct() const;                                   // -1: none

    std::vector<Product> ProductList;
    int m_CustomProduct = -1;
};
