#pragma once
#include "engine/App.h"
#include <string>

// What the game knows of the device that it runs on. Tests write it.
struct Device {
    static Device& Instance() { return Service<Device>(); }
    Device();

    std::string ID;                        // the same for as long as the game's data stay on the device
    std::string AppVersionNumber, BundleIdentifier;
    std::string Language;                  // "pt"
    std::string Region;                    // "BR"; empty when the device doesn't tell
    int GraphicsMemory = 0;                // megabytes
    std::string UserLang() const;          // for the backend: "es_ES", "pt_BR", else "en_US"
};
