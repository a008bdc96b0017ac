#include "shop/WebPay.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/ComponentTypes.h"
#include "engine/Http.h"
#include "engine/Links.h"
#include "engine/Log.h"
#include "engine/Object.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {

const LoginValue<bool> IsZembra{"is_zembra", false};

constexpr float Every = 5; // seconds between two requests for new payments

using enum eLocalizationLanguages;

bool SpeaksPortuguese()
{
    auto language = Localization::Instance().CurrentLanguage();
    return language == Portuguese || language == PortuguesePT;
}

// The player knows that he is to pay in the browser. From now on the game looks for his payment.
void WaitForPayment()
{
    EffectManager::Instance().AddEffect(EffectNameConstants::m_EffectWaitSecretPurchase);
    CallGetSecretPurchase();
}

void TellPaymentPage(Reply& reply)
{
    if (!reply.data.Has("id") || !reply.data.Has("pay_url")) return;
    std::string id = reply.data["id"].Text(), url = reply.data["pay_url"].Text();
    if (id.empty()) Log("OnCallGetProductHashZembra  paymentId IsNullOrEmpty");
    if (url.empty()) Log("OnCallGetProductHashZembra  pay_url    IsNullOrEmpty");
    Events::Instance().Raise(events::UIGetZembraPurchaseHashComplete(id, url));
}

void CountPurchases(Reply& reply) { Storage::Instance().ThisMonthPurchasedCount = int(reply.Integer("this_month_purchase_count")); }

Request& SecretPurchase(const char* type, Table more, std::optional<Once> once = {})
{
    more.Set("type", type);
    return SocialImpl::Instance().callAPI("secret_purchase.php", {}, std::move(more), -1, std::move(once));
}

}

const Fields<WebPay::ChannelVO>& FieldsOf(WebPay::ChannelVO*)
{
    using Channel = WebPay::ChannelVO;
    static const Fields<Channel> fields =
        Fields<Channel>().Add("country", &Channel::m_Country).Add("pay_name", &Channel::m_PayName).Add("channel_id", &Channel::m_ChannelID);
    return fields;
}

void WebPay::Register(ComponentTypes& types)
{
    types.Add<WebPay>("WebPay")
        .Field("pix", &WebPay::m_Pix)
        .Field("channels", &WebPay::m_BuyBtnList)
        .Call("OnClickBuy", &WebPay::OnClickBuy);
}

std::vector<WebPay::ChannelVO> WebPay::GetCountryList()
{
    const LoginValue<std::vector<ChannelVO>> all{"zembra_channel_id", {}};
    auto own = all.Get();
    std::string country = Country;
    std::erase_if(own, [&](const ChannelVO& channel) { return channel.m_Country != country; });
    return IsZembra ? own : std::vector<ChannelVO>();
}

bool WebPay::MayPayAtOnce() { return SocialImpl::Instance().GetUserVO().IsSecretPo && SpeaksPortuguese(); }

void WebPay::Init(std::shared_ptr<ProductVO> product)
{
    m_ProductVo = std::move(product);
    bool sold = m_ProductVo && !m_ProductVo->IsFree && m_ProductVo->GetIsUnLock() && !m_ProductVo->IsSoldOut();
    auto channels = sold ? GetCountryList() : std::vector<ChannelVO>();
    if (m_Pix) m_Pix->object().SetActive(sold && MayPayAtOnce());
    for (const auto& button : m_BuyBtnList) button->object().SetActive(false);
    for (const ChannelVO& channel : channels) // the buttons come in the order of the channels, not in that of the template
        for (const auto& button : m_BuyBtnList)
            if (Utils::LowerCase(button->object().Name()) == Utils::LowerCase(channel.m_PayName)) {
                button->object().SetActive(true);
                button->object().MoveLast();
            }
}

void WebPay::OnClickBuy(std::string payName)
{
    if (!m_ProductVo) return Log("m_ProductVo == null", LogLevel::Error);
    auto product = m_ProductVo;
    auto channels = GetCountryList();
    auto channel =
        std::ranges::find(channels, Utils::LowerCase(payName), [](const ChannelVO& each) { return Utils::LowerCase(each.m_PayName); });
    SocialImpl& session = SocialImpl::Instance();
    PopupManager::Instance().closeAll();
    if (payName.empty()) {
        CallGetProductHash(product->Hash)
            .InBackground()
            .OnEnd(session, [page = Ref<TextPopup>(ShowMessage("wait_pix", WaitForPayment))](Request::Result result) {
            if (result == Request::Result::Ok) return;
            // No payment page will open, so there is nothing to wait for.
            if (page) page->ClosePopup();
            EffectManager::Instance().removeByName(EffectNameConstants::m_EffectWaitSecretPurchase);
            SocialImpl::TellFailure();
        });
    } else if (channel != channels.end()) CallZembraGetProductHash(*product, *channel).ShowBusy().InBackground();
}

