#include "engine/Atlas.h"
#include "engine/Canvas.h"
#include <gtest/gtest.h>

namespace {

// Keeps what is uploaded to a page of 64 by 64 pixels.
struct Sheet final : Canvas {
    void Upload(Texture& texture, int x, int y, const Bitmap& bitmap) override
    {
        texture.handle = 1;
        for (int row = 0; row < bitmap.height; ++row) std::copy_n(bitmap.At(0, row), bitmap.width, page.At(x, y + row));
    }
    void Release(Texture&) override {}
    void Show(const DrawList&, std::span<const Changes::Box>) override {}
    Bitmap Picture(const DrawList&) override { return {}; }
    Bitmap page{64, 64, 1};
};

TEST(AtlasTest, NothingThatLayThereShinesThroughAtAPiecesEdges)
{
    Atlas atlas(64);
    Sheet sheet;
    auto take = [&](int width, int height) {
        auto piece = atlas.Take(width, height, 1, [=] {
            Bitmap white(width, height, 1);
            white.pixels.assign(white.pixels.size(), 255);
            return white;
        }, false);
        atlas.Paint(sheet);
        return piece;
    };
    take(30, 30); // gone at once
    auto low = take(20, 9), high = take(20, 16);
    ASSERT_GT(high->y, low->y);
    for (int x = high->x; x < high->x + high->width; ++x) EXPECT_EQ(*sheet.page.At(x, high->y - 1), 0) << "at " << x;
}

}
