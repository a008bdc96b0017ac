#include "core/NotificationManager.h"

void NotificationManager::OnPause(bool paused)
{
    std::vector<Notice> notices;
    if (paused && m_Enabled)
        for (const auto& [feature, next] : m_Features)
            if (Notice notice = next(); notice.after > 0) notices.push_back(std::move(notice));
    Service<Notices>().Plan(std::move(notices));
}
