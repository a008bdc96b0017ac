#pragma once
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/GameMachine.h"
#include "gameshell/Presses.h"
#include "poker/BonusMeter.h"
#include "poker/DealButtons.h"
#include "poker/DoubleUp.h"
#include "poker/PokerCards.h"
#include "poker/PokerRows.h"
#include "poker/PokerServer.h"
#include "rules/PerBet.h"

// Video poker with a joker. Play on the bar always deals: if cards are held, the round goes on with them; if none are held, the round
// ends, its win is paid, and a new one begins.
//
//   deal -> cards turn -> winners, holds, row, buttons -> deal again, take, gamble, or buy the lock that some deals ask for
class PokerMachine final : public GameMachine {
public:
    static void Register(ComponentTypes& types);
    int Units() const override { return 1; }
    double GetTotalPrize() const override { return m_TotalWin; }
    const poker::Machine& Rules() const { return m_Rules; }
    bool CallSpin() override; // false also when all cards are held: nothing is left to deal

    void TakePrize();
    void OnClickGamble();
    void BuyPokerLock();

    bool BetweenRounds() const { return m_Deal == 0 && Status().phase == Phase::Idle; }
    // Holds what is worth it after this deal, and marks what has won.
    CheckedHand Judge(const std::vector<PokerCardInfo>& hand, int deal, double win);
    void ClearTable(); // takes all marks and holds away; the cards stay
    void ShowPoints(); // of the bonus meter, at this bet

    void Awake() override;
    void Start() override;
    void LateUpdate() override;

    Ref<PokerCards> m_PokerHoldManager;
    Ref<PokerRows> m_Rows;
    Ref<DealButtons> m_BonusButtons;
    Ref<BonusMeter> m_BonusSlider;
    Ref<DoubleUp> m_BonusGame;

protected:
    void ConnectToServer() override;
    void Spin() override { Deal(false); }
    void Refused() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    void SetCurrentBet(int bet) override;

private:
    int Price() const; // of a deal; 0: a free spin pays for it
    void Deal(bool free);
    void CallRoundOver();
    bool AsksInGamble() const;
    void DealNext();
    void Rest(); // the cards are open, and the player decides what comes next
    Routine ShowDeal();
    Routine LookAtBonus();
    Routine ShowPick(bool won, double prize);
    void ReadPoints(const Value& amounts);

    void onLogin(const events::ServerLoginEvent& e);
    void onStop(const events::UIStopClicked&) { m_PokerHoldManager->Hurry(); }
    void onFreeDeal(const events::SuperPokerUIFreeSpinClicked&);
    void onHalfPrize(const events::SuperPokerOnHalfPrize& e);
    void onSelectColor(const events::SuperPokerOnSelectColor& e);
    void onBuyedPokerLock(const events::SuperPokerOnBuyedPokerLock& e);

    SFSSuperPokerImpl* m_Server = nullptr;
    poker::Machine m_Rules;
    int m_Deal = 0;           // the number of the deal in this round, from 1; 0: no round runs
    double m_TotalWin = 0;    // what the player can take or gamble now
    double m_SeenWin = 0;     // what this round's last deal had won
    bool m_MayGamble = false; // the server tells so with each deal
    std::vector<PokerCardInfo> m_Hand;
    int m_LockPrice = 0;                                          // chips; 0: the server hasn't told it
    bool m_LockNeeded = false;                                    // holding costs chips now
    bool m_FreeDeal = false;                                      // the lock was bought, so the next deal is free
    enum class Next { None, Deal, FreeDeal } m_Next = Next::None; // what follows as soon as the round is over
    int m_NextPrice = 0;                                          // coins, when the player asked for it
    PerBet<int> m_Points;                                         // of the bonus meter
    bool m_SpinDim = false, m_BetDim = false;                     // the last things that the bar was told
};
