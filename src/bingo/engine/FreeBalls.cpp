#include "bingo/engine/FreeBalls.h"
#include <algorithm>

void FreeBalls::Add(int place)
{
    if (!Has(place)) m_Balls.push_back({place, nullptr});
}

bool FreeBalls::Has(int place) const { return std::ranges::count(m_Balls, place, &Free::place) > 0; }

void FreeBalls::ShowSigns(int bought, const std::function<Object*(int place)>& make)
{
    for (Free& free : m_Balls) {
        bool toCome = free.place > bought;
        if (free.sign && !toCome) free.sign->Destroy();
        else if (!free.sign && toCome) free.sign = make(free.place);
    }
}

void FreeBalls::Clear()
{
    for (Free& free : m_Balls)
        if (free.sign) free.sign->Destroy();
    m_Balls.clear();
}
