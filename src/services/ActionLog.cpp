#include "services/ActionLog.h"
#include "backend/SocialImpl.h"
#include "engine/Json.h"
#include "shop/OfferContents.h"

namespace {
constexpr std::size_t AtATime = 40;
}

ActionLog::ActionLog()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ActionLog::OnPopup);
    bus.AddListener(*this, &ActionLog::OnPopupClosed);
    bus.AddListener(*this, &ActionLog::OnBet);
    bus.AddListener(*this, &ActionLog::OnLogout);
}

void ActionLog::Add(Table action)
{
    action.Set("game_id", SocialImpl::Instance().MachineID);
    action.Set("time", std::int64_t(Storage::Instance().ServerTime));
    auto bank = SocialImpl::Instance().LastContent<BankVO>(SocialImpl::Content::bank);
    if (bank && !bank->Segment.empty()) action.Set("crm_segment", bank->Segment);
    m_Actions.push_back(std::move(action));
    if (m_Actions.size() >= AtATime) Send();
}

void ActionLog::Send()
{
    if (m_Actions.empty() || !SocialImpl::Instance().IsLoggedIn()) return;
    SocialImpl::Instance().callAPI("track_mobile_log.php", {}, {{"json", WriteJson(std::exchange(m_Actions, {}))}}, 0).InBackground();
}
