#include "core/DeviceLog.h"
#include "engine/Clock.h"
#include "engine/Files.h"

namespace {
constexpr const char* File = "log.txt";
constexpr std::size_t Longest = 5000, LongestLine = 500;
constexpr double SaveEvery = 5; // seconds
}

void DeviceLog::Awake() { m_Lines = app().files.player.Read(File).value_or("") + m_Lines; }

void DeviceLog::Hear(std::string_view line)
{
    if (m_Saves) return; // the device is full, and says so
    m_Lines.append(line.substr(0, LongestLine)) += '\n';
    if (m_Lines.size() > 2 * Longest) m_Lines.erase(0, m_Lines.find('\n', m_Lines.size() - Longest) + 1);
    m_Changed = true;
}

void DeviceLog::Update()
{
    if (!m_Changed || app().clock.Real() < m_NextSave) return;
    m_NextSave = app().clock.Real() + SaveEvery;
    Save();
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
    m_Saves = m_Changed = false;
}
