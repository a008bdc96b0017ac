#pragma once
#include "core/LoginValue.h"

// The piggy bank that a new player gets.
struct NewUserPigBankData {
    double Coins = 0, MaxCoins = 0, Price = 0;
    bool Is_Free = false;
    std::string app_ID, googlePlayID;
    int break_level = 0;
    bool IsFinishd = false; // collected
};
const Fields<NewUserPigBankData>& FieldsOf(NewUserPigBankData*);

// None: the player never had it, or has broken it.
inline const LoginValue<std::optional<NewUserPigBankData>> FirstPigBank{"free_pig_bank", {}};
