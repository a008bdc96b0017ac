#pragma once
#include <cstdint>
#include <memory>
#include <string>

class Clock;
class ComponentTypes;
class Drawing;
class Files;
class Http;
class Input;
class Preferences;
class Random;
class Scene;
class Sound;
class Templates;
class Tweens;

extern const char* const ProjectData; // where data/ lies in this build

// The running program: everything that there is one of. Made by main, or by each test for itself.
class App {
public:
    struct Settings {
        std::string data = ProjectData; // folder of templates, art, sounds and texts
        std::string home;               // folder of the player's own files; empty: a fresh one that goes away with the app
        std::string title = "Quillmar";
        int width = 1280, height = 720;
        bool window = true;       // false: no screen, pictures on demand, clocks that only Step moves
        bool recordSound = false; // without a window: what would be heard is kept for Sound::TakeRendered
        std::uint64_t seed = 0;   // 0: another one each run
        std::string scene = "main";
    };

    explicit App(Settings settings);
    ~App();
    App(const App&) = delete;

private:
    struct Parts;
    std::unique_ptr<Parts> m_Parts;

public:
    // Made in this order: each may use those above it from its constructor on.
    const Settings& settings;
    Clock& clock;
    Random& random;
    Files& files;
    Preferences& preferences;
    ComponentTypes& types;
    Templates& templates;
    Tweens& tweens;
    Drawing& drawing;
    Input& input;
    Sound& sound;
    Http& http;
    Scene& scene;

    void Run();               // frames until Quit
    void Step(float seconds); // one frame of this length: input, requests, scene, tweens, drawing when there is a window
    void Quit();
    bool Quitting() const;
    void Hang(double seconds); // no frame came for so long: the game doesn't jump, the real clocks do
    void Pause();              // the device sends the program to the background, and brings it back
    void Resume(double secondsAway);

    class Services& ServiceStore(); // see Service.h
};

App& TheApp(); // the one that was made or took a step last

#include "engine/Service.h"
