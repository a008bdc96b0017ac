#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Tween.h"

// The window that rises behind the bar and tells what a new level brought. The next round sends it away.
class LevelUpPopup final : public Component {
public:
    static void Register(ComponentTypes& types);
    static bool Tells();                                       // of the player's new level. The first one has a popup of its own
    void Show(float loyaltyPointsBonus, double newHighestBet); // 0: the highest bet is still the same
    bool IsUp() const { return m_IsUp; }

    Ref<Object> m_LevelUpWindow;                                // lies at its hidden place, and is as high as its rows
    Ref<Object> m_MaxBet, m_LevelUpBonus, m_LoyaltyPointsBonus; // the rows
    Ref<Text> m_NexMaxBet, m_LevelUpBonusText, m_LoyaltyBonusText;
    float m_Below = 0; // above 0: it comes down from the upper edge instead, by this much

    void Start() override;

private:
    template<class Event> void onPlay(const Event&);
    void Rise();
    Vec2 orgPosition;
    bool m_IsUp = false;
    Tween m_WindowTweenSequence;
};
