#pragma once
#include "engine/Random.h"
#include "practice/clubs/Club.h"

namespace practice {

struct World;

// The people of the house: data/practice/crowd.json says who they are, and each has a life of his own in every club.
class ClubPeople {
public:
    ClubPeople(const World& world, Random& random);

    void Fill(Club& club, int count, double donated, const Value& comments) const; // comments: what they may say of themselves
    ClubMember Stranger(const Club& club) const;                                   // whom nobody there knows yet

private:
    ClubMember Make(std::size_t place, std::int64_t number, int level) const;
    const World& m_World;
    Random& m_Random;
    const Value m_People;
};

}
