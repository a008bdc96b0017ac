#include "app/RegisterFeatures.h"
#include "bingo/engine/MagicBall.h"
#include "bingo/engine/PatternGames.h"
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
struct GameParts : testing::Test {
    GameParts()
    {
        RegisterFeatures(app.types);
        Localization::Instance();
    }

    bool HasPicture(const std::string& name) const { return app.files.Has("art/" + name + ".svg"); }
    void Look(const GameMachine& machine, const bingo::Machine& rules) const;
    void Look(const GameMachine& machine, const slots::Machine& rules) const;

    TestApp app;
    const Value games = ReadJson(app.files.Read("lobby/games.json").value()).value();
};

void GameParts::Look(const GameMachine& machine, const bingo::Machine& rules) const
{
    std::set<std::string> groups, games;
    for (const bingo::Pattern& pattern : rules.patterns) groups.insert(pattern.group);
    EXPECT_LE(groups.size(), 8u) << "there is room for eight plates; each `group` has one";
    if (rules.magicBall.draws > 0)
        EXPECT_TRUE(machine.object().GetBelow<MagicBall>(Inactive::Include)) << "`magicBall` is shown by bingo/engine/magic_ball";
    for (auto* game : machine.object().GetAllBelow<PatternGame>(Inactive::Include)) games.insert(game->m_Key);
    for (const auto& game : rules.pickGames)
        EXPECT_TRUE(games.contains(game.key)) << game.key << " of `pickGames` is shown by bingo/engine/pick_game";
}

void GameParts::Look(const GameMachine& machine, const slots::Machine& rules) const
{
    for (std::size_t icon = rules.blanks; icon < rules.icons.size(); ++icon)
        EXPECT_TRUE(HasPicture(machine.m_Theme + "/symbols/" + rules.icons[icon])) << rules.icons[icon] << " of `icons`";
    if (rules.freeSpins)
        EXPECT_TRUE(machine.object().GetBelow<FreeSpins>(Inactive::Include)) << "`freeSpins` are shown by slots/engine/free_spins";
    std::set<std::string> wanted, found;
    for (const auto& game : rules.bonuses) wanted.insert(game.name);
    for (auto* game : machine.object().GetAllBelow<BonusGame>(Inactive::Include)) found.insert(game->m_Bonus);
    bool common = typeid(machine) == typeid(SlotMachine); // others may open them in another way
    if (common) EXPECT_EQ(found, wanted) << "its view has a template for each game of `bonuses`, and no other";
}

TEST_F(GameParts, AreThereAndFitEachOther)
{
    auto slots = slots::ReadMachines(app.files);
    auto bingos = bingo::ReadMachines(app.files);
    for (std::size_t i = 0; i < games.Size(); ++i) {
        int id = games[i]["id"].Int();
        std::string view = games[i]["referenceID"].Text(), art = games[i]["art"].Text();
        SCOPED_TRACE(view);
        EXPECT_TRUE(HasPicture(art)) << "data/lobby/games.json names the picture " << art;
        Object* shown = app.files.Has("views/" + view + ".xml") ? app.Show("views/" + view) : nullptr;
        if (!shown) continue; // it comes later
        for (auto* music : shown->GetAllBelow<MusicRequest>(Inactive::Include))
            EXPECT_THAT(music->musicClips, testing::Each(testing::IsTrue())) << "tools/make_music plays what `room` of its view names";
        if (auto* room = shown->GetBelow<BingoRoom>()) EXPECT_EQ(room->m_GameID, id) << "`game` of its view";
        if (auto* machine = shown->GetBelow<GameMachine>()) {
            EXPECT_EQ(machine->GameID(), id) << "`game` of its view";
            EXPECT_TRUE(HasPicture(machine->m_Theme + "/background")) << "`theme` of its view is " << machine->m_Theme;
            if (auto rules = bingos.find(id); rules != bingos.end()) Look(*machine, rules->second);
            if (auto rules = slots.find(id); rules != slots.end()) Look(*machine, rules->second);
        }
        shown->Destroy();
        app.Step();
    }
}

TEST_F(GameParts, HaveARowInTheLobby)
{
    std::map<int, std::string> names;
    for (std::size_t i = 0; i < games.Size(); ++i) names[games[i]["id"].Int()] = games[i]["referenceID"].Text();
    auto look = [&](const auto& machines) {
        for (const auto& [id, machine] : machines) EXPECT_EQ(names[id], machine.name) << "in data/lobby/games.json, id " << id;
    };
    look(slots::ReadMachines(app.files));
    look(bingo::ReadMachines(app.files));
}
