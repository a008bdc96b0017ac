#include "backend/RewardItem.h"
#include "backend/SocialImpl.h"
#include "bonuses/RegisterBonuses.h"
#include "bonuses/wheel/WheelPopup.h"
#include "engine/ComponentTypes.h"
#include "engine/Log.h"
#include "ui/ClickBehaviours.h"
#include "ui/LobbyEntry.h"
#include "ui/Offers.h"
#include "ui/RollingAmount.h"

namespace {

void Own(const RewardItem& reward)
{
    auto wheel = ExternalContentVO::FactoryCreate(ExternalContentVO::TypeEnum::wheel_purchased);
    if (!wheel->Init(reward.Data)) return Log("A wheel that can't be read was given", LogLevel::Warning);
    SocialImpl::Instance().ExternalContents.push_back(std::move(wheel));
    WheelOffer::OpenOwned();
}

}

void RegisterWheels(ComponentTypes& types)
{
    types.Add<PrizeWheel>("PrizeWheel").Field("wedge", &PrizeWheel::m_Wedge).Field("colors", &PrizeWheel::m_Colors).Field("onStop", &PrizeWheel::onStop);
    types.Add<PrizeReveal>("PrizeReveal")
        .Field("animator", &PrizeReveal::m_Animator).Field("amount", &PrizeReveal::m_CoinPrizeAmount).Field("collect", &PrizeReveal::m_CollectButton)
        .Field("patience", &PrizeReveal::m_Patience).Call("RainCoins", &PrizeReveal::RainCoins).Call("CountAmount", &PrizeReveal::CountAmount)
        .Call("ShowCollect", &PrizeReveal::ShowCollect);
    using Popup = WheelPopup;
    types.Add<StagePopup, BasicPopup>("StagePopup").Field("music", &StagePopup::m_Music).Field("lobbyMusic", &StagePopup::m_LobbyMusic);
    types.Add<Popup, StagePopup>("WheelPopup")
        .Field("wheel", &Popup::m_WheelSpinScript).Field("stage", &Popup::m_WheelScreen).Field("prize", &Popup::m_Prize)
        .Field("spin", &Popup::m_SpinButton).Field("price", &Popup::m_Price).Field("close", &Popup::m_CloseButton).Field("promise", &Popup::m_Promise)
        .Field("promised", &Popup::m_BonusText).Field("timer", &Popup::m_TimerPrompt).Field("winSound", &Popup::m_WinStopSound).Field("winMusic", &Popup::m_WinScreenMusic)
        .Call("OnSpin", &Popup::OnSpin).Call("OnCollect", &Popup::OnCollect).Call("OnLeave", &Popup::OnLeave);

    using Type = ExternalContentVO::TypeEnum;
    for (Type type : {Type::wheel, Type::wheel_purchased}) ExternalContentVO::Register<WheelVO>(type);
    for (auto type : {RewardItem::RewardType::wheel, RewardItem::RewardType::wheel_purchased}) RewardItem::SetGrant(type, Own);
    SocialImpl::OpenFreeWheel = [] { WheelOffer::Free().Open(); };
    ClickBehaviours::Instance().Set(eOnClickBehaviour::open_wheel, [](const PopupVO&) {
        if (auto sale = WheelOffer::OnSale()) sale->Open();
        else if (auto shop = Offers::Instance().OpenShop) shop(false);
    });
    LobbyEntry::Instance().Set("purchased wheels", WheelOffer::OpenOwned);
}
