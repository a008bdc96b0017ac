#pragma once
#include "bonuses/wheel/PrizeWheel.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"
#include "slots/BonusGame.h"

// The game of Little Devil: two wheels turn together, then the player turns a medal over. All three numbers are multiplied.
class DevilGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Spin();            // once
    void Choose(int medal); // from 0, when the wheels stand
    std::optional<OpenedBonus> Read(const slots::BonusGame& rules, const events::ServerSpinEvent& e) override;

    Ref<PrizeWheel> m_Inner, m_Outer;
    std::vector<Ref<Object>> m_Medals; // each has a "Value" text
    Ref<Text> m_Sum;                   // 2 x 3 x 5
    Ref<Text> m_Hint;                  // what there is to do, and then what it comes to
    Ref<Object> m_SpinButton;

    void Start() override;

protected:
    void OnOpen() override;

private:
    void Stopped();
    void TurnOver(Object& medal, int value, bool his);
    Routine Count();
    void Tell();
    slots::BonusGame m_Told; // with the medals of the server
    int m_Known = 0;         // of the three numbers
    bool m_Spins = false, m_Chosen = false;
};
