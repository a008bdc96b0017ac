#include "engine/Canvas.h"
#include <SDL.h>
#include <gtest/gtest.h>
#include <random>

namespace {

// The window is painted only where something changed, and over pictures of what stands still. It has to look as if painted anew.
TEST(SoftCanvasTest, NothingThatMovesLeavesATrace)
{
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 600, 160, 0);
    std::unique_ptr<Canvas> canvas = MakeSoftCanvas(window);
    std::mt19937 random(7);
    auto below = [&](int end) { return int(random() % unsigned(end)); };

    constexpr int size = 32;
    Texture clear{size, size}, solid{size, size};
    Bitmap bitmap(size, size, 4);
    for (std::size_t i = 0; i < bitmap.pixels.size(); ++i) bitmap.pixels[i] = std::uint8_t(40 + i / 4 % size + i % 4 * 10);
    canvas->Upload(clear, 0, 0, bitmap);
    for (std::size_t alpha = 3; alpha < bitmap.pixels.size(); alpha += 4) bitmap.pixels[alpha] = 255;
    canvas->Upload(solid, 0, 0, bitmap);

    struct Layer {
        Texture* texture;
        int left, top, width, height, rests; // frames between two steps
    };
    std::vector<Layer> layers;
    for (int i = 0; i < 12; ++i)
        layers.push_back({i % 4 ? &clear : &solid, below(300), below(80), 100 + below(300), 40 + below(80), 40 + below(100)});
    for (int i = 0; i < 12; ++i) layers.push_back({&clear, below(500), below(120), 20, 20, 1 + below(5)});

    DrawList list;
    Changes changes;
    list.width = 600;
    list.height = 160;
    constexpr std::uint16_t end = 65535;
    for (int frame = 1; frame <= 300; ++frame) {
        list.Clear();
        for (Layer& layer : layers) {
            if (frame % layer.rests == 0) layer.left = below(500);
            float width = float(layer.width), height = float(layer.height);
            list.Slot(layer.texture);
            list.Add(std::array{Quad{
                         {0, width, width, 0}, {0, 0, height, height}, {{{0, 0}, {end, 0}, {end, end}, {0, end}}}, {~0u, ~0u, ~0u, ~0u}}},
                {1, 0, 0, 1, float(layer.left), float(layer.top)}, ~0u, {.slot = layer.texture->slot});
        }
        canvas->Show(list, changes.Since(list));

        Bitmap expected = canvas->Picture(list);
        SDL_Surface* shown = SDL_GetWindowSurface(window);
        int wrong = 0;
        for (int y = 0; y < list.height; ++y)
            for (int x = 0; x < list.width; ++x) {
                std::uint32_t pixel = 0;
                std::memcpy(&pixel, static_cast<char*>(shown->pixels) + y * shown->pitch + x * 4, 4);
                std::uint8_t color[3];
                SDL_GetRGB(pixel, shown->format, &color[0], &color[1], &color[2]);
                for (int i = 0; i < 3; ++i) wrong += std::abs(color[i] - expected.At(x, y)[i]) > 8;
            }
        ASSERT_LT(wrong, 20) << "in frame " << frame;
    }
    canvas.reset();
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// A mask has cut both sides of a turned picture.
TEST(SoftCanvasTest, WhatLeansBetweenUprightSidesIsWhole)
{
    auto canvas = MakeSoftCanvas(nullptr);
    Texture white{8, 8};
    Bitmap bitmap(8, 8, 4);
    bitmap.pixels.assign(bitmap.pixels.size(), 255);
    canvas->Upload(white, 0, 0, bitmap);
    DrawList list;
    list.width = 100;
    list.height = 60;
    list.Slot(&white);
    constexpr std::uint16_t end = 65535;
    list.Add(std::array{Quad{{0, 100, 100, 0}, {0, 20, 60, 40}, {{{0, 0}, {end, 0}, {end, end}, {0, end}}}, {~0u, ~0u, ~0u, ~0u}}},
        {1, 0, 0, 1, 0, 0}, ~0u, {.slot = white.slot});
    Bitmap picture = canvas->Picture(list);
    for (int x : {1, 50, 98})
        for (int y : {2 + x / 5, 20 + x / 5, 37 + x / 5}) EXPECT_EQ(*picture.At(x, y), 255) << x << ", " << y;
    EXPECT_EQ(*picture.At(98, 5), 0);
}

}
