#pragma once
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "engine/ScrollView.h"
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include <vector>

// A new loyalty level: its sign takes the old one's place, then each privilege that grew counts up.
class LoyaltyLevelupPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void SetUpPopup(int levelBefore, int levelAfter);
    void load() override;

    Ref<Image> m_IconBefore, m_IconAfter;
    Ref<Text> m_LevelName;
    Ref<Animator> m_EffectController;
    TemplateRef m_PrivilegeDescription; // a row with "Name" and "Value"
    Ref<Object> DescriptionParent;
    Ref<ScrollView> m_ScrollRect; // follows the row that counts
    Color m_ColorOnComplete;      // of a value that has changed

private:
    struct Privilege {
        Ref<Text> value;
        Value before, after;
    };
    Routine Celebrate();
    void Count(const Privilege& privilege);
    std::vector<Privilege> m_Privileges;
};
