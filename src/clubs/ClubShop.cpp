#include "clubs/ClubShop.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubSeason.h"
#include "clubs/ClubSystem.h"
#include "clubs/ClubWidgets.h"
#include "clubs/chat/UIClubChatView.h"
#include "core/QA.h"
#include "engine/ComponentTypes.h"

namespace {
constexpr float Patience = 6; // seconds
}

void ClubShop::Register(ComponentTypes& types)
{
    types.Add<ClubShop>("ClubShop").Call("TryUpdateSeasonInfo", &ClubShop::TryUpdateSeasonInfo);
}

ClubSystem& ClubShop::View() const { return *object().Get<ClubSystem>(); }

void ClubShop::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ClubShop::OnBuyClubIconSuccess);
    bus.AddListener(*this, &ClubShop::OnBuyClubEmotionSuccess);
    bus.AddListener(*this, &ClubShop::OnUpdateSeasonInfo);
}

bool ClubShop::CanPay(const IconSettingVo* price) const
{
    if (!price) return false;
    bool coins = price->PriceCoins > 0 && Storage::Instance().Coins < price->PriceCoins;
    if (coins || (price->PriceDinero > 0 && Storage::Instance().Chips < price->PriceDinero)) {
        RunLowBalance(coins ? "coin" : "chip", "buy_club_icon");
        return false;
    }
    View().StartLoad(); // one purchase at a time
    return true;
}

void ClubShop::BuyIcon(int id)
{
    if (CanPay(ClubModel::Get()->ClubIconSettingData.GetSettingVo(id))) View().Server()->BuyClubIcon(id);
}
void ClubShop::BuyEmotion(int id)
{
    if (CanPay(ClubModel::Get()->ClubEmotionSettingData.GetSettingVo(id))) View().Server()->BuyClubEmotion(id);
}

void ClubShop::OnBuyClubIconSuccess(const events::OnBuyClubIconSuccess& event)
{
    View().OnLoaded();
    if (event.result) return;
    QA::LogError("OnBuyClubIcon: " + event.message);
    View().ShowErrorPopup(event.message);
}

void ClubShop::OnBuyClubEmotionSuccess(const events::OnBuyClubEmotionSuccess&) { View().OnLoaded(); }

// The season

void ClubShop::TryUpdateSeasonInfo()
{
    m_tryOpenSeasonUI = true;
    if (!::TryUpdateSeasonInfo()) return OnUpdateSeasonInfo({});
    View().StartLoad();
    AwaitSeason();
}

void ClubShop::AwaitSeason()
{
    Invoke("Season", Patience, [this] { OnUpdateSeasonInfo({}); });
}

void ClubShop::OnUpdateSeasonInfo(const events::ServerUpdateSeasonInfo&)
{
    CancelInvoke("Season");
    View().OnLoaded();
    if (View().m_Room && View().m_Room->object().Active()) View().m_Room->UpdateSeason();
    if (std::exchange(m_tryOpenSeasonUI, false)) View().Open("Season");
}
