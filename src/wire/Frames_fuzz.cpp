#include "wire/Frames.h"
#include "wire/Codec.h"
#include <cstdlib>

// The first byte chooses: a payload alone, or whole frames in pieces. What was read must be written back and read alike.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    if (!size) return 0;
    std::string_view bytes(reinterpret_cast<const char*>(data + 1), size - 1);
    if (data[0] & 1) {
        std::string once, twice;
        if (Value value = wire::Decode(bytes)) {
            if (!wire::Encode(value, once) || !wire::Encode(wire::Decode(once), twice) || once != twice) std::abort();
        }
        return 0;
    }
    wire::FrameBuffer buffer;
    for (std::size_t at = 0, piece = 1 + data[0] / 2; at < bytes.size(); at += piece) {
        buffer.Add(bytes.substr(at, piece));
        while (buffer.Next()) {}
    }
    return 0;
}
