#pragma once
#include "engine/Graphic.h"
#include "ui/widgets/RowList.h"

// A row for a past flight or a bet, with its multiplier. The colour tells how high that is.
class CrashRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(double multiplier); // 0: not cashed out yet
    void Show(const std::string& name, double stake, double multiplier);

    Ref<Text> m_Name, m_Bet, m_Mult;  // a row can do without some of these
    std::vector<Ref<Object>> m_Bands; // for multipliers up to 2, up to 10, and above
};
