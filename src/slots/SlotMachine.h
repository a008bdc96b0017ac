#pragma once
#include "core/events/Server.h"
#include "gameshell/GameMachine.h"
#include "rules/slots/FreeSpinsLeft.h"
#include "rules/slots/Machine.h"
#include "slots/LineBar.h"
#include "slots/ScrollReel.h"
#include "slots/SlotServer.h"
#include "slots/BonusGame.h"
#include "slots/FreeSpins.h"
#include "slots/SmallJackpot.h"

// A slot machine: asks its server for spins, rolls its reels to what comes, shows what was won and closes the round once. The server
// decides everything; lines, pays and symbols are those of data/slots/machines that it pays by.
//
//   spin -> reels roll -> each lands -> all rest -> a bonus game, if they opened one, holds the gate -> the win is celebrated -> round over
//
// Free spins that were won follow by themselves, each a round like any other.
class SlotMachine : public GameMachine {
public:
    static void Register(ComponentTypes& types);
    const slots::Machine& Rules() const { return m_Rules; }
    int Units() const override { return m_Rules.PricedLines(int(ActiveLines().size())); }
    double GetTotalPrize() const override { return m_Shown ? m_Win : 0; }

    void Pull(); // the lever: spins, or stops what spins

    void Awake() override;
    void Start() override;

    // From one reel to the next, in steps: the first one takes some number between these two.
    struct Plan {
        int least = 10, most = 14, more = 3;
    };
    Plan m_Plan;
    // Won lines light up all at once; or with `seconds` one after another, until the next spin, and a great win is told after the
    // first pass.
    // With `together` they are all seen for so many seconds before; `inAuto` is how long auto play looks at them at least.
    // Of free spins each great win is celebrated; or with `total` only what all of them have brought.
    // With `first` the round that brought them counts, too.
    // times the price of the round
    struct WinShow {
        float seconds = 0, together = 0, inAuto = 0;
        int passes = 100;
        double greatFrom = 10;
        bool total = false, first = false;
    };
    WinShow m_WinShow;
    // With so many of an icon (none: 0) on the reels to its left, a reel rolls on for so many steps, faster and with its light on.
    // With `wins` also where a line goes on that has won three already.
    struct Suspense {
        int icon = 0, count = 2, steps = 40;
        std::string sound;
        bool wins = false;
    };
    Suspense m_Suspense;
    // In free spins these shine, and roll with these icons alone if there are any.
    struct FreeReels {
        std::vector<int> reels, icons;
    }; // reels from 1
    FreeReels m_FreeReels;
    Ref<Object> m_Lever;
    std::vector<Ref<ScrollReel>> m_Reels; // left to right
    Ref<LineBar> m_Lines;                 // where the player switches them on and off, and where won ones are drawn
    Ref<Object> m_LinePrize;              // what the line has won that is lit alone; lies beside it
    Ref<FreeSpins> m_FreeSpins;
    std::vector<std::string> m_About;                 // what its help tells besides: "lanterns" has a picture in its folder, and texts
    std::string m_RollSound, m_StopSound, m_WinSound; // keys; the first one goes on until the last reel has landed
    struct Louder {
        double from = 0;
        std::string sound;
    }; // of wins of so many bets on a line
    std::vector<Louder> m_Louder; // the smallest first

protected:
    // ---- What a game may change
    virtual std::unique_ptr<SlotServer> MakeServer() { return std::make_unique<SlotServer>(m_Rules); }
    virtual std::vector<int> ActiveLines() const;                                  // from 1
    virtual slots::CellSet WildCells(const events::ServerSpinEvent&) { return 0; } // on which something wild stands in this round
    // they win as what they become after they have landed
    virtual void ChangeIcons(const events::ServerSpinEvent&, std::vector<int>& /*icons*/) {}
    virtual std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e);
    virtual void BeforeReels() { StartReels(); } // all is known; what comes before the reels turn
    virtual void OnReelLanded(int reel);
    virtual void OnReelsRest();                      // shows what was won, and opens a bonus game, which holds the gate
    virtual void OnBonusOver() {}                    // the player has seen all of it
    virtual void OnWin() {}                          // the round's show is over, also when nothing was won: now its win is celebrated
    virtual void LightCell(int cell);                // it has won
    virtual void OnLineLit(const slots::LineWin&) {} // alone
    void ConnectToServer() override { m_Server = &Line().Open(MakeServer()); }
    void Spin() override { m_Server->CallSpin(CurrentBet(), ActiveLines()); }
    void Refused() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;

    bool IsFreeSpin() const { return m_IsFree; }
    void StartReels();
    void StopReels(); // those that haven't started yet will land at once
    void ShowWins();
    void LightCells(slots::CellSet cells);                    // the other symbols go dark
    void LightWins(const std::vector<slots::LineWin>& wins);  // together; the other symbols go dark. None: all are as they were
    void Play(Component& on, const std::string& sound) const; // of the machine's table

    SlotServer* m_Server = nullptr;
    slots::Machine m_Rules;
    std::vector<int> m_Icons; // of the last spin, row by row
    std::vector<slots::LineWin> m_Wins;
    double m_Win = 0;
    std::optional<OpenedBonus> m_Bonus;
    int m_SpinBet = 0;               // of the last spin
    int m_Factor = 1;                // how often its wins count
    slots::FreeSpinsLeft m_FreeLeft; // free spins, as the server has told or as we count them

private:
    void ReadFreeSpins(const Value& reply);
    void AddFreeSpins(const Value& rows);
    void OpenBonus();
    void CollectBonus(double coins);
    void onStop(const events::UIStopClicked&) { StopReels(); }
    void onLogin(const events::ServerLoginEvent& e);
    void GoOnFree(); // opens a series, or plays on in it
    void onBet(const events::GBBetChangeEvent& e);
    void onSmallJackpot(const events::ServerSmallJackpotWinEvent&) { m_IsJackpotRound = true; }
    void onLeave(const events::ServerDisconnectEvent&);
    void HoldInSuspense(std::size_t reel);
    void SellLocks();
    void ReelRests();
    std::vector<int> StripOf(std::size_t reel) const; // with which it rolls: without blanks
    std::string WordOn(int icon) const;               // the key of what its ribbon says; none for most
    const std::string& WinSound() const;
    void EndWhenFree(); // as soon as nobody holds the gate
    Routine EndRound();
    Routine EndSeries(); // its total page is closed
    Routine ShowLines(std::vector<slots::LineWin> wins);
    void ShowRound(); // what its lines have won, and its bonus game
    void ShowPrize(const slots::LineWin& win);
    void HideWins();
    Routine NextFreeSpin();
    void EndFreeSpins(); // at once
    int m_Landed = 0, m_Resting = 0;
    bool m_Hurries = false;   // the player doesn't wait for the reels
    bool m_Shown = false;     // the reels rest, and what they won is seen
    bool m_IsFree = false;    // a series of free spins goes on
    double m_FreeWin = 0;     // of the series
    bool m_AutoAfter = false; // auto play waits for its end
    RoutineHandle m_LinesShow;
};
const Fields<SlotMachine::Louder>& FieldsOf(SlotMachine::Louder*);
const Fields<SlotMachine::FreeReels>& FieldsOf(SlotMachine::FreeReels*);
const Fields<SlotMachine::Suspense>& FieldsOf(SlotMachine::Suspense*);
const Fields<SlotMachine::Plan>& FieldsOf(SlotMachine::Plan*);
const Fields<SlotMachine::WinShow>& FieldsOf(SlotMachine::WinShow*);
