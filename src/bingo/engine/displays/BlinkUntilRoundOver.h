#pragma once
#include "core/Events.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "gameserver/RoundOverEvent.h"
#include "ui/effects/SyncedEffects.h"

// Blinks in step with all effects of its kind. When the round is over it can stop, fully visible.
class BlinkUntilRoundOver final : public SyncedBlinkEffect {
public:
    bool m_StopBlinkOnRoundOver = false;

    void Awake() override
    {
        SyncedBlinkEffect::Awake();
        Events::Instance().AddListener(*this, &BlinkUntilRoundOver::onRoundOver);
    }

private:
    void onRoundOver(const events::ServerRoundOverResponseEvent&)
    {
        if (!m_StopBlinkOnRoundOver) return;
        StopBlink();
        m_ToBlink->GetOrAdd<CanvasGroup>().SetAlpha(1);
    }
};
