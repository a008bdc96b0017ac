/*
 * Numbers the patterns of the group "Letter" by the order of their names and uses this index to
 * put one letter in play and to see if it is won. It keeps pointers to the patterns it was built
 * from, so these must outlive it.
 */
#include "rules/bingo/Letters.h"
#include <algorithm>

namespace bingo {

Letters::Letters(const Patterns& patterns)
{
    for (const Pattern& pattern : patterns)
        if (pattern.group == "Letter") m_Patterns.push_back(&pattern);
    std::ranges::sort(m_Patterns, {}, &Pattern::name);
}

int Letters::Find(const std::string& pattern) const
{
    auto found = std::ranges::find(m_Patterns, pattern, &Pattern::name);
    return found == m_Patterns.end() ? -1 : int(found - m_Patterns.begin());
}

void Letters::PutInPlay(Cards& cards, int letter) const
{
    cards.ChangePatterns([&](Pattern& pattern) {
        if (pattern.group == "Letter") pattern.inPlay = Find(pattern.name) == letter;
    });
}

bool Letters::Won(const Cards& cards, int letter) const
{
    // Names are compared because the cards may play a changed copy of the patterns.
    for (int card = 0; card < cards.Open(); ++card)
        for (const Match& match : cards.Won(card))
            if (cards.InPlay()[match.pattern].name == m_Patterns[std::size_t(letter)]->name) return true;
    return false;
}

}
