#include "core/Device.h"
#include "core/Utils.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include <SDL_cpuinfo.h>
#include <SDL_locale.h>
#include <SDL_stdinc.h>
#include <memory>
#include <sys/utsname.h>

namespace {
constexpr const char* IDFile = "device"; // outlives signing out, which clears the preferences
}

Device::Device()
{
    const App& app = TheApp();
    ID = app.files.player.Read(IDFile).value_or("");
    if (ID.empty()) {
        ID = Utils::GetRandomString(32);
        if (!app.files.player.Write(IDFile, ID, Folder::Access::Private)) Log("The device's id can't be kept", LogLevel::Error);
    }
    if (!app.settings.window) return; // the same on every machine

    if (utsname system; uname(&system) == 0) {
        System = std::string(system.sysname) + " " + system.release;
        Model = system.machine;
    }
    Memory = SDL_GetSystemRAM();
    GraphicsMemory = Memory / 4; // phones share it
    std::unique_ptr<SDL_Locale, decltype(&SDL_free)> preferred(SDL_GetPreferredLocales(), SDL_free);
    if (!preferred || !preferred->language) return;
    Language = preferred->language;
    Region = preferred->country ? preferred->country : "";
}

std::string Device::UserLang() const { return Language == "es" ? "es_ES" : Language == "pt" ? "pt_BR" : "en_US"; }
