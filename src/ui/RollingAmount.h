#pragma once
#include "engine/Component.h"
#include "engine/Sound.h"
#include "engine/Tween.h"
#include <string>

class Text;
class VOSource;

// A number on its object's text that counts to where it is told, with a sound that repeats meanwhile: balances, wins, jackpots.
//
//   win.Roll(500);                    from where it stands; a roll to another amount first jumps to its own end
//   balance.Stop(); balance.Roll(9);  or stops where it is
class RollingAmount : public Component {
public:
    static void Register(ComponentTypes& types);
    double CurrentAmount() const { return m_CurrentAmount; }
    void SetAmount(double amount); // at once; a roll under way is over
    void Roll(double to, float seconds = 2, bool sound = true);
    void RollAnew(double to, float seconds)
    {
        Stop();
        Roll(to, seconds, false);
    } // silently, from where it stands
    void Finish() { m_LabelTween.Complete(); }
    void Stop() { m_LabelTween.Kill(); }
    void Clear(); // an empty text, and 0
    bool Rolling() const { return m_LabelTween.Running(); }
    void updateTxt();

    Clip m_BalanceSound;
    std::string m_BalanceSoundKey; // else this sound of the open bingo machine
    std::string m_Suffix;          // behind the number: <sprite="icons/coin">
    bool m_ShowsZero = true;       // else a 0 changes nothing: there is no roll to it

protected:
    virtual std::string Format(double amount) const; // 1,200,001
    double m_CurrentAmount = 0;

private:
    void StartSound();
    Tween m_LabelTween;
    double m_Target = 0;
};
