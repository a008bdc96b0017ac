#include "practice/SharedFiles.h"
#include "engine/BundlePacker.h"
#include "engine/Log.h"
#include "engine/Palette.h"
#include "engine/Picture.h"
#include "engine/Png.h"

namespace practice {

namespace {

constexpr std::string_view FilePages = "files/", PicturePages = "pictures/", Ending = ".png";
constexpr float LeastHeight = 256; // pixels

// Packs files for downloads. If the disk has no room for them the server goes on, as the game has all of them itself.
void IfThereIsRoom(const std::function<void()>& pack)
{
    try {
        pack();
    } catch (const NoRoom& full) {
        Log(full.what(), LogLevel::Error);
    }
}

}

SharedFiles::SharedFiles(const Files& files) : m_Data(files.data), m_Packed(files.player.PathOf("shared"))
{
    for (const std::string& old : m_Packed.List()) m_Packed.Remove(old);
    IfThereIsRoom([this] { m_Texts = PackTexts(m_Data, m_Packed); });
}

std::optional<WebReply> SharedFiles::Answer(const std::string& page)
{
    std::optional<std::string> bytes;
    std::string type = "application/octet-stream";
    if (page.starts_with(FilePages)) {
        std::string name = page.substr(FilePages.size());
        // packing takes a while, so it waits for the first request
        if (name != m_Texts && !std::exchange(m_HasBundles, true)) IfThereIsRoom([this] { PackBundles(m_Data, m_Packed, "Android"); });
        bytes = m_Packed.Read(name);
    } else if (page.starts_with(PicturePages) && page.ends_with(Ending)) {
        std::string name = page.substr(PicturePages.size(), page.size() - PicturePages.size() - Ending.size());
        type = "image/png";
        std::string& painted = m_Painted[name]; // painted once, as rooms ask for the same faces again and again
        if (auto drawing = painted.empty() ? m_Data.Read("art/" + name + ".svg") : std::nullopt) {
            Palette palette(m_Data.Read("art/palette").value_or(""));
            auto picture = ReadSvg(*drawing, palette);
            painted = WritePng(DrawWhole(*picture, std::max(1.f, LeastHeight / picture->size.y)), true);
        }
        if (painted.empty()) m_Painted.erase(name);
        else bytes = painted;
    } else {
        return {};
    }
    if (!bytes) return WebReply{.type = "text/plain", .status = 404};
    return WebReply{std::move(*bytes), type};
}

}
