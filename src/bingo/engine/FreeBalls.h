#pragma once
#include "engine/Object.h"
#include <functional>
#include <vector>

// The extra balls of a round that cost nothing, by their places from 1. A sign lies where each will land until it has come.
class FreeBalls {
public:
    void Add(int place);
    bool Has(int place) const;
    void ShowSigns(int bought, const std::function<Object*(int place)>& make); // bought: extra balls so far
    void Clear();

private:
    struct Free {
        int place;
        Ref<Object> sign;
    };
    std::vector<Free> m_Balls;
};
