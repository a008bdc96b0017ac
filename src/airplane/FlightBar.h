#pragma once
#include "airplane/AirPlaneServer.h"
#include "airplane/FlightBet.h"
#include "engine/Button.h"
#include "engine/Graphic.h"

class AirPlaneMachine;
class TextField;

// One of the player's two bars: he chooses a stake, bets and cashes out, or lets the bar do both by itself.
class FlightBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    const FlightBet& Bet() const { return m_Bet; }
    double Stake() const { return m_Chosen; } // 0: none yet
    void Show();                              // call it after each change of the bet or of the flight's phase
    void ChooseStake(int level);
    void TakeSteps();
    void Open() { m_Bet.Open(); }   // a new flight takes bets
    bool BetsAgain();               // if it bets by itself. False: the player has too few coins, and it has stopped
    void Follow(double multiplier); // the flight has reached this multiplier
    void Join(const std::string& uuid, int stake, bool cashed);
    void SetTarget(double multiplier); // at which the server cashes out

    bool TakeBet(const events::UpdateBetDataEvent& bet); // false: it belongs to the other bar
    bool TakeCashOut(const events::UpdateCashOutDataEvent& out);
    bool TakeError(bool shown);
    bool RefuseCashOut(bool late); // false: it belongs to the other bar

    void OnBet();
    void OnLongBet(); // from now on it bets on every flight
    void StopAuto();
    void OnCashOut() { CashOut(m_Multiplier); }
    void More() { ChooseStake(m_Level + 1); }
    void Less() { ChooseStake(m_Level - 1); }
    void AskTarget();
    void TakeTarget();
    void CloseTarget();
    void DropTarget();
    void CloseResult();

    void Awake() override { m_Bet = FlightBet(m_Index); }
    void Start() override;

    int m_Index = 0; // the number of the bar, which the server knows
    Ref<Button> m_BetButton, m_CashOutButton, m_AddButton, m_SubButton, m_AutoCash;
    Ref<Object> m_Waiting, m_CancleButton, m_Armed, m_AutoCashWindow, m_Result, m_ErrorBox;
    Ref<Text> m_BetCoinText, m_CashOutDataText, m_WaitingText, m_CancleText, m_CashText, m_ResultPrize, m_ResultMultiplier, m_ErrorText;
    Ref<TextField> m_CashInputField;
    Clip m_WinClip, m_GreatWinClip;

private:
    AirPlaneMachine& Machine() const;
    bool Bets(); // if it may now. False: the player has too few coins
    void CashOut(double multiplier);
    void TellTarget(double target) const;
    Routine ShowResult();
    void Complain(const char* text);
    Routine ShowError();

    FlightBet m_Bet;
    int m_Level = 0;     // the place of the bet among the steps
    double m_Chosen = 0; // the stake
    double m_Multiplier = 1;
    RoutineHandle m_Shown, m_Blinks;
};
