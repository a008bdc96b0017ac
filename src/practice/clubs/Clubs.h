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

// All clubs, with their seasons and events. Functions that answer a text return an empty one if it was done, otherwise the key of the
// text that says why not. The clubs' rooms know who is online, and tell the members.
class Clubs {
public:
    static constexpr const char* File = "clubs.json";
    static constexpr int Gift = 9; // the coins that come with a member's luck, at level 1
    explicit Clubs(World& world);

    const ClubRules& Rules() const { return m_Rules; }
    const ClubShop& Shop() const { return m_Shop; }
    const ClubPeople& People() const { return m_People; }
    Club* Find(std::int64_t id);
    Club* Of(std::string_view user); // the club whose member he is; none
    Club* Of(const Account& player);
    const Club* Of(const Account& player) const { return const_cast<Clubs*>(this)->Of(player); }
    std::vector<Club*> All(); // the one with most points first
    auto begin() { return m_All.begin(); }
    auto end() { return m_All.end(); }

    // Records as players are told them.
    Table Tell(const Club& club) const;
    Table Tell(const ClubMessage& message, const Account& reader) const;
    static Table Tell(const ClubMember& member);
    Table Zone(const Account& reader) const; // prices and levels, told when he comes
    Table Season(const Account& reader);
    List History(const Club& club, const Account& reader) const;
    int MostMembers(const Club& club) const { return LevelOf(club).max_members; }
    double NextDay() const;        // when the donations of the day begin anew
    std::string SeasonEnd() const; // as text
    std::string SeasonStart() const;
    std::vector<int> EventGames(const Account& player) const; // games at which his club can still reach a goal

    // Actions of players, and of members that the server plays.
    std::string Create(Account& player, const Value& keys, Club*& made);
    std::string WhyNotJoin(const Club* club, const Account& player);
    ClubMember Member(const Account& player) const; // the player as a member of any club
    ClubMember& Enter(Club& club, ClubMember member);
    void Renew(ClubMember& member, const Account& player) const; // copies what may have changed since: name, level, coins
    std::string Ask(Club& club, const ClubMember& who);
    std::string Decide(Club& club, std::string_view user, bool agreed, const ClubMember& who); // answers his request to join
    void Leave(Club& club, std::string_view user, bool removed);                               // a club without members is removed
    std::string Donate(Club& club, ClubMember& member, int times);
    Table Sell(Account& player, const Value& keys); // keys: icon_id, type. Answers the reply
    std::string Change(Club& club, const Account& player, const Value& keys);
    void Play(Account& player, int game, double points); // points won at a machine
    void Play(Club& club, ClubMember& member, int game, double points);
    void Share(const Account& player, ClubMessage::Type type, int gift = Gift); // brings the other members of his club a gift
    double Collect(Account& player, std::int64_t message); // the coins that come with a message; 0 if there are none for him

    // Adds a message to the chat, with the texts of its type unless it has its own.
    void Post(Club& club, ClubMessage message);
    void Post(Club& club, ClubMessage::Type type, const ClubMember& from, int bonus = 0);

    void Pass();
    void EndSeason();
    void EndEvents();
    void EndDay();

    Value Kept() const;
    bool IsUrgent() const { return m_IsUrgent; } // a player has paid something, was paid, came or left
    bool TakeChanged()
    {
        m_IsUrgent = false;
        return std::exchange(m_Changed, false);
    }

    // Set by the hall, which tells the rooms.
    std::function<void()> onPass = [] {};
    std::function<void(Club&, const ClubMessage&)> onMessage = [](Club&, const ClubMessage&) {};
    std::function<void(Club&)> onNumbers = [](Club&) {}; // points, level or donations have changed
    std::function<void(Club&, const ClubMember&)> onMember = [](Club&, const ClubMember&) {};

private:
    const ClubLevel& LevelOf(const Club& club) const;
    Club& Add(Club club);
    void AddFirstClubs(); // those of the rules, when nobody has played here yet
    void AddEvents(Club& club);
    void Begin();
    void Remember(Club& club);                               // fills the chat of a new club with some history
    int Coming(const Club& club, int rank, int count) const; // its league in the next season
    std::vector<Club*> In(int league);
    double RewardFor(int rank) const;

    World& m_World;
    const ClubRules m_Rules;
    std::map<std::int64_t, Club> m_All;
    Random m_Random{7};
    const ClubShop m_Shop;
    const ClubPeople m_People{m_World, m_Random};
    std::int64_t m_LastId = 0, m_LastMessage = 0;
    int m_LastEvent = 0;
    double m_SeasonEnd = 0, m_Day = 0, m_Passed = 0; // dates
    bool m_Changed = false, m_IsUrgent = false;
};

}
