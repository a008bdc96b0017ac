#pragma once
#include "core/Events.h"
#include "gameserver/RoomClient.h"

namespace events {

struct UpdateBetDataEvent : GameEvent { // somebody has placed a bet
    int Bet = 0, BetIndex = 0;
    bool Prebet = false; // for the flight after this one
    std::string UserID, UUid, Name;
};
struct UpdateCashOutDataEvent : GameEvent { // somebody has cashed out
    int Bet = 0;
    double BingoPrize = 0, ExceptedBingoValue = 0; // coins, and the multiplier
    std::string UserID, UUid, Name;
};
struct UpdateBingoValueDataEvent : GameEvent { // a flight begins, and where it will end
    double BingoValue = 0, Seconds = 0;
};
struct UpdateCountDownEvent : GameEvent {
    int CountDownValue = 0;
};
struct UpdateUserBetsDataEvent : TableEvent {
    using TableEvent::TableEvent;
}; // user_bets: those of everybody
struct SendBetErrorMessage : GameEvent {
    std::string error;
}; // what was asked for isn't done

}

// The crash game's line to the room that all players share.
class SFSAirPlaneServer final : public RoomClient {
public:
    explicit SFSAirPlaneServer(int gameID);

    void CallBet(int bet, int index) { CallRoom("bet", {{"bet", bet}, {"bet_index", index}}); }
    void CallCashOut(int bet, const std::string& uuid, double value) { CallRoom("cashOut", Wish(bet, uuid, value)); }
    void CallChangeAutoCash(int bet, const std::string& uuid, double value) { CallRoom("changeAutoCash", Wish(bet, uuid, value)); }

    double GetBingoValue() const; // where the present flight ends, or the last one did; 0: nobody knows
    double GetRoundSeconds() const { return Now("roundMillisecondTime") / 1000; }
    double GetMaxRoundSecondTime() const { return Now("maxRoundMillisecondTime"); } // in seconds, whatever its name says
    int GetCountDown() const { return int(Now("countDown")); }

private:
    static Table Wish(int bet, const std::string& uuid, double value)
    {
        return {{"bet", bet}, {"uuid", uuid}, {"expected_bingo_value", value}};
    }
    double Now(std::string_view variable) const;
    void onJoinRoom() override;
    Table ReadRoom(const Value& reply) override;
    void RoomChanged(const std::vector<std::string>& variables) override;
};

// "Guest3456" for who has no name.
std::string NameOf(const std::string& name, const std::string& userID);
