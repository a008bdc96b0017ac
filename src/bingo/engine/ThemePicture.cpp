#include "bingo/engine/ThemePicture.h"
#include "bingo/engine/BingoMachine.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Graphic.h"

void ThemePicture::Awake()
{
    auto* machine = object().GetAbove<BingoMachine>();
    if (!machine) machine = BingoMachine::GetInstance();           // popups of a game look like it
    auto* image = object().Get<Image>();
    if (!machine || !image || machine->m_Theme.empty()) return;
    std::string name = machine->m_Theme + "/" + m_Picture;
    if (app().files.Has("art/" + name + ".svg")) image->SetSprite(Sprite(name));
}
