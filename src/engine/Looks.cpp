#include "engine/Looks.h"
#include <algorithm>
#include <array>

namespace {

// Each pixel becomes the mean of those above and below it, which it passes when it rolls by.
void BlurDown(Bitmap& picture, int reach)
{
    const int width = picture.width, height = picture.height, count = 2 * reach + 1;
    std::vector<std::uint32_t> sums(std::size_t(width) * 4);
    const Bitmap from = picture;
    auto add = [&](int y, int sign) {
        if (y < 0 || y >= height) return;
        const std::uint8_t* row = from.At(0, y);
        for (std::size_t i = 0; i < sums.size(); ++i) sums[i] += std::uint32_t(row[i] * sign);
    };
    for (int y = 0; y < reach; ++y) add(y, 1);
    for (int y = 0; y < height; ++y) {
        add(y + reach, 1);
        std::uint8_t* to = picture.At(0, y);
        for (std::size_t i = 0; i < sums.size(); ++i) to[i] = std::uint8_t(sums[i] / std::uint32_t(count));
        add(y - reach, -1);
    }
}

}

std::optional<Look> LookNamed(std::string_view name)
{
    constexpr std::array<std::string_view, 4> names{"", "blurred", "dark", "bright"};
    auto found = std::find(names.begin(), names.end(), name);
    if (found == names.end()) return {};
    return Look(found - names.begin());
}

void ApplyLook(Bitmap& picture, Look look)
{
    if (look == Look::Blurred)
        for (int i = 0; i < 2; ++i) BlurDown(picture, std::max(1, picture.height / 14));
    if (look != Look::Dark && look != Look::Bright) return;
    for (std::size_t i = 0; i < picture.pixels.size(); i += 4) {
        std::uint8_t* pixel = &picture.pixels[i];
        for (int k = 0; k < 3; ++k)
            pixel[k] = look == Look::Dark ? std::uint8_t(pixel[k] * 105 / 255)
                                          : std::uint8_t(std::min<int>(pixel[3], (pixel[k] * 340 + pixel[3] * 18) / 255));
    }
}
