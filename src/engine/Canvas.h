#pragma once
#include "engine/Changes.h"
#include "engine/Geometry.h"
#include "engine/Texture.h"
#include <array>
#include <memory>
#include <string>

struct SDL_Window;

// Whatever turns a draw list into pixels: the graphics card, or the processor where there is none.
class Canvas {
public:
    virtual ~Canvas() = default;
    virtual void Upload(Texture& texture, int x, int y, const Bitmap& bitmap) = 0; // makes the texture when it's new
    virtual void Release(Texture& texture) = 0;
    virtual void Show(const DrawList& list, std::span<const Changes::Box> changed) = 0; // in the window, which has the frame before it
    virtual Bitmap Picture(const DrawList& list) = 0;                                   // RGBA, as large as the list says
    virtual bool KeepsTheBeat() const { return true; }                                  // Show waits for the screen
};

std::unique_ptr<Canvas> MakeGlCanvas(SDL_Window* window, std::string& failure); // none: no OpenGL here
std::unique_ptr<Canvas> MakeSoftCanvas(SDL_Window* window);                     // no window: only pictures
