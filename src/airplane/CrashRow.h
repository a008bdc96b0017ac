#pragma once
#include "engine/Graphic.h"
#include "ui/widgets/RowList.h"

// What became of a bet or of a flight. Its colour says how far it came.
class CrashRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(double multiplier); // 0: nothing yet
    void Show(const std::string& name, double stake, double multiplier);

    Ref<Text> m_Name, m_Bet, m_Mult;  // where there are any
    std::vector<Ref<Object>> m_Bands; // up to 2, up to 10, beyond
};
