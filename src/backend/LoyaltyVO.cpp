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

std::string LoyaltyVO::PrivilegeName(std::string_view key) { return Localize("privilege_" + Utils::LowerCase(key)); }

std::string LoyaltyVO::ShownPrivilege(const Value& privilege)
{
    if (!privilege) return "–";
    if (auto share = PrivilegeShare(privilege)) return "+" + Utils::ConverToPercentage(*share);
    std::string key = "privilege_" + Utils::LowerCase(privilege.TextView());
    return Utils::UpperCase(Localization::Instance().Has(key) ? Localize(key) : privilege.Text());
}

std::string LoyaltyVO::GetLoyaltyName(int level) { return Localize("loyalty_l" + std::to_string(std::min(level, Highest))); }
Sprite LoyaltyVO::GetLoyaltyIcon(int level) { return AssetManager::Instance().GetLoyaltyIcon(std::min(level, Highest)); }
