#pragma once
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "engine/ScrollView.h"
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include <vector>

// Celebrates a new loyalty level: its sign replaces the old one, then each privilege counts up to its new value.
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
    Ref<ScrollView> m_ScrollRect; // scrolls to the row that counts
    Color m_ColorOnComplete;      // the color of values that have changed

private:
    struct Privilege {
        Ref<Text> value;
        Value before, after;
    };
    Routine Celebrate();
    void Count(const Privilege& privilege);
    std::vector<Privilege> m_Privileges;
};
