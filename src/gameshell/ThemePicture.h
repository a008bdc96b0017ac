#pragma once
#include "engine/Component.h"
#include <string>

// Replaces the picture of the Image or Particles on its object by the open machine's own one, if its folder has one of this name.
// So all machines can be made of the same templates.
class ThemePicture final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_Picture; // "card"
    void Awake() override;
};

// Makes the Text on its object read the name of the machine in which it stands.
class GameName final : public Component {
public:
    void Awake() override;
};
