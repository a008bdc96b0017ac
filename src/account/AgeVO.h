#pragma once
#include "backend/Request.h"
#include "engine/Value.h"

// Whether the player must say how old he is before he plays, and what he said.
struct AgeVO {
    static AgeVO& Instance(); // the one of the signed-in player
    AgeVO();                  // reads the login data
    void UpdateValue(const Value& reply);
    bool IsAllowed() const { return LimitAge >= 1 && InputAge >= LimitAge; }
    bool IsClosed() const { return IsCheckAge && (IsNew || !IsAllowed()); }

    bool IsCheckAge = false;
    bool IsNew = false; // the player hasn't been asked yet
    int LimitAge = 0, InputAge = 0;
    double NextConfirmTime = 0; // the date on the server's clock from which on a new answer is accepted
};

Request& CallConfirmAge(int age); // ServerConfirmAgeEvent
