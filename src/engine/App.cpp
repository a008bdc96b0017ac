#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Drawing.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Input.h"
#include "engine/Preferences.h"
#include "engine/Random.h"
#include "engine/RegisterEngine.h"
#include "engine/Scene.h"
#include "engine/Sound.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include <algorithm>
#include <bit>
#include <chrono>
#include <ctime>

namespace {
std::vector<App*> living;
constexpr float LongestFrame = 1.f / 3; // longer ones count as a hang

constexpr double DateWithoutScreen = 1767225600; // 1 January 2026: the same in every run of a test

// Where several play in one process, each has its own of everything.
void TakeTurn(App& app)
{
    std::erase(living, &app);
    living.push_back(&app);
}

template<class T, class... From> T& Make(std::unique_ptr<T>& part, From&&... from)
{
    part = std::make_unique<T>(std::forward<From>(from)...);
    return *part;
}
}

struct App::Parts {
    Parts(App& app, Settings given) : settings(std::move(given)), files(settings.data, settings.home), templates(app), input(app) {}

    Settings settings;
    Clock clock;
    Random random;
    Files files;
    Preferences preferences{files.player};
    ComponentTypes types;
    Templates templates;
    Tweens tweens{clock};
    Sound sound{settings.window ? Sound::Output::Device : settings.recordSound ? Sound::Output::Rendered : Sound::Output::Silent};
    Http http;
    Input input;
    std::unique_ptr<Drawing> drawing;
    Services services;
    std::unique_ptr<Scene> scene;
    bool quitting = false;
};

App::App(Settings given)
    : m_Parts((living.push_back(this), std::make_unique<Parts>(*this, std::move(given)))), settings(m_Parts->settings),
      clock(m_Parts->clock), random(m_Parts->random), files(m_Parts->files), preferences(m_Parts->preferences), types(m_Parts->types),
      templates(m_Parts->templates), tweens(m_Parts->tweens), drawing(Make(m_Parts->drawing, *this)), input(m_Parts->input),
      sound(m_Parts->sound), http(m_Parts->http), scene(Make(m_Parts->scene, *this))
{
    RegisterEngine(types);
    files.bundles.onChange = [this] { templates.ReleaseAll(); };
    double now = std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
    random.Seed(settings.seed ? settings.seed : std::bit_cast<std::uint64_t>(now));
    clock.SetDate(settings.window ? now : DateWithoutScreen);
    clock.SetServer(clock.Date());
    if (settings.window) {
        std::time_t seconds = std::time_t(now);
        std::tm local{};
        localtime_r(&seconds, &local);
        clock.SetZoneMinutes(int(local.tm_gmtoff / 60));
    }
}

App::~App()
{
    TakeTurn(*this);
    m_Parts->scene.reset();    // first, as OnDestroy may use everything else
    tweens.Update();           // lets go of what their callbacks hold
    m_Parts->services.Clear(); // the newest first, as each may use older ones
    std::erase(living, this);
}

void App::Step(float seconds)
{
    TakeTurn(*this);
    ++clock.m_Frame;
    clock.m_RealDelta = seconds;
    clock.m_Real += seconds;
    clock.m_Delta = seconds * clock.m_Scale;
    clock.m_Game += clock.m_Delta;
    http.Update(settings.window ? 0 : 1);
    sound.Update(seconds);
    scene.Frame();
    drawing.Frame();
    input.EndFrame();
}

void App::Run()
{
    if (!scene.Generation()) scene.Load(settings.scene);
    while (!Quitting()) {
        float seconds = drawing.NextFrame(), hung = std::max(0.f, seconds - LongestFrame);
        Hang(hung);
        Step(seconds - hung);
    }
}

void App::Hang(double seconds) { clock.m_Real += seconds; }
void App::Quit() { m_Parts->quitting = true; }
bool App::Quitting() const { return m_Parts->quitting; }

void App::Pause()
{
    input.CancelTouches();
    sound.SetPaused(true);
    scene.Pause(true, 0);
}

void App::Resume(double secondsAway)
{
    clock.m_Real += secondsAway;
    sound.SetPaused(false);
    scene.Pause(false, secondsAway);
}

Services& App::ServiceStore() { return m_Parts->services; }

App& TheApp() { return *living.back(); }
