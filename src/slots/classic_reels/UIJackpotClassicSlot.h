#pragma once
#include "gameserver/JackpotEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/BetEvents.h"
#include "gameshell/Jackpot.h"
#include "rules/slots/Machine.h"

// The jackpot of one pattern: its prize and a pot, both in bets. While the bet is high enough to win the pot, it grows, the faster the
// higher the bet. With a smaller bet it is grey and shows the prize alone.
class UIJackpotClassicSlot final : public UIJackpot {
public:
    struct Pot {
        double minBet = 1, perSecond = 0, most = 0;
    };
    void Init(Pot pot, const slots::Pay& pattern);

protected:
    void onServerLogin(const events::ServerLoginEvent&) override {} // the machine calls Init instead
    void activateJackpotGraphics(bool isActive) override;
    void onServerJackpotUpdateEvent(const events::ServerJackpotUpdateEvent& e) override;
    void onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e) override;

private:
    void RefrshAmount();
    Pot m_Pot;
    std::string m_Pattern;
    int m_Reward = 0;
    double m_ExtraPool = 0, m_LastRefresh = 0;
};
