#pragma once
#include "engine/Random.h"
#include "practice/MachineReplies.h"
#include "rules/slots/FreeSpinsLeft.h"
#include "rules/slots/Machine.h"

namespace practice {

// One player's rounds at a slot machine: spin, whatever the reels open, round over. Machines with keys or commands of their own
// derive from it.
class SlotTable : public MachineGame {
public:
    SlotTable(const slots::Machine& machine, Player& player, std::uint64_t seed);

    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;
    double OpenWin() const override;

    // What the next spin shows.
    //   {"icons": [7, 7, 7]}
    //   {"bonus": "devil", "steps": [2, 3, 5]}        on the first line that is played; without steps they are drawn
    //   {"jackpot": "small"}                          likewise
    //   {"free spins": 8}, {"free spins": [[5, 3], [2, 2]]}        it wins so many, whatever it shows; or three that count five times...
    void Script(const Value& next) override { m_Script = next; }

protected:
    struct Round {
        int bet = 0;            // on one line
        std::vector<int> lines; // that are played, from 1
        double spent = 0;
        int factor = 0; // above 0: a free spin, whose wins count so often
        std::vector<slots::FreeSpinsLeft::Group> newFreeSpins;
        int lift = 1; // what else multiplies the wins of its lines
        std::vector<int> icons;
        slots::CellSet wild = 0; // cells on which something wild stands
        std::vector<slots::LineWin> wins;
        const slots::BonusGame* bonus = nullptr;
        int opened = 0; // lines that opened it: each brings what it brings
        slots::BonusGame::Drawn drawn;
        double win = 0, bonusWin = 0; // coins
        std::string jackpot;          // won with the round: the pot, and what was in it
        double jackpotWin = 0;
    };

    // What a machine adds.
    virtual void OnLogin(Table&) {}
    virtual void OnIcons(Round&) {} // they are drawn, and not yet paid
    virtual void OnSpin(const Round&, Table&) {}
    virtual void OnRoundOver(const Round&, Table&) {}

    // What chips buy in the middle of a round: free spins, or coins.
    struct Locks {
        std::vector<int> inside; // those that are still shut; the last one opens next
        std::vector<int> prices; // of the next ones; no more than these can be opened
        bool coins = false;
    };
    Locks m_Locks;

    const Round* OpenRound() const { return m_Round ? &*m_Round : nullptr; }
    void WinJackpot(); // the machine's first one, with the open round
    void SetBonusWin(double coins)
    {
        if (m_Round) m_Round->bonusWin = coins;
    } // of a game that the player decides
    const slots::FreeSpinsLeft& FreeSpins() const { return m_FreeSpins; }
    int FreeBet() const { return m_FreeBet; }                         // that they were won with...
    const std::vector<int>& FreeLines() const { return m_FreeLines; } // ...and on which lines
    void SetFreeSpins(slots::FreeSpinsLeft spins, int bet, std::vector<int> lines)
    {
        m_FreeSpins = std::move(spins);
        m_FreeBet = bet;
        m_FreeLines = std::move(lines);
    }
    double Worth(const Round& round, double points) const;                      // of so many points in the open bonus game: coins
    const Value& Scripted(std::string_view key) const { return m_Script[key]; } // of the spin that is played
    const slots::Machine& m_Machine;
    const Stakes m_Stakes;
    Player& m_Player;
    Random m_Random;

private:
    std::vector<Message> Spin(const Value& keys);
    std::vector<Message> EndRound();
    void OfferLocks(const Round& round, Table& reply);
    Message OpenLock();
    std::optional<std::vector<int>> LinesOf(const Value& keys) const; // none: they don't exist
    std::vector<int> Icons(const std::vector<int>& lines);
    const slots::Pay* ScriptedPay() const;
    void Pay(Round& round);
    Table BaseReply(const Round& round) const;
    Table V3Reply(const Round& round) const;

    double FreeSpinsToCome() const; // what they would win if the server played them now
    std::optional<Round> m_Round;
    void WinFreeSpins(Round& round);
    void WinJackpot(Round& round, const slots::Jackpot& jackpot);
    slots::FreeSpinsLeft m_FreeSpins;
    int m_FreeBet = 0;
    std::vector<int> m_FreeLines;
    Value m_Script;
};

}
