#pragma once
#include "engine/App.h"
#include <string>

// What the game knows of the device that it runs on. Without a window it is always the same English one with plenty of memory.
struct Device {
    static Device& Instance() { return Service<Device>(); }
    Device();

    std::string ID; // stays the same while the game's data are on the device
    std::string AppVersionNumber = "1.0.0", BundleIdentifier = "com.quillmar.game";
    std::string Language = "en", Region = "US";      // two letters each; the region may be empty
    std::string System = "Linux", Model = "unknown"; // for the support
    int Memory = 4096, GraphicsMemory = 1024;        // megabytes
    bool EnableQAMode = false;                       // a tester has it: English, until he taps another language in the row above the game
    std::string UserLang() const;                    // for the backend: "es_ES", "pt_BR", else "en_US"
};
