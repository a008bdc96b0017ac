#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/PerBet.h"
#include "rules/bingo/Buffs.h"
#include "rules/bingo/RaceGame.h"

namespace practice {

// Regatta Bay: each bet has an advantage for some rounds. When these are played, two dice move a piece on a board to the next advantage.
class RegattaBayTable final : public BingoTable {
public:
    RegattaBayTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);

    // {"buff": 11, "rounds": 1, "turbo": true}: the next roll ends at this advantage, for one round; each press of GO brings a turbo
    void Script(const Value& next) override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;
    double OpenWin() const override { return BingoTable::OpenWin() + RaceWin(); }

    struct Advantage {
        int position = 0;         // the cell of the board where the piece stands
        int rounds = 0, most = 0; // rounds that are left, and rounds at the beginning
        std::vector<int> cells;   // cells of the cards that it changes
        bool operator==(const Advantage&) const = default;
    };

private:
    struct Sailing {
        bingo::RaceGame race;
        int bet = 0, tries = 0;
    };

    void OnLogin(Table& keys) override;
    void OnBegin(Round& round) override;
    void OnDraw(Round& round, Table& reply) override;
    std::optional<Offer> NextOffer(const Round& round) const override;

    Advantage At(int bet);
    void Keep(int bet, Advantage advantage);
    Advantage Land(int position);
    std::vector<int> ChooseCells(bingo::Buff buff);
    Value WithCells(Value reply, const Advantage& advantage) const;
    std::vector<int> Roll(int bet, int position);
    void CountCards(int bet, int cards, bool isFirst);
    bool Owed(const Advantage& advantage) const; // it is a race that was not played yet
    std::vector<Message> Board(const std::string& action, int bet);
    std::vector<Message> Race(const std::string& action, int boat);
    void EndRace();
    double RaceWin() const { return m_Race ? double(m_Race->race.Prize()) * m_Race->bet : 0; }
    int Chips(double coins) const; // at least one
    int DoublePrice(int bet, const Advantage& advantage) const;
    int RollPrice(int bet) const;

    PerBet<Advantage> m_Advantages;
    PerBet<int> m_FewestCards;             // the fewest cards that a round with the present advantage was played with
    int m_NextBuff = -1, m_NextRounds = 0; // of a script
    std::optional<bool> m_Turbos;
    std::optional<Sailing> m_Race;
    std::vector<int> m_FreeBalls; // places of this round's free balls, from 0
    int m_Bet = 0;                // the bet whose board the player sees
    bool m_MayRollAgain = false, m_MayDouble = false;
};

bool ReadKept(std::string_view written, RegattaBayTable::Advantage& to);
std::string WriteKept(const RegattaBayTable::Advantage& advantage);

}
