#pragma once
#include "engine/Geometry.h"
#include <chrono>
#include <memory>
#include <utility>

class App;
class Canvas;
struct SDL_Window;

// The game's window, or a hidden one for pictures where there is no screen.
class Window {
public:
    Window(App& app, Vec2 size, bool shown);
    ~Window();

    Canvas* canvas() const { return m_Canvas.get(); } // none: it can't be drawn here, which was logged
    Vec2 Pixels() const;
    void Reveal(); // it is hidden until there is something to see

    // Waits until the next frame is due, hands events to Input, pauses the app while the window is minimised or the device shows
    // something else, and answers the seconds since the last call.
    float NextFrame();
    bool TakeLost() { return m_Lost && Reopen(); }                     // true once after the device forgot all textures
    bool TakeUncovered() { return std::exchange(m_Uncovered, false); } // true once after the screen forgot the picture

private:
    void WaitForFrame();
    void ReadEvents();
    void Sleep();
    bool Reopen();

    App& m_App;
    SDL_Window* m_Window = nullptr;
    std::unique_ptr<Canvas> m_Canvas;
    std::chrono::steady_clock::time_point m_Last, m_Due; // when the last frame began, and when it was to begin
    double m_Slept;                                      // seconds that the machine had slept by then, which the others don't count
    int m_ScreenRate = 0;                                // pictures a second; 0: there is no screen
    bool m_Away = false, m_Lost = false, m_Uncovered = false, m_Seen = false;
};
