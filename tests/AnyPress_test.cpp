#include "Balances.h"
#include "app/RegisterFeatures.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "engine/Control.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/TestApp.h"
#include "engine/TextField.h"
#include "models/PuzzleModel.h"
#include "shop/LocalAppStore.h"
#include "shop/Shop.h"
#include "ui/ClickBehaviours.h"
#include "ui/PopupManager.h"
#include <algorithm>
#include <array>
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

// Somebody presses whatever is on the screen, all over the house. tests/playthroughs/README.md tells how to let him go on for longer.
namespace {

namespace fs = std::filesystem;

constexpr int Finger = 1;
constexpr double LongestWait = 600;                                                           // seconds
constexpr std::array Shapes{std::pair(1280, 720), std::pair(1600, 720), std::pair(960, 720)}; // of the screen
constexpr std::array Languages{eLocalizationLanguages::English, eLocalizationLanguages::Portuguese, eLocalizationLanguages::Spanish};

int Given(const char* name, int otherwise)
{
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}

class AnyPress : public testing::Test {
protected:
    ~AnyPress() override
    {
        m_App.reset();
        m_Server.reset();
        fs::remove_all(m_Home);
    }

    // Rounds of some presses each, and back to the lobby.
    void Play(int seed, int rounds)
    {
        m_Random.Seed(std::uint64_t(seed));
        m_Done.clear();
        m_App.reset();
        m_Server.reset();
        fs::remove_all(m_Home);
        fs::create_directories(m_Home / "player");
        StartServer();
        m_Shape = m_Random.Pick(Shapes);
        Open();
        Localization::Instance().Choose(m_Random.Pick(Languages));
        ASSERT_TRUE(m_App->StepUntil([&] { return m_App->Shows("Play"); }, 60));
        m_App->Tap("Play");
        ASSERT_TRUE(m_App->StepUntil([&] { return m_App->Shows("90T/Art"); }, 60));
        Script(R"({"as": "old hand", "coins": 9000000, "chips": 5000})");
        Open();
        for (int round = 0; round < rounds && !HasFailure(); ++round) {
            if (m_Game) Enter();
            for (int i = 0; i < (m_Game ? 120 : 40) && !HasFailure(); ++i) {
                if (m_Result && m_Random.Chance(0.1)) Script(m_Result);
                Act();
            }
            EXPECT_TRUE(GoHome()) << "nothing leads back to the lobby";
            // a lost answer tells at last what he has bought or won
            for (double end = m_App->clock.Real() + LongestWait;
                m_App->clock.Real() < end && !HasFailure() && m_App->StepUntil(HearsMore, 12);)
                GoHome();
            if (!HasFailure()) ExpectSameBalances(*m_App, *m_Server);
            if (!HasFailure()) ExpectSamePuzzles();
        }
        if (!HasFailure()) return;
        std::string last;
        for (std::size_t i = m_Done.size() - std::min<std::size_t>(m_Done.size(), 60); i < m_Done.size(); ++i) last += "\n  " + m_Done[i];
        ADD_FAILURE() << "PRESS_SEED=" << seed << ", after " << m_Done.size() << " steps; the last ones:" << last
                      << "\nNow there:" << Listed();
        if (const char* folder = std::getenv("WALK_PICTURES")) m_App->Picture(folder + ("/press-" + std::to_string(seed)) + ".png");
    }

private:
    void ExpectSamePuzzles()
    {
        const auto* model = SocialImpl::Instance().Get<PuzzleModel>();
        if (!model) return; // he is signed out
        auto told = [](const std::vector<PuzzleVO>& puzzles) {
            std::string all;
            for (const PuzzleVO& each : puzzles) all += std::to_string(int(each.Status)) + ":" + std::to_string(each.Pieces.size()) + " ";
            return all;
        };
        std::string kept;
        auto same = [&] {
            const Value player = m_Server->Script(R"({"later": 0, "player": )" + Storage::Instance().UserID.Get() + "}")["player"];
            kept = told(ReadRecords<PuzzleVO>(player["puzzle"]));
            return kept.empty() || kept == told(model->Puzzles);
        };
        EXPECT_TRUE(m_App->StepUntil(same, 30)) << "the server keeps " << kept << ", the game shows " << told(model->Puzzles);
    }

