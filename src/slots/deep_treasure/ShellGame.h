#pragma once
#include "slots/BonusGame.h"

// Shells with a prize each: seen, shut and shuffled. The one that is tapped has what the server chose.
class ShellGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Pick(int shell); // from 0

    std::vector<Ref<Object>> m_Shells; // each has "Open" and "Shut" looks and a "Value" text
    std::string m_PickSound;

protected:
    void OnOpen() override;
    void OnBegin() override;

private:
    Routine Shuffle();
    void Show(std::size_t shell, double coins);
    void Shut();
    std::vector<Vec2> m_Places;
    bool m_Ready = false;
};
