#include "backend/LoyaltyVO.h"
#include "core/AssetManager.h"
#include "core/Localization.h"
#include <algorithm>

namespace {
constexpr int Highest = 6;
}

std::string LoyaltyVO::GetLoyaltyName(int level) { return Localize("loyalty_l" + std::to_string(std::min(level, Highest))); }
Sprite LoyaltyVO::GetLoyaltyIcon(int level) { return AssetManager::Instance().GetLoyaltyIcon(std::min(level, Highest)); }
