#pragma once
#include "engine/Random.h"
#include "practice/clubs/ClubPeople.h"
#include "practice/clubs/ClubShop.h"
#include <functional>
#include <map>
#include <optional>

namespace practice {

class Account;
struct World;

// All clubs of the house and of its players, with their seasons and events. What can't be done answers why: the key of a text,
// empty when it is done. Who is online and hears of it is known in their rooms.
class Clubs {
public:
    static constexpr const char* File = "clubs.json";
    explicit Clubs(World& world);

    const ClubRules& Rules() const { return m_Rules; }
    const ClubShop& Shop() const { return m_Shop; }
    const ClubPeople& People() const { return m_People; }
    Club* Find(std::int64_t id);
    Club* Of(std::string_view user); // where he is a member; none
    Club* Of(const Account& player);
    const Club* Of(const Account& player) const { return const_cast<Clubs*>(this)->Of(player); }
    std::vector<Club*> All(); // by their points, the best first
    auto begin() { return m_All.begin(); }
    auto end() { return m_All.end(); }

    // What somebody is told.
    Table Tell(const Club& club) const;
    Table Tell(const ClubMessage& message, const Account& reader) const;
    static Table Tell(const ClubMember& member);
    Table Zone(const Account& reader) const; // prices and levels, when he comes
    Table Season(const Account& reader);
    List History(const Club& club, const Account& reader) const;
    int MostMembers(const Club& club) const { return LevelOf(club).max_members; }
    double NextDay() const;        // when he may donate again
    std::string SeasonEnd() const; // as a date
    std::string SeasonStart() const;
    std::vector<int> EventGames(const Account& player) const; // where his club has a race that isn't won yet

    // What players, and people of the house, do.
    std::string Found(Account& player, const Value& keys, Club*& made);
    std::string WhyNotJoin(const Club* club, const Account& player);
    ClubMember Member(const Account& player) const; // as he would be
    ClubMember& Enter(Club& club, ClubMember member);
    void Renew(ClubMember& member, const Account& player) const; // what may have changed elsewhere
    std::string Ask(Club& club, const ClubMember& who);
    std::string Decide(Club& club, std::string_view user, bool agreed, const ClubMember& who); // on what he asked
    void Leave(Club& club, std::string_view user, bool removed);                               // an empty club is gone
    std::string Donate(Club& club, ClubMember& member, int times);
    Table Sell(Account& player, const Value& keys); // icon_id, type: answers what he is told
    std::string Change(Club& club, const Account& player, const Value& keys);
    void Play(Account& player, int game, double points); // won at a machine
    void Play(Club& club, ClubMember& member, int game, double points);
    double Collect(Account& player, std::int64_t message); // the coins of a message; 0: there are none for him

    // The texts of this kind of message go with it, unless it has some.
    void Post(Club& club, ClubMessage message);
    void Post(Club& club, ClubMessage::Type type, const ClubMember& from, int bonus = 0);

    void Pass();
    void EndSeason();
    void EndEvents();
    void EndDay();

    Value Kept() const;
    bool TakeChanged() { return std::exchange(m_Changed, false); }

    // For the rooms.
    std::function<void()> onPass = [] {};
    std::function<void(Club&, const ClubMessage&)> onMessage = [](Club&, const ClubMessage&) {};
    std::function<void(Club&)> onNumbers = [](Club&) {}; // of the club
    std::function<void(Club&, const ClubMember&)> onMember = [](Club&, const ClubMember&) {};

private:
    const ClubLevel& LevelOf(const Club& club) const;
    Club& Add(Club club);
    void AddEvents(Club& club);
    void Begin();
    void Remember(Club& club);                               // what its people have said and done lately
    int Coming(const Club& club, int rank, int count) const; // the league that it plays in next
    std::vector<Club*> In(int league);
    double RewardFor(int rank) const;

    World& m_World;
    const ClubRules m_Rules;
    std::map<std::int64_t, Club> m_All;
    Random m_Random{7};
    const ClubShop m_Shop{m_Rules};
    const ClubPeople m_People{m_World, m_Random};
    std::int64_t m_LastId = 0, m_LastMessage = 0;
    int m_LastEvent = 0;
    double m_SeasonEnd = 0, m_Day = 0, m_Passed = 0; // dates
    bool m_Changed = false;
};

}
