#include "engine/SoundData.h"
#include <string>

// The library loses a few bytes at some broken files.
extern "C" const char* __lsan_default_suppressions() { return "leak:vorbis_info_init"; }

// Any bytes either are a sound, which can be played, or none.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    static const std::shared_ptr<SoundDevice> device = SoundDevice::Open(true);
    auto sound = SoundData::Read("fuzz", std::string(reinterpret_cast<const char*>(data), size));
    if (sound && sound->samples < 1'000'000) sound->Buffer(device, true);
    return 0;
}
