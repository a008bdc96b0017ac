#pragma once
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "rules/slots/Ladder.h"
#include "slots/SlotMachine.h"

// Treasure Deal: three reels that rest on two icons or on one, and a ladder that goes up with each lost round. Its two games, locks with
// free spins and boxes with a prize, ask the server at each tap.
class VuvuzivUredez final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    std::vector<Ref<Object>> m_Steps;    // of the ladder; each has a "Light" and its "Times"
    Ref<Text> m_Multiplier;              // "x3": what multiplies the wins of the next round
    std::vector<Ref<Object>> m_PayMarks; // beside the reels, in the order of the machine's icons; each has a "Light" and its "Prize"

protected:
    void OnConnected() override;
    std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e) override;
    void OnLineLit(const slots::LineWin& win) override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    void onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e) override;

private:
    void onBetChanged(const events::GBBetChangeEvent&) { ShowLadder(); }
    void onLogin(const events::ServerLoginEvent&);
    int Lost() const { return CurrentBet() == m_SpinBet ? m_Lost : 0; } // rounds lost in a row at the present bet
    int NextFactor() const;                                             // multiplies the wins of the next round
    void ShowLadder();
    void ShowPays();
    void MarkPay(int icon); // -1: none
    void TellJackpot();
    slots::Ladder m_Ladder; // of the server, if it tells one
    int m_Lost = 0;         // rounds in a row, at the bet of the last one
    bool m_WasFree = false;
    double m_JackpotInBox = 0; // coins of the last box, if the server says only there that they are the jackpot
};
