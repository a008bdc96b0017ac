#pragma once
#include "engine/Fields.h"
#include "engine/Random.h"
#include "practice/Account.h"
#include "practice/Economy.h"
#include "practice/MachineGame.h"
#include <string>
#include <vector>

namespace practice {

// A race for the most coins won, a few minutes long, at the machines of one kind and against made-up rivals; one follows the
// other. Inside it counts in highest bets, those of each player's level, so that beginners and old hands race fairly; everybody
// is told his own coins.
class Tournament {
public:
    struct Settings { // data/practice/tournaments.json
        std::vector<std::string> names;
        double soon = 0, runs = 0, pause = 0; // seconds: announced before the start, length, until the next is announced
        int rivals = 0;
        double least = 0, most = 0; // that a rival wins
        double threshold = 0;       // to be staked before a player's wins count
        double prize = 0;           // of all ranks together
        double price = 0;           // of a golden one, which pays half as much again
        int goldEvery = 1;
        std::vector<std::vector<double>> zones; // first rank, last rank, share of the prize for each of them
    };

    Tournament(const Settings& settings, const Economy& economy, std::vector<int> games, std::uint64_t seed);

    const std::vector<int>& Games() const { return m_Games; }
    const std::string& Name() const { return m_Name; }
    int Id() const { return m_Id; }
    double Start() const { return m_Start; }
    bool Running() const { return m_Stage == Stage::Running; }
    bool Announced() const { return Running() || m_Stage == Stage::Announced; }

    // What the players at its machines must hear now: "trm.upcoming", "trm.start", "trm.update", "trm.end"; nothing: empty.
    // After the end comes Renew.
    std::string_view Pass(double now);
    void Renew() { Plan(m_End + m_Settings.pause + m_Settings.soon); }

    Table Tell(const Account& player);                           // all about it, as he sees it
    Table TellShortly(const Account& player);                    // a row of the arena
    Table Join(Account& player);                                 // the reply to his wish
    bool Count(const Account& player, const PlayedRound& round); // true while he comes nearer to the threshold
    Table TellThreshold(const Account& player);
    std::vector<std::int64_t> Players() const; // who has come
    int RankOf(const Account& player) const;   // 0: none
    double PrizeOf(const Account& player) const;

private:
    enum class Stage { Planned, Announced, Running, Over };
    struct Entry {
        std::string id;
        double unit = 1; // coins
        double won = 0, staked = 0;
        double final = 0; // of a rival: what he will have won. 0: a real player
        bool joined = false;
    };

    void Plan(double start);
    std::size_t PlaceOf(const Account& player) const; // after all when he hasn't come
    Entry& EntryOf(const Account& player);
    bool Counts(const Entry& entry) const { return entry.final > 0 || (entry.staked >= m_Settings.threshold && (entry.joined || !m_Gold)); }
    double ShareOf(int rank) const;
    List Ranking(double unit) const;
    void Sort();

    const Settings& m_Settings;
    const Economy& m_Economy;
    const std::vector<int> m_Games;
    Random m_Random;
    int m_Id = 0;
    std::string m_Name;
    double m_Now = 0, m_Start = 0, m_End = 0, m_NextUpdate = 0;
    bool m_Gold = false;
    Stage m_Stage = Stage::Planned;
    std::vector<Entry> m_Entries; // the best first
};
const Fields<Tournament::Settings>& FieldsOf(Tournament::Settings*);

}
