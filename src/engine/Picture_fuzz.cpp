#include "engine/Picture.h"
#include "engine/Palette.h"

// Any bytes either are a picture, which can be drawn, or say why not.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    std::string_view bytes(reinterpret_cast<const char*>(data), size);
    try {
        auto picture = bytes.find('<') < 8 ? ReadSvg(bytes, Palette::Now()) : PictureOf(ReadPhoto(bytes, 64));
        AlphaAt(*picture, 0, {0.5f, 0.5f});
    } catch (const std::exception&) {}
    return 0;
}
