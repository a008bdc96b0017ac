#pragma once
#include "slots/BonusGame.h"

// Penalties. The server has decided which kicks are goals; the ball flies past the keepers or into the arms of one. The force of a kick
// changes only how it looks.
class ShotGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Kick(int force);

    Ref<Object> m_Ball, m_Goal; // the ball flies into the goal
    Ref<Object> m_Keepers;      // each child is a keeper with "Calm" and "Beaten" looks
    Ref<Object> m_Marks;        // each child stands for a kick, and has "Goal" and "Miss" looks
    Ref<Object> m_Prize;        // a text that rises from the goal
    std::string m_KickSound, m_GoalSound, m_MissSound;
    float m_Crossing = 3; // seconds that a keeper takes from post to post

    void Update() override;

protected:
    void OnOpen() override;
    void OnBegin() override { m_Ready = true; }

private:
    Vec2 Aim(bool goal) const;
    void Arrive();
    void NextKick();
    Object* KeeperNear(float x) const;
    std::size_t m_Next = 0;
    bool m_Ready = false;
    double m_Sum = 0;
    float m_Time = 0;
    Ref<Object> m_Field;   // holds the ball unless it's in the net
    Vec2 m_Spot, m_Target; // where the ball lies before a kick; where it flies to
    Ref<Object> m_Diver;   // the keeper who jumps for the ball
};
