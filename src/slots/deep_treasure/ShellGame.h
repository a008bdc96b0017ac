#pragma once
#include "slots/BonusGame.h"

// Shells show their prizes, close, and are shuffled. The player opens one, and finds what the server has chosen.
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
    std::vector<Vec2> m_Places; // of the shells before they are shuffled
    bool m_Ready = false;       // the player can open one
};
