#pragma once
#include "slots/SlotMachine.h"
#include "slots/classic_reels/UIJackpotClassicSlot.h"

// Three reels, one row, and a lever that spins them or stops them early. When the first two already show something great, the third one
// turns on in suspense.
class ClassicSlot final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    int BIG_WIN = 20;                                  // from so many bets on a pattern is great
    std::vector<std::string> m_StopSounds;             // keys; each reel has its own, in another order each time
    std::vector<Ref<UIJackpotClassicSlot>> m_Jackpots; // the first one takes the smallest

protected:
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void OnReelLanded(int reel) override;
    void OnWin() override;

private:
    void onLogin(const events::ServerLoginEvent& e);
    int Promises(int reels) const; // the most that these reels may still become
};
