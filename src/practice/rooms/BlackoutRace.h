#pragma once
#include "practice/Crowd.h"
#include "rules/rooms/Race.h"

namespace practice {

// Blackout as data/rooms/blackout.json has it. Times in seconds.
struct BlackoutRules {
    struct Level {                                                 // what can be chosen
        double price = 5;                                          // in highest bets of the player's level
        std::vector<double> awards;                                // times the price: of the first, the second...
        int seats = 2;
    };
    struct PowerUp { std::string type; double seconds = 0; };
    struct Partners { double quickest = 1, slowest = 3, see = 0.8; };          // of the house: until they tap, and how much they see
    int id = 75, numbers = 75;
    std::vector<rooms::CardVO::Position> free;
    double seatSeconds = 10, seconds = 90, longest = 150, ballSeconds = 2.6;
    double onCard = 0.5;                                           // of the balls, until all that lies on the card is drawn
    int countDown = 6, mostPowerUps = 4, choices = 4;              // that lie unused; numbers of a gold ball
    double energy = 0.25, quickEnergy = 0.15;                      // of a mark; of one at once, on top
    std::vector<Level> levels;
    std::vector<PowerUp> powerUps;
    rooms::RaceRules points;
    Partners partners;
};
const Fields<BlackoutRules>& FieldsOf(BlackoutRules*);

// The last rounds of a player, kept with his account: an award waits there until he collects it.
namespace BlackoutHistory {
    List Of(const Account& player);                                // the newest first
    void Add(Account& player, Table round, int game);              // what falls off its end waits in the lobby
    bool Collect(Account& player, const std::string& id);
}

// One race: its seats fill, with people and then with the house; all have the same card and the same balls in the same order, each
// has his own clock. When the last one's time is up, the ranks are told and the awards wait. Then the room is free for another race.
class BlackoutRace final : public SharedRoom {
public:
    BlackoutRace(const RoomHouse& house, const BlackoutRules& rules, const std::string& zone, const std::string& name);

    // ---- For the hall
    bool HasSeat(int level) const;                                 // level: from 0
    Table Sit(wire::User& user, std::shared_ptr<Account> player, int level);           // and what he hears
    bool Has(const Account& player) const;                         // he has paid, and it isn't over
    bool IsOpening() const { return m_Phase == Phase::Seats || m_Phase == Phase::Ready; }
    double Due(const Account& player, int level) const;

    std::optional<std::string> WhyClosed(const Account& player) const override;
    // What comes next here, for tests. What a race is made of is taken when its seats are full.
    //   {"balls": [4, 14], "cards": [[NUMBERS]], "one short": 12, "power-up": "freezeTime", "energy": 1, "partners": 0.5,
    //    "start": true, "end": true, "speed": 50, "silence": 20, "closed": true}
    void Script(const Value& told) override;

private:
    enum class Phase { Free, Seats, Ready, Race };
    struct Effect { std::string id, type; double left = 0; std::vector<int> numbers; };        // left: seconds; numbers: that can be chosen
    struct Racer {
        std::string name;                                          // as the game servers call him
        std::shared_ptr<Account> player;                           // none: he is of the house
        int user = 0;                                              // his number in the zone, while seats fill
        Guest* guest = nullptr;                                    // none: he isn't in the room
        double factor = 1, price = 0;                              // his highest bet; what a place costs him
        bool hasPaid = false, isOver = false;
        rooms::RaceCard card;
        std::vector<int> drum;                                     // that he has yet to hear
        double left = 0, nextBall = 0, scored = 0;                 // his clock; scored: when he had his points
        double energy = 0;
        int earned = 0;                                            // power-ups
        std::vector<std::pair<std::string, std::string>> powerUps; // unused: id and type
        std::vector<Effect> effects;
    };

    void Joined(Guest& guest) override;
    void Left(Guest& guest) override;
    bool Sleeps() const override { return m_Phase == Phase::Free; }
    Messages Answer(Guest& guest, const std::string& command, const Value& keys) override;

    const BlackoutRules::Level& Level() const { return m_Rules.levels[std::size_t(m_Level)]; }
    void FillSeats();
    void Invite();
    Table Seated(const Racer& newest) const;
    void TellSeats(const Racer& newest, const Racer* but);
    void Match();
    void Count(int seconds);
    void Start();
    void Pass();
    void Call(Racer& racer);
    void End();
    void Empty();

    bool Pays(Racer& racer);
    void Tap(Racer& racer, int cell);
    void Claim(Racer& racer);
    void Use(Racer& racer, const std::string& id);
    bool Trigger(Racer& racer, const std::string& id, const Value& keys);
    bool MarkWith(Racer& racer, const Effect& marker, int cell);
    void Earn(Racer& racer, double energy, Table& told);
    void Tell(const Racer& racer, const rooms::RaceCard::Gain& gain, Table told);
    void TellAll(Racer& racer);                                    // he comes in: how everybody stands, and what he has
    Table UseKeys(const Racer& racer, const Effect& effect) const;
    void TellRanks();
    std::vector<Racer*> Ranks();

    // People of the house
    void Later(double seconds, const Racer& racer, std::function<void(Racer&)> call);          // if he still races then
    void Look(Racer& bot);                                         // what he could do now
    int BestCell(const Racer& racer) const;

    Racer* Find(std::string_view name);
    Effect* Active(Racer& racer, std::string_view type) const;
    bool StandsStill(Racer& racer) const { return Active(racer, "freezeTime") || Active(racer, "chooseOneFromMulti"); }
    double SecondsOf(const std::string& type) const;

    RoomHouse m_House;
    const BlackoutRules& m_Rules;
    Random m_Random;
    Crowd m_Crowd;
    Phase m_Phase = Phase::Free;
    int m_Level = 0, m_Round = 0, m_LastPowerUp = 0;
    double m_Deadline = 0, m_Started = 0, m_Silence = 0;
    double m_Skill = 1;                                            // of the partners
    std::string m_Id;                                              // of the round
    std::vector<std::string> m_Order;                              // in which everybody gets power-ups
    std::vector<Racer> m_Racers;
    Value m_Script{Table()};
};

}
