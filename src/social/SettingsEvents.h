#pragma once
#include "core/Events.h"
#include <string>

namespace events {

struct UISettingsChangedEvent : GameEvent {
    enum class eSettingName { music, SFX, effect, language, support, logout, notifications };

    UISettingsChangedEvent(eSettingName settingName, std::string value) : m_SettingName(settingName), m_Value(std::move(value)) {}

    eSettingName m_SettingName{}; // music 0, SFX 1, effect 2, language 3, support 4, logout 5, notifications 6
    std::string m_Value;          // new value as text; empty by default
};
struct UIOnOpenClubChatView : GameEvent {};

}
