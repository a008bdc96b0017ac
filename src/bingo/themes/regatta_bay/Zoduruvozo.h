#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/themes/regatta_bay/RegattaEvents.h"
#include "bingo/themes/regatta_bay/ZoduruvozoBuffManager.h"
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"

class CopBuffPanel;
class RegattaServer;

// Regatta Bay. Each bet is played with an advantage for some rounds. When it is used up, Play opens the dice board, where a piece
// hops on to the next one.
class Zoduruvozo final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    const ZoduruvozoBuffManager& Buffs() const { return m_Buffs; }

    // ---- For the dice board and the race. False: another request still waits for its answer, or for an error
    bool CallGetBuff(const std::string& action);
    bool CallBoatGame(const std::string& action, int boatIndex = -1);
    void OnAccept();                                // the player takes what he has rolled
    bool LacksChips(int price, const char* action); // and tells everybody

    void Awake() override;

    TemplateRef m_BuffPanel; // the dice board
    Ref<Object> m_PanelParent;

protected:
    std::unique_ptr<SFSBingoImpl> MakeServer() override;
    void Spin() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    bool Covers(const events::ServerEBEvent& e) const override;
    void OnPhase() override;
    bool Retries() override;
    void Refused() override;

private:
    void UseBet(); // the advantage of the present bet is the one that counts
    void ShowBuff(bool isNew);
    void GoToBoard(); // the round waits for the dice
    void LoadBuffPanel();
    void WarnOfOtherBet(int rounds);
    void OnServerLogin(const events::ServerLoginEvent& e);
    void onBetChange(const events::GBBetChangeEvent&)
    {
        if (m_Status.phase == Phase::Idle) UseBet();
    }
    void OnServerUpdateBuff(const events::ServerZoduruvozoReceiveBuffEvent& e);
    void OnServerBoatStart(const events::ZoduruvozoBoatStartEvent& e);
    void OnServerBoatGetTurbo(const events::ZoduruvozoBoatGetTurboEvent& e);
    void OnServerBoatGameOver(const events::ZoduruvozoBoatOverEvent& e);

    RegattaServer* m_Server = nullptr;
    ZoduruvozoBuffManager m_Buffs;
    Ref<CopBuffPanel> buffPanel;
    int lastBet = 0; // that a round was played at
    bool m_SpinsWhenKnown = false, m_AtBoard = false;
};
