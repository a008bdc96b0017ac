#pragma once
#include "engine/Fields.h"
#include "engine/Random.h"
#include "practice/Account.h"
#include "practice/Economy.h"
#include "practice/MachineGame.h"
#include <cmath>
#include <string>
#include <vector>

namespace practice {

// A race of a few minutes for the most coins won at the machines of one kind, against rivals played by the server. One race follows the
// other. Wins are counted in multiples of the highest bet of each player's level, so that beginners have the same chance, and told as
// coins of the reader's level.
class Tournament {
public:
    struct Settings {                         // data/practice/tournaments.json
        std::vector<Value> names;             // {"en", "pt", "es"}; with "chips" a golden tournament of this name costs chips
        double soon = 0, runs = 0, pause = 0; // seconds: from the announcement to the start, of the race, and until the next announcement
        int rivals = 0;
        double least = 0, most = 0; // what a rival wins, in highest bets
        double threshold = 0;       // to be staked before a player's wins count, in highest bets
        double prize = 0;           // of all ranks together, in highest bets
        double price = 0;           // to join a golden tournament that costs coins, in highest bets. All golden ones pay half as much again
        int goldEvery = 1;
        std::vector<std::vector<double>> zones; // {first rank, last rank, share of the prize for each rank}
        Value people;                           // names and faces of the rivals, from crowd.json
    };

    Tournament(const Settings& settings, const Economy& economy, std::vector<int> games, std::uint64_t seed);

    const std::vector<int>& Games() const { return m_Games; }
    Value Name(const Account& player) const; // in his language
    int Id() const { return m_Id; }
    double Start() const { return m_Start; }
    double End() const { return m_End; }
    bool IsGolden() const { return m_Gold; }
    bool Running() const { return m_Stage == Stage::Running; }
    bool Announced() const { return Running() || m_Stage == Stage::Announced; }

    // Answers the message that is due for all players at its machines: "trm.upcoming", "trm.start", "trm.update", "trm.end", or none
    // (empty). After "trm.end" call Renew.
    std::string_view Pass(double now);
    void Renew() { Plan(m_End + m_Settings.pause + m_Settings.soon); }

    Table Tell(const Account& player);                           // everything about it, for this reader
    Table TellShortly(const Account& player);                    // its row in the list of all tournaments
    Table TellNext(const Account& player);                       // the row of the one that follows
    Table Join(Account& player);                                 // the reply to a player who wants to join
    void GiveBack(Account& player);                              // what he has paid to join
    bool Count(const Account& player, const PlayedRound& round); // true if it brought him nearer to the threshold
    Table TellThreshold(const Account& player);
    std::vector<std::int64_t> Players() const; // everybody who has taken part
    int RankOf(const Account& player) const;   // 0 if he has no rank
    double PrizeOf(const Account& player) const;

private:
    enum class Stage { Planned, Announced, Running, Over };
    struct Entry {
        std::string id;
        double unit = 1; // the highest bet of the player's level, in coins
        double won = 0, staked = 0;
        double final = 0; // what a rival will have won at the end; 0 for players
        bool joined = false;
        std::string name = {};
        List networks = {}; // accounts that have the picture of a player
    };

    void Plan(double start);
    std::string_view Begin(Stage stage, std::string_view news); // answers the news
    std::size_t PlaceOf(const Account& player) const;           // the end of the list if he hasn't taken part
    Entry& EntryOf(const Account& player);
    bool Counts(const Entry& entry) const { return entry.final > 0 || (entry.staked >= m_Settings.threshold && (entry.joined || !m_Gold)); }
    double ShareOf(int rank) const;
    int PriceInChips() const { return m_Gold ? m_Settings.names[m_Name]["chips"].Int() : 0; }
    double PriceInCoins(double unit) const { return m_Gold && !PriceInChips() ? std::floor(m_Settings.price * unit) : 0; }
    List Ranking(double unit) const;
    void Sort();

    const Settings& m_Settings;
    const Economy& m_Economy;
    const std::vector<int> m_Games;
    Random m_Random;
    int m_Id = 0;
    std::size_t m_Name = std::size_t(-1); // its place in the settings; tournaments follow in that order
    double m_Now = 0, m_Start = 0, m_End = 0, m_NextUpdate = 0;
    bool m_Gold = false;
    Stage m_Stage = Stage::Planned;
    std::vector<Entry> m_Entries; // the best first
};
const Fields<Tournament::Settings>& FieldsOf(Tournament::Settings*);

}
