#pragma once
#include "core/Manager.h"

class Image;

// Falls between two screens: closes over the old one and opens on the new one. All that it needs of the old one is a picture,
// so the new one is there at once, and nobody waits.
class Curtain final : public Manager<Curtain> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "Curtain";

    void Fall();   // before the screen changes; without a window nobody sees it
    void Forget(); // it is closed

    Ref<Image> m_Old;
};
