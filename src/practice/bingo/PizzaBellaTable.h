#pragma once
#include "practice/bingo/BingoTable.h"
#include "rules/PerBet.h"
#include "rules/bingo/KitchenGame.h"

namespace practice {

// Pizza Bella: each card has a bell. When all four are drawn, a wheel turns. It brings nothing, doubled prizes, tomatoes on the cards, or
// the game in the kitchen.
class PizzaBellaTable final : public BingoTable {
public:
    PizzaBellaTable(const bingo::Machine& machine, Player& player, std::uint64_t seed);

    // {"bells": true, "wedge": 3, "plates": [[2, 3], [0, 1]]}: the draw has all bells, the wheel stops there, and these lie under the
    // plates
    void Script(const Value& next) override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override;

private:
    void OnLogin(Table& keys) override;
    void OnBegin(Round& round) override;
    void Mark(Round& round, int ball) override;
    Gain GainByGames(const Round& round) const override; // by the last bell
    void OnDraw(Round&, Table& reply) override { TellBells(reply); }
    void OnExtraBall(Round&, Table& reply) override { TellBells(reply); }
    void PlaceBells();
    double PartOfCards(const Round& round) const { return double(round.cards.Open()) / m_Machine.cards; }
    void TurnWheel(Round& round);
    void TellBells(Table& reply);
    std::vector<Message> Kitchen(const std::string& action, const Value& keys);
    void FillBoxes();
    bingo::KitchenGame::Find TurnPlate();
    void OpenBox(int box, bingo::KitchenGame::Tool tool);
    void LeaveKitchen();
    void Owe(int bet, int wedge);

    std::vector<int> m_Bells;           // their cells, counted over all cards
    std::vector<std::uint8_t> m_Silent; // numbers of those that haven't rung in this round
    int m_Wedge = -1;                   // where this round's wheel has stopped; -1: no wheel yet
    bool m_Told = false;                // the player knows of the wheel
    std::vector<int> m_Tomatoes;        // cells that it has marked
    PerBet<int> m_Owed;                 // kitchen games that were not played yet
    std::optional<bingo::KitchenGame> m_Kitchen;
    int m_KitchenBet = 0;
    std::vector<bingo::KitchenGame::Find> m_Boxes; // the present row
    Value m_Next;                                  // of a script
};

}
