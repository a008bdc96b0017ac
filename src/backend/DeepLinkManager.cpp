#include "backend/DeepLinkManager.h"
#include "backend/AnalyticsManager.h"
#include "core/Utils.h"
#include "engine/Http.h"
#include <algorithm>

namespace {
constexpr const char* HandedOver = "link"; // a file
}

bool DeepLinkManager::HandOver(const Folder& player, std::string_view link)
{
    return player.Write(HandedOver, link, Folder::Access::Private);
}

bool DeepLinkManager::TakeOver(const Folder& player)
{
    auto link = player.Read(HandedOver);
    if (!link) return false;
    player.Remove(HandedOver);
    Open(*link);
    return true;
}

void DeepLinkManager::Open(std::string_view link)
{
    Table told = Utils::GetQueryString(link.substr(std::min(link.find('?'), link.size())));
    Bonus_id = UrlDecoded(told["bonus_id"].TextView());
    Referrer = UrlDecoded(told["referrer"].TextView());
    Email_code = UrlDecoded(told["email_code"].TextView());
    LobbyDestination = UrlDecoded(told["lobby"].TextView());
    if (!Referrer.empty()) AnalyticsManager::Instance().InstallReferrer = Table{{"referrer", Referrer}};
}
