#include "engine/Window.h"
#include "engine/App.h"
#include "engine/Canvas.h"
#include "engine/Drawing.h"
#include "engine/Input.h"
#include "engine/Log.h"
#include "engine/Notices.h"
#include <SDL.h>
#include <ctime>
#include <filesystem>
#include <string_view>
#include <thread>

// Without a graphics card the processor would paint for OpenGL as well, and slower than for us. SDL_RENDER_DRIVER=software or
// opengl chooses by hand.
static bool WantsOpenGl(bool shown)
{
    if (const char* chosen = SDL_GetHint(SDL_HINT_RENDER_DRIVER)) return std::string_view(chosen) != "software";
#ifdef __linux__
    if (!std::filesystem::exists("/dev/dri")) return false;
#endif
    return shown;
}

// How long the machine has slept since it was started.
static double SecondsSlept()
{
#ifdef __linux__
    auto now = [](clockid_t clock) {
        timespec time{};
        clock_gettime(clock, &time);
        return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
    };
    return now(CLOCK_BOOTTIME) - now(CLOCK_MONOTONIC);
#else
    return 0;
#endif
}

Window::Window(App& app, Vec2 size, bool shown)
    : m_App(app), m_Last(std::chrono::steady_clock::now()), m_Due(m_Last), m_Slept(SecondsSlept())
{
    bool openGl = WantsOpenGl(shown);
    if (!shown && !openGl) {
        m_Canvas = MakeSoftCanvas(nullptr);
        return;
    }
    if (!shown) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    std::string failure;
    if (!SDL_InitSubSystem(SDL_INIT_VIDEO)) {
        std::uint32_t flags = SDL_WINDOW_HIDDEN | (shown ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : 0);
        auto open = [&](std::uint32_t more) {
            m_Window = SDL_CreateWindow(
                app.settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x), int(size.y), flags | more);
            failure = SDL_GetError();
        };
        if (openGl) {
            open(SDL_WINDOW_OPENGL);
            if (m_Window) m_Canvas = MakeGlCanvas(m_Window, failure);
            if (!m_Canvas) Log("Drawn without OpenGL: " + failure);
            if (!m_Canvas && m_Window) SDL_DestroyWindow(std::exchange(m_Window, nullptr));
        }
        if (!m_Canvas) open(0);
        if (!m_Canvas && m_Window) m_Canvas = MakeSoftCanvas(m_Window);
    } else failure = SDL_GetError();
    if (!m_Canvas) Log("There is no screen: " + failure);
    else if (shown && !SDL_GetHint(SDL_HINT_VIDEODRIVER) && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
        Log("There is no screen: the game runs unseen");
    SDL_DisplayMode mode{};
    if (shown && m_Window && !SDL_GetWindowDisplayMode(m_Window, &mode)) m_ScreenRate = std::max(mode.refresh_rate, 60);
}

Window::~Window()
{
    m_Canvas.reset();
    if (m_Window) SDL_DestroyWindow(m_Window);
}

void Window::Reveal()
{
    if (m_Window && !std::exchange(m_Seen, true)) SDL_ShowWindow(m_Window);
}

Vec2 Window::Pixels() const
{
    int width = 1, height = 1;
    if (m_Window) SDL_GetWindowSizeInPixels(m_Window, &width, &height);
    return {float(std::max(width, 1)), float(std::max(height, 1))};
}

// The app stands still until the window is seen again.
void Window::Sleep()
{
    auto since = std::chrono::steady_clock::now();
    m_App.Pause();
    auto& notices = Service<Notices>();
    while (m_Away && !m_App.Quitting()) {
        SDL_Event event;
        if (!(notices.Waiting() ? SDL_WaitEventTimeout(&event, 1000) : SDL_WaitEvent(&event))) {
            if (!notices.Waiting()) break;
            notices.Pass(std::chrono::duration<double>(std::chrono::steady_clock::now() - since).count());
            continue;
        }
        if (event.type == SDL_QUIT) m_App.Quit();
        if (event.type == SDL_APP_DIDENTERFOREGROUND || (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_RESTORED))
            m_Away = false;
    }
    m_Last = std::chrono::steady_clock::now();
    double slept = SecondsSlept() - m_Slept;
    m_Slept += slept;
    m_App.Resume(std::chrono::duration<double>(m_Last - since).count() + slept);
}

// Frames follow the screen. Where a driver waits for it, we only see to it that there aren't more of them than are wanted; else
// they are counted from a fixed beat, so that none is lost and even movement stays even.
void Window::WaitForFrame()
{
    using namespace std::chrono;
    int rate = std::max(m_App.drawing.frameRate, 1);
    if (m_ScreenRate) rate = std::min(rate, m_ScreenRate);
    bool beat = m_ScreenRate && m_Canvas && !m_Canvas->KeepsTheBeat();
    auto frame = duration_cast<steady_clock::duration>(duration<double>((beat ? 1 : 0.9) / rate));
    m_Due = (beat ? m_Due : m_Last) + frame;
    std::this_thread::sleep_until(m_Due);
    if (auto now = steady_clock::now(); now - m_Due > frame) m_Due = now; // one was missed
}

float Window::NextFrame()
{
    WaitForFrame();
    ReadEvents(); // after the wait: what was touched meanwhile is answered in this frame
    auto last = std::exchange(m_Last, std::chrono::steady_clock::now());
    return std::chrono::duration<float>(m_Last - last).count();
}

void Window::ReadEvents()
{
    int width = 1, height = 1;
    if (m_Window) SDL_GetWindowSize(m_Window, &width, &height);
    Vec2 pixels = Pixels(), dense = pixels / Vec2{float(std::max(width, 1)), float(std::max(height, 1))};
    for (SDL_Event event; SDL_PollEvent(&event);) {
        switch (event.type) {
        case SDL_QUIT: m_App.Quit(); break;
        case SDL_APP_DIDENTERBACKGROUND: m_Away = true; break;
        case SDL_RENDER_DEVICE_RESET: m_Lost = true; break;
        case SDL_WINDOWEVENT:
            m_Away = m_Away || event.window.event == SDL_WINDOWEVENT_MINIMIZED;
            m_Uncovered = true;
            break;
        // The mouse is told in the window's own units, which may be larger than pixels.
        case SDL_MOUSEMOTION:
            event.motion.x = int(float(event.motion.x) * dense.x);
            event.motion.y = int(float(event.motion.y) * dense.y);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            event.button.x = int(float(event.button.x) * dense.x);
            event.button.y = int(float(event.button.y) * dense.y);
            break;
        case SDL_MOUSEWHEEL:
            event.wheel.mouseX = int(float(event.wheel.mouseX) * dense.x);
            event.wheel.mouseY = int(float(event.wheel.mouseY) * dense.y);
            break;
        default: break;
        }
        m_App.input.Handle(event);
        if (m_Away) Sleep();
    }
    if (double slept = SecondsSlept() - m_Slept; slept > 1) { // its lid was closed: the player was away
        m_Slept += slept;
        m_App.Pause();
        m_App.Resume(slept);
    }
}

bool Window::Reopen()
{
    std::string failure;
    m_Lost = false;
    m_Uncovered = true;
    m_Canvas = MakeGlCanvas(m_Window, failure);
    return true;
}
