/*
 * Plays whole evenings in a second process and reports what a player would notice: waits, load at
 * rest, late frames, memory. A benchmark asks Told for a value; Told starts this program with
 * --play, which leads to PlayEvening and one of the evenings, and reads the name and number pairs
 * that Say prints. Values that weren't asked for yet are kept for the benchmarks that follow.
 * Evenings that are played in one call of Told share a home folder and depend on their order.
 */
#include "Bench.h"
#include "Measure.h"
#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/SocialEngine.h"
#include "core/events/Views.h"
#include "engine/App.h"
#include "engine/Control.h"
#include "engine/Drawing.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Scene.h"
#include "practice/PracticeServer.h"
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <map>
#include <thread>
#include <unistd.h>

// What a player feels: the whole program in a window, with the practice server that it starts for itself.

namespace {

constexpr std::string_view NotEntered = "not-entered:"; // and then the game's name
constexpr double Frame = 1 / 60.;

// Told reads these lines with "%63s %lf", so a name must have no spaces and at most 63 characters.
// The flush matters because PlayEvening leaves through _Exit, which needn't write out what is
// still buffered.
void Say(std::string_view what, double value)
{
    std::printf("%.*s %f\n", int(what.size()), what.data(), value);
    std::fflush(stdout);
}

// The program that is started. It plays one of the evenings below and says what it measured.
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

    void NextFrame() { app.Step(app.drawing.NextFrame()); }
    void Frames(double seconds)
    {
        for (double end = Now() + seconds; Now() < end;) NextFrame();
    }
    // Runs frames until the condition holds or 20 seconds are over, and returns the clock in both
    // cases.
    template<class F> double Until(F there)
    {
        for (double end = Now() + 20; !there() && Now() < end;) NextFrame();
        return Now();
    }
    double Until(const char* name)
    {
        return Until([&] { return app.scene.Find(name) != nullptr; });
    }
    // Presses and lets go in the middle of the object, with no frame in between. A name that isn't
    // in the scene is passed over, which CloseGreetings relies on when a popup doesn't show.
    void Tap(const char* name)
    {
        Object* target = app.scene.Find(name);
        if (!target) return;
        app.input.Down(1, target->ToWorld(target->LocalRect().Center()));
        app.input.Up(1);
    }
    void CloseGreetings() // the popups that greet a player in the lobby
    {
        for (const char* button : {"Close", "Collect", "Close"}) {
            Tap(button);
            Frames(0.7);
        }
    }
    void Play(const char* result)
    {
        // The script has to reach the server before the tap that asks for the round.
        practice.Script(result);
        Until([&] {
            Object* play = app.scene.Find("Play Buttons/Play");
            return play && play->Get<Control>()->Interactable();
        });
        Tap("Play Buttons/Play");
    }

    // The share of a core that the screen needs while nobody touches it. Lights and curtains move for a third of these seconds.
    void SayRest(std::string_view screen)
    {
        Frames(1.5);
        double before = Computed();
        int frames = 0;
        for (double end = Now() + 13.5; Now() < end; ++frames) NextFrame();
        // Processor seconds per frame, as a part of a frame's length: 2.7 s over 810 frames are
        // 3.3 ms each, and of 16.7 ms that is 0.2 of a core.
        Say(screen, (Computed() - before) / frames / Frame);
    }
    // The share of frames for which the game's thread computes longer than a screen shows one.
    void SayLate(std::string_view what, double seconds)
    {
        int frames = 0, late = 0;
        for (double end = Now() + seconds; Now() < end; ++frames) {
            double before = Worked();
            NextFrame();
            // Worked counts this thread's processor time, so waiting for the next frame doesn't
            // make a frame late. The comparison adds 1 or 0.
            late += Worked() - before > Frame;
        }
        Say(what, double(late) / frames);
    }

