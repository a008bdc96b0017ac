#include "Balances.h"
#include "EachFrame.h"
#include "app/RegisterFeatures.h"
#include "backend/DeepLinkManager.h"
#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/Localization.h"
#include "engine/Control.h"
#include "engine/Drawing.h"
#include "engine/Files.h"
#include "engine/Folder.h"
#include "engine/Graphic.h"
#include "engine/Json.h"
#include "engine/Links.h"
#include "engine/Log.h"
#include "engine/Templates.h"
#include "engine/TestApp.h"
#include "gameshell/OpenGame.h"
#include "practice/PracticeServer.h"
#include "shop/LocalAppStore.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iomanip>
#include <malloc.h>
#include <sstream>
#include <thread>

// Evenings in the game, written down in tests/playthroughs: README.md there lists the words. They are played against a
// practice server, as fast as the machine can; tools/walk plays any other file and keeps its pictures.
namespace {

constexpr float Patience = 120;  // on the game's clock
constexpr int LateAnswer = 1000; // real milliseconds that a busy server may need for an answer

std::string Evenings() { return std::string(ProjectData) + "/../tests/playthroughs"; }

std::string Given(const char* name, const char* otherwise = "")
{
    const char* value = std::getenv(name);
    return value ? value : otherwise;
}

struct Line {
    std::string word;
    std::vector<std::string> parts; // what follows, by words; "quoted words" are one
    std::string rest;               // and as it stands
    int number;
    bool onlyHere = false; // not at servers that speak otherwise

    const std::string& operator[](std::size_t i) const
    {
        static const std::string none;
        return i < parts.size() ? parts[i] : none;
    }
    float Number(std::size_t i, float otherwise) const { return i < parts.size() ? std::strtof(parts[i].c_str(), nullptr) : otherwise; }
};

std::vector<Line> Read(const std::string& path)
{
    std::vector<Line> lines;
    std::ifstream in(path);
    EXPECT_TRUE(in) << "no file " << path;
    std::string row;
    for (int number = 1; std::getline(in, row); ++number) {
        std::istringstream words(row);
        Line line{.number = number};
        if (!(words >> line.word) || line.word[0] == '#') continue;
        line.onlyHere = line.word == "here";
        if (line.onlyHere) words >> line.word;
        std::getline(words >> std::ws, line.rest);
        std::istringstream rest(line.rest);
        for (std::string part; rest >> std::quoted(part);) line.parts.push_back(part);
        lines.push_back(std::move(line));
    }
    return lines;
}

// What a player could tap or read, by name.
void PrintShown(const Object& object, int depth)
{
    if (!object.Active()) return;
    const auto* text = object.Get<Text>();
    if (text || object.Get<Control>()) {
        std::printf("%*s%s", depth * 2, "", object.Name().c_str());
        std::puts(text ? (": " + text->PlainText()).c_str() : "");
    }
    for (Object* child : object.Children()) PrintShown(*child, depth + 1);
}

// What an eye can hardly read on a phone: capitals of less than 14 pixels where the screen is 720 high.
void ListSmallTexts(const Object& screen, const std::string& title, std::ostream&& to)
{
    constexpr float CapitalHeight = 0.7f;
    auto height = [](const Object& of, float units) { return (of.ToWorld({0, units}) - of.ToWorld({0, 0})).Length(); };
    for (const auto* text : screen.GetAllBelow<Text>()) {
        float pixels = 720 * CapitalHeight * height(text->object(), text->ShownFontSize()) / height(screen, screen.LocalRect().height);
        if (pixels < 14 && !text->PlainText().empty())
            to << std::setprecision(3) << pixels << ' ' << title << ": " << text->object().Path() << ": " << text->PlainText() << '\n';
    }
}

std::string Title(const std::string& file)
{
    std::string name = std::filesystem::path(file).stem().string();
    std::replace_if(name.begin(), name.end(), [](unsigned char c) { return !std::isalnum(c); }, '_');
    return name;
}

// Keeps what would be heard of an evening, in a file that any player of sounds reads.
struct Recorder final : Component {
    void Update() override
    {
        std::vector<float> mix = app().sound.TakeRendered();
        heard.insert(heard.end(), mix.begin(), mix.end());
    }
    ~Recorder() override
    {
        auto put = [&](std::uint32_t number, int bytes) {
            for (; bytes--; number >>= 8) file.put(char(number & 255));
        };
        // a WAV file: its head tells of two channels with 44,100 floats a second
        constexpr std::uint32_t Channels = 2, Rate = 44100, FloatFormat = 3, HeadSize = 36, FormatSize = 16;
        auto size = std::uint32_t(heard.size() * sizeof(float));
        file << "RIFF";
        put(size + HeadSize, 4);
        file << "WAVEfmt ";
        put(FormatSize, 4);
        put(FloatFormat, 2);
        put(Channels, 2);
        put(Rate, 4);
        put(Rate * Channels * sizeof(float), 4);
        put(Channels * sizeof(float), 2);
        put(8 * sizeof(float), 2);
        file << "data";
        put(size, 4);
        file.write(reinterpret_cast<const char*>(heard.data()), std::streamsize(size));
    }
    std::ofstream file{Given("WALK_SOUND"), std::ios::binary};
    std::vector<float> heard;
};

class Playthrough : public testing::TestWithParam<std::string> {
protected:
    Playthrough()
    {
        std::string size = Given("WALK_SIZE", "1280x720");
        m_Settings = TestApp::Headless();
        m_Settings.home = m_Home.string() + "/player";
        m_Settings.recordSound = !Given("WALK_SOUND").empty();
        std::filesystem::remove_all(m_Home); // of a run that was killed, and had the same number
        std::filesystem::create_directories(m_Settings.home);
        std::sscanf(size.c_str(), "%dx%d", &m_Settings.width, &m_Settings.height);
        StartServer();
    }
    ~Playthrough() override
    {
        m_App.reset();
        m_Server.reset();
        std::filesystem::remove_all(m_Home);
    }

