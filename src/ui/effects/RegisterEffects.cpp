#include "ui/effects/RegisterEffects.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "ui/BalanceLabels.h"
#include "ui/effects/Celebrations.h"
#include "ui/effects/CheckPoints.h"
#include "ui/effects/CoinsEffect.h"
#include "ui/effects/GalleryEffect.h"
#include "ui/effects/GenericEffects.h"
#include "ui/effects/LetterRow.h"
#include "ui/effects/Marquee.h"
#include "ui/effects/Mascot.h"
#include "ui/effects/ScreenEffect.h"
#include "ui/effects/SliceWheel.h"
#include "ui/effects/StirredByBalls.h"
#include "ui/effects/SyncedEffects.h"
#include "ui/effects/WinCelebration.h"

namespace {

void RegisterFlights(ComponentTypes& types)
{
    types.Register<CoinsEffect>();
    types.Add<CoinsEffect>("StarsEffect", [](CoinsEffect& stars) { stars.k_CoinBalanceTag = "StarEffect"; });
    types.Add<CoinsEffect>("SimpleCoinsEffect", [](CoinsEffect& coins) { coins.m_Style = {.allAtOnce = true, .fades = false}; });
    types.Add<CoinsEffect>("ChipsEffect", [](CoinsEffect& chips) {
        chips.k_CoinBalanceTag = "ChipBalance";
        chips.m_Tells = {Arrival::CoinsOnPopupCloseAnimationStarted};
        chips.m_AnimTime = 0.7f;
        chips.m_AnimInsertJumpTime = 0.1f;
        chips.m_Style = {.allAtOnce = true,
            .fades = false,
            .shrinks = false,
            .looksAhead = true,
            .pulses = true,
            .scale = {0.2f, 0.4f},
            .late = {0.9f, 1},
            .jitter = 5};
    });
    types.Register<WinCoins, FlyIcon>();
}

void RegisterAmounts(ComponentTypes& types)
{
    types.Register<RollingAmount>();
    types.Add<CoinBalanceLabelViewPresenter, RollingAmount>("CoinBalanceLabelViewPresenter");
    types.Add<CoinBalanceLabel, RollingAmount>("CoinBalanceLabel");
    types.Add<ChipBalanceLabel, RollingAmount>("ChipBalanceLabel");
}

void RegisterScreenEffects(ComponentTypes& types)
{
    types.Register<ScreenEffect, DestroyTime>();
    types.Register<ShowsEffect>();
    types.Add<OnlyNewest>("OnlyNewest");
    types.Register<OnStartEventCaller>();
}

void RegisterGenericEffects(ComponentTypes& types)
{
    types.Register<GenericBlink, GenericPulse, PulseEffect, GenericBounce, GenericSwing, GenericGlimmerEffect, GenericGlitterEffect,
        TweenBounceHorizontal, ButtonShineEffect>();
    types.Add<WaitEffect>("WaitEffect");
}

void RegisterMarquees(ComponentTypes& types)
{
    types.Register<SliceWheel, DrawMarquee, MarqueeController, LightBallsController, BlinkingObject, ShinyFlowManager>();
    types.Add<CoversView>("CoversView");
    types.Register<FillsHeight, Mascot, StirredByBalls, RainbowRotateController, Rotator>();
}

void RegisterCelebrations(ComponentTypes& types)
{
    types.Register<LetterRow, WinCelebration, OwnWins, PerimeterEffectController, EstrelaEffectController, DoubleLineEffectController>();
}

}

void RegisterEffects(ComponentTypes& types)
{
    RegisterAmounts(types);
    RegisterFlights(types);
    RegisterScreenEffects(types);
    RegisterGenericEffects(types);
    RegisterMarquees(types);
    RegisterCelebrations(types);
    types.Register<GalleryEffect, GalleryBalls, CheckPoints, SyncedBlinkEffect, SyncedTweenEffect, IndependentBlinkEffect>();
}
