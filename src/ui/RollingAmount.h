#pragma once
#include "engine/Component.h"
#include "engine/Sound.h"
#include "engine/Tween.h"
#include <string>

class Text;
class VOSource;

// A number on its object's text that counts to where it is told, with a sound that repeats meanwhile: balances, wins, jackpots.
//
//   win.Roll(500);                    a roll that still runs first jumps to its end
//   balance.Stop(); balance.Roll(9);  here it goes on from the number that is shown
class RollingAmount : public Component {
public:
    static void Register(ComponentTypes& types);
    double CurrentAmount() const { return m_CurrentAmount; }
    void SetAmount(double amount); // at once, and ends a roll
    void Roll(double to, float seconds = 2, bool sound = true);
    void RollFromZero(double to, float seconds)
    {
        SetAmount(0);
        Roll(to, seconds);
    }
    void RollAnew(double to, float seconds) // silently, from the number that is shown
    {
        Stop();
        Roll(to, seconds, false);
    }
    void Finish() { m_LabelTween.Complete(); }
    void Stop() { m_LabelTween.Kill(); }
    void Clear(); // shows nothing, and begins at 0 next time
    bool Rolling() const { return m_LabelTween.Running(); }
    void updateTxt();

    Clip m_BalanceSound;
    std::string m_BalanceSoundKey; // the key of a sound of the open machine, in place of the above
    std::string m_Suffix;          // written behind the number: <sprite="icons/coin">
    bool m_ShowsZero = true;       // false: Roll(0) is ignored

protected:
    virtual std::string Format(double amount) const; // 1,200,001
    double m_CurrentAmount = 0;

private:
    void StartSound();
    Tween m_LabelTween;
    double m_Target = 0;
};
