#include "engine/Json.h"
#include <cstdlib>

// Any text either is JSON, which reads the same after it was written, or none.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    auto read = ReadJson({reinterpret_cast<const char*>(data), size});
    if (read && ReadJson(WriteJson(*read)) != read) std::abort();
    if (read) read->Copy();
    return 0;
}
