#pragma once
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Templates.h"

class RollingAmount;

// Over the machine: how large a win is, in words, while its amount counts up. A tap shows the whole amount, the next one ends it.
class WinCelebration final : public Component {
public:
    Ref<RollingAmount> m_Amount;
    double m_Win = 0;
    float m_Seconds = 3, m_Stays = 1.6f;                       // counting, and then

    void Start() override;
    void OnTap();

private:
    void Leave();
    bool m_Leaving = false;
};

// The celebration that a win of so many bets deserves: data/effect/wins.xml says which. None: it is too small for one.
WinCelebration* CelebrateWin(double amount, double bet);
