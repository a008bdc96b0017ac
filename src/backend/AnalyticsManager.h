#pragma once
#include "core/StoredValue.h"
#include "core/events/Rounds.h"
#include "core/events/Views.h"
#include "engine/App.h"
#include <string>

// Tells the backend what new players do first.
class AnalyticsManager : public Tracked {
public:
    static AnalyticsManager& Instance() { return Service<AnalyticsManager>(); }
    AnalyticsManager();

    bool isOnNoFirstGame = false, isOnNoFirstSpin = false; // the player has yet to enter a game; to play a round
    Value InstallReferrer;                                 // where the player found the game, until the backend knows
    std::string m_AdvertisingID;                           // empty until the device tells
    void TellReferrer();                                   // once the player has signed in

private:
    void OnGift(const events::UIOnInitialGift& event);
    void OnGame(const events::UIEnterGame& event);
    void OnSpin(const events::ServerSpinEvent&);
};

void CallSendInitialGift(double amount);
void CallFirstEnterRoom(int machineId);
void CallFirstSpin(int machineId);
void CallSendInstallReferrer(Table referrer);

// What reports may tell of this installation.
inline const StoredValue<bool> CanLogPlayTimeEvent{"can_Log_Play_Time_Event", true};
inline const StoredValue<float> TotalPlayTime{"total_Play_Time"};
inline const StoredValue<int> FirstPlayGameID{"first_play_game"};
inline const StoredValue<bool> Purchased{"user_purchased"};
int DayCountSinceInstall();
bool IsNewInstall(); // true once
