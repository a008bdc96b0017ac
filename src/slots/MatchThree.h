#pragma once
#include "slots/BonusGame.h"

// Things to turn over, below three of which lies the same prize: that one is won.
class MatchThree final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Pick(int item); // from 0

    Ref<Object> m_Items; // its children; each has "Face", a "Value" text, and an "Open" look if it likes
    std::string m_PickSound, m_ThirdSound;
    bool m_Shuffles = false; // the prizes, before they are laid down

protected:
    void OnOpen() override;

private:
    void Reveal(std::size_t item, bool picked);
    void ShowRest();
    std::vector<int> m_Below;            // coins of each item, -1 while nobody knows
    std::size_t m_Next = 0, m_Third = 0; // of the prizes; that which ends it
    bool m_Over = false;
};
