#pragma once
#include "rules/bingo/Cards.h"

namespace bingo {

// A word whose letters are won one after another. Each letter is a pattern of the group "Letter", in the order of their names.
class Letters {
public:
    explicit Letters(const Patterns& patterns);

    int Count() const { return int(m_Patterns.size()); }
    const Pattern& operator[](int letter) const { return *m_Patterns[std::size_t(letter)]; }
    int Find(const std::string& pattern) const; // -1: this pattern is no letter
    void PutInPlay(Cards& cards, int letter) const;
    bool Won(const Cards& cards, int letter) const; // on any card

private:
    std::vector<const Pattern*> m_Patterns; // those of the machine
};

}
