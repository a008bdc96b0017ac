#include "gameshell/ThemePicture.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/Particles.h"
#include "gameshell/GameMachine.h"
#include "gameshell/OpenGame.h"

void ThemePicture::Register(ComponentTypes& types) { types.Add<ThemePicture>("ThemePicture").Field("picture", &ThemePicture::m_Picture); }

void ThemePicture::Awake()
{
    auto* machine = object().GetAbove<GameMachine>();
    if (!machine) machine = dynamic_cast<GameMachine*>(OpenGame::Game()); // a popup, outside of the machine
    if (!machine || machine->m_Theme.empty()) return;
    std::string name = machine->m_Theme + "/" + m_Picture;
    if (!app().files.Has("art/" + name + ".svg")) return;
    if (auto* image = object().Get<Image>()) image->SetSprite(Sprite(name));
    if (auto* particles = object().Get<Particles>()) particles->m_Sprite = Sprite(name);
}

void GameName::Awake()
{
    auto* machine = object().GetAbove<GameMachine>();
    if (machine && machine->GameID()) object().Get<Text>()->SetKey("game_id_" + std::to_string(machine->GameID()));
}
