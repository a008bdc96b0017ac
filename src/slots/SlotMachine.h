#pragma once
#include "core/events/Rounds.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "gameshell/GameMachine.h"
#include "gameshell/Presses.h"
#include "slots/BonusGame.h"
#include "slots/FreeSeries.h"
#include "slots/FreeSpins.h"
#include "slots/LineBar.h"
#include "slots/ScrollReel.h"
#include "slots/SlotBonus.h"
#include "slots/SlotServer.h"
#include "slots/SmallJackpot.h"
#include "slots/Suspense.h"
#include "slots/WinShow.h"

// A slot machine: asks its server for spins, rolls its reels to what comes, shows what was won and closes the round once. The server
// decides everything; lines, pays and symbols are those of data/slots/machines that it pays by.
//
//   spin -> reels roll -> each lands -> all rest -> a bonus game, if they opened one, holds the gate -> the win is celebrated -> round over
//
// Wins, free spins, bonus games and suspense have a class each.
class SlotMachine : public GameMachine {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Start() override;

    const slots::Machine& Rules() const { return m_Rules; }
    int Units() const override { return m_Rules.PricedLines(int(ActiveLines().size())); }
    double GetTotalPrize() const override { return m_Shown ? m_Win : 0; }
    void Pull(); // the lever: spins, or stops the reels

    // ---- For the machine's bonus games
    SlotServer& Server() const { return *m_Server; }
    FreeSeries& Series() { return m_Free; }
    bool Pays(int chips, const std::string& action); // false: the player has too few. The bar takes them away at once

    std::vector<Ref<ScrollReel>> m_Reels; // from left to right
    struct Plan {
        int least = 10, most = 14, more = 3; // steps of the first reel; how many more each further reel takes
        float step = 0.12f, apart = 0.1f;    // seconds: of a step, and by which each reel sets off later than its neighbour
    };
    Plan m_Plan; // the pace of the reels
    Suspense m_Suspense;
    struct FreeReels {
        std::vector<int> reels, icons;
    };
    FreeReels m_FreeReels; // reels, from 1, that shine in free spins; then they roll with these icons, if there are any
    ShowStyle m_ShowStyle;
    Ref<LineBar> m_Lines;    // switches lines on and off, and draws them
    Ref<Object> m_LinePrize; // shows what the lit line has won
    Ref<Object> m_Joy;       // shown while a win is lit
    Ref<Object> m_Lever;
    std::vector<std::string> m_About;                 // further rows of its help: "lantern" has a picture in the game's folder, and texts
    std::string m_RollSound, m_StopSound, m_WinSound; // keys of sounds; the first one is heard until the last reel has landed
    struct Louder {
        double from = 0; // bets on a line
        std::string sound;
    };
    std::vector<Louder> m_Louder; // sounds of greater wins, the smallest first

protected:
    // ---- What a game may change
    virtual void OnConnected() {} // called when the server is there, also after a lost line: here the game says which replies it hears
    virtual std::vector<int> ActiveLines() const;                                  // the numbers of the lines that are played, from 1
    virtual slots::CellSet WildCells(const events::ServerSpinEvent&) { return 0; } // something wild stands on them in this round
    // Changes icons into what they become after they have landed.
    virtual void ChangeIcons(const events::ServerSpinEvent&, std::vector<int>& /*icons*/) {}
    virtual std::vector<slots::LineWin> ReadWins(const events::ServerSpinEvent& e, const std::vector<int>& icons); // as they are in the end
    virtual std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e) { return m_SlotBonus.Read(e); }
    virtual void BeforeReels() { StartReels(); } // the answer is there; a game may show something before the reels turn
    virtual void OnReelLanded(int reel);
    virtual void OnReelsRest();                      // shows what was won, and opens a bonus game, which holds the gate
    virtual void OnBonusOver() {}                    // the player has seen all of it
    virtual void OnWin() {}                          // everything is shown, also when nothing was won: now the win is celebrated
    virtual void LightCell(int cell);                // this cell has won
    virtual void OnLineLit(const slots::LineWin&) {} // called when this line is lit alone
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;

    void Spin() override { m_Server->CallSpin(CurrentBet(), ActiveLines()); }
    slots::CellSet Openers() const;                  // the cells that have opened a game or won free spins
    double CoinsOf(const slots::LineWin& win) const; // 0: the server hasn't told what its lines pay
    double LinesWon() const;
    void StartReels();
    bool IsFreeSpin() const { return m_Free.Runs(); }

    SlotServer* m_Server = nullptr;
    slots::Machine m_Rules;
    // ---- The last round
    std::vector<int> m_Icons; // row by row. Some may be newer than this game, which leaves their places empty
    std::vector<slots::LineWin> m_Wins;
    std::optional<OpenedBonus> m_Bonus;
    double m_Win = 0;
    double m_LinesPaid = 0; // the part of it that the server doesn't count to a bonus game
    int m_SpinBet = 0;
    int m_Factor = 1; // by which its wins are multiplied

private:
    friend class SlotBonus;
    friend class FreeSeries;
    friend class WinShow;
    void ConnectToServer() override;
    void Refused() override;
    void onStop(const events::UIStopClicked&) { StopReels(); }
    void onLogin(const events::ServerLoginEvent& e);
    void onBet(const events::GBBetChangeEvent& e);
    void onSmallJackpot(const events::ServerSmallJackpotWinEvent& e) { AddJackpot(e.jackpot); }
    bool Celebrates() const; // what the round has won, now or with all free spins
    double RoundPrice() const { return double(m_SpinBet) * Units(); }
    std::vector<int> StripOf(std::size_t reel) const; // the icons with which a reel rolls; blanks are left out
    std::string WordOn(int icon) const;               // the key of the word on the icon's ribbon; empty: it has none
    void StopReels();                                 // reels that haven't started yet will land at once
    void OnReelRests();
    void ShowRound(); // shows what the lines have won, and opens the bonus game
    const std::string& WinSound() const;
    void EndWhenFree(); // ends the round as soon as nobody holds the gate
    Routine EndRound();

    WinShow m_WinShow{*this};
    FreeSeries m_Free{*this};
    SlotBonus m_SlotBonus{*this};
    Ref<FreeSpins> m_FreeSpins;      // null: the machine has no free spins
    int m_Landed = 0, m_Resting = 0; // numbers of reels
    bool m_Hurries = false;          // the player doesn't wait for the reels
    bool m_Shown = false;            // the reels rest, and what they won is seen
};
const Fields<SlotMachine::Louder>& FieldsOf(SlotMachine::Louder*);
const Fields<SlotMachine::FreeReels>& FieldsOf(SlotMachine::FreeReels*);
const Fields<SlotMachine::Plan>& FieldsOf(SlotMachine::Plan*);
