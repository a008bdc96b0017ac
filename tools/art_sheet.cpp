#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Palette.h"
#include "engine/Picture.h"
#include "engine/Pixels.h"
#include "engine/Png.h"
#include <algorithm>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>

namespace {

namespace fs = std::filesystem;

std::string Contents(const fs::path& file)
{
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw std::runtime_error("no file " + file.string());
    return {std::istreambuf_iterator<char>(stream), {}};
}

void Put(Bitmap& to, const Bitmap& from, int left, int top)
{
    for (int y = std::max(0, -top); y < std::min(from.height, to.height - top); ++y)
        for (int x = std::max(0, -left); x < std::min(from.width, to.width - left); ++x) {
            std::uint32_t above[2] = {}, below[2] = {};
            std::memcpy(above, from.At(x, y), 4);
            std::memcpy(below, to.At(x + left, y + top), 4);
            pixels::Store(below, pixels::Over(pixels::Load(above), pixels::Load(below)));
            std::memcpy(to.At(x + left, y + top), below, 4);
        }
}

class Sheet {
public:
    int side = 256, columns = 0;

    void Add(const std::string& name)
    {
        if (fs::path folder = fs::is_directory(name) ? fs::path(name) : m_Art / name; fs::is_directory(folder)) {
            std::vector<std::string> below;
            for (auto& entry : fs::recursive_directory_iterator(folder))
                if (entry.path().extension() == ".svg") below.push_back(entry.path().string());
            std::sort(below.begin(), below.end());
            for (auto& each : below) Add(each);
        } else m_Names.push_back(name);
    }

    Bitmap Draw()
    {
        if (m_Names.empty()) throw std::runtime_error("no pictures");
        std::vector<Bitmap> drawn;
        int width = 0, height = 0;
        for (const std::string& name : m_Names) {
            drawn.push_back(Layers(name));
            width = std::max(width, drawn.back().width);
            height = std::max(height, drawn.back().height);
        }
        constexpr int gap = 8;
        int count = int(drawn.size());
        if (!columns) columns = std::clamp(1600 / (width + gap), 1, count);
        Bitmap sheet(columns * (width + gap) + gap, (count + columns - 1) / columns * (height + gap) + gap, 4);
        const std::uint8_t night[4] = {0x4a, 0x3f, 0x7a, 0xff};
        for (std::size_t i = 0; i < sheet.pixels.size(); ++i) sheet.pixels[i] = night[i % 4];
        for (int i = 0; i < count; ++i) {
            const Bitmap& one = drawn[std::size_t(i)];
            Put(sheet, one, gap + i % columns * (width + gap) + (width - one.width) / 2,
                gap + i / columns * (height + gap) + (height - one.height) / 2);
            std::printf("%s%s",
                i % columns ? "  "
                    : i     ? "\n"
                            : "",
                m_Names[std::size_t(i)].substr(m_Names[std::size_t(i)].rfind('/') + 1).c_str());
        }
        std::puts("");
        return sheet;
    }

private:
    // "a+b@40,20": b lies on a, 40 units from its left and 20 below its top.
    Bitmap Layers(const std::string& name)
    {
        Bitmap all;
        float scale = 1;
        for (std::size_t from = 0; from <= name.size();) {
            std::size_t end = std::min(name.find('+', from), name.size());
            std::string layer = name.substr(from, end - from);
            from = end + 1;
            int x = 0, y = 0;
            if (auto at = layer.find('@'); at != layer.npos) {
                if (std::sscanf(layer.c_str() + at, "@%d,%d", &x, &y) != 2) throw std::runtime_error("a place is @x,y: " + layer);
                layer.erase(at);
            }
            auto picture = Read(layer);
            if (all.pixels.empty())
                scale = float(side) / std::max(picture->size.x * float(picture->columns), picture->size.y * float(picture->rows));
            Bitmap one = picture->svg ? DrawWhole(*picture, scale) : *picture->pixels;
            if (all.pixels.empty()) all = std::move(one);
            else Put(all, one, int(float(x) * scale), int(float(y) * scale));
        }
        return all;
    }

    std::shared_ptr<Picture> Read(const std::string& name)
    {
        std::size_t colon = std::min(name.find(':'), name.size());
        fs::path file = name.substr(0, colon);
        auto look = LookNamed(colon < name.size() ? std::string_view(name).substr(colon + 1) : "");
        if (!look) throw std::runtime_error("no such look: " + name);
        if (!file.has_extension()) file = m_Art / (file.string() + ".svg");
        if (file.extension() != ".svg") return PictureOf(ReadPhoto(Contents(file), std::max(side, 16)));
        try {
            auto picture = ReadSvg(Contents(file), m_Palette);
            picture->look = *look;
            return picture;
        } catch (const std::exception& failure) {
            throw std::runtime_error(file.string() + ": " + failure.what());
        }
    }

    const fs::path m_Art = fs::path(ProjectData) / "art";
    const Palette m_Palette{Contents(m_Art / "palette")};
    std::vector<std::string> m_Names;
};

}

int main(int count, char** words)
{
    try {
        Sheet sheet;
        std::string to;
        for (int i = 1; i < count; ++i) {
            std::string word = words[i];
            if (word == "--side" && i + 1 < count) sheet.side = std::clamp(std::atoi(words[++i]), 1, 4096);
            else if (word == "--columns" && i + 1 < count) sheet.columns = std::clamp(std::atoi(words[++i]), 1, 100);
            else if (to.empty()) to = word;
            else sheet.Add(word);
        }
        if (to.empty()) {
            std::fputs("tools/art_sheet TO.png [--side PIXELS] [--columns COUNT] PICTURE...\n"
                       "Paints pictures side by side, as the game does, and tells their names row by row.\n"
                       "PICTURE: icons/coin, icons/coin:dark, a folder (icons), a file (.svg, .png, .jpg), or layers: "
                       "tiles/circus+icons/lock@40,20\n",
                stderr);
            return 2;
        }
        std::string png = WritePng(sheet.Draw(), true);
        std::ofstream file(to, std::ios::binary);
        if (!file.write(png.data(), std::streamsize(png.size())).flush()) throw std::runtime_error(to + " can't be written");
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
