#pragma once
#include "slots/BonusGame.h"

// The player opens things until he has found the same prize three times.
class MatchThree final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Pick(int item); // from 0

    Ref<Object> m_Items; // its children are the things; each has "Face" and a "Value" text, and may have "Open"
    std::string m_PickSound, m_ThirdSound;
    bool m_Shuffles = false; // the things are shuffled before; the prizes stay in the order of the server

protected:
    void OnOpen() override;

private:
    void Reveal(std::size_t item, bool picked);
    void ShowRest();
    std::vector<double> m_Below;         // coins of each item; -1: still shut
    std::size_t m_Next = 0, m_Third = 0; // places in the list of prizes: of the next prize, and of the third one that wins
    bool m_Over = false;
};
