#pragma once
#include <cstdint>
#include <vector>

// Pixels on their way to a texture or to a file: premultiplied RGBA, or one byte of coverage each.
struct Bitmap {
    int width = 0, height = 0, channels = 4;
    std::vector<std::uint8_t> pixels;

    Bitmap() = default;
    Bitmap(int w, int h, int bytes) : width(w), height(h), channels(bytes), pixels(std::size_t(w) * std::size_t(h) * std::size_t(bytes)) {}
    std::uint8_t* At(int x, int y)
    {
        return pixels.data() + (std::size_t(y) * std::size_t(width) + std::size_t(x)) * std::size_t(channels);
    }
    const std::uint8_t* At(int x, int y) const { return const_cast<Bitmap*>(this)->At(x, y); }
};

// Pixels that the canvas holds: a page that many pieces share, or one large picture.
struct Texture {
    int width = 0, height = 0, channels = 4;
    std::uint32_t handle = 0; // the canvas's own name for it; 0: not there yet
    std::uint32_t batch = 0;  // the last batch that uses it, and its place there
    std::uint8_t slot = 0;
};
