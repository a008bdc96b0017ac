#pragma once
#include "backend/LevelEvents.h"
#include "core/events/Balances.h"
#include "engine/Component.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoomEvents.h"
#include "gameshell/LevelUpPopup.h"
#include "ui/BalanceLabels.h"
#include "ui/CoinEvents.h"

// Shows the player's balances on the bar, and claims each level that he has earned. The bar calls Claim when it doesn't disturb a
// round; the controls are dimmed until the level has been celebrated. If the backend refuses it or doesn't answer in time, the
// game goes on, and the next call tries again.
//
//   <LevelUps controls="Controls"/>
class LevelUps final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool Due() const { return m_Due && !m_Busy; }
    bool Busy() const { return m_Busy; } // a level is being claimed or celebrated
    void Claim();

    void Awake() override;
    void Start() override;
    void OnDisable() override;

    Ref<Object> m_Controls;
    bool m_Quiet = false;                        // claims only: another bar on the screen celebrates
    std::string m_Effect = "effect_level_coins"; // the coins of a new level

private:
    void SetBusy(bool busy);
    void Failed();
    Routine Tell(float loyaltyPoints);
    double NewHighestBet() const; // 0: the highest bet is still the same
    void Celebrate();
    void ShowBalances();
    void onUserUpdate(const events::ServerUserUpdateEvent&) { Look(); }
    void onLogin(const events::ServerLoginEvent&) { Look(); }
    void onLevelUp(const events::ServerLevelUpUpdateEvent& event);
    void onShown(const events::UpdateCoinBalanceViewEvent& event);
    void onCoins(const events::CoinOnLevelUpAnimation&) { ShowBalances(); }
    void onPrize(const events::SocialBonusLinkCollectedEvent& event)
    {
        if (event.paid) ShowBalances();
    }
    void Look();

    Ref<CoinBalanceLabelViewPresenter> m_Coins;
    Ref<ChipBalanceLabel> m_Chips;
    Ref<LevelUpPopup> m_Window;
    RoutineHandle m_Telling;
    bool m_Due = false, m_Busy = false;
    double m_HighestBet = 0; // before the new level
};
