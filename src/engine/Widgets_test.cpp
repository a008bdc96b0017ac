#include "engine/TestApp.h"
#include <filesystem>
#include <gmock/gmock.h>

// Everything in data/ loads without a single complaint.
TEST(Data, LoadsWithoutAReport)
{
    TestApp app;
    std::filesystem::path data = app.settings.data;
    for (const auto& file : std::filesystem::recursive_directory_iterator(data / "ui")) {
        if (file.path().extension() != ".xml") continue;
        std::string name = std::filesystem::relative(file.path(), data).replace_extension().string();
        if (Object* shown = app.Show(name)) shown->Destroy();
    }
    EXPECT_THAT(app.Reports(), testing::ElementsAre());
}
