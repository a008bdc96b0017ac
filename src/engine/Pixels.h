/*
 * Widens the eight bytes of two pixels to 16-bit lanes, blends them there and narrows them back,
 * so a blend runs from Load through Times, Between or Over to Store.
 */
#pragma once
#include <cstdint>
#include <cstring>

// Two RGBA pixels at a time.
namespace pixels {

using Bytes = std::uint8_t __attribute__((vector_size(8)));
using Words = std::uint16_t __attribute__((vector_size(16)));

inline Words Load(const std::uint32_t* from)
{
    Bytes bytes;
    std::memcpy(&bytes, from, sizeof bytes);
    return __builtin_convertvector(bytes, Words);
}
inline void Store(std::uint32_t* to, Words words)
{
    Bytes bytes = __builtin_convertvector(words, Bytes);
    std::memcpy(to, &bytes, sizeof bytes);
}
inline Words All(std::uint32_t color)
{
    std::uint32_t two[2] = {color, color};
    return Load(two);
}
inline Words Times(Words a, Words b) // a * b / 255, rounded
{
    // The largest product still fits in 16 bits: 255 * 255 + 128 is 65153, and (65153 + 254) >> 8
    // gives 255.
    Words product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}
inline Words Between(Words a, Words b, Words way) // 0 to 256
{
    return (a * (256 - way) + b * way + 128) >> 8;
}
inline Words Over(Words above, Words below) // premultiplied
{
    // Copies the fourth byte of each pixel, its opacity, over all four of its lanes.
    Words alpha = __builtin_shufflevector(above, above, 3, 3, 3, 3, 7, 7, 7, 7);
    return above + Times(below, 255 - alpha);
}

}
