#include "shop/OfferPopup.h"
#include "backend/SocialImpl.h"
#include "core/AssetManager.h"
#include "core/Busy.h"
#include "core/DownloadManager.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Log.h"
#include "engine/Object.h"
#include "shop/ShopEvents.h"
#include "ui/Offers.h"
#include "ui/PopupManager.h"
#include <algorithm>
#include <memory>

using Type = ExternalContentVO::TypeEnum;

namespace {

constexpr const char* PicturePopup = "popup_dynamic_image_promotion";
constexpr float LeastPause = 2; // seconds between two requests for the number of products that are left

const char* AssetOf(Type type)
{
    if (type == Type::po) return "popup_dynamic_mx_promotion";
    if (type == Type::three_po) return "popup_three_promotion";
    return "popup_super_offer";
}

// Files of bundles end with their platform: "po_night_android" has the bundle "po_night".
std::string BundleOf(const std::string& file) { return file.substr(0, std::min(file.find("_android"), file.find('.'))); }

}

void OfferPopup::Register(ComponentTypes& types)
{
    types.Add<OfferPopup, BasicPopup>("OfferPopup")
        .Field("timer", &OfferPopup::m_Timer)
        .Field("items", &OfferPopup::m_Items)
        .Field("picture", &OfferPopup::m_Picture)
        .Field("extra", &OfferPopup::m_ExtraCoinEffect)
        .Field("bonus", &OfferPopup::m_PurchaseBonus)
        .Field("tooLittle", &OfferPopup::m_TooLittle);
}

bool OfferPopup::Open(const std::shared_ptr<ExternalContentVO>& record)
{
    auto offer = std::dynamic_pointer_cast<TimedOffer>(record);
    if (!offer || offer->ProductList.empty() || !offer->GetIsOpen()) return false;
    PopupManager& popups = PopupManager::Instance();
    std::string file = offer->FileName();
    bool picture = Utils::IsImageExtension(file);
    std::string asset = picture ? PicturePopup : AssetOf(offer->Type), name = asset + offer->ID;
    if (popups.HasPopup(name) || (picture && !DownloadManager::Read(file))) return false;

    auto show = [offer, name, low = Offers::Instance().IsForLowBalance(), act = Offers::Instance().Turn()](const TemplateRef& from) {
        if (PopupManager::Instance().HasPopup(name)) return;
        auto* popup = dynamic_cast<OfferPopup*>(PopupManager::Instance().Open(from, {.name = name, .act = act}));
        if (!popup) return;
        popup->m_Offer = offer;
        if (popup->m_TooLittle) popup->m_TooLittle->SetActive(low);
    };
    if (picture) {
        show(TemplateRef(std::string("popups/") + PicturePopup));
        return true;
    }
    auto busy = std::make_shared<Busy>();
    AssetManager::Instance().GetAssetBundleByName(AssetManager::Instance(), BundleOf(file), asset, [busy, show](const TemplateRef& found) {
        busy->Release();
        show(found);
    }, [busy, show, file, asset] {
        busy->Release();
        if (TemplateRef found = AssetManager::Instance().GetDownloadedAsset(file, asset)) show(found);
    });
    return true;
}

void OfferPopup::Start()
{
    if (!m_Offer) return ClosePopup();
    bool isOver = !m_Offer->GetOpenForTime(); // it can end while the popup waits for its turn
    if (isOver || (m_Picture && !m_Picture->ShowFile(m_Offer->FileName()))) return Leave();
    if (m_Picture) m_Picture->onExpired.Add(*this, &OfferPopup::Leave);
    for (std::size_t i = 0; i < m_Items.size(); ++i) {
        bool has = i < m_Offer->ProductList.size();
        m_Items[i]->object().SetActive(has);
        if (has) m_Items[i]->Init(m_Offer->ProductList[i], int(i));
    }
    const ProductVO& first = *m_Offer->ProductList.front();
    const LoyaltyVO loyalty = SocialImpl::Instance().LoyaltyVO();
    double bonus = first.Type == eProductType::PromotionChips ? loyalty.PurchaseChipsBonus() : loyalty.PurchaseBonus();
    if (m_ExtraCoinEffect) m_ExtraCoinEffect->SetActive(bonus > 0);
    if (m_PurchaseBonus) m_PurchaseBonus->SetText("+" + Utils::ConverToPercentage(bonus));
    ShowTime();
    if (m_Timer) m_Timer->onEnd.Add(*this, &OfferPopup::Leave);
    Events::Instance().AddListener(*this, &OfferPopup::OnTimes);
    AskWhatIsLeft();
    if (auto promotion = std::dynamic_pointer_cast<PromotionVO>(m_Offer)) Events::Instance().Raise(events::UIPromotionOpen(promotion));
}

void OfferPopup::ShowTime()
{
    if (!m_Timer || !m_Offer) return;
    if (m_Offer->ExpiredTime > 0) m_Timer->Run(m_Offer->ExpiredTime);
    else m_Timer->Stop();
}

void OfferPopup::AskWhatIsLeft()
{
    bool any = false;
    for (const auto& product : m_Offer ? m_Offer->ProductList : std::vector<std::shared_ptr<ProductVO>>()) {
        if (product->CountDown < 0) continue;
        any = true;
        CallUpdateCountDownOfPo(product->ID, [id = product->ID](int left) {
            Events::Instance().Raise(events::UpdateProductCountDownEvent(id, left));
        }).InBackground();
    }
    const LoginValue<float> pause{"count_down_refresh_time", LeastPause};
    if (any) Invoke("Left", std::max(pause.Get(), LeastPause), [this] { AskWhatIsLeft(); });
}

// A promotion makes room for the store's window. A chain stays open, so that the player can buy the next step.
void OfferPopup::OnBuy()
{
    auto promotion = std::dynamic_pointer_cast<PromotionVO>(m_Offer);
    if (!promotion) return;
    Events::Instance().Raise(events::UIPromotionClickBuy(promotion));
    Leave();
}

void OfferPopup::Leave()
{
    m_Offer.reset();
    ClosePopup();
}

void OfferPopup::ClosePopup()
{
    if (auto promotion = std::dynamic_pointer_cast<PromotionVO>(std::exchange(m_Offer, nullptr)); promotion && object().Active())
        Events::Instance().Raise(events::UIPromotionClose(promotion));
    BasicPopup::ClosePopup();
}
