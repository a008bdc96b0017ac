#include "rules/MachineFiles.h"
#include "engine/App.h"
#include "rules/bingo/Machine.h"
#include "rules/lotto/Draw.h"
#include "rules/poker/Machine.h"
#include "rules/slots/Machine.h"
#include <filesystem>
#include <gmock/gmock.h>
#include <stdlib.h>

namespace {

struct MachineFiles : testing::Test {
    std::vector<std::string> reports;
    LogListener listener{[this](std::string_view line, LogLevel) { reports.emplace_back(line); }};
};

}

TEST_F(MachineFiles, OfTheHouseAreReadToTheLastWord)
{
    Files files(ProjectData, "");
    EXPECT_FALSE(bingo::ReadMachines(files).empty() || bingo::ReadBoards(files).empty() || slots::ReadMachines(files).empty() ||
        poker::ReadMachines(files).empty() || lotto::ReadMachines(files).empty());
    EXPECT_THAT(reports, testing::IsEmpty());
}

// Whoever adds a machine is told which file is wrong, and what in it.
TEST_F(MachineFiles, SayWhatIsWrongWithThem)
{
    struct Case {
        const char *file, *from, *to, *report;
    } cases[] = {
        {"bingo/machines/circus.json", "\"extraBalls\"", "\"extraBals\"", "extraBals: unknown field"},
        {"bingo/machines/circus.json", "\"balls\": 30", "\"balls\": 70", "`balls` and `extraBalls` together must be 1 to 60"},
        {"slots/machines/witchs_brew.json", "\"chosenLines\"", "\"choosenLines\"", "choosenLines: unknown field"},
        {"slots/machines/witchs_brew.json", "\"bonus\": \"cauldrons\"", "\"bonus\": \"kettles\"", "`bonuses` has no game \"kettles\""},
    };
    for (const Case& each : cases) {
        std::string text = Files(ProjectData, "").Read(each.file).value();
        std::size_t at = text.find(each.from);
        ASSERT_NE(at, text.npos) << each.from;
        text.replace(at, std::string_view(each.from).size(), each.to);
        char folder[] = "/tmp/machine_files_XXXXXX";
        ASSERT_TRUE(mkdtemp(folder));
        reports.clear();
        Files files(folder, "");
        files.data.Write(each.file, text);
        if (std::string_view(each.file).starts_with("bingo")) bingo::ReadMachines(files);
        else slots::ReadMachines(files);
        EXPECT_THAT(reports, testing::Contains(std::string(each.file) + ": " + each.report));
        std::filesystem::remove_all(folder);
    }
}
