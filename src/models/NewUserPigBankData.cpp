#include "models/NewUserPigBankData.h"

const Fields<NewUserPigBankData>& FieldsOf(NewUserPigBankData*)
{
    using Pig = NewUserPigBankData;
    static const Fields<Pig> fields =
        Fields<Pig>()
            .Add("coins", &Pig::Coins)
            .Add("max_coins", &Pig::MaxCoins)
            .Add("price", &Pig::Price)
            .Add("is_free", &Pig::Is_Free)
            .Add("apple_id", &Pig::app_ID)
            .Add("google_play_id", &Pig::googlePlayID)
            .Add("break_level", &Pig::break_level)
            .Add("is_finished", &Pig::IsFinishd);
    return fields;
}
