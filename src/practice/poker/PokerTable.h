#pragma once
#include "engine/Random.h"
#include "practice/MachineReplies.h"
#include "rules/poker/Machine.h"
#include <optional>

namespace practice {

// One player's rounds of video poker.
//
//   deal -> { deal with held cards -> }... -> round over
//                \ half of the win is taken, or all of it is gambled on red or black, until it is taken or lost
class PokerTable final : public MachineGame {
public:
    PokerTable(const poker::Machine& machine, Player& player, std::uint64_t seed);

    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;
    double OpenWin() const override { return m_Round ? m_Round->stake + m_Round->kept + Jackpot(*m_Round) : 0; }

    // Cards have the names of their pictures. Missing cards are drawn.
    //   {"hand": ["hearts_a", "joker"], "next": ["spades_a"]}     the next round's first hand, and the cards that follow
    //   {"gamble": [true, true, false]}                           the next picks win or lose
    //   {"meter": 9}                                              points of the bonus meter, at the bet of the last round
    void Script(const Value& next) override;

private:
    struct Round {
        int bet = 0, deals = 1;
        double spent = 0;                // coins
        std::vector<PokerCardInfo> pack; // in the order of dealing
        std::size_t dealt = 0;
        std::vector<PokerCardInfo> hand;
        double stake = 0, kept = 0; // the win that may be gambled; the part that was taken already
        bool isFree = false;        // a free spin pays for all its deals
        bool locked = false;        // the next deal is paid with chips
        bool gambles = false;       // the player gambles, so that no more cards are dealt
    };

    std::vector<Message> Deal(const Value& keys, bool free);
    std::vector<Message> BuyLock();
    std::vector<Message> HalfBet();
    std::vector<Message> OpenBox();
    std::vector<Message> EndRound();
    std::string WhyNoDeal(const std::vector<int>& held, int bet, bool free) const; // empty if he may have it
    std::vector<PokerCardInfo> Mix();
    const poker::Prize* PrizeOf(const Round& round) const; // null: the hand wins nothing
    int LockPrice(const Round& round);
    double Jackpot(const Round& round) const;
    int Points(int bet) const;
    Value AllPoints() const;

    const poker::Machine& m_Machine;
    const Stakes m_Stakes;
    Player& m_Player;
    Random m_Random;
    std::optional<Round> m_Round;
    int m_LockPrice = 0; // as told with the last deal
    int m_FreeDeal = 0;  // the bet of a free deal that was bought and not used yet; it stays after the round
    int m_LastBet = 1;
    Value m_Script;
    std::vector<bool> m_Picks;
};

}
