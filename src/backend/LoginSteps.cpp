#include "backend/LoginSteps.h"
#include "backend/AnalyticsManager.h"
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

void MarkNewPlayer(SocialImpl&, const Value& login)
{
    auto& analytics = AnalyticsManager::Instance();
    analytics.TellReferrer();
    if (!login.Has("is_new")) return;
    analytics.isOnNoFirstGame = analytics.isOnNoFirstSpin = login["is_new"].Bool();
}

}

LoginSteps::LoginSteps()
{
    for (std::string_view name : Names) m_Steps.emplace_back(name, Build());
    Set("analytics", MarkNewPlayer);
    Set("contents", FindContents);
    Set("login event", Announce);
    Set("free games", CountFreeGames);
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
