#pragma once
#include "engine/Random.h"
#include "practice/MachineReplies.h"
#include "rules/slots/FreeSpinsLeft.h"
#include "rules/slots/Machine.h"

namespace practice {

// A slot machine as one player plays it: a spin, the game that it opens, the end of the round. Machines with rules, keys or commands of
// their own derive from it.
class SlotTable : public MachineGame {
public:
    SlotTable(const slots::Machine& machine, Player& player, std::uint64_t seed);

    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;
    double OpenWin() const override;

    // What the next spin shows.
    //   {"icons": [7, 7, 7]}
    //   {"bonus": "devil", "steps": [2, 3, 5]}        opened by the first line that is played; without steps they are drawn
    //   {"jackpot": "small"}                          won by the first line that is played
    //   {"free spins": 8}        that it wins, whatever it shows. Or [[5, 3], [2, 2]]: three that count five times, two that count twice
    void Script(const Value& next) override { m_Script = next; }

protected:
    struct Round {
        int bet = 0;            // on one line
        std::vector<int> lines; // the lines that are played, from 1
        double spent = 0;
        int factor = 0; // of a free spin: multiplies its wins. 0: the round is paid
        std::vector<slots::FreeSpinsLeft::Group> newFreeSpins;
        int lift = 1; // multiplies the wins of the lines, too
        std::vector<int> icons;
        slots::CellSet wild = 0; // cells on which something wild stands
        std::vector<slots::LineWin> wins;
        const slots::BonusGame* bonus = nullptr;
        int opened = 0; // the number of lines that opened it; each brings its win
        slots::BonusGame::Drawn drawn;
        double win = 0, bonusWin = 0; // coins
        std::string jackpot;          // the name of the pot that was won
        double jackpotWin = 0;
    };

    // What a machine may add.
    virtual void OnLogin(Table&) {}
    virtual void OnIcons(Round&) {} // the icons are drawn, and the round isn't paid yet
    virtual void OnSpin(const Round&, Table&) {}
    virtual void OnRoundOver(const Round&, Table&) {}

    // Locks that are opened for chips in the middle of a round. They hide free spins, or coins.
    struct Locks {
        std::vector<int> inside; // of the locks that are still shut; the last one opens next
        std::vector<int> prices; // of the next locks; no further ones can be opened
        bool coins = false;
    };
    Locks m_Locks;
    bool m_PlaysBonus = false; // the round can't end until the player says that its bonus game is over

    const Round* OpenRound() const { return m_Round ? &*m_Round : nullptr; }
    void WinJackpot(); // the open round wins the first jackpot of the machine

    // For bonus games whose prize depends on the player.
    void SetBonusWin(double coins)
    {
        if (m_Round) m_Round->bonusWin = coins;
    }
    const slots::FreeSpinsLeft& FreeSpins() const { return m_FreeSpins; }
    int FreeBet() const { return m_FreeBet; } // free spins are played with the bet and the lines that have won them
    const std::vector<int>& FreeLines() const { return m_FreeLines; }
    void SetFreeSpins(slots::FreeSpinsLeft spins, int bet, std::vector<int> lines)
    {
        m_FreeSpins = std::move(spins);
        m_FreeBet = bet;
        m_FreeLines = std::move(lines);
    }
    double Worth(const Round& round, double points) const;                      // coins that these points of the open bonus game bring
    const Value& Scripted(std::string_view key) const { return m_Script[key]; } // what a script wants of this spin
    const slots::Machine& m_Machine;
    const Stakes m_Stakes;
    Player& m_Player;
    Random m_Random;

private:
    std::vector<Message> Spin(const Value& keys);
    std::vector<Message> EndRound();
    void OfferLocks(const Round& round, Table& reply);
    Message OpenLock();
    std::optional<std::vector<int>> LinesOf(const Value& keys) const; // nothing: the keys name lines that don't exist
    std::vector<int> Icons(const std::vector<int>& lines);
    const slots::Pay* ScriptedPay() const;
    void Pay(Round& round);
    Table BaseReply(const Round& round) const;
    Table V3Reply(const Round& round) const;

    double FreeSpinsToCome() const; // coins that the free spins would win, if they were played now
    std::optional<Round> m_Round;
    void WinFreeSpins(Round& round);
    void WinJackpot(Round& round, const slots::Jackpot& jackpot);
    slots::FreeSpinsLeft m_FreeSpins;
    int m_FreeBet = 0;
    std::vector<int> m_FreeLines;
    Value m_Script;
};

}
