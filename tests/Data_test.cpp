#include "app/RegisterFeatures.h"
#include "core/Localization.h"
#include "core/SocialEngine.h"
#include "core/Storage.h"
#include "engine/BundlePacker.h"
#include "engine/Button.h"
#include "engine/Drawing.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/RichText.h"
#include "engine/Sound.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include "engine/TestApp.h"
#include "engine/gallery/Gallery.h"
#include "ui/ClickBehaviours.h"
#include <functional>
#include <gmock/gmock.h>
#include <malloc.h>
#include <regex>

namespace {

// Data tables have a root element of any other name.
bool MakesObjects(std::string_view text)
{
    auto root = text.find('<');
    while (text.substr(std::min(root, text.size())).starts_with("<!--")) root = text.find('<', text.find("-->", root));
    text.remove_prefix(std::min(root, text.size()));
    return text.starts_with("<object") || text.starts_with("<use");
}

}

TEST(Data, EverythingLoadsWithoutAReport)
{
    TestApp app;
    RegisterFeatures(app.types);
    Localization::Instance(); // tells which texts there are
    for (std::string name : app.files.List()) {
        std::string ending = name.substr(std::min(name.size(), name.rfind('.')));
        std::string file = name;
        name.resize(name.size() - ending.size());
        if (ending == ".svg") Sprite{name.substr(name.find('/') + 1)};
        if (ending == ".ogg") Clip{name};
        if (ending != ".xml") continue;
        if (!MakesObjects(app.files.Read(file).value_or(""))) app.templates.AssetValue(name);
        else if (Object* shown = app.Show(name)) {
            // A button without anything to touch can't be pressed.
            for (Button* button : shown->GetAllBelow<Button>(Inactive::Include))
                EXPECT_TRUE(std::ranges::any_of(button->object().GetAllBelow<Graphic>(Inactive::Include), &Graphic::TakesTouches))
                    << name << ": " << button->object().Path();
            shown->Destroy();
        }
        app.Step();
    }
    EXPECT_THAT(app.Reports(), testing::ElementsAre());
}

TEST(Data, HasWhateverCodeNames)
{
    TestApp app;
    auto hasPopup = [&](const std::string& name) { return app.files.data.Has("popups/" + name + ".xml"); };
    struct {
        std::regex name;
        std::function<bool(const std::string&)> isThere;
    } kinds[] = {
        {std::regex(R"re([^=]"([Ee]ffect_[A-Za-z_]+)")re"),
            [&](const std::string& name) { return app.files.data.Has("effect/" + name + ".xml"); }},
        {std::regex(R"re([.]popup = "([A-Za-z0-9_]+)")re"), hasPopup},
        {std::regex(R"re(popup="([A-Za-z0-9_]+)")re"), hasPopup},
        {std::regex(R"re(OpenPopup[(](popup_[A-Za-z0-9_]+)[)])re"), hasPopup},
        {std::regex(R"re(<sprite=\\?"([a-z_/]+))re"),
            [&](const std::string& name) {
        RichText text;
        text.Read("<sprite=\"" + name + "\">", true, app.drawing.palette());
        return text.letters.size() == 1;
    }},
        {std::regex(R"re(Sprite\("([a-z0-9_/]+)"\))re"), [&](const std::string& name) { return bool(Sprite(name)); }},
    };
    for (const char* place : {"/../src", ""}) {
        Folder files(ProjectData + std::string(place));
        for (const std::string& file : files.List()) {
            bool read = file.ends_with(".cpp") || file.ends_with(".h") || file.ends_with(".xml") || file.ends_with(".tsv");
            if (!read || file.ends_with("_test.cpp") || file.starts_with("engine/")) continue;
            std::string text = files.Read(file).value_or("");
            for (const auto& [name, isThere] : kinds)
                for (std::sregex_iterator found(text.begin(), text.end(), name), end; found != end; ++found)
                    EXPECT_TRUE(isThere((*found)[1])) << file << " names " << found->str();
        }
    }
}

TEST(Data, EveryBannerOfTheBackendLeadsSomewhereFromTheLobby)
{
    TestApp app;
    RegisterFeatures(app.types);
    SocialEngine::Instance().currentView = &app.scene.Root().AddChild(SocialEngine::VIEW_LOBBY);
    Storage::Instance().m_UserDataDictionary = Table{{"questioner", List{1}}};
    PopupVO banner;
    for (int i = 0; i <= int(eOnClickBehaviour::open_instagram); ++i) {
        banner.ClickBehaviour = eOnClickBehaviour(i);
        EXPECT_TRUE(ClickBehaviours::Instance().CanRun(banner)) << EnumName(banner.ClickBehaviour);
    }
}

TEST(Data, BundlesNameOnlyWhatIsThere)
{
    TestApp app;
    EXPECT_NO_THROW(PackBundles(app.files.data, app.files.player, "Android"));
    EXPECT_TRUE(app.files.player.Has("Android"));
}

TEST(Gallery, LeavesNothingBehindWhenItIsClosed)
{
    TestApp app;
    RegisterFeatures(app.types);
    auto showAndClose = [&] {
        auto* pages = app.Show<GalleryPages>("gallery/gallery");
        for (int page = 0; page < int(pages->m_Pages.size()); ++page) {
            pages->Show(page);
            app.Step(0.2f);
            app.drawing.Collect();
        }
        pages->object().Destroy();
        app.Step();
    };
    showAndClose();
    std::size_t once = mallinfo2().uordblks;                   // bytes in use; 0 in a sanitizer build
    std::size_t managers = app.scene.Root().Children().size(); // stay
    for (int i = 0; i < 10; ++i) showAndClose();
    EXPECT_EQ(app.scene.Root().Children().size(), managers);
    EXPECT_LE(mallinfo2().uordblks, once + 20'000); // lists that grew stay large
}
