#pragma once
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "slots/SlotMachine.h"
#include "slots/classic_reels/UIJackpotClassicSlot.h"

// Classic Reels: three reels of one row, and a lever that spins and stops them. When the first two may become a great win, the third one
// rolls on in suspense.
class ClassicSlot final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    int BIG_WIN = 20;                                  // a great pattern pays at least this number of bets
    std::vector<std::string> m_StopSounds;             // keys of sounds, one for each reel; each spin mixes them anew
    std::vector<Ref<UIJackpotClassicSlot>> m_Jackpots; // the smallest first

protected:
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e) override;
    void OnReelLanded(int reel) override;
    void OnWin() override;

private:
    void onLogin(const events::ServerLoginEvent& e);
    int Promises(int reels) const; // the greatest prize that these first reels can still win, in bets
};
