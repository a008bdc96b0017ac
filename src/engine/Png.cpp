/*
 * Encodes a bitmap as a PNG in memory with libpng, row by row, and appends the output to a string.
 * Rows with opacity pass through Plain first; solid ones go in as they are.
 */
#include "engine/Png.h"
#include <algorithm>
#include <png.h>

namespace {

// As the file wants it: colours that know nothing of their opacity.
std::vector<std::uint8_t> Plain(const std::uint8_t* row, int width)
{
    std::vector<std::uint8_t> plain(row, row + width * 4);
    // Fully clear pixels are skipped, as they would divide by zero. Colour 64 at opacity 128
    // becomes (64 * 255 + 64) / 128 = 128; the limit of 255 catches colours above their opacity.
    for (std::size_t i = 0; i < plain.size(); i += 4)
        for (std::size_t c = 0; c < 3 && plain[i + 3]; ++c)
            plain[i + c] = std::uint8_t(std::min(255, (plain[i + c] * 255 + plain[i + 3] / 2) / plain[i + 3]));
    return plain;
}

}

std::string WritePng(const Bitmap& picture, bool clear)
{
    std::string bytes;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    // libpng reports errors by jumping back here, so a failure gives an empty string.
    if (setjmp(png_jmpbuf(png))) {
        png_destroy_write_struct(&png, &info);
        return {};
    }
    png_set_write_fn(png, &bytes, [](png_structp to, png_bytep data, png_size_t size) {
        static_cast<std::string*>(png_get_io_ptr(to))->append(reinterpret_cast<const char*>(data), size);
    }, nullptr);
    png_set_compression_level(png, 1);
    png_set_filter(png, 0, PNG_FILTER_SUB);
    png_set_IHDR(png, info, png_uint_32(picture.width), png_uint_32(picture.height), 8, clear ? PNG_COLOR_TYPE_RGBA : PNG_COLOR_TYPE_RGB,
        PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    // The rows have four bytes per pixel; this drops the fourth.
    if (!clear) png_set_filler(png, 0, PNG_FILLER_AFTER);
    for (int y = 0; y < picture.height; ++y) {
        if (clear) png_write_row(png, Plain(picture.At(0, y), picture.width).data());
        else png_write_row(png, picture.At(0, y));
    }
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    return bytes;
}
