#include "gameshell/ThemePicture.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "gameshell/GameMachine.h"
#include "gameshell/OpenGame.h"

void ThemePicture::Awake()
{
    auto* machine = object().GetAbove<GameMachine>();
    if (!machine) machine = dynamic_cast<GameMachine*>(OpenGame::Game());      // popups of a game look like it
    auto* image = object().Get<Image>();
    if (!machine || !image || machine->m_Theme.empty()) return;
    std::string name = machine->m_Theme + "/" + m_Picture;
    if (app().files.Has("art/" + name + ".svg")) image->SetSprite(Sprite(name));
}
