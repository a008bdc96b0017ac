#pragma once
#include "gameshell/Jackpot.h"
#include "rules/slots/Machine.h"

// The jackpot of one pattern: what it pays and a pot above that, both in bets. It grows while the bet is high enough to win it, the
// faster the higher the bet; else it is grey and shows what the pattern pays alone.
class UIJackpotClassicSlot final : public UIJackpot {
public:
    struct Pot {
        double minBet = 1, perSecond = 0, most = 0;
    };
    void Init(Pot pot, const slots::Pay& pattern);

protected:
    void onServerLogin(const events::ServerLoginEvent&) override {} // the machine tells each its own: Init
    void onGBBetChangeEvent(const events::GBBetChangeEvent& e) override;
    void activateJackpotGraphics(bool isActive) override;
    void onServerJackpotUpdateEvent(const events::ServerJackpotUpdateEvent& e) override;
    void onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e) override;

private:
    void RefrshAmount();
    Pot m_Pot;
    std::string m_Pattern;
    int m_Reward = 0;
    double m_ExtraPool = 0, m_CurrentBet = 1, m_LastRefresh = 0;
};
