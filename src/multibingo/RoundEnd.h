#pragma once
#include "engine/Component.h"

class CanvasGroup;

// Between two rounds the player sees how his cards have ended and who has won last. Then a banner says that the round is over, and the
// room sells cards for the next one. Rooms without this have an end of their own.
class RoundEnd final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show();

    void Awake() override;

    Ref<CanvasGroup> m_Banner;
};
