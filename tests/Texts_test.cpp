#include "app/RegisterFeatures.h"
#include "core/Localization.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/TestApp.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <gtest/gtest.h>
#include <map>

namespace {

std::vector<std::string> Split(std::string_view text, char sign)
{
    std::vector<std::string> parts{""};
    for (char c : text)
        if (c == sign) parts.emplace_back();
        else if (c != '\r') parts.back() += c;
    return parts;
}

// "{0}", "{1:N0}", "<b>": what a translation must not lose, whatever its order.
std::vector<std::string> Marks(std::string_view text)
{
    std::vector<std::string> marks;
    for (std::size_t at = 0; (at = text.find_first_of("{<[", at)) != text.npos; ++at)
        marks.emplace_back(text.substr(at, text.find_first_of("}>]", at) - at));
    std::sort(marks.begin(), marks.end());
    return marks;
}

} // namespace

TEST(Texts, StandOnceAndInEveryLanguage)
{
    TestApp app;
    std::map<std::string, std::string> seen;
    for (const std::string& file : app.files.List("texts")) {
        auto lines = Split(app.files.Read(file).value_or(""), '\n');
        ASSERT_EQ(lines[0], "key\tEnglish\tPortuguese\tSpanish") << file;
        for (std::size_t i = 1; i < lines.size(); ++i) {
            if (lines[i].empty() || lines[i].starts_with("//")) continue;
            std::string place = file + ":" + std::to_string(i + 1) + ": ";
            auto cells = Split(lines[i], '\t');
            ASSERT_EQ(cells.size(), 4u) << place << lines[i];
            auto [first, isNew] = seen.emplace(cells[0], place);
            EXPECT_TRUE(isNew) << place << cells[0] << " stands in " << first->second << "too";
            for (std::size_t language = 1; language < 4; ++language) {
                EXPECT_FALSE(cells[language].empty()) << place << cells[0] << " lacks a language";
                EXPECT_EQ(Marks(cells[language]), Marks(cells[1])) << place << cells[0];
            }
        }
    }
}

TEST(Texts, AreThereForEveryMessageBox)
{
    TestApp app;
    RegisterFeatures(app.types);
    Localization::Instance();
    EXPECT_TRUE(ShowMessage("connection_error"));
    EXPECT_EQ(app.Reports(), std::vector<std::string>());
}

// Templates are tried by the test that loads them all.
TEST(Texts, AreThereForEveryKeyThatCodeNames)
{
    TestApp app;
    const Localization& texts = Localization::Instance();
    Folder sources(std::string(ProjectData) + "/../src");
    for (const std::string& file : sources.List()) {
        if (!file.ends_with(".cpp") && !file.ends_with(".h")) continue;
        if (file.ends_with("_test.cpp") || file.starts_with("engine/")) continue;
        std::string code = sources.Read(file).value_or("");
        for (std::string_view call : {"Localize(\"", "LocalizeText(\"", "SetKey(\""})
            for (std::size_t at = 0; (at = code.find(call, at)) != code.npos;) {
                at += call.size();
                std::size_t end = code.find('"', at), next = code.find_first_not_of(' ', end + 1);
                std::string key = code.substr(at, end - at);
                bool begins = next != code.npos && code[next] == '+'; // "loyalty_l" + the level
                EXPECT_TRUE(begins ? !texts.GetContainsKeys(key).empty() : texts.Has(key)) << file << " names the text \"" << key << '"';
            }
    }
}

TEST(Texts, NameEveryGameInTheLobby)
{
    TestApp app;
    const Localization& texts = Localization::Instance();
    Value games = ReadJson(app.files.Read("lobby/games.json").value_or("")).value();
    EXPECT_GT(games.Size(), 0u);
    for (std::size_t i = 0; i < games.Size(); ++i) EXPECT_TRUE(texts.Has("game_id_" + games[i]["id"].Text())) << games[i]["name"].Text();
}
