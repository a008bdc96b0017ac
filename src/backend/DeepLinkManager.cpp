#include "backend/DeepLinkManager.h"
#include "backend/AnalyticsManager.h"
#include "core/Utils.h"
#include "engine/Http.h"
#include <algorithm>

void DeepLinkManager::Open(std::string_view link)
{
    Table told = Utils::GetQueryString(link.substr(std::min(link.find('?'), link.size())));
    Bonus_id = UrlDecoded(told["bonus_id"].TextView());
    Referrer = UrlDecoded(told["referrer"].TextView());
    Email_code = UrlDecoded(told["email_code"].TextView());
    LobbyDestination = UrlDecoded(told["lobby"].TextView());
    if (!Referrer.empty()) AnalyticsManager::Instance().InstallReferrer = Table{{"referrer", Referrer}};
}
