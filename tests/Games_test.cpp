#include "app/RegisterFeatures.h"
#include "core/Localization.h"
#include "core/MusicMixer.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Sound.h"
#include "engine/TestApp.h"
#include "gameshell/GameMachine.h"
#include "multibingo/BingoRoom.h"
#include "rules/bingo/Machine.h"
#include "rules/slots/Machine.h"
#include "slots/BonusGame.h"
#include "slots/FreeSpins.h"
#include "slots/SlotMachine.h"
#include <gmock/gmock.h>
#include <set>

// Whoever adds a game learns here which of its parts is missing, or has another name than the rest.
struct Games : testing::Test {
    Games() { RegisterFeatures(app.types), Localization::Instance(); }

    bool HasPicture(const std::string& name) const { return app.files.Has("art/" + name + ".svg"); }

    TestApp app;
    const Value games = ReadJson(app.files.Read("lobby/games.json").value()).value();
};

TEST_F(Games, HaveAllThatTheirRowInTheLobbyPromises)
{
    auto slots = slots::ReadMachines(app.files);
    for (std::size_t i = 0; i < games.Size(); ++i) {
        int id = games[i]["id"].Int();
        std::string view = games[i]["referenceID"].Text(), art = games[i]["art"].Text();
        SCOPED_TRACE(view);
        EXPECT_TRUE(HasPicture(art)) << "data/lobby/games.json names the picture " << art;
        Object* shown = app.files.Has("views/" + view + ".xml") ? app.Show("views/" + view) : nullptr;
        if (!shown) continue; // it comes later
        if (auto* room = shown->GetBelow<BingoRoom>()) EXPECT_EQ(room->m_GameID, id) << "`game` of its view";
        for (auto* music : shown->GetAllBelow<MusicRequest>(Inactive::Include))
            EXPECT_THAT(music->musicClips, testing::Each(testing::IsTrue())) << "tools/make_music plays what `room` of its view names";
        if (auto* machine = shown->GetBelow<GameMachine>()) {
            const std::string& theme = machine->m_Theme;
            EXPECT_EQ(machine->GameID(), id) << "`game` of its view";
            EXPECT_TRUE(HasPicture(theme + "/background")) << "`theme` of its view is " << theme;
            if (auto slot = slots.find(id); slot != slots.end()) {
                for (std::size_t icon = slot->second.blanks; icon < slot->second.icons.size(); ++icon)
                    EXPECT_TRUE(HasPicture(theme + "/symbols/" + slot->second.icons[icon])) << slot->second.icons[icon] << " of `icons`";
                if (slot->second.freeSpins)
                    EXPECT_TRUE(shown->GetBelow<FreeSpins>(Inactive::Include)) << "`freeSpins` are shown by slots/engine/free_spins";
                std::set<std::string> wanted, found;
                for (const auto& game : slot->second.bonuses) wanted.insert(game.name);
                for (auto* game : shown->GetAllBelow<BonusGame>(Inactive::Include)) found.insert(game->m_Bonus);
                bool common = typeid(*machine) == typeid(SlotMachine); // others may open them in another way
                if (common) EXPECT_EQ(found, wanted) << "its view has a template for each game of `bonuses`, and no other";
            }
        }
        shown->Destroy();
        app.Step();
    }
}

TEST_F(Games, AreInTheLobbyWhenTheyHaveAFile)
{
    std::map<int, std::string> names;
    for (std::size_t i = 0; i < games.Size(); ++i) names[games[i]["id"].Int()] = games[i]["referenceID"].Text();
    for (const auto& [id, machine] : slots::ReadMachines(app.files))
        EXPECT_EQ(names[id], machine.name) << "in data/lobby/games.json, id " << id;
    for (const auto& [id, machine] : bingo::ReadMachines(app.files))
        EXPECT_EQ(names[id], machine.name) << "in data/lobby/games.json, id " << id;
}
