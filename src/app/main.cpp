#include "app/RegisterFeatures.h"
#include "backend/DeepLinkManager.h"
#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "engine/App.h"
#include "engine/Drawing.h"
#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/gallery/Gallery.h"
#include "practice/PracticeServer.h"
#include <SDL.h>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <optional>
#include <string_view>

namespace {

constexpr const char* Usage =
    "game [--server URL] [--scene NAME] [--size WxH]       plays it in a window; without a server it practises with one of its own\n"
    "game LINK                                             the same, and brings what the link promises\n"
    "game --log on                                         writes the whole log in an optimised build, too\n"
    "game --languages on                                   for testers: a row of buttons above the game, each for another language\n"
    "game --shot FILE.png [--after SECONDS] [--scene NAME] [--size WxH]    takes a picture without a screen\n"
    "game --gallery FOLDER [--size WxH]                                    takes one of each page of the gallery\n";

struct Options {
    App::Settings settings;
    std::string shot, gallery, server, link;
    float after = 1;
    bool languages = false;
};

bool ReadSwitch(std::string_view value, bool& on)
{
    on = value == "on";
    return on || value == "off";
}

bool Read(int count, char** words, Options& options)
{
    for (int i = 1; i < count; ++i) {
        std::string_view name = words[i];
        if (!name.starts_with("--")) {
            options.link = name;
            continue;
        }
        if (i + 1 == count) return false;
        const char* value = words[++i];
        if (name == "--scene") options.settings.scene = value;
        else if (name == "--shot") options.shot = value;
        else if (name == "--gallery") options.gallery = value;
        else if (name == "--server") options.server = value;
        else if (name == "--after") options.after = float(std::atof(value));
        else if (name == "--log" || name == "--languages") {
            if (!ReadSwitch(value, name == "--log" ? QA::m_EnableLog : options.languages)) return false;
        } else if (name != "--size" || std::sscanf(value, "%dx%d", &options.settings.width, &options.settings.height) != 2) return false;
    }
    return options.settings.width > 0 && options.settings.height > 0 && options.after >= 0;
}

// Says it before the game has a window.
void Tell(const App::Settings& settings, const char* text)
{
    App app({.title = settings.title, .window = false});
    std::string told = Localize(text);
    std::fprintf(stderr, "%s\n", told.c_str());
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, settings.title.c_str(), told.c_str(), nullptr);
}

// Where this player's files lie. None when nothing can be kept there: he plays all the same.
std::string FindHome(const App::Settings& settings)
{
    char* found = SDL_GetPrefPath("", settings.title.c_str());
    std::string path = found ? found : "";
    SDL_free(found);
    while (path.ends_with('/')) path.pop_back();
    Folder home(path);
    if (!path.empty() && (home.Has("preferences") || home.Write("preferences", "", Folder::Access::Private))) return path;
    Tell(settings, "device_closed_text");
    return {};
}

}

int main(int count, char** words)
{
    Options options;
    if (!Read(count, words, options)) {
        std::fputs(Usage, stderr);
        return 2;
    }
    options.settings.window = options.shot.empty() && options.gallery.empty();
    if (!options.gallery.empty()) options.settings.scene = "gallery";
    if (options.settings.window) options.settings.home = FindHome(options.settings);
    Folder home(options.settings.home);
    if (!options.settings.home.empty() && !home.Lock()) {
        Tell(options.settings, "open_already_text");
        return 1;
    }
    std::optional<PracticeServer> practice;
    if (options.server.empty() && options.settings.scene != "gallery") {
        try {
            practice.emplace(PracticeServer::Settings{
                .folder = options.settings.home.empty() ? "" : options.settings.home + "/practice", .strict = true, .date = 0});
        } catch (const std::exception& failure) { // a mistake in its data, or another one in this folder
            std::fprintf(stderr, "The practice server can't start: %s\n", failure.what());
            return 1;
        }
        options.server = practice->Url();
    }
    App app(options.settings);
    RegisterFeatures(app.types);
    SocialImpl::TheServer().url = options.server;
    DeepLinkManager::Instance().Open(options.link);
    Device::Instance().EnableQAMode = options.languages;
    Localization::Instance(); // its texts are there before any scene
    app.scene.Load(options.settings.scene);
    app.Step(0);
    if (!options.gallery.empty()) {
        auto* pages = app.scene.First<GalleryPages>();
        return pages && pages->TakePictures(options.gallery) ? 0 : 1;
    }
    if (options.shot.empty()) {
        app.Run();
        return 0;
    }
    constexpr float frame = 1.f / 60;
    for (float time = 0; time <= options.after && !app.Quitting(); time += frame) app.Step(frame);
    return app.drawing.Screenshot(options.shot) ? 0 : 1;
}
