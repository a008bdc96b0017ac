#include "core/DeviceLog.h"
#include "engine/Clock.h"
#include "engine/Files.h"

namespace {
constexpr const char* File = "log.txt";
constexpr std::size_t Longest = 5000, LongestLine = 500;
constexpr double SaveEvery = 60, SaveErrorsEvery = 5; // seconds; writing to a slow device takes a moment
}

void DeviceLog::Awake()
{
    m_Lines = app().files.player.Read(File).value_or("") + m_Lines;
    Events::Instance().AddListener(*this, &DeviceLog::OnLogout);
}

// The next player's messages to the support tell nothing of this one.
void DeviceLog::OnLogout(const events::ServerLogoutEvent&)
{
    m_Lines.clear();
    m_Changed = true;
    Save();
}

void DeviceLog::Hear(std::string_view line, LogLevel level)
{
    if (m_Saves) return; // the device is full, and says so
    m_HasError = m_HasError || level == LogLevel::Error;
    m_Lines.append(line.substr(0, LongestLine)) += '\n';
    if (m_Lines.size() > 2 * Longest) m_Lines.erase(0, m_Lines.find('\n', m_Lines.size() - Longest) + 1);
    m_Changed = true;
}

void DeviceLog::Update()
{
    if (m_Changed && app().clock.Real() > m_LastSave + (m_HasError ? SaveErrorsEvery : SaveEvery)) Save();
}

void DeviceLog::OnPause(bool paused, double)
{
    if (paused) Save();
}

void DeviceLog::Save()
{
    if (!m_Changed) return;
    m_Saves = true;
    app().files.player.Write(File, m_Lines, Folder::Access::Private);
    m_Saves = m_Changed = m_HasError = false;
    m_LastSave = app().clock.Real();
}
