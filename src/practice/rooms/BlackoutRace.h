#pragma once
#include "practice/rooms/RacePowerUps.h"
#include "practice/rooms/RaceSeats.h"

namespace practice {

// One race: all have the same card and the same balls in the same order, each has his own clock. When the last one's time is up, the
// ranks are told and the awards wait. Then the room is free for another race.
class BlackoutRace final : public RaceSeats {
public:
    BlackoutRace(const RoomHouse& house, const BlackoutRules& rules, const std::string& zone, const std::string& name);

    // What comes next here, for tests. What a race is made of is taken when its seats are full.
    //   {"balls": [4, 14], "cards": [[NUMBERS]], "one short": 12, "power-up": "freezeTime", "energy": 1, "partners": 0.5,
    //    "start": true, "end": true, "speed": 50, "silence": 20, "closed": true}
    void Script(const Value& told) override;

private:
    void Joined(Guest& guest) override;
    void Match() override;
    Messages Answer(Guest& guest, const std::string& command, const Value& keys) override;

    void Count(int seconds);
    void Start();
    void Pass();
    void Call(Racer& racer);
    void End();

    void Tap(Racer& racer, int cell);
    void Claim(Racer& racer);
    void Use(Racer& racer, const std::string& id);
    bool Trigger(Racer& racer, const std::string& id, const Value& keys);
    bool MarkWith(Racer& racer, const Racer::Effect& marker, int cell);
    void Tell(const Racer& racer, const rooms::RaceCard::Gain& gain, Table told);
    void TellAll(Racer& racer); // he comes in: how everybody stands, and what he has
    void TellRanks();
    std::vector<Racer*> Ranks();

    // People of the house
    void Later(double seconds, const Racer& racer, std::function<void(Racer&)> call); // if he still races then
    void Look(Racer& bot);                                                            // what he could do now
    int BestCell(const Racer& racer) const;

    int m_Round = 0;
    double m_Started = 0, m_Silence = 0;
    double m_Skill = 1; // of the partners
    std::string m_Id;   // of the round
    RacePowerUps m_PowerUps{m_Rules, m_Random};
};

}
