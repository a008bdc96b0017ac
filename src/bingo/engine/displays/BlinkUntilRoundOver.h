#pragma once
#include "core/Events.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "gameserver/RoundOverEvent.h"
#include "ui/effects/SyncedEffects.h"

// Blinks in step with its like, and may come to rest, fully visible, when the round is over.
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
