#pragma once
#include "engine/Component.h"
#include <string>

// Gives the Image or Particles beside it the picture of this name out of the machine's own folder. Where the theme has none, the shared one
// that the template names stays. So all machines are made of the same templates.
class ThemePicture final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_Picture; // "card"
    void Awake() override;
};