    // Something is on the screen, or will be: what he has paid for is asked for until it comes.
    static bool HearsMore()
    {
        auto* shop = Shop::Instance();
        return PopupManager::Instance().HasPopup() || (shop && shop->HaveUnfinishedPurchase());
    }

    void StartServer() // anew, if it runs
    {
        PracticeServer::Settings settings{
            .folder = m_Home / "server", .strict = true, .speaksOtherwise = m_IsOther, .seed = m_Random.Next()};
        if (m_Server) {
            settings.webPort = m_Server->WebPort();
            settings.gamePort = m_Server->GamePort();
            settings.date = Storage::Instance().ServerDateTime();
        }
        m_Server.reset();
        m_Server.emplace(settings);
    }

    // Of a game that is killed, what lies on the disk at this moment is all there is.
    void KillGame()
    {
        const fs::path folder = m_Home / "player", left = m_Home / "left";
        fs::copy(folder, left, fs::copy_options::recursive);
        m_App.reset();
        fs::remove_all(folder);
        fs::rename(left, folder);
    }

    void Open()
    {
        m_App.reset();
        App::Settings settings = TestApp::Headless();
        settings.home = m_Home / "player";
        std::tie(settings.width, settings.height) = m_Shape;
        m_App.emplace(settings);
        RegisterFeatures(m_App->types);
        SocialImpl::TheServer().url = m_Server->Url();
        m_App->scene.Load("main");
        Pass(1);
    }

    void Pass(float seconds) // for the rooms that players share, too
    {
        for (; seconds > 0; seconds -= 0.1f) {
            m_App->Step(0.1f);
            m_Server->LetPass(0.1);
        }
        for (const std::string& error : std::exchange(m_Errors, {}))
            if (m_Refusals > 0) --m_Refusals;
            else ADD_FAILURE() << "logged as an error: " << error;
        if (m_App->Quitting()) Open();
    }

    void Enter()
    {
        GoHome();
        PopupVO banner;
        banner.ClickBehaviour = eOnClickBehaviour::open_machine;
        banner.OpenMachineID = m_Game;
        ClickBehaviours::Instance().Run(banner);
        m_Done.push_back("enter " + std::to_string(m_Game));
        Pass(8);
    }

    // What a finger would reach now, by the middle of each control.
    std::vector<Control*> Pressable() const
    {
        const Object& screen = m_App->scene.Root();
        std::vector<Control*> there = screen.GetAllBelow<Control>();
        std::erase_if(there, [&](const Control* one) {
            Vec2 middle = one->object().ToWorld(one->object().LocalRect().Center());
            return !one->TakesPress() || !one->Interactable() || !screen.LocalRect().Contains(screen.ToLocal(middle)) ||
                m_App->input.PressedAt(middle) != &one->object();
        });
        return there;
    }
    std::string Listed() const
    {
        std::string names;
        for (const Control* one : Pressable()) names += "\n  " + one->object().Path();
        return names;
    }

    void Press(const Control& control, Vec2 by = {})
    {
        const Object& target = control.object();
        Vec2 middle = target.ToWorld(target.LocalRect().Center());
        m_Done.push_back((by.Length() > 0 ? "drag " : "") + target.Path());
        bool types = control.TakesText();
        m_App->input.Down(Finger, middle);
        for (int i = 1; i <= 5 && by.Length() > 0; ++i) {
            m_App->input.Move(Finger, middle + by * (float(i) / 5));
            m_App->Step();
        }
        m_App->input.Up(Finger);
        if (types) m_App->Type(m_Random.Chance(0.5) ? "12" : "Ana Lima");
    }

    void Script(const std::string& json)
    {
        m_Done.push_back("script " + json);
        m_Server->Script(json);
    }