    void OnEnter(const events::UIEnterGame&) { entered = true; }
    template<class F> void Hurry(F there) // a second passes in ten frames, five times as fast as for the server
    {
        for (double end = Now() + 6; !there() && Now() < end;) {
            // Taken before the step, so the step's own time is part of the 20 ms; a step that
            // takes longer is followed by no sleep. The limit of 6 seconds allows about 300 steps,
            // which are 30 seconds for the program.
            auto next = std::chrono::steady_clock::now() + std::chrono::milliseconds(20);
            app.Step(0.1f);
            std::this_thread::sleep_until(next);
        }
    }
    void OpenEveryGame()
    {
        auto& house = SocialEngine::Instance();
        // Goes through a copy, so the loop stays valid if loading a view changes the list.
        for (const ViewVO& view : std::vector(house.views)) {
            if (!view.GameID) continue;
            // Still true from the game before; unless it is cleared first, Hurry would return at
            // once.
            entered = false;
            house.LoadGameView(view.name, view.GameID);
            Hurry([&] { return entered; });
            if (!entered) Say(std::string(NotEntered) + view.name, 1);
            for (int i = 0; i < 20; ++i) app.Step(0.1f);
            house.loadView(SocialEngine::VIEW_LOBBY);
            Hurry([&] { return house.getCurrentViewName() == SocialEngine::VIEW_LOBBY; });
            for (int i = 0; i < 20; ++i) app.Step(0.1f);
        }
    }

    // Members are built in the order in which they stand here, so the practice server is there
    // before the app.
    PracticeServer practice;
    App app;
    bool entered = false;
};

// The evenings

void First(Evening& evening, double began)
{
    // The parent took this time before it started the process. The steady clock is the same for
    // both processes, so the difference includes the start itself.
    Say("sign-in", evening.Until("Ways In/Play") - began);
    evening.Tap("Ways In/Play");
    evening.Until("Lobby");
    evening.Frames(1);
    evening.practice.Script(R"({"as": "settled"})");
}

void Next(Evening& evening, double began)
{
    // Waits for the lobby without tapping a way in, so this evening has to follow First in the
    // same home folder. Quiet does too.
    Say("lobby", evening.Until("90T/Art") - began);
    evening.Frames(1);
    evening.CloseGreetings();
    double tapped = Now();
    evening.Tap("90T/Art");
    Say("machine", evening.Until([&] { return evening.entered; }) - tapped);
}

void Quiet(Evening& evening, double)
{
    evening.Until("90T/Art");
    evening.Frames(1);
    evening.CloseGreetings();
    evening.SayRest("lobby-rests");
    evening.Tap("90T/Art");
    evening.Until([&] { return evening.entered; });
    evening.SayRest("machine-rests");
    // This round has to end in an offer of extra balls, because the next line waits for the button
    // that collects instead.
    evening.Play(R"({"coins": 500000, "result": {"misses": "bingo"}})");
    evening.Until("Balls/Collect");
    evening.SayRest("offer-rests");
    evening.Tap("Balls/Collect");
    evening.Frames(1);
    evening.Play(R"({"result": {"wins": "bingo"}})");
    evening.SayLate("great-win", 10);
}

void Long(Evening& evening, double)
{
    evening.Hurry([&] { return evening.app.scene.Find("Ways In/Play") != nullptr; });
    evening.Tap("Ways In/Play");
    evening.Hurry([&] { return evening.app.scene.Find("Lobby") != nullptr; });
    evening.practice.Script(R"({"level": 60, "coins": 9000000, "chips": 500})");
    // Opens the games twice in one process: what the second pass adds to the first is memory that
    // grows with each visit and not just with the first load.
    for (const char* times : {"memory-once", "memory-twice"}) {
        evening.OpenEveryGame();
        for (int i = 0; i < 300; ++i) evening.app.Step(0.02f); // what the last one has left is tidied away
        Say(times, MemoryInUse());
    }
}

constexpr std::pair<std::string_view, void (*)(Evening&, double began)> Evenings[] = {
    {"first", First}, {"next", Next}, {"quiet", Quiet}, {"long", Long}};

// An evening tells many values. Each benchmark takes its next one, and a new evening is played when none is left.

