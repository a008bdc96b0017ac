#pragma once
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "gameserver/NewsEvents.h"

// Shows in a machine's bar how many rounds the player has played towards the next piece of his puzzle. Its object has this name wherever
// pieces can be found.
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
