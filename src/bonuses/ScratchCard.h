#pragma once
#include "backend/ExternalContentVO.h"
#include "backend/Request.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "engine/ScratchImage.h"
#include "ui/BasicPopup.h"
#include <memory>
#include <string>
#include <vector>

// The bonus that a link promises. Null if the backend doesn't offer it, or if it was collected.
std::shared_ptr<BonusVO> getBonusVO(std::string_view bonus_id);
Request& CallCollectBonusLink(const std::string& bonus_id); // SocialBonusLinkCollectedEvent

// A present under a cover that the player rubs off.
class ScratchCard final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    // Opens a card when it is its turn; does nothing for a bonus without rewards.
    static void ShowLinkBonus(const std::shared_ptr<const BonusVO>& bonus);
    void OnScratch(double share);
    void Collect();

    Ref<ScratchImage> m_Mask;
    Ref<Image> m_Picture;
    Ref<Text> m_Amount;
    Ref<Object> m_CollectBtn, m_Hint; // the first shows when the cover is gone, the second until then
    Ref<Animator> m_Animator;
    std::vector<Sprite> m_Pictures; // a picture for each RewardItem::RewardType
    float m_EndRate = 0.5f;         // the share of the cover that must be rubbed off

private:
    void ShowItem(const RewardItem& item);
    std::string m_BonusID;
    RewardItem::RewardType m_Type{};
    bool m_Erased = false;
};
