#pragma once
#include "core/events/Rounds.h"
#include "core/events/Views.h"
#include "engine/App.h"
#include <string>

// Tells the backend what new players do first.
class AnalyticsManager : public Tracked {
public:
    static AnalyticsManager& Instance() { return Service<AnalyticsManager>(); }
    AnalyticsManager();

    bool isOnNoFirstGame = false, isOnNoFirstSpin = false; // these are still to come
    std::string m_AdvertisingID;                           // empty until the device tells

private:
    void OnGift(const events::UIOnInitialGift& event);
    void OnGame(const events::UIEnterGame& event);
    void OnSpin(const events::ServerSpinEvent&);
};
