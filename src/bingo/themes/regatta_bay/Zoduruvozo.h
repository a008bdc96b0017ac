#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/themes/regatta_bay/RegattaEvents.h"
#include "bingo/themes/regatta_bay/ZoduruvozoBuffManager.h"
#include "core/events/Rounds.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"

class CopBuffPanel;
class RegattaServer;

// Regatta Bay. Each bet has an advantage for some rounds. When these are played, Play opens the dice board, which leads to the next
// advantage.
class Zoduruvozo final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    const ZoduruvozoBuffManager& Buffs() const { return m_Buffs; }

    // ---- For the dice board and the race. False: an answer to another request is still missing
    bool CallGetBuff(const std::string& action);
    bool CallBoatGame(const std::string& action, int boatIndex = -1);
    bool AwaitsBuff() const;                        // the server has yet to tell an advantage
    void OnAccept();                                // the player takes the advantage of the cell
    bool LacksChips(int price, const char* action); // if true, chips are offered

    void Awake() override;

    TemplateRef m_BuffPanel; // the dice board

protected:
    std::unique_ptr<SFSBingoImpl> MakeServer() override;
    void Spin() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    bool Covers(const events::ServerEBEvent& e) const override;
    void OnPhase() override;
    bool RetryAfterRefusal() override;
    void Refused() override;

private:
    void UseBet(); // changes to the advantage of the present bet, or asks the server for it
    void AskForBuff();
    void CallBuff(const std::string& action);
    void ShowBuff(bool isNew);
    void GoToBoard(); // opens the dice board before the round begins
    void LoadBuffPanel();
    void WarnOfOtherBet(int rounds);
    void OnServerLogin(const events::ServerLoginEvent& e);
    void onBetChange(const events::GBBetChangeEvent&)
    {
        if (m_Status.phase == Phase::Idle) UseBet();
    }
    void onNumbers(const events::ServerChangeNumberEvent& e);
    void OnServerUpdateBuff(const events::ServerZoduruvozoReceiveBuffEvent& e);
    void OnServerBoatStart(const events::ZoduruvozoBoatStartEvent& e);
    void OnServerBoatGetTurbo(const events::ZoduruvozoBoatGetTurboEvent& e);
    void OnServerBoatGameOver(const events::ZoduruvozoBoatOverEvent& e);

    RegattaServer* m_Server = nullptr;
    ZoduruvozoBuffManager m_Buffs;
    Ref<CopBuffPanel> buffPanel;
    int lastBet = 0;               // the bet of the last round
    int m_AskedBet = 0;            // the bet that the next answer about an advantage belongs to; 0: none is awaited
    bool m_SpinsWhenKnown = false; // the player has pressed Play before the advantage was known
    bool m_AtBoard = false;
};
