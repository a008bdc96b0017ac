#include "core/Localization.h"
#include "core/AspectRatioHelper.h"
#include "core/Device.h"
#include "core/LocalizeImage.h"
#include "core/LocalizedText.h"
#include "core/RegisterCore.h"
#include "core/Storage.h"
#include "core/TextTable.h"
#include "engine/Graphic.h"
#include "engine/Log.h"
#include "engine/TestApp.h"
#include <gmock/gmock.h>

using enum eLocalizationLanguages;

namespace {

std::string Read(std::string_view table, std::string_view language, std::string_view key)
{
    Table texts;
    ReadTextTable(table, language, texts);
    const Value* text = texts.Find(key);
    return text ? text->Text() : "none";
}

TEST(TextTable, ReadsOneLanguageAndFallsBackToEnglish)
{
    constexpr std::string_view table =
        "KEY\tEnglish\t\tPortuguese\tSpanish\r\n\r\n// ok\tremark\tremark\tremark\r\n"
        " ok \tOK\tCerto\tVale\r\nempty\tFull\t  \tLleno\nlines\tone\\ntwo\tum\\ndois\tuno\nshort\tone\ttwo\n"
        "ok\tAgain\tDe novo\tOtra vez\n\tshifted\tfirst\tsecond\tthird\nnothing\t\t\t\nlast\t1\t2\t3";
    struct {
        const char* language;
        const char* key;
        const char* text;
    } cases[] = {
        {"Portuguese", "ok", "Certo"},
        {"English", "ok", "OK"},
        {"Portuguese", "empty", "Full"},
        {"Spanish", "empty", "Lleno"},
        {"Portuguese", "lines", "um\ndois"},
        {"English", "short", "none"},
        {"French", "ok", "OK"},
        {"PortuguesePT", "ok", "Certo"},
        {"English", "shifted", "first"},
        {"English", "nothing", ""},
        {"Spanish", "last", "3"},
    };
    for (auto& each : cases) EXPECT_EQ(Read(table, each.language, each.key), each.text) << each.key << " in " << each.language;
    for (const char* broken : {"", "\n\n", "key", "\t\t\t", "key\tEnglish\n\xff\xfe\t\t\t\x01"}) Read(broken, "English", "ok");
}

struct LocalizationTest : testing::Test {
    TestApp app;
    LocalizationTest() { RegisterCore(app.types); }

    Object& Child(const char* name) { return app.scene.Root().AddChild(name); }
};

TEST_F(LocalizationTest, BeginsWithTheChosenLanguageElseTheDevices)
{
    struct {
        const char* language;
        const char* region;
        eLocalizationLanguages expected;
    } cases[] = {
        {"pt", "BR", Portuguese},
        {"pt", "PT", PortuguesePT},
        {"pt", "AO", Portuguese},
        {"es", "MX", Spanish},
        {"fr", "FR", French},
        {"it", "", Italian},
        {"en", "PH", Filipino},
        {"de", "DE", English},
    };
    for (auto& each : cases) {
        Device::Instance().Language = each.language;
        Device::Instance().Region = each.region;
        EXPECT_EQ(Localization::DeviceLanguage(), each.expected) << each.language << each.region;
    }
    Storage::Instance().Language = int(Spanish);
    EXPECT_EQ(Localization::Instance().CurrentLanguage(), Spanish);
}

TEST_F(LocalizationTest, ChangesTextsAndPicturesAtOnce)
{
    auto& plain = Child("Plain").Add<Text>();
    plain.SetKey("cancel");
    EXPECT_EQ(plain.GetText(), "cancel") << "nobody has opened the texts yet";
    Localization::Instance();
    EXPECT_EQ(plain.GetText(), "Cancel");

    Object& loud = Child("Loud");
    loud.Add<Text>();
    auto& localized = loud.Add<LocalizedText>();
    localized.m_IsCaps = true;
    localized.appendText = "!";
    localized.LocalizeText("Saturday_short");
    auto& image = Child("Picture").Add<Image>();
    auto& pictures = image.object().Add<LocalizeImage>();
    pictures.m_LocalizedImageArray = {{English, Sprite("ui/star")}, {Portuguese, Sprite("ui/circle")}};
    app.Step();
    EXPECT_EQ(app.TextOf("Loud"), "SAT!");

    Localization::Instance().Choose(PortuguesePT);
    EXPECT_EQ(plain.GetText(), "Cancelar");
    EXPECT_EQ(app.TextOf("Loud"), "SÁB!");
    EXPECT_EQ(image.GetSprite(), Sprite("ui/circle"));
    EXPECT_EQ(Storage::Instance().Language, int(PortuguesePT));
}

TEST_F(LocalizationTest, IsSwitchedByTesters)
{
    Device::Instance().Language = "fr";
    Device::Instance().EnableQAMode = true;
    EXPECT_EQ(Localization::Instance().CurrentLanguage(), English);
    Child("Screen").Add<AspectRatioHelper>();
    app.Show("core/language_buttons");
    for (auto [name, language] : {std::pair("PT_BR", Portuguese), {"FL", Filipino}, {"SP", Spanish}}) {
        app.Tap(name);
        EXPECT_EQ(Localization::Instance().CurrentLanguage(), language);
    }
}

TEST_F(LocalizationTest, PutsDownloadedTextsBeforeItsOwn)
{
    auto& texts = Localization::Instance();
    texts.Load("key\tEnglish\tPortuguese\tSpanish\nok\tFine\tBeleza\tVale\nriddle\t1\t1\t1\nriddle2\t2\t2\t2\nsilent\t\t\t\n");
    EXPECT_EQ(Localize("ok") + Localize("cancel") + Localize("silent") + Localize(""), "FineCancel");
    texts.SetCurrentLanguage(Portuguese);
    EXPECT_EQ(Localize("ok"), "Beleza");
    EXPECT_THAT(texts.GetContainsKeys("riddle"), testing::ElementsAre("riddle", "riddle2"));
    EXPECT_TRUE(texts.GetContainsKeys("").empty());
    EXPECT_EQ(Localize("x_days_ago", {3}), "há 3 d");

    std::string log;
    LogListener listener([&](std::string_view line, LogLevel) { log += line; });
    EXPECT_EQ(Localize("nobody has this"), "nobody has this");
    EXPECT_EQ(log, "Localization key not found: 'nobody has this'");
}

} // namespace
