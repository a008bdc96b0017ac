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

// The bonus that a link promises. None: the backend doesn't offer it, or it was collected.
std::shared_ptr<BonusVO> getBonusVO(std::string_view bonus_id);
Request& CallCollectBonusLink(const std::string& bonus_id); // SocialBonusLinkCollectedEvent

// A present of the backend's under a cover that the player rubs off.
class ScratchCard final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void ShowLinkBonus(const std::shared_ptr<const BonusVO>& bonus); // waits for its turn; nothing for an empty one
    void OnScratch(double share);
    void Collect();

    Ref<ScratchImage> m_Mask;
    Ref<Image> m_Picture;
    Ref<Text> m_Amount;
    Ref<Object> m_CollectBtn, m_Hint; // afterwards, and until then
    Ref<Animator> m_Animator;
    std::vector<Sprite> m_Pictures; // by kind of reward
    float m_EndRate = 0.5f;         // the share that has to be gone

private:
    void ShowItem(const RewardItem& item);
    std::string m_BonusID;
    RewardItem::RewardType m_Type{};
    bool m_Erased = false;
};
