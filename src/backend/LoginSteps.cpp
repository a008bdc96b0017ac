#include "backend/LoginSteps.h"
#include "backend/AnalyticsManager.h"
#include "backend/DeepLinkManager.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/QA.h"
#include "core/events/Session.h"
#include "engine/Log.h"
#include <algorithm>

namespace {

void Announce(SocialImpl&, const Value&) { Events::Instance().Raise(events::SocialLoginEvent()); }
void CountFreeGames(SocialImpl&, const Value& login) { FreeGameManager::Instance().Init(login); }
void FindContents(SocialImpl& session, const Value& login) { session.InitExternalContents(login); }
void AskForSeason(SocialImpl& session, const Value&) { session.CallGetClubSeasonData(); }

void MarkNewPlayer(SocialImpl&, const Value& login)
{
    if (!login.Has("is_new")) return;
    auto& analytics = AnalyticsManager::Instance();
    analytics.isOnNoFirstGame = analytics.isOnNoFirstSpin = login["is_new"].Bool();
}

void FindBonusStatus(SocialImpl& session, const Value& login)
{
    const std::string& bonus = DeepLinkManager::Instance().Bonus_id;
    session.BonusStatus = bonus.empty() ? "" : login["bonuses_status"][bonus].Text();
}

// Entries that can't be read are reported and left out.
template<class T> std::vector<T> Records(const Value& list)
{
    std::vector<T> records;
    for (std::size_t i = 0; i < list.Size(); ++i)
        if (T record; ReadRecord(list[i], record)) records.push_back(std::move(record));
    return records;
}

void FindPendingRounds(SocialImpl& session, const Value& login)
{
    session.PendingRoundVOs = Records<PendingRoundVO>(login["claim_bonuses"]);
    if (!session.PendingRoundVOs.empty()) QA::Log("Init PendingRound Successfully");
}

void FindInvites(SocialImpl& session, const Value& login) { session.InviteRewards = Records<InviteRewardVO>(login["invites"]); }

}

LoginSteps::LoginSteps()
{
    for (std::string_view name : Names) m_Steps.emplace_back(name, Build());
    Set("analytics", MarkNewPlayer);
    Set("bonus link", FindBonusStatus);
    Set("contents", FindContents);
    Set("pending rounds", FindPendingRounds);
    Set("invites", FindInvites);
    Set("login event", Announce);
    Set("free games", CountFreeGames);
    Set("clubs", AskForSeason);
}

void LoginSteps::Set(std::string_view name, Build build)
{
    auto step = std::find_if(m_Steps.begin(), m_Steps.end(), [&](const auto& each) { return each.first == name; });
    if (step != m_Steps.end()) step->second = std::move(build);
    else Log("There is no login step \"" + std::string(name) + "\"", LogLevel::Error);
}

void LoginSteps::Run(SocialImpl& session, const Value& login) const
{
    for (const auto& [name, build] : m_Steps) {
        if (!build) continue;
        try {
            build(session, login);
        } catch (...) {
            LogFailure("The login step \"" + std::string(name) + "\"");
        }
    }
}
