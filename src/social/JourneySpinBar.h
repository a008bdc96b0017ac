#pragma once
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "gameserver/NewsEvents.h"

// In a machine's bar: how many rounds there have been of those that bring the next piece of the puzzle. Its object exists under this
// name wherever a player can find pieces.
class JourneySpinBarController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<CanvasGroup> m_Group;
    Ref<Image> m_Progress;
    Ref<Text> m_Label;

private:
    void Show(const events::ServerPuzzleRoundsEvent& event);
};