Request& CallZembraGetProductHash(const ProductVO& product, const WebPay::ChannelVO& channel)
{
    return SecretPurchase("get_product_hash",
        {{"user_id", Storage::Instance().UserID.Get()}, {"hash", product.Hash}, {"pay_name", channel.m_PayName},
            {"channel_id", channel.m_ChannelID}, {"orderAmount", product.Price}, {"orderCurrency", product.Currency},
            {"flag", "checkWheel"}})
        .Always(TellPaymentPage);
}

Request& CallGetProductHash(const std::string& productHash)
{
    return SecretPurchase(
        "get_product_hash", {{"user_id", Storage::Instance().UserID.Get()}, {"hash", productHash}, {"flag", "checkWheel"}})
        .Always([](Reply& reply) {
        if (std::string id = reply.data["id"].Text(); !id.empty())
            Events::Instance().Raise(events::UIGetSecretBankPurchaseHashComplete(id));
    });
}

std::vector<events::UISecretBankPurchaseComplete::Payment> ReadPayments(const Value& list)
{
    std::vector<events::UISecretBankPurchaseComplete::Payment> payments;
    for (std::size_t i = 0; i < list.Size(); ++i) {
        const Value one = list[i];
        payments.push_back({one["pending_id"].Int(), one["credit"].Number(), one["type"].Text(), one["product_id"].Text()});
    }
    return payments;
}

Request& CallGetSecretPurchase()
{
    return SecretPurchase("get_pending_purchase", {{"user_id", Storage::Instance().UserID.Get()}}).Ok([](Reply& reply) {
        Events::Instance().Raise(events::UISecretBankPurchaseComplete(ReadPayments(reply.data["purchase_pending"])));
    });
}

void LookForLatePayments()
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    if (user.IsSecretBank || user.IsSecretPo || IsZembra) CallGetSecretPurchase().InBackground();
}

Request& CallCollectSecretBankItem(int pendingID)
{
    return SecretPurchase("collect_pending_purchase", {{"pending_id", pendingID}}, Once{})
        .ShowBusy()
        .TellsItself()
        .Ok(replies::RewardsWithEffects, replies::Tell<events::UIPurchaseCoinsCollect, events::ServerUserUpdateEvent>, replies::Loyalty,
            CountPurchases);
}

void OpenWebBank()
{
    auto language = Localization::Instance().CurrentLanguage();
    const char* code = SpeaksPortuguese() ? "pt" : language == English ? "en" : language == Spanish ? "es" : "";
    PopupManager::Instance().closeAll();
    ShowMessage("wait_secret_bank", WaitForPayment);
    OpenLink(SocialImpl::ApiURL() + "special_bank.htm?user_id=" + UrlEncoded(Storage::Instance().UserID.Get()) + "&lang=" + code);
}

// The wait

void WaitSecretPurchaseEffect::Register(ComponentTypes& types)
{
    types.Add<WaitSecretPurchaseEffect, Control>("WaitSecretPurchaseEffect")
        .Field("times", &WaitSecretPurchaseEffect::m_AutoCheckMaxCount)
        .Field("refresh", &WaitSecretPurchaseEffect::m_RefreshBtn)
        .Call("Refresh", &WaitSecretPurchaseEffect::Refresh)
        .Call("Close", &WaitSecretPurchaseEffect::Close);
}

void WaitSecretPurchaseEffect::Start()
{
    OverTheGame::Start();
    Events::Instance().AddListener(*this, &WaitSecretPurchaseEffect::OnPaid);
    StartRoutine(Poll());
}

Routine WaitSecretPurchaseEffect::Poll()
{
    for (int i = 0; i < m_AutoCheckMaxCount; ++i) {
        co_await RealSeconds(Every);
        CallGetSecretPurchase().InBackground();
    }
    Close();
}

void WaitSecretPurchaseEffect::Refresh()
{
    m_RefreshBtn->SetInteractable(false);
    Invoke("Unlock", Every, [this] { m_RefreshBtn->SetInteractable(true); });
    CallGetSecretPurchase().InBackground();
}

void WaitSecretPurchaseEffect::OnPaid(const events::UISecretBankPurchaseComplete& event)
{
    if (!event.purchase_pending.empty()) Close();
}

void WaitSecretPurchaseEffect::Close() { object().Destroy(); }

// However this one ends, the effect may show again.
void WaitSecretPurchaseEffect::OnDestroy()
{
    if (auto* effects = app().scene.First<EffectManager>()) effects->WaitPurchaseCount = 0;
}
