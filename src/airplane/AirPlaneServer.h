#pragma once
#include "core/Events.h"
#include "gameserver/RoomClient.h"

namespace events {

struct UpdateBetDataEvent : GameEvent { // a player has placed a bet
    int Bet = 0, BetIndex = 0;
    bool Prebet = false; // for the next round, not for the one that is counted down or flies
    std::string UserID, UUid, Name;
};
struct UpdateCashOutDataEvent : GameEvent { // a player has cashed out
    int Bet = 0;
    double BingoPrize = 0, ExceptedBingoValue = 0; // the prize in coins, and the multiplier
    std::string UserID, UUid, Name;
};
struct UpdateBingoValueDataEvent : GameEvent { // a flight begins; BingoValue: the multiplier at which it will end
    double BingoValue = 0;
};
struct UpdateCountDownEvent : GameEvent {
    int CountDownValue = 0;
};
struct UpdateUserBetsDataEvent : GameEvent { // the bets of all players
    struct Bet {
        std::string Name;                  // of the player
        double Stake = 0, CashedOutAt = 0; // coins, and the multiplier that was paid; 0: none yet
    };
    std::vector<Bet> bets;
};
struct SendBetErrorMessage : GameEvent { // the server has refused a bet or a cash-out
    std::string error;
};

}

// The connection of the crash game to the room of all players.
class SFSAirPlaneServer final : public RoomClient {
public:
    explicit SFSAirPlaneServer(int gameID);

    void CallBet(int bet, int index) { CallRoom("bet", {{"bet", bet}, {"bet_index", index}}); }
    void CallCashOut(int bet, const std::string& uuid, double value) { CallRoom("cashOut", Wish(bet, uuid, value)); }
    void CallChangeAutoCash(int bet, const std::string& uuid, double value) { CallRoom("changeAutoCash", Wish(bet, uuid, value)); }

    double GetBingoValue() const; // the multiplier at which the present or the last flight ends; 0: unknown
    double GetRoundSeconds() const { return Now("roundMillisecondTime") / 1000; }
    double GetMaxRoundSecondTime() const { return Now("maxRoundMillisecondTime"); } // in seconds, in spite of the variable's name
    int GetCountDown() const { return int(Now("countDown")); }

private:
    static Table Wish(int bet, const std::string& uuid, double value)
    {
        return {{"bet", bet}, {"uuid", uuid}, {"expected_bingo_value", value}};
    }
    bool IsAnswered(std::string_view) const override { return false; } // a cash-out may come too late
    double Now(std::string_view variable) const;
    void onJoinRoom() override;
    void RoomChanged(const std::vector<std::string>& variables) override;
};
