#pragma once
#include "bonuses/wheel/PrizeWheel.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"
#include "slots/BonusGame.h"

// The game of Little Devil: two wheels turn together, then the player turns a medal over. All three numbers are multiplied.
class DevilGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Spin();
    void Choose(int medal); // turns over this medal, from 0; the wheels must have stopped
    std::optional<OpenedBonus> Read(const slots::BonusGame& rules, const events::ServerSpinEvent& e) override;

    Ref<PrizeWheel> m_Inner, m_Outer;
    std::vector<Ref<Object>> m_Medals; // each has a "Value" text
    Ref<Text> m_Sum;                   // 2 x 3 x 5
    Ref<Text> m_Hint;                  // what the player can do, and then how the win comes about
    Ref<Object> m_SpinButton;

    void Start() override;

protected:
    void OnOpen() override;

private:
    void Stopped();
    void TurnOver(Object& medal, int value, bool chosen);
    Routine Count();
    void Tell();     // shows the numbers that are known
    int m_Known = 0; // how many of the three numbers are known
    bool m_Spins = false, m_Chosen = false;
};
