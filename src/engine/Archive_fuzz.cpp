#include "engine/Archive.h"
#include "engine/Files.h"
#include <cstdlib>
#include <fstream>

// Any bytes either are an archive, whose files can be read or are told to be damaged, or none.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    static Files files("", "");
    std::string path = files.player.PathOf("archive"), error;
    std::ofstream(path, std::ios::binary).write(reinterpret_cast<const char*>(data), std::streamsize(size));
    auto archive = Archive::Open(path, error);
    if (!archive != !error.empty()) std::abort();
    if (archive)
        for (const std::string& name : archive->Names()) {
            if (!IsSafeFileName(name)) std::abort();
            archive->Read(name);
        }
    return 0;
}
