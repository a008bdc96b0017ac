#pragma once
#include "engine/App.h"
#include "engine/Notices.h"
#include <functional>
#include <map>
#include <string>

// Reminds the player of what waits for him while the game is in the background, unless he has switched that off. A feature registers
// what comes next:
//
//   NotificationManager::Instance().Set("tournament", [] { return Notice{SecondsToTheStart(), Localize("tournament_soon")}; });
class NotificationManager {
public:
    static NotificationManager& Instance() { return Service<NotificationManager>(); }
    using Next = std::function<Notice()>; // at 0 seconds: there is nothing to wait for
    void Set(const std::string& feature, Next next) { m_Features[feature] = std::move(next); }

    void SetNotificationsEnabled(bool enabled) { m_Enabled = enabled; }
    void OnPause(bool paused);

private:
    std::map<std::string, Next> m_Features;
    bool m_Enabled = false;
};
