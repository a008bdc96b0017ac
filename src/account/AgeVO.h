#pragma once
#include "backend/Request.h"
#include "engine/Value.h"

// Whether the player must say how old he is before he plays, and what he said.
struct AgeVO {
    static AgeVO& Instance(); // of the signed-in player
    AgeVO();                  // as the login data say
    void UpdateValue(const Value& reply);
    bool IsAllowed() const { return LimitAge >= 1 && InputAge >= LimitAge; }
    bool IsClosed() const { return IsCheckAge && (IsNew || !IsAllowed()); }

    bool IsCheckAge = false;
    bool IsNew = false; // he hasn't been asked yet
    int LimitAge = 0, InputAge = 0;
    double NextConfirmTime = 0; // on the server's clock: no new answer before
};

Request& CallConfirmAge(int age); // ServerConfirmAgeEvent
