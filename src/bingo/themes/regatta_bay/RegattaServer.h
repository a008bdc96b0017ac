#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"
#include "core/events/Rounds.h"

// The line of Regatta Bay. Besides the rounds its server tells of the advantage of each bet, the dice board and the boat race.
class RegattaServer final : public SFSBingoV2Impl {
public:
    explicit RegattaServer(int gameID);

    // Actions: "init" asks for the advantage of this bet; "normal" rolls the dice; for chips "overwrite" rolls once more and "double"
    // doubles the rounds
    void callUpdateCPBBuff(const std::string& action, int bet) { callSFS("buffHandler", Table{{"action", action}, {"currentBet", bet}}); }
    void CallBoatGame(const std::string& action, int boatIndex = -1); // select_turbo, get_turbo, over
    void CallSelectMagicBallNumber(int number) override;
    bool KnowsBoard() const { return m_BoardSize > 0; } // since the player has entered

    // The cells that the advantage changes; nothing if the reply doesn't tell
    static std::optional<std::vector<int>> ReadCells(const Value& reply);

protected:
    void OnMachineLogin(const Value& reply) override;
    void OnSpinResponseExpand(events::DrawEvent& event, const Value& reply) override;

private:
    void onBuff(const Value& reply);
    void onBoatGame(const Value& reply);
    bool IsCell(int position) const { return position >= 0 && position < m_BoardSize; }

    int m_BoardSize = 0;
};
