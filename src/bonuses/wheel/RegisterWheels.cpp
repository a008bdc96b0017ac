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
    types.Register<PrizeWheel, PrizeReveal>();
    types.Register<StagePopup, WheelPopup>();

    using Type = ExternalContentVO::TypeEnum;
    for (Type type : {Type::wheel, Type::wheel_purchased}) ExternalContentVO::Register<WheelVO>(type);
    for (auto type : {RewardItem::RewardType::wheel, RewardItem::RewardType::wheel_purchased}) RewardItem::SetGrant(type, Own);
    ClickBehaviours::Instance().Set(eOnClickBehaviour::open_wheel, [](const PopupVO&) {
        if (auto sale = WheelOffer::OnSale()) sale->Open();
        else if (auto shop = Offers::Instance().OpenShop) shop(false);
    });
    LobbyEntry::Instance().Set("purchased wheels", WheelOffer::OpenOwned);
}
