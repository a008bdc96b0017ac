#pragma once
#include "engine/Random.h"
#include "practice/Crowd.h"

namespace practice {

// The crash game: one flight after the other, for everybody in the room. A player who cashes out before the plane has gone gets his stake
// times the multiplier of that moment.
//
//   five seconds for bets -> take-off -> { cash-outs } -> gone
class AirplaneRoom final : public SharedRoom {
public:
    explicit AirplaneRoom(const RoomHouse& house);

    // {"crash": 2.5}: the multiplier at which all flights end from now on, or 0 for any. {"speed": 10}: the speed of the room's clock.
    void Script(const Value& told) override;

protected:
    void Joined(Guest& guest) override;
    void Left(Guest& guest) override;
    Messages Answer(Guest& guest, const std::string& command, const Value& keys) override;
    bool Sleeps() const override; // not while a player who has left has a bet in the air

private:
    struct Bet {
        std::string uuid, user, name;
        std::shared_ptr<Account> account; // null: a player of the house
        int index = 0, stake = 0;
        double target = 0; // the multiplier at which it cashes out by itself; 0: never
        double prize = 0;
        bool cashed = false;
        double remainder = 0; // a part of a coin counts as a whole one if both together make one
    };
    using Bets = std::vector<Bet>;

    void Count(int seconds);
    void TakeOff();
    void Gone();
    void WatchTarget(const Bet& bet);
    void TellBets();
    void HouseBets();

    Messages Place(Guest& guest, const Value& keys);
    Messages CashOut(Guest& guest, const Value& keys);
    Messages ChangeAutoCash(Guest& guest, const Value& keys);
    static Message TargetOf(const Bet& bet); // tells whether it cashes out by itself
    static double PrizeOf(const Bet& bet, double value);
    void Pay(Bet& bet, double value);
    void Owe(Account& player) const; // what the player gets if the server is killed now
    double Multiplier() const;       // of this moment
    Bet* Find(const std::string& user, const std::string& uuid);

    Crowd m_Crowd;
    Random m_Random;
    Bets m_Bets, m_Next, m_Landed;    // for the present flight, the one after it, and the last one
    double m_Crash = 1;               // the multiplier at which this flight ends, or the last one has ended
    double m_Scripted = 0;            // the same for all coming flights, if a script wants it
    double m_TakeOff = 0;             // when this flight began
    int m_Count = 0;                  // seconds until the next one
    int m_Flights = 0, m_LastBet = 0; // how many there were, for their ids
    bool m_Flying = false;
    bool m_BetsChanged = false; // since they were last told
};

}