    void Play(const std::vector<Line>& lines) { Play(lines, 0, lines.size()); }
    void Play(const std::vector<Line>& lines, std::size_t from, std::size_t to)
    {
        for (std::size_t i = from; i < to && !HasFailure(); ++i) {
            const Line& line = lines[i];
            if (line.onlyHere && m_IsOther) continue;
            testing::ScopedTrace here(GetParam().c_str(), line.number, line.word + " " + line.rest);
            if (line.word == "repeat") {
                std::size_t end = i + 1;
                for (int depth = 1; end < to && (depth += (lines[end].word == "repeat") - (lines[end].word == "end"));) ++end;
                for (int turn = line[0] == "games" ? int(Games().Size()) : int(line.Number(0, 1)); turn > 0 && !HasFailure(); --turn)
                    Play(lines, i + 1, end);
                i = end;
            } else if (auto step = Steps().find(line.word); step == Steps().end()) ADD_FAILURE() << "no such step";
            else if (!m_App && !line.word.starts_with("open") && line.word != "server" && line.word != "use" && line.word != "provokes")
                ADD_FAILURE() << "the game isn't open";
            else (this->*step->second)(line);
        }
        if (HasFailure() && m_App && !m_Ended) {
            m_Ended = true;
            Keep("failed");
            std::puts("On the screen:");
            PrintShown(m_App->scene.Root(), 0);
        }
    }

    void Quiet(const Line&)
    {
        for (const std::string& error : std::exchange(m_Errors, {}))
            if (std::ranges::none_of(m_Provoked, [&](const std::string& part) { return error.find(part) != error.npos; }))
                ADD_FAILURE() << "logged as an error: " << error;
    }

private:
    static const Value& Games()
    {
        static const Value games = ReadJson(Folder(TestApp::Headless().data).Read("lobby/games.json").value()).value();
        return games;
    }
    std::size_t m_NextGame = 0;