std::map<std::string, std::vector<double>> told;

// Hands out one value and plays the evenings only when none is left. The three repetitions of
// "sign-in" play three times and leave three values each for "lobby" and "machine", which then
// need no evening of their own. Returns 0 if the evenings didn't get as far as saying the value.
double Told(const std::string& what, std::initializer_list<const char*> evenings)
{
    if (told[what].empty()) {
        // An array and not a pointer to a literal, because mkdtemp writes the folder's name over
        // the X's.
        char home[] = "/tmp/evening-XXXXXX";
        if (!mkdtemp(home)) return 0;
        for (const char* evening : evenings) {
            std::string command = "SDL_VIDEODRIVER=offscreen '" + ThisProgram() + "' --play " + home + " " + evening + " " +
                std::to_string(Now()) + " 2>/dev/null";
            std::FILE* says = popen(command.c_str(), "r");
            char name[64];
            // Ends when the program closes its output. The folder is removed only after the last
            // evening, since a later one goes on from what an earlier one left.
            double value = 0;
            while (says && std::fscanf(says, "%63s %lf", name, &value) == 2) told[name].push_back(value);
            if (says) pclose(says);
        }
        std::filesystem::remove_all(home);
    }
    std::vector<double>& values = told[what];
    if (values.empty()) return 0;
    double value = values.back();
    values.pop_back();
    return value;
}

void Waits(benchmark::State& state, const char* what)
{
    for (auto _ : state) {
        double seconds = Told(what, {"first", "next"});
        if (seconds <= 0) return state.SkipWithError("the evening ended early");
        state.SetIterationTime(seconds);
    }
}
// One iteration for each repetition, so a repetition uses up exactly one value.
#define WAITS(name, what, label) BENCHMARK_CAPTURE(Waits, name, what)->Name(label)->UseManualTime()->Iterations(1)->Repetitions(3)
WAITS(sign_in, "sign-in", "process start to the sign-in screen");
WAITS(lobby, "lobby", "process start to the lobby of a known player");
WAITS(machine, "machine", "a tap on a game until it can be played");

void Shares(benchmark::State& state, const char* what)
{
    double share = Told(what, {"first", "quiet"});
    for (auto _ : state) Share(state, share);
}
// A single repetition, in place of the five that main asks for. The first of these benchmarks
// plays the evening, and the other three take what it has told.
#define SHARES(name, what, label) BENCHMARK_CAPTURE(Shares, name, what)->Name(label)->Iterations(1)->Repetitions(1)
SHARES(lobby_rests, "lobby-rests", "share of a core that the lobby needs while nobody touches it");
SHARES(machine_rests, "machine-rests", "the same of a machine");
SHARES(offer_rests, "offer-rests", "the same while an extra ball is on offer");
SHARES(great_win, "great-win", "share of late frames in a great win");

void LongEvening(benchmark::State& state, const char* what)
{
    double memory = Told(what, {"long"});
    std::string closed;
    // Games that didn't open are told under a name of their own. Nothing takes these entries out,
    // so they make both memory benchmarks fail.
    for (auto& [said, times] : told)
        if (said.starts_with(NotEntered)) closed += " " + said.substr(NotEntered.size());
    for (auto _ : state) {
        if (!closed.empty()) return state.SkipWithError(("these games didn't open:" + closed).c_str());
        Memory(state, memory);
    }
}
BENCHMARK_CAPTURE(LongEvening, once, "memory-once")->Name("memory after an evening that opened every game")->Iterations(1)->Repetitions(1);
BENCHMARK_CAPTURE(LongEvening, twice, "memory-twice")->Name("the same after the second time")->Iterations(1)->Repetitions(1);

}

int PlayEvening(const std::string& home, std::string_view which, double began)
{
    Evening evening(home);
    for (auto [name, play] : Evenings)
        if (name == which) play(evening, began);
    // Ends the process at once, without destroying the app or the server. What was measured has
    // been flushed by Say.
    std::_Exit(0);
}
