#pragma once
#include "engine/Atlas.h"
#include "engine/Geometry.h"
#include "engine/Looks.h"
#include "engine/Painters.h"
#include <array>
#include <cstdint>
#include <future>
#include <limits>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

class Files;
class Palette;
class Svg;

// What a Sprite shows: a vector picture, which is drawn for each size at which it is shown, or pixels that came from outside.
struct Picture {
    struct Borders {
        float left = 0, top = 0, right = 0, bottom = 0;
    };
    // One size of it on the atlas. `cell` is what one frame measures there, `step` goes from one frame to the next.
    struct Level {
        std::shared_ptr<const Piece> piece;
        Vec2 perUnit, cell, step;
        std::uint32_t used = 0;
        std::shared_ptr<std::future<Bitmap>> ahead; // painted by another thread, to be shown later
    };

    std::string name;
    Vec2 size; // of one frame, in canvas units, with the room around it
    int columns = 1, rows = 1;
    Borders slice;                                         // what keeps its size when the picture is stretched
    bool sliced = false, hollow = false;                   // hollow: there is nothing between the slices
    Borders room;                                          // what is painted beyond the rectangle that shows it: a raised sword
    float detail = std::numeric_limits<float>::infinity(); // most pixels for each unit: bundles for small devices limit it
    std::shared_ptr<const Svg> svg;
    Look look = Look::Plain;
    std::shared_ptr<const Bitmap> pixels;
    mutable std::map<int, Level> levels;         // by quarter octaves of pixels per unit
    mutable std::shared_ptr<const Bitmap> solid; // small, to find out where it is solid
};

// Reads pictures, and keeps one of each name while somebody shows it.
class Pictures {
public:
    static constexpr int Border = 1; // clear pixels around each frame, so that turned edges are smooth

    Pictures(const Files& files, const Palette& palette, Atlas& atlas) : m_Files(files), m_Palette(palette), m_Atlas(atlas) {}

    std::shared_ptr<const Picture> Find(std::string_view name); // none: missing, or broken, which is logged
    // The picture with about `perUnit` pixels for each of its units; never coarser than asked, up to a limit.
    const Picture::Level& At(const Picture& picture, Vec2 perUnit);
    void Keep(const std::shared_ptr<const Picture>& picture) { m_All.push_back(picture); }
    std::string Name(const std::shared_ptr<Picture>& photo);        // Find knows it by this name from now on
    std::future<Bitmap> Unpack(std::string photo, int largestSide); // PNG or JPEG, on another thread
    void SetScreenScale(float scale);                               // pixels per canvas unit
    void Tidy();                                                    // forgets sizes that weren't shown for long

    std::uint32_t frame = 0;
    float screenScale = 1;
    bool ahead = false; // nobody sees it yet: At begins to paint, and answers an empty place

private:
    const Files& m_Files;
    const Palette& m_Palette;
    Atlas& m_Atlas;
    Painters m_Painters;
    Picture::Level m_Empty;
    int m_Photos = 0; // that have a name
    std::unordered_map<std::string, std::weak_ptr<const Picture>> m_Known;
    std::vector<std::weak_ptr<const Picture>> m_All;
};

// Throws a reason that a person understands.
std::shared_ptr<Picture> ReadSvg(std::string_view text, const Palette& palette);
std::shared_ptr<Picture> PictureOf(int width, int height, const std::uint8_t* rgba, int pitch);
std::shared_ptr<Picture> PictureOf(Bitmap photo);
Bitmap ReadPhoto(std::string_view encoded, int largestSide); // PNG or JPEG; on any thread
Vec2 SizeOfPhoto(std::string_view encoded, int largestSide); // as its first bytes tell; throws as ReadPhoto does
Bitmap DrawWhole(const Picture& picture, float scale);       // a vector picture, with all its frames
float AlphaAt(const Picture& picture, int frame, Vec2 of);   // from (0, 0) lower left to (1, 1)
bool IsSolid(const Picture& picture);                        // nothing shines through it