    using Step = void (Playthrough::*)(const Line&);
    static const std::map<std::string, Step>& Steps()
    {
        static const std::map<std::string, Step> steps{{"open", &Playthrough::Open}, {"close", &Playthrough::Close},
            {"server", &Playthrough::Server}, {"script", &Playthrough::Script}, {"wait", &Playthrough::Wait},
            {"either", &Playthrough::Either}, {"gone", &Playthrough::Gone}, {"use", &Playthrough::Use}, {"step", &Playthrough::Pass},
            {"tap", &Playthrough::Tap}, {"maybe", &Playthrough::Maybe}, {"hold", &Playthrough::Hold}, {"drag", &Playthrough::Drag},
            {"type", &Playthrough::Type}, {"back", &Playthrough::Back}, {"enter", &Playthrough::Enter}, {"expect", &Playthrough::Expect},
            {"agree", &Playthrough::Agree}, {"picture", &Playthrough::Picture}, {"store", &Playthrough::Store},
            {"live", &Playthrough::Live}, {"memory", &Playthrough::Memory}, {"size", &Playthrough::Size}, {"popups", &Playthrough::Popups},
            {"messages", &Playthrough::Messages}, {"quiet", &Playthrough::Quiet}, {"provokes", &Playthrough::Provokes},
            {"background", &Playthrough::Background}};
        return steps;
    }

    void StartServer()
    {
        m_Server.emplace(PracticeServer::Settings{.folder = m_Home.string() + "/server",
            .strict = true,
            .speaksOtherwise = m_IsOther,
            .webPort = m_WebPort,
            .gamePort = m_GamePort});
    }
    void Server(const Line& line)
    {
        if (m_Server && (m_App || line[0] != "other")) { // nobody knows the first one yet, and its ports may be taken meanwhile
            m_WebPort = m_Server->WebPort();
            m_GamePort = m_Server->GamePort();
        }
        m_Server.reset();
        if (line[0] == "other") m_IsOther = true;
        if (line[0] != "stop") StartServer();
    }
    void Script(const Line& line)
    {
        Value answer = m_Server->Script(line.rest);
        EXPECT_EQ(answer["status"].Text(), "ok") << answer["msg"].Text();
    }

    void Store(const Line& line) { Service<LocalAppStore>().Script(ReadJson(line.rest).value()); }

    void Open(const Line& line)
    {
        std::string link = line[0] == "copied" && m_App ? CopiedText() : line[0];
        m_App.reset();
        m_App.emplace(m_Settings);
        RegisterFeatures(m_App->types);
        if (std::string language = Given("WALK_LANGUAGE"); !language.empty())
            for (auto& [code, one] : {std::pair{"en", eLocalizationLanguages::English}, {"pt", eLocalizationLanguages::Portuguese},
                     {"es", eLocalizationLanguages::Spanish}})
                if (EnumName(one) == language) {
                    Device::Instance().Language = code; // signing out forgets what was chosen
                    Localization::Instance().Choose(one);
                }
        SocialImpl::TheServer().url = m_Server ? m_Server->Url() : "http://127.0.0.1:" + std::to_string(m_WebPort);
        DeepLinkManager::Instance().Open(link);
        m_App->scene.Load("main");
        m_IsLive = false;
        EachFrame::Do(*m_App, [this] {
            if (m_Server && m_IsLive) m_Server->LetPass(m_App->clock.RealDelta());
            else if (m_Server) m_Server->CatchUp();
        });
        m_App->Step();
        if (m_Settings.recordSound) m_App->scene.Root().Add<Recorder>();
    }
    void Close(const Line&) { m_App.reset(); }

