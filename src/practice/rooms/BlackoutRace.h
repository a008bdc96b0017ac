#pragma once
#include "practice/rooms/RacePowerUps.h"
#include "practice/rooms/RaceSeats.h"

namespace practice {

// One race: all have the same card and the same balls in the same order, each has his own clock. When the last one's time is up, the
// ranks are told and the awards wait. Then the room is free for another race.
class BlackoutRace : public RaceSeats {
public:
    BlackoutRace(const RoomHouse& house, const BlackoutRules& rules, const std::string& zone, const std::string& name);

    // What the next race brings, for tests. Cards and balls are taken when all seats are full.
    //   {"balls": [4, 14], "cards": [[NUMBERS]], "one short": 12, "power-up": "freezeTime", "energy": 1, "partners": 0.5,
    //    "start": true, "end": true, "speed": 50, "silence": 20, "closed": true}
    void Script(const Value& told) override;

protected:
    void Match() override;

private:
    void Joined(Guest& guest) override;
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
    void TellAll(Racer& racer); // he comes in: tells him everybody's points and what he has
    void TellRanks();
    std::vector<Racer*> Ranks();

    // The house follows its players a little: after a win it plays better against this player at this price, after a defeat worse. So good
    // players still win more often, but not for ever.
    void SetHouse();
    void Follow(Account& player, bool won) const;
    Value Followed(Account& player) const;

    // Racers that the server plays
    void Later(double seconds, const Racer& racer, std::function<void(Racer&)> call); // if he still races then
    void Look(Racer& bot);                                                            // uses what he has
    int BestCell(const Racer& racer) const;

    int m_Round = 0;
    double m_Started = 0, m_Silence = 0;
    double m_Attention = 1;       // factor of what the house sees, for tests
    BlackoutRules::Skill m_House; // in this race
    std::string m_Id;             // of the round
    RacePowerUps m_PowerUps{m_Rules, m_Random};
};

}
