#include "Bench.h"
#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/SocialEngine.h"
#include "core/events/Views.h"
#include "engine/App.h"
#include "engine/Drawing.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Scene.h"
#include "practice/PracticeServer.h"
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <thread>
#include <unistd.h>

// What a player feels: the whole program in a window, with the practice server that it starts for itself.

namespace {

constexpr std::string_view NotEntered = "not-entered:"; // and then the game's name

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

double MemoryInUse() // MB
{
    std::ifstream file("/proc/self/statm");
    long whole = 0, resident = 0;
    file >> whole >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

double Computed() // seconds, by all threads
{
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

// The program that is started: plays a first evening, or comes back to one, and says how long each step took.
struct Evening : Tracked {
    explicit Evening(const std::string& home) : practice({.folder = home + "/practice"}), app({.home = home})
    {
        RegisterFeatures(app.types);
        SocialImpl::TheServer().url = practice.Url();
        Localization::Instance();
        app.scene.Load("main");
        app.Step(0);
        Events::Instance().AddListener(*this, &Evening::OnEnter);
    }

    void Frame() { app.Step(app.drawing.NextFrame()); }
    void Frames(double seconds)
    {
        for (double end = Now() + seconds; Now() < end;) Frame();
    }
    template<class F> double Until(F there)
    {
        for (double end = Now() + 20; !there() && Now() < end;) Frame();
        return Now();
    }
    double Until(const char* name)
    {
        return Until([&] { return app.scene.Find(name) != nullptr; });
    }
    void Tap(const char* name)
    {
        Object* target = app.scene.Find(name);
        if (!target) return;
        app.input.Down(1, target->ToWorld(target->LocalRect().Center()));
        app.input.Up(1);
    }
    double Rest() // what a frame costs, in the quietest moment
    {
        Frames(2);
        double least = 1;
        for (int round = 0; round < 20; ++round) {
            double before = Computed();
            for (int i = 0; i < 10; ++i) Frame();
            least = std::min(least, (Computed() - before) / 10);
        }
        return least;
    }
    void OnEnter(const events::UIEnterGame&) { entered = true; }
    template<class F> void Hurry(F there) // a second passes in ten frames, five times as fast as for the server
    {
        for (double end = Now() + 6; !there() && Now() < end;) {
            auto next = std::chrono::steady_clock::now() + std::chrono::milliseconds(20);
            app.Step(0.1f);
            std::this_thread::sleep_until(next);
        }
    }
    void OpenEveryGame()
    {
        auto& house = SocialEngine::Instance();
        for (const ViewVO& view : std::vector(house.views)) {
            if (!view.GameID) continue;
            entered = false;
            house.LoadGameView(view.name, view.GameID);
            Hurry([&] { return entered; });
            if (!entered) std::printf("%s%s 1\n", NotEntered.data(), view.name.c_str());
            for (int i = 0; i < 20; ++i) app.Step(0.1f);
            house.loadView(SocialEngine::VIEW_LOBBY);
            Hurry([&] { return house.getCurrentViewName() == SocialEngine::VIEW_LOBBY; });
            for (int i = 0; i < 20; ++i) app.Step(0.1f);
        }
    }

    PracticeServer practice;
    App app;
    bool entered = false;
};

std::map<std::string, double> results; // what the evenings said, until it is used up

// Plays two evenings when their results are used up.
double Played(const std::string& what)
{
    if (!results.contains(what)) {
        char program[4096] = {}, home[] = "/tmp/evening-XXXXXX";
        if (readlink("/proc/self/exe", program, sizeof program - 1) < 0 || !mkdtemp(home)) return 0;
        for (const char* evening : what.starts_with("memory") ? std::vector{"long"} : std::vector{"first", "next"}) {
            double began = Now(), value = 0;
            std::FILE* told = popen(
                ("SDL_VIDEODRIVER=offscreen '" + std::string(program) + "' --play " + home + " " + evening + " 2>/dev/null").c_str(), "r");
            char name[64];
            while (told && std::fscanf(told, "%63s %lf", name, &value) == 2) results[name] = value > began ? value - began : value;
            if (told) pclose(told);
        }
        std::filesystem::remove_all(home);
    }
    auto result = results.extract(what);
    return result ? result.mapped() : 0;
}

void Feel(benchmark::State& state, const char* what)
{
    for (auto _ : state) {
        double seconds = Played(what);
        if (seconds <= 0) return state.SkipWithError("the evening ended early");
        state.SetIterationTime(seconds);
    }
}
BENCHMARK_CAPTURE(Feel, sign_in, "sign-in")->Name("process start to the sign-in screen")->UseManualTime()->Iterations(1);
BENCHMARK_CAPTURE(Feel, lobby, "lobby")->Name("process start to the lobby of a known player")->UseManualTime()->Iterations(1);
BENCHMARK_CAPTURE(Feel, machine, "machine")->Name("a tap on a game until it can be played")->UseManualTime()->Iterations(1);
BENCHMARK_CAPTURE(Feel, sign_in_rests, "sign-in-rests")
    ->Name("a frame of the sign-in screen at rest, with its pixels")
    ->UseManualTime()
    ->Iterations(1);
BENCHMARK_CAPTURE(Feel, lobby_rests, "lobby-rests")->Name("the same of the lobby")->UseManualTime()->Iterations(1);
BENCHMARK_CAPTURE(Feel, machine_rests, "machine-rests")->Name("the same of a machine")->UseManualTime()->Iterations(1);

void LongEvening(benchmark::State& state, const char* what)
{
    static std::map<std::string, double> known; // it is long: once is enough
    if (!known.contains(what)) known[what] = Played(what);
    std::string closed;
    for (auto& [said, times] : results)
        if (said.starts_with(NotEntered)) closed += " " + said.substr(NotEntered.size());
    for (auto _ : state) {
        if (!closed.empty()) return state.SkipWithError(("these games didn't open:" + closed).c_str());
        Memory(state, known[what]);
    }
}
BENCHMARK_CAPTURE(LongEvening, once, "memory-once")->Name("memory after an evening that opened every game")->Iterations(1);
BENCHMARK_CAPTURE(LongEvening, twice, "memory-twice")->Name("the same after the second time")->Iterations(1);

}

int PlayEvening(const std::string& home, std::string_view which)
{
    auto say = [](const char* what, double seconds) { std::printf("%s %f\n", what, seconds); };
    Evening evening(home);
    if (which == "long") {
        evening.Hurry([&] { return evening.app.scene.Find("Ways In/Play") != nullptr; });
        evening.Tap("Ways In/Play");
        evening.Hurry([&] { return evening.app.scene.Find("Lobby") != nullptr; });
        evening.practice.Script(R"({"level": 60, "coins": 9000000, "chips": 500})");
        for (const char* times : {"memory-once", "memory-twice"}) {
            evening.OpenEveryGame();
            say(times, MemoryInUse());
        }
    } else if (which == "first") {
        say("sign-in", evening.Until("Ways In/Play"));
        say("sign-in-rests", evening.Rest());
        evening.Tap("Ways In/Play");
        evening.Until("Lobby");
        evening.Frames(1);
    } else {
        say("lobby", evening.Until("90T/Art"));
        evening.Frames(1);
        for (const char* close : {"Close", "Collect", "Close"}) evening.Tap(close), evening.Frames(0.7);
        say("lobby-rests", evening.Rest());
        double tapped = Now();
        evening.Tap("90T/Art");
        say("machine", evening.Until([&] { return evening.entered; }) - tapped);
        say("machine-rests", evening.Rest());
    }
    std::fflush(stdout);
    std::_Exit(0);
}