    void Wait(const Line& line)
    {
        EXPECT_TRUE(m_App->StepUntil([&] { return m_App->Shows(line[0]); }, line.Number(1, Patience))) << "it doesn't come";
    }
    static bool AwaitsAnswer() // to a round or a ball: its buttons are still there, dimmed
    {
        const IGame* game = OpenGame::Game();
        return game && game->Status().phase == Phase::Asked;
    }
    void Either(const Line& line)
    {
        auto shown = [&](const std::string& name) { return m_App->Shows(name); };
        auto any = [&] { return !AwaitsAnswer() && std::ranges::any_of(line.parts, shown); };
        EXPECT_TRUE(m_App->StepUntil(any, Patience)) << "none of them comes";
    }
    void Use(const Line& line) { Play(Read(Evenings() + "/parts/" + line[0] + ".txt")); }
    void Gone(const Line& line)
    {
        EXPECT_TRUE(m_App->StepUntil([&] { return !m_App->Shows(line[0]); }, line.Number(1, Patience))) << "it stays";
    }
    void Pass(const Line& line) { m_App->Step(line.Number(0, 0)); }
    void Background(const Line& line) // the player looks at something else on his phone, and comes back
    {
        double seconds = line.Number(0, 0);
        m_App->Pause();
        for (double passed = 0; m_Server && passed < seconds; passed += 0.1) m_Server->LetPass(0.1);
        m_App->Resume(seconds);
    }
    void Live(const Line&) { m_IsLive = true; }
    void LetSettle() // whatever has come has moved in, and an answer that the game waits for has had its time
    {
        m_App->Step(0.4f);
        m_App->StepUntil([&] { return !m_App->Shows("effect_wait/Veil") && !m_App->Shows("popup_game_loader"); }, 3);
    }
    void Tap(const Line& line)
    {
        Either(line);
        if (HasFailure()) return;
        LetSettle();
        auto there = std::ranges::find_if(line.parts, [&](const std::string& name) { return m_App->Shows(name); });
        m_App->Tap(there == line.parts.end() ? line[0] : *there);
        m_App->Step();
    }
    // From the lobby into a game, on any page of any tab.
    void Enter(const Line& line)
    {
        std::string game = line.parts.empty() ? Games()[m_NextGame++ % Games().Size()]["referenceID"].Text() : line[0],
                    tile = game + "/Art";
        if (m_App->Shows("popup_daily/Close")) { // it comes once more to players who have closed it
            m_App->Tap("popup_daily/Close");
            m_App->Step(1);
        }
        const Object& screen = m_App->scene.Root();
        auto seen = [&] {
            const Object* art = m_App->Find(tile);
            return art && screen.LocalRect().Contains(screen.ToLocal(art->ToWorld(art->LocalRect().Center())));
        };
        for (const char* tab : {"Bingo Tab", "Slots Tab", "Rooms Tab"}) {
            if (seen()) break;
            if (!m_App->Shows(tab)) continue;
            m_App->Tap(tab);
            m_App->Step(1);
            for (int page = 0; page < 6 && !seen() && m_App->Shows("Next"); ++page) {
                m_App->Tap("Next");
                m_App->Step(1);
            }
        }
        ASSERT_TRUE(seen()) << "no tile leads there";
        m_App->Tap(tile);
        EXPECT_TRUE(m_App->StepUntil(
            [&] {
            return (m_App->Shows("Play Buttons/Play") || m_App->Shows("Play Buttons/Free Spin") || m_App->Shows("Play Buttons/Free Game") ||
                       m_App->Shows("Till") || m_App->Shows("MultiplayerUserBar/Purse")) &&
                !m_App->Shows("popup_game_loader");
        }, Patience))
            << "it doesn't open";
    }
    void Maybe(const Line& line) // taps what may or may not be there, or goes by itself
    {
        auto there = [&] { return m_App->Shows(line[0]); };
        if (!m_App->StepUntil(there, line.Number(1, 1)) && m_App->http.Running() > 0) { // an answer that is still to come may bring it
            m_App->http.Update(LateAnswer);
            m_App->StepUntil(there, 1);
        }
        if (!there()) return;
        LetSettle();
        if (!there()) return;
        m_App->Tap(line[0]);
        m_App->Step();
    }
    void Hold(const Line& line)
    {
        Wait(line);
        m_App->Hold(line[0], line.Number(1, 1));
    }
    void Drag(const Line& line)
    {
        Wait(line);
        m_App->Drag(line[0], {line.Number(1, 0), line.Number(2, 0)});
    }
    void Type(const Line& line) { m_App->Type(line[0]); }
    void Back(const Line&) { m_App->Press(Key::Escape); }

    void Expect(const Line& line)
    {
        Wait({.parts = {line[0]}});
        std::string language = Given("WALK_LANGUAGE"); // evenings know English words only
        if (line.parts.size() < 2 || HasFailure() || (!language.empty() && language != "English")) return;
        m_App->StepUntil([&] { return m_App->TextOf(line[0]).find(line[1]) != std::string::npos; }, Patience);
        EXPECT_NE(m_App->TextOf(line[0]).find(line[1]), std::string::npos) << "it reads " << m_App->TextOf(line[0]);
    }
    void Agree(const Line&) { ExpectSameBalances(*m_App, *m_Server); }

