#include "core/LocalizeImageFromServer.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"

const Fields<LocalizeImageFromServer::Product>& FieldsOf(LocalizeImageFromServer::Product*)
{
    using Product = LocalizeImageFromServer::Product;
    static const Fields<Product> fields =
        Fields<Product>()
            .Add("product_id", &Product::ID)
            .Add("event_name", &Product::EventName)
            .Add("start_purchase_time", &Product::StartPurchaseTime)
            .Add("is_purchased", &Product::PurchasedStatus);
    return fields;
}

void LocalizeImageFromServer::Register(ComponentTypes& types)
{
    types.Add<LocalizeImageFromServer, LocalizeImage>("LocalizeImageFromServer")
        .Field("sheet", &LocalizeImageFromServer::spriteAssetType)
        .Field("entry", &LocalizeImageFromServer::m_DefaultSpriteName)
        .Field("offer", &LocalizeImageFromServer::m_PopupName)
        .Call("UpdateImageIcon", &LocalizeImageFromServer::UpdateImageIcon);
}

void LocalizeImageFromServer::Awake()
{
    Events::Instance().AddListener(*this, &LocalizeImageFromServer::OnPurchased);
    Events::Instance().AddListener(*this, &LocalizeImageFromServer::OnStartTime);
    InvokeRepeating("Follow", 1, 1, [this] { Follow(); });
    ReadOffer();
    LocalizeImage::Awake();
}

void LocalizeImageFromServer::UpdateImageIcon()
{
    ReadOffer();
    Show();
}

void LocalizeImageFromServer::ReadOffer()
{
    ProductList.clear();
    auto add = [this](const Value& from) {
        Product product;
        bool sold = from["googlePlayID"] && from["hash"] && from["items"] && ReadRecord(from, product);
        if (sold) ProductList.push_back(std::move(product));
        return sold;
    };
    const Value& contents = ReadLoginData("external_contents.list");
    for (std::size_t i = 0; i < contents.Size(); ++i) {
        const Value offer = contents[i];
        if (offer["type"].Text() != m_PopupName) continue;
        if (offer["product"]) add(offer["product"]);
        for (std::size_t k = 0; k < offer["products"].Size() && add(offer["products"][k]); ++k) {}
        return;
    }
}

// The first that may be bought now, else the first.
LocalizeImageFromServer::Product* LocalizeImageFromServer::FindOpenProduct()
{
    for (Product& product : ProductList)
        if (product.StartPurchaseTime <= Storage::Instance().ServerTime) return &product;
    return ProductList.empty() ? nullptr : &ProductList.front();
}

std::string LocalizeImageFromServer::WantedEntry()
{
    const Product* open = FindOpenProduct();
    bool named = open && !open->PurchasedStatus && open->EventName != "null" && open->EventName != "empty";
    return Utils::LowerCase(named ? open->EventName : m_DefaultSpriteName);
}

void LocalizeImageFromServer::Show()
{
    m_SpriteName = WantedEntry();
    SpriteManager::Instance().GetSprite(*this, spriteAssetType, m_SpriteName, [this, name = m_SpriteName](const Sprite& sprite) {
        if (name == m_SpriteName) Put(sprite); // unless another one was asked for meanwhile
    });
}

void LocalizeImageFromServer::Follow()
{
    if (WantedEntry() != m_SpriteName) Show();
}

void LocalizeImageFromServer::OnPurchased(const events::SetpProductPurchasedState&)
{
    if (Product* open = FindOpenProduct()) open->PurchasedStatus = true;
    Follow();
}

void LocalizeImageFromServer::OnStartTime(const events::SetProductStartPurchaseTime& event)
{
    for (Product& product : ProductList)
        if (product.ID == event.id) {
            product.StartPurchaseTime = event.newtime;
            return;
        }
}