    void Act()
    {
        double what = m_Random.Unit();
        if (m_Random.Chance(0.01 * (Given("PRESS_FAULTS", 1) - 1))) what = m_Random.Between(0.f, 0.05f);
        if (m_IsOther) what = std::max(what, 0.05); // these servers can't be asked again for what got lost
        std::vector<Control*> there = Pressable();
        if (m_Game && what < 0.8) std::erase_if(there, [](const Control* one) { return one->object().Name() == "Home"; });
        if (what < 0.005) {
            bool killed = m_Random.Chance(0.5);
            m_Done.emplace_back(killed ? "server killed" : "server start");
            if (killed) m_Server->Kill();
            StartServer();
        } else if (what < 0.01) {
            bool killed = m_Random.Chance(0.5), serverToo = killed && m_Random.Chance(0.5);
            m_Done.emplace_back(serverToo ? "game and server killed" : killed ? "game killed" : "open");
            if (serverToo) m_Server->Kill();
            if (serverToo) StartServer();
            if (killed) KillGame();
            Open();
        } else if (what < 0.02) Script(R"({"cut": true})");
        else if (what < 0.03) {
            Script(R"({"do": "refuse"})");
            ++m_Refusals;
        } else if (what < 0.035) Script(R"({"do": "lose"})");
        else if (what < 0.04) Script(R"({"do": "drop"})");
        else if (what < 0.05) Script(R"({"do": "delay", "seconds": 0.2})"); // long for a game whose clock runs ahead
        else if (what < 0.06) {
            m_Done.emplace_back("back");
            m_App->Press(Key::Escape);
        } else if (what < 0.07)
            LookAway(m_Random.Chance(0.2) ? 310 : m_Random.Between(1.f, 30.f)); // after five minutes the game begins anew
        else if (!there.empty()) {
            Control& one = *m_Random.Pick(there);
            bool leaves = one.object().Name() == "Log Out" || one.object().Name() == "Delete";
            if (what < 0.1) Press(one, {m_Random.Between(-400.f, 400.f), m_Random.Between(-200.f, 200.f)});
            else if (!leaves || m_Random.Chance(0.1)) Press(one);
        }
        Pass(m_Random.Chance(0.2) ? 3.f : m_Random.Between(0.1f, 1.f));
    }

    void LookAway(float seconds) // at something else on his phone
    {
        m_Done.push_back("background " + std::to_string(seconds));
        m_App->Pause();
        for (float passed = 0; passed < seconds; passed += 0.1f) m_Server->LetPass(0.1);
        m_App->Resume(seconds);
    }

    bool AtHome() const
    {
        return m_App->Shows("Lobby") && m_App->Shows("LobbyUserBar") && !PopupManager::Instance().HasPopup() &&
            !m_App->Shows("Side Bar/Rows");
    }

    // He looks for the way out, but knows no more than what such buttons are usually called.
    bool GoHome()
    {
        m_Done.emplace_back("go home");
        for (int i = 0; i < 150 && !HasFailure(); ++i) {
            if (AtHome()) {
                Pass(2);
                if (AtHome()) return true;
            }
            std::vector<Control*> there = Pressable(), out = there;
            std::erase_if(out, [](const Control* one) {
                constexpr std::string_view Ways[] = {
                    "Close", "Home", "Confirm", "Collect", "Cancel", "Back", "Leave", "Skip", "Stop Auto", "Play"};
                return std::ranges::find(Ways, one->object().Name()) == std::end(Ways);
            });
            if (!out.empty() && !m_Random.Chance(0.15)) there = out;
            Vec2 rub =
                out.empty() && m_Random.Chance(0.5) ? Vec2{m_Random.Between(-400.f, 400.f), m_Random.Between(-200.f, 200.f)} : Vec2{};
            if (!there.empty()) Press(*m_Random.Pick(there), rub);
            Pass(1);
        }
        return HasFailure(); // which is told already
    }

    fs::path m_Home = fs::temp_directory_path() / ("any-press-" + std::to_string(getpid()));
    std::optional<PracticeServer> m_Server;
    std::optional<TestApp> m_App;
    Random m_Random;
    std::pair<int, int> m_Shape;
    const int m_Game = Given("PRESS_GAME", 0);          // to which he always goes back; 0: anywhere
    const char* m_Result = std::getenv("PRESS_RESULT"); // a script that makes something happen there
    const bool m_IsOther = Given("PRESS_OTHER", 0) > 0; // the server speaks as others do
    int m_Refusals = 0;                                 // errors that the log may tell
    std::vector<std::string> m_Done, m_Errors;
    LogListener m_Listener{[this](std::string_view line, LogLevel level) {
        if (level == LogLevel::Error) m_Errors.emplace_back(line);
    }};
};

TEST_F(AnyPress, LeadsOn)
{
    int first = Given("PRESS_SEED", 1);
    for (int seed = first; seed < first + Given("PRESS_SEEDS", 2) && !HasFailure(); ++seed) Play(seed, Given("PRESS_ROUNDS", 2));
}

} // namespace
