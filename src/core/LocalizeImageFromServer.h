#pragma once
#include "core/SpriteManager.h"
#include "core/events/Products.h"
#include <string>
#include <vector>

// A picture that the server chooses: the entry of a sheet that is named as the open offer's event, by default the paid wheel's.
// It changes when the offer does. Without one, and once it is bought, the default entry is shown.
class LocalizeImageFromServer final : public LocalizeImage {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void UpdateImageIcon(); // reads the offer again

    SpriteAssetBundleType spriteAssetType = SpriteAssetBundleType::btnicon_asset;
    std::string m_DefaultSpriteName;
    std::string m_PopupName = "wheel"; // the offer's type in the login data

    struct Product {
        std::string ID, EventName = "empty";
        double StartPurchaseTime = 0;
        bool PurchasedStatus = false;
    };

private:
    void OnPurchased(const events::SetpProductPurchasedState&);
    void OnStartTime(const events::SetProductStartPurchaseTime& event);
    void ReadOffer();
    Product* FindOpenProduct(); // null: the offer has none
    std::string WantedEntry();
    void Follow(); // looks once a second whether the offer has changed
    void Show() override;

    std::vector<Product> ProductList;
    std::string m_SpriteName; // the entry that was asked for last
};
const Fields<LocalizeImageFromServer::Product>& FieldsOf(LocalizeImageFromServer::Product*);
