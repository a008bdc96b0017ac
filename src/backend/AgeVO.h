#pragma once
#include "engine/Value.h"

// Whether the player must say how old he is before he plays, and what he said.
struct AgeVO {
    AgeVO() = default;
    explicit AgeVO(const Value& login);
    void UpdateValue(const Value& reply);
    bool IsAllowed() const { return LimitAge >= 1 && InputAge >= LimitAge; }
    bool IsClosed() const { return IsCheckAge && (IsNew || !IsAllowed()); }

    bool IsCheckAge = false, IsNew = false; // new: never asked
    int LimitAge = 0, InputAge = 0;
    double NextConfirmTime = 0; // on the server's clock: no new answer before
};
