#include "social/JourneySpinBar.h"
#include "engine/ComponentTypes.h"
#include "engine/Tween.h"
#include <algorithm>

namespace {
constexpr float Fills = 0.5f;
}

void JourneySpinBarController::Register(ComponentTypes& types)
{
    types.Add<JourneySpinBarController>("JourneySpinBarController")
        .Field("group", &JourneySpinBarController::m_Group)
        .Field("progress", &JourneySpinBarController::m_Progress)
        .Field("label", &JourneySpinBarController::m_Label);
}

void JourneySpinBarController::Awake()
{
    m_Group->SetAlpha(0);
    Events::Instance().AddListener(*this, &JourneySpinBarController::Show);
}

void JourneySpinBarController::Show(const events::ServerPuzzleRoundsEvent& event)
{
    int rounds = event.puzzleSpinAmount, target = event.puzzleSpinTarget;
    m_Group->SetAlpha(target > 0 ? 1 : 0);
    if (target <= 0) return;
    m_Label->SetText(std::to_string(rounds) + "/" + std::to_string(target));
    FillTo(*m_Progress, std::clamp(float(rounds) / float(target), 0.f, 1.f), Fills);
}
