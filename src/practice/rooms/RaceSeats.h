#pragma once
#include "practice/Crowd.h"
#include "practice/rooms/BlackoutRules.h"
#include "practice/rooms/Racer.h"

namespace practice {

// A room for one race, and who sits in it: people have the first seconds for themselves, then the house takes what is open. A seat is
// reserved until the race is announced, and paid for by who comes.
class RaceSeats : public SharedRoom {
public:
    // ---- For the hall
    bool HasSeat(int level) const;                                           // level: from 0
    Table Sit(wire::User& user, std::shared_ptr<Account> player, int level); // and what he hears
    bool Has(const Account& player) const;                                   // he has paid, and it isn't over
    bool IsOpening() const { return m_Phase == Phase::Seats || m_Phase == Phase::Ready; }
    double Due(const Account& player, int level) const;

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
    Racer Replacement(const Racer& racer);                                                   // somebody of the house who has his card
    void TellWaiting(const Racer& racer, std::string_view command, const Value& keys) const; // he isn't in the room yet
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
    void TellSeats(const Racer& newest, const Racer* but);

    wire::Server& m_Lines;
    Crowd m_Crowd;
    double m_Deadline = 0; // until then people have the seats for themselves
};

}
