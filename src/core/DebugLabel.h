#pragma once
#include "engine/Component.h"
#include "engine/Log.h"
#include <optional>
#include <string>

// For test builds: shows the newest line of the log on its object's Text, and can write each line to a file of its own.
class DebugLabel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    void OnDisable() override { m_Listener.reset(); }
    void Write(std::string_view stuff);

    bool m_WriteToFile = false, m_PrintToScreen = false;

private:
    void HandleLog(std::string_view line);
    std::optional<LogListener> m_Listener;
    int logNumber = 0;
};
