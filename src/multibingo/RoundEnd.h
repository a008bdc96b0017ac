#pragma once
#include "engine/Component.h"

class CanvasGroup;

// Between two rounds: a banner says that the last one is over, and then the room sells cards for the next.
class RoundEnd final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show();

    void Awake() override;

    Ref<CanvasGroup> m_Banner;
};
