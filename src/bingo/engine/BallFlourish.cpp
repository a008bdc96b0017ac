/*
 * Holds the settings of a ball's show, names them for loading through FieldsOf, and decides in
 * Fits whether a given ball gets the show.
 */
#include "bingo/engine/BallFlourish.h"
#include "bingo/engine/CardManager.h"
#include "engine/Random.h"
#include <algorithm>

const Fields<BallFlourish>& FieldsOf(BallFlourish*)
{
    static const Fields<BallFlourish> fields =
        Fields<BallFlourish>()
            .Add("of", &BallFlourish::of)
            .Add("chance", &BallFlourish::chance)
            .Add("lastFree", &BallFlourish::lastFree)
            .Add("effect", &BallFlourish::effect)
            .Add("seconds", &BallFlourish::seconds)
            .Add("marksAfter", &BallFlourish::marksAfter)
            .Add("sound", &BallFlourish::startSound)
            .Add("endSound", &BallFlourish::stopSound);
    return fields;
}

namespace {

bool IsTense(const bingo::Cards& round)
{
    for (int card = 0; card < round.Open(); ++card)
        for (const bingo::Match& near : round.InPlay().GetNearPatterns(round.Marks(card)))
            if (round.InPlay()[near.pattern].anticipation) return true;
    return false;
}

}

bool BallFlourish::Fits(const Ball& ball, CardManager* cards, Random& random) const
{
    // One fitting kind is enough and ends the search, so a random number is drawn only if Chance
    // is reached. An empty list fits no ball.
    return std::ranges::any_of(of, [&](Of each) {
        switch (each) {
        case Of::Chance: return random.Chance(chance);
        case Of::Mega: return ball.isMega;
        // With lastFree 3, free balls at places 1 to 3 fit and the one at 4 does not; 0 sets no
        // limit.
        case Of::Free: return ball.isFree && (lastFree <= 0 || ball.place <= lastFree);
        case Of::Tension: return cards && IsTense(cards->Round());
        case Of::Magic: return ball.isChosen;
        }
        return false;
    });
}
