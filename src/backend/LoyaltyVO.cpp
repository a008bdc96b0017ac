#include "backend/LoyaltyVO.h"
#include "core/AssetManager.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr int Highest = 6;
}

Value LoyaltyVO::Privileges(int level) const
{
    const Value& all = PrivilegeDictionary();
    return all.Size() == 0 ? Value() : all[std::min(std::size_t(std::max(level, 0)), all.Size() - 1)];
}

std::optional<double> LoyaltyVO::PrivilegeShare(const Value& privilege)
{
    double share = privilege.Number(std::nan(""));
    return std::isnan(share) ? std::nullopt : std::optional(share);
}

// The backend may send texts of its own, under the plain key, also for privileges that are newer than the game.
std::string LoyaltyVO::PrivilegeText(std::string_view key, std::string_view otherwise)
{
    const auto& texts = Localization::Instance();
    std::string theirs = Utils::LowerCase(key), own = "privilege_" + theirs;
    return texts.Has(theirs) ? texts.Get(theirs) : texts.Has(own) ? texts.Get(own) : std::string(otherwise);
}

std::string LoyaltyVO::PrivilegeName(std::string_view key) { return PrivilegeText(key, key); }
std::string LoyaltyVO::PrivilegeDetails(std::string_view key) { return PrivilegeText(std::string(key) + "_des", ""); }

std::string LoyaltyVO::ShownPrivilege(const Value& privilege)
{
    if (!privilege) return "–";
    if (auto share = PrivilegeShare(privilege)) return "+" + Utils::ConverToPercentage(*share);
    return Utils::UpperCase(PrivilegeText(privilege.TextView(), privilege.TextView()));
}

bool LoyaltyVO::Grants(const Value& privilege)
{
    if (auto share = PrivilegeShare(privilege)) return *share > 0;
    return privilege && privilege.TextView() != "no" && privilege.TextView() != "close";
}

std::string LoyaltyVO::GetLoyaltyName(int level) { return Localize("loyalty_l" + std::to_string(std::min(level, Highest))); }
Sprite LoyaltyVO::GetLoyaltyIcon(int level) { return AssetManager::Instance().GetLoyaltyIcon(std::min(level, Highest)); }
