#pragma once
#include "multibingo/BallRail.h"

class Text;

// The balls of a room's running round. Each new one rolls in, is counted and called aloud. A room that calls none for too long counts
// as lost, and the game looks for a new line.
class RoomBalls final : public Component {
public:
    static void Register(ComponentTypes& types);
    const std::vector<int>& Drawn() const { return m_Drawn; } // in this round, in the order in which they came
    BallRail& Rail() const { return *m_Rail; }

    void BeginRound();
    void Show(std::vector<int> balls); // all that were drawn before the player came in
    bool Add(int number);              // false: it was drawn before
    void RollAway();                   // the round is over
    void Await(float seconds);         // a ball has been due for these seconds
    void StopWaiting() { m_Waited = 0; }

    Ref<BallRail> m_Rail;
    Ref<Text> m_Count;
    float m_Patience = 15; // seconds without a ball after which the line counts as lost; 0: never

private:
    void ShowCount();
    std::vector<int> m_Drawn;
    float m_Waited = 0; // seconds since the last ball; below 0: the round's first ball has yet to come
};
