#pragma once
#include "engine/Geometry.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class App;
enum class Beat;
class Canvas;
class Fonts;
class Graphic;
class Palette;
class Pictures;
struct Bitmap;
struct DrawList;

// Turns the scene into pictures: walks it in child order, gathers what is visible into few draw calls, and shows them in
// the window or hands them out as PNG. Without a screen nothing is painted until a picture is asked for.
class Drawing {
public:
    explicit Drawing(App& app);
    ~Drawing();

    Vec2 ScreenSize() const;                   // pixels
    void SetScreenSize(int width, int height); // for an app without a window; a window tells its own size

    float NextFrame(); // the window's side of App::Run, see Window
    void Frame();      // draws and shows the scene; nothing without a window

    // The scene as it stands. Size 0: that of the screen. What fails is logged and answers nothing, or false.
    Bitmap Picture(int width = 0, int height = 0);
    Bitmap Shown(); // what the window shows; empty without a window
    bool Screenshot(const std::string& path, int width = 0, int height = 0);
    std::string Screenshot(int width = 0, int height = 0); // PNG
    const DrawList& Collect();                             // what a frame would draw, without pixels

    // Tells that this graphic will hide everything before it from the next frame on, so that other threads can paint what is new there.
    // Without this call it is noticed a frame later.
    void Covers(const Graphic& graphic);

    int frameRate = 60; // pictures a second at most

    // The text of a key in the player's language. core/Localization sets both; until then a text shows its key.
    std::function<std::string(std::string_view key)> translate;
    std::function<bool(std::string_view key)> hasText;
    void RefreshTexts(); // after the language changed

    const Palette& palette() const;
    Pictures& pictures() const;
    Fonts& fonts() const;

private:
    class Walk;
    struct Work;
    Canvas* Open();
    const DrawList& Collect(bool settled, Beat beat); // settled: as if everything had stood like this for a while
    App& m_App;
    std::unique_ptr<Work> m_Work;
};
