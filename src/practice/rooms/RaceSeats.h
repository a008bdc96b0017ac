#pragma once
#include "practice/Crowd.h"
#include "practice/rooms/BlackoutRules.h"
#include "practice/rooms/Racer.h"

namespace practice {

// The seats of a race. In the first seconds only real players can take them; then players of the house take the open ones. A seat is
// reserved until the race is announced, and paid when the player enters.
class RaceSeats : public SharedRoom {
public:
    // ---- For the hall
    bool HasSeat(int level) const; // for this price level, from 0
    // factor: of all prices, as he was told. Tells what he has to know.
    Table Sit(wire::User& user, std::shared_ptr<Account> player, double factor, int level);
    bool Has(const Account& player) const; // he has paid, and his race isn't over
    bool IsOpening() const { return m_Phase == Phase::Seats || m_Phase == Phase::Ready; }
    double Due(const Account& player, double factor, int level) const;

    std::optional<std::string> WhyClosed(const Account& player) const override;

protected:
    enum class Phase { Free, Seats, Ready, Race };
    RaceSeats(const RoomHouse& house, const BlackoutRules& rules, const std::string& zone, const std::string& name);
    virtual void Match() = 0; // all seats are taken
    void Left(Guest& guest) override;
    bool Sleeps() const override { return m_Phase == Phase::Free; }

    const BlackoutRules::Level& Level() const { return m_Rules.levels[std::size_t(m_Level)]; }
    Racer* Find(std::string_view name);
    bool HasPeople() const;
    bool Pays(Racer& racer);
    Racer Replacement(const Racer& racer);                                                   // a player of the house takes over his card
    void TellWaiting(const Racer& racer, std::string_view command, const Value& keys) const; // for a player who isn't in the room yet
    void Empty();

    const BlackoutRules& m_Rules;
    Random m_Random;
    Phase m_Phase = Phase::Free;
    int m_Level = 0;
    std::vector<Racer> m_Racers;
    Value m_Script{Table()};

private:
    void FillSeats();
    void Invite();
    Table Seated(const Racer& newest) const;
    void TellSeats(const Racer& newest, const Racer* except);

    wire::Server& m_Lines;
    Crowd m_Crowd;
    double m_Deadline = 0; // until then only real players can take seats
};

}
