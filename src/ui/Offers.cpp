#include "ui/Offers.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "models/TutorialManager.h"
#include "ui/DynamicImagePopup.h"

namespace {

using Type = Offers::Type;

struct Source {
    Type type;
    int occasions;
    bool gated = true, sells = true; // gated: not shown on the first day. sells: not shown to players who can't buy
};
constexpr Source Sources[] = {
    {Type::popup, Offers::Moment | Offers::JustPopups, true, false},
    {Type::three_po, Offers::Moment | Offers::Personal | Offers::LowBalance},
    {Type::rolling_po, Offers::Moment | Offers::Personal | Offers::LowBalance},
    {Type::secret_po, Offers::Moment | Offers::Personal},
    {Type::po, Offers::Moment | Offers::Personal | Offers::LowBalance},
    {Type::pig_bank, Offers::Moment | Offers::Personal | Offers::JustPigBank, false, false},
};

bool IsOfLobby(eTriggerType trigger) { return trigger == eTriggerType::enter_lobby || trigger == eTriggerType::back_to_lobby; }

bool IsHeldBack(eTriggerType trigger)
{
    const auto& tutorial = TutorialManager::Instance();
    return (IsOfLobby(trigger) && !tutorial.IsFinish(TutorialManager::po_enter_lobby)) || tutorial.HaveUnlockSystem();
}

}

Offers::Offers()
{
    Set(Type::popup, [](const Record& record) { return DynamicImagePopup::Open(std::static_pointer_cast<PopupVO>(record)); });
}

bool Offers::Show(eTriggerType trigger, int gameID, Occasion occasion) const
{
    const SocialImpl& session = SocialImpl::Instance();
    bool always = occasion == LowBalance, heldBack = !always && IsHeldBack(trigger), promoted = false;
    bool mayBuy = IsStoreReady && IsStoreReady() && (always || !session.GetUserVO().IsUserPurchaseBlocked.Get());
    m_ForLowBalance = always;
    m_Turn = occasion == Moment && !IsOfLobby(trigger) ? Act::News : Act::Asked; // the lobby has an order of its own
    for (const Source& source : Sources) {
        auto open = m_Openers.find(source.type);
        if (open == m_Openers.end() || !(source.occasions & occasion) || (source.gated && heldBack) || (source.sells && !mayBuy)) continue;
        for (const Record& record : session.ContentsOf(source.type)) {
            if (!record->Triggers.IsValid(trigger, gameID) || !record->GetOpenForTime()) continue;
            QA::Log((source.sells ? "promotion enter lobby: " : "popup enter lobby: ") + record->FileName());
            if (open->second(record) && source.type == Type::po) promoted = true;
        }
    }
    m_ForLowBalance = false;
    m_Turn = Act::Asked;
    return promoted;
}

bool Offers::Show(const Record& record) const
{
    auto open = m_Openers.find(record->Type);
    return open != m_Openers.end() && open->second(record);
}

bool Offers::ShowFeatured(Type type, int feature) const
{
    auto open = m_Openers.find(type);
    bool any = false, always = type == Type::popup; // popups can be opened outside their time, too
    if (open != m_Openers.end())
        for (const Record& record : SocialImpl::Instance().ContentsOf(type))
            if (record->FeatureId == std::to_string(feature) && (always || record->GetOpenForTime())) any = open->second(record) || any;
    return any;
}