    void Memory(const Line& line) // the first time it is remembered; 0 in a sanitizer build
    {
        std::size_t now = mallinfo2().uordblks;
        std::printf("Memory: %zu KB\n", now / 1024);
        if (!m_Memory) m_Memory = now;
        else EXPECT_LE(now, m_Memory + std::size_t(line.Number(0, 0)) * 1024);
    }
    void Size(const Line& line) // the window is drawn larger, or the phone turned
    {
        m_App->drawing.SetScreenSize(int(line.Number(0, 1280)), int(line.Number(1, 720)));
        m_App->Step(1);
    }
    void Picture(const Line& line) { Keep(line[0]); }
    void Popups(const Line& line) // each as it opens here
    {
        for (const std::string& name : line.parts)
            ShowAlone(name, [&] { EXPECT_TRUE(PopupManager::Instance().Open({.popup = name, .force = true})); });
    }
    void Messages(const Line&)
    {
        Value messages = m_App->templates.AssetValue("ui/messages")["message"];
        for (int i = 0; i < int(messages.Size()); ++i)
            ShowAlone("message_" + messages[i]["id"].Text(), [&] { ShowMessage(messages[i]["id"].Text()); });
    }
    void Provokes(const Line& line) { m_Provoked.push_back(line[0]); }
    void ShowAlone(const std::string& name, const std::function<void()>& open)
    {
        PopupManager::Instance().closeAll();
        m_App->Step(0.5f);
        open();
        m_App->Step(1.5f);
        Keep(name);
        PopupManager::Instance().closeAll();
    }
    void Keep(const std::string& name)
    {
        std::string folder = Given("WALK_PICTURES");
        if (folder.empty()) return;
        std::string title = Title(GetParam()) + "-" + name;
        if (int times = ++m_Kept[name]; times > 1) title += "-" + std::to_string(times); // one of a repeated part
        m_App->Picture(folder + "/" + title + ".png");
        ListSmallTexts(m_App->scene.Root(), title, std::ofstream(folder + "/small_texts", std::ios::app));
    }

    std::filesystem::path m_Home = std::filesystem::temp_directory_path() / ("evening-" + std::to_string(getpid()));
    App::Settings m_Settings;
    std::optional<PracticeServer> m_Server;
    std::optional<TestApp> m_App;
    bool m_IsOther = false; // the server speaks as others do
    bool m_IsLive = false;  // the rooms that players share keep step with the game
    int m_WebPort = 0, m_GamePort = 0;
    std::vector<std::string> m_Errors, m_Provoked;
    LogListener m_Listener{[this](std::string_view line, LogLevel level) {
        if (level == LogLevel::Error || line.starts_with("Localization key not found")) m_Errors.emplace_back(line);
    }};
    std::map<std::string, int> m_Kept; // pictures, and how often each was taken
    std::size_t m_Memory = 0;
    bool m_Ended = false;
};

std::vector<std::string> Files()
{
    if (std::string given = Given("WALK"); !given.empty()) return {given};
    std::vector<std::string> files;
    for (const std::string& name : Folder(Evenings()).List())
        if (name.ends_with(".txt") && !name.starts_with("parts/")) files.push_back(Evenings() + "/" + name);
    return files;
}

std::string Name(const testing::TestParamInfo<std::string>& file) { return Title(file.param); }

TEST_P(Playthrough, Goes)
{
    Play(Read(GetParam()));
    Quiet({});
}

INSTANTIATE_TEST_SUITE_P(Evening, Playthrough, testing::ValuesIn(Files()), Name);
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(Playthrough);

// The same evenings at a server that speaks as others do.
struct Elsewhere : Playthrough {};

TEST_P(Elsewhere, GoesAsWell)
{
    Play({{.word = "server", .parts = {"other"}}});
    Play(Read(GetParam()));
    Quiet({});
}

INSTANTIATE_TEST_SUITE_P(OtherServer, Elsewhere, testing::ValuesIn(Files()), Name);
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(Elsewhere);

} // namespace
