#include "engine/Notices.h"
#include "engine/App.h"
#include "engine/Links.h"

void Notices::Pass(double secondsAway)
{
    std::erase_if(m_Waiting, [&](const Notice& notice) {
        if (notice.after > secondsAway) return false;
        m_Shown.push_back(notice.text);
        const std::string& title = TheApp().settings.title;
        if (TheApp().settings.window) LaunchProgram({"notify-send", "--app-name=" + title, "--", title, notice.text});
        return true;
    });
}
