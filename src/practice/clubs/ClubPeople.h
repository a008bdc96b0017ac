#pragma once
#include "engine/Random.h"
#include "practice/clubs/Club.h"

namespace practice {

struct World;

// Makes members that the server plays. Their names and faces come from data/practice/crowd.json; the same person may be in several
// clubs, with different levels and points.
class ClubPeople {
public:
    ClubPeople(const World& world, Random& random);

    void Fill(Club& club, int count, double donated, const Value& comments) const; // `comments` for their profiles
    ClubMember Stranger(const Club& club) const;                                   // somebody who isn't in this club

private:
    ClubMember Make(std::size_t place, std::int64_t number, int level) const;
    const World& m_World;
    Random& m_Random;
    const Value m_People;
};

}
