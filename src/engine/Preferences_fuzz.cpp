#include "engine/Preferences.h"
#include "engine/Files.h"
#include <cstdlib>
#include <fstream>

// Whatever the file holds: what is set afterwards is there the next time.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    static Files files("", "");
    std::ofstream(files.player.PathOf("preferences"), std::ios::binary).write(reinterpret_cast<const char*>(data), std::streamsize(size));
    Preferences(files.player).Set("after", 7);
    if (Preferences(files.player).Int("after") != 7) std::abort();
    return 0;
}
