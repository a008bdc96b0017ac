#pragma once
#include "core/Manager.h"
#include "core/events/Line.h"

class Image;

// Falls between two screens: closes over the old one and opens on the new one. All that it needs of the old one is a picture,
// so the new one is there at once, and nobody waits.
class Curtain final : public Manager<Curtain> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "Curtain";

    void Fall();   // before the screen changes; without a window nobody sees it
    void Hold();   // after Fall: the old screen stays in sight until the next Fall, a lost line or some seconds end it
    void Forget(); // nobody sees the old screen any more

    void Awake() override;

    Ref<Image> m_Old;

private:
    void OnLost(const events::ServerConnectionLostEvent&);
};
