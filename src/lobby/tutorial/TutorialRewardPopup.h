#pragma once
#include "engine/Graphic.h"
#include "engine/Sound.h"
#include "models/TutorialManager.h"
#include "ui/BasicPopup.h"

// Shows what a lesson gives: the welcome gift, the prize of a first level. The lesson is over when this popup has closed.
class TutorialRewardPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Init(TutorialStep& step, double coins, double chips);
    void ClosePopup() override;
    void Start() override;

    Ref<Text> m_Coins, m_Chips;
    Ref<Text> m_Level; // the player's
    Clip m_Sound;
    float m_ClosesAfter = 0; // seconds; 0: the player closes it with its button

private:
    Ref<TutorialStep> m_Step;
};
