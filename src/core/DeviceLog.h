#pragma once
#include "core/Manager.h"
#include "core/events/Session.h"
#include "engine/Log.h"
#include <string>

// Keeps the end of the program's log on the device, so that a message to the support can tell what went wrong, also after a restart.
class DeviceLog final : public Manager<DeviceLog> {
public:
    static constexpr const char* ObjectName = "Log";
    void Awake() override;
    void Update() override;
    void OnPause(bool paused, double secondsAway) override;
    void OnDestroy() override { Save(); }

    std::string GetExceptionLog() const { return m_Lines.empty() ? "no exception" : m_Lines; }

private:
    void OnLogout(const events::ServerLogoutEvent&);
    void Hear(std::string_view line, LogLevel level);
    void Save();

    std::string m_Lines;                        // the end of the log
    bool m_Changed = false, m_HasError = false; // since the log was saved
    bool m_Saves = false;
    double m_LastSave = 0;
    LogListener m_Listener{[this](std::string_view line, LogLevel level) { Hear(line, level); }};
};
