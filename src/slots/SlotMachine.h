#pragma once
#include "core/events/Server.h"
#include "gameshell/GameMachine.h"
#include "rules/slots/Machine.h"
#include "slots/LineBar.h"
#include "slots/ScrollReel.h"
#include "slots/SlotServer.h"
#include "slots/BonusGame.h"

// A slot machine: asks its server for spins, rolls its reels to what comes, shows what was won and closes the round once. The server
// decides everything; lines, pays and symbols are those of data/slots/machines that it pays by.
//
//   spin -> reels roll -> each lands -> all rest -> a bonus game, if they opened one, holds the gate -> the win is celebrated -> round over
class SlotMachine : public GameMachine {
public:
    const slots::Machine& Rules() const { return m_Rules; }
    int Units() const override { return m_Rules.PricedLines(int(ActiveLines().size())); }
    double GetTotalPrize() const override { return m_Shown ? m_Win : 0; }

    void Awake() override;
    void Start() override;

    // From one reel to the next, in steps: the first one takes some number between these two.
    struct Plan { int least = 10, most = 14, more = 3; };
    Plan m_Plan;
    std::vector<Ref<ScrollReel>> m_Reels;                          // left to right
    Ref<LineBar> m_Lines;                                          // where the player switches them on and off
    std::string m_RollSound, m_StopSound, m_WinSound;              // keys; the first one goes on until the last reel has landed

protected:
    // ---- What a game may change
    virtual std::unique_ptr<SlotServer> MakeServer() { return std::make_unique<SlotServer>(m_Rules); }
    virtual std::vector<int> ActiveLines() const;                  // from 1
    virtual void OnReelLanded(int reel);
    virtual void OnReelsRest();                                    // shows what was won, and opens a bonus game, which holds the gate
    virtual void OnWin() {}                                        // the round's show is over, also when nothing was won: now its win is celebrated
    void ConnectToServer() override { m_Server = &Line().Open(MakeServer()); }
    void Spin() override { m_Server->CallSpin(CurrentBet(), ActiveLines()); }
    void onServerSpin(const events::ServerSpinEvent& e) override;

    void StopReels();
    void LightWins();                                              // on all lines at once; the other symbols go dark
    void Play(Component& on, const std::string& sound) const;      // of the machine's table

    SlotServer* m_Server = nullptr;
    slots::Machine m_Rules;
    std::vector<int> m_Icons;                                      // of the last spin, row by row
    std::vector<slots::LineWin> m_Wins;
    double m_Win = 0;
    std::optional<OpenedBonus> m_Bonus;

private:
    void ReadBonus(const events::ServerSpinEvent& e);
    void OpenBonus();
    void CollectBonus();
    void onStop(const events::UIStopClicked&) { StopReels(); }
    void ReelRests();
    Routine EndRound();
    int m_Landed = 0, m_Resting = 0;
    bool m_Shown = false;                                          // the reels rest, and what they won is seen
};
const Fields<SlotMachine::Plan>& FieldsOf(SlotMachine::Plan*);
