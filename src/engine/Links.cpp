#include "engine/Links.h"
#include "engine/App.h"
#include "engine/Letters.h"
#include "engine/Log.h"
#include <SDL_clipboard.h>
#include <SDL_misc.h>
#include <algorithm>
#include <spawn.h>
#include <sys/wait.h>

extern char** environ;

namespace {

struct LinkNotes {
    std::vector<std::string> opened;
    std::string copied;
};

bool MayOpen(std::string_view url)
{
    std::string scheme = LowerCase(url.substr(0, url.find(':')));
    if (scheme != "mailto" && !((scheme == "http" || scheme == "https") && url.substr(scheme.size()).starts_with("://"))) return false;
    return url.size() <= LongestLink && std::ranges::none_of(url, [](unsigned char c) { return c <= ' ' || c == 127; });
}

bool Launch(const std::string& url)
{
#if defined(__linux__) && !defined(__ANDROID__)
    return LaunchProgram({"xdg-open", url}); // SDL's way would wait here until the browser has gone
#else
    return SDL_OpenURL(url.c_str()) == 0;
#endif
}

}

bool LaunchProgram(std::vector<std::string> command)
{
#if defined(__linux__) && !defined(__ANDROID__)
    command.insert(command.begin(), {"setsid", "--fork"});
    std::vector<char*> arguments;
    for (std::string& word : command) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    pid_t child = 0;
    if (posix_spawnp(&child, "setsid", nullptr, nullptr, arguments.data(), environ) != 0) return false;
    int status = 0;
    return waitpid(child, &status, 0) == child && status == 0;
#else
    return command.empty(); // there are none
#endif
}

bool OpenLink(std::string_view url)
{
    if (!MayOpen(url)) {
        Log("Not a link that may be opened: " + std::string(url.substr(0, 100)));
        return false;
    }
    Service<LinkNotes>().opened.emplace_back(url);
    return !TheApp().settings.window || Launch(std::string(url));
}

const std::vector<std::string>& OpenedLinks() { return Service<LinkNotes>().opened; }

void CopyText(std::string text)
{
    if (TheApp().settings.window) SDL_SetClipboardText(text.c_str());
    Service<LinkNotes>().copied = std::move(text);
}

const std::string& CopiedText() { return Service<LinkNotes>().copied; }
