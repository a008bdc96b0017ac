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
#include "ui/effects/SyncedEffects.h"
#include "ui/effects/WinCelebration.h"

namespace {

void RegisterFlights(ComponentTypes& types)
{
    types.Add<CoinsEffect>("CoinsEffect")
        .Field("startTag", &CoinsEffect::m_StartObjectLabel).Field("startAtStart", &CoinsEffect::m_StartAtStartObject)
        .Field("ignorePathList", &CoinsEffect::m_IgnorePathList).Field("pathList", &CoinsEffect::m_PathList).Field("coin", &CoinsEffect::m_Coin)
        .Field("sprites", &CoinsEffect::m_ChipSprites).Field("amount", &CoinsEffect::m_Amount).Field("findLabel", &CoinsEffect::m_FindCoinLabel)
        .Field("labelTag", &CoinsEffect::k_CoinBalanceTag).Field("seconds", &CoinsEffect::m_AnimTime).Field("step", &CoinsEffect::m_AnimInsertJumpTime)
        .Field("style", &CoinsEffect::m_Style).Field("landing", &CoinsEffect::m_Landing).Field("sound", &CoinsEffect::m_FlyingCoinsSound)
        .Field("tells", &CoinsEffect::m_Tells).Field("onFirstCoinArrive", &CoinsEffect::onFirstCoinArrive)
        .Field("playAtOnce", &CoinsEffect::m_PlayAtOnce).Call("Play", &CoinsEffect::Play);
    types.Add<CoinsEffect>("StarsEffect", [](CoinsEffect& stars) { stars.k_CoinBalanceTag = "StarEffect"; });
    types.Add<CoinsEffect>("SimpleCoinsEffect", [](CoinsEffect& coins) { coins.m_Style = {.allAtOnce = true, .fades = false}; });
    types.Add<CoinsEffect>("ChipsEffect", [](CoinsEffect& chips) {
        chips.k_CoinBalanceTag = "ChipBalance";
        chips.m_Tells = {Arrival::CoinsOnPopupCloseAnimationStarted};
        chips.m_AnimTime = 0.7f;
        chips.m_AnimInsertJumpTime = 0.1f;
        chips.m_Style = {.allAtOnce = true, .fades = false, .shrinks = false, .looksAhead = true, .pulses = true, .scale = {0.2f, 0.4f}, .late = {0.9f, 1}, .jitter = 5};
    });
    types.Add<WinCoins>("WinCoins").Field("effect", &WinCoins::m_Effect);
    types.Add<FlyIcon>("FlyIcon").Field("tag", &FlyIcon::m_TagName).Field("icon", &FlyIcon::m_Icon).Field("playAtOnce", &FlyIcon::m_PlayAtOnce).Call("Fly", &FlyIcon::Fly);
}

void RegisterAmounts(ComponentTypes& types)
{
    types.Add<RollingAmount>("RollingAmount")
        .Field("sound", &RollingAmount::m_BalanceSound).Field("machineSound", &RollingAmount::m_BalanceSoundKey)
        .Field("suffix", &RollingAmount::m_Suffix).Field("showsZero", &RollingAmount::m_ShowsZero);
    types.Add<CoinBalanceLabelViewPresenter, RollingAmount>("CoinBalanceLabelViewPresenter");
    types.Add<CoinBalanceLabel, RollingAmount>("CoinBalanceLabel");
    types.Add<ChipBalanceLabel, RollingAmount>("ChipBalanceLabel");
}

void RegisterScreenEffects(ComponentTypes& types)
{
    types.Add<ScreenEffect>("ScreenEffect")
        .Field("destroyByTime", &ScreenEffect::destroyBYTime).Field("destroyDuration", &ScreenEffect::destroyDuration)
        .Field("startSound", &ScreenEffect::startVO).Field("endSound", &ScreenEffect::endVO).Field("target", &ScreenEffect::target)
        .Field("message", &ScreenEffect::message).Call("end", &ScreenEffect::end);
    types.Add<DestroyTime>("DestroyTime").Field("time", &DestroyTime::time);
    types.Add<ParticleEnableCheck>("ParticleEnableCheck");
    types.Add<ShowsEffect>("ShowsEffect").Field("effect", &ShowsEffect::m_Effect);
    types.Add<OnlyNewest>("OnlyNewest");
    types.Add<OnStartEventCaller>("OnStartEventCaller").Field("onStart", &OnStartEventCaller::OnStartEvent);
}

void RegisterGenericEffects(ComponentTypes& types)
{
    types.Add<GenericBlink>("GenericBlink")
        .Field("speed", &GenericBlink::BlinkSpeed).Field("times", &GenericBlink::BlinkTime).Field("onTurnsOn", &GenericBlink::m_TurnsOn)
        .Field("onTurnsOff", &GenericBlink::m_TurnsOff).Field("onOver", &GenericBlink::m_Over).Call("Play", &GenericBlink::Play).Call("Stop", &GenericBlink::Stop);
    types.Add<GenericPulse>("GenericPulse")
        .Field("range", &GenericPulse::k_DefaultPulseRange).Field("onTurnsBigger", &GenericPulse::m_TurnsBigger).Field("onTurnsSmaller", &GenericPulse::m_TurnsSmaller)
        .Call("Play", &GenericPulse::Play).Call("Stop", &GenericPulse::Stop);
    types.Add<PulseEffect>("PulseEffect")
        .Field("scaleTo", &PulseEffect::m_ScaleTo).Field("scaleBack", &PulseEffect::m_ScaleBack).Field("time", &PulseEffect::m_ScaleTime)
        .Field("pause", &PulseEffect::m_DelayBetweenShines).Field("delay", &PulseEffect::m_OneTimeDaly).Field("loop", &PulseEffect::m_LoopType);
    types.Add<GenericBounce>("GenericBounce")
        .Field("direction", &GenericBounce::m_BounceDir).Field("intensity", &GenericBounce::m_Intensity).Field("time", &GenericBounce::m_Time)
        .Field("ease", &GenericBounce::m_Ease).Field("loops", &GenericBounce::m_LoopTime).Field("loop", &GenericBounce::m_LoopType);
    types.Add<GenericSwing>("GenericSwing").Field("rotation", &GenericSwing::MaxRotation).Field("time", &GenericSwing::Duration);
    types.Add<GenericGlimmerEffect>("GenericGlimmerEffect")
        .Field("from", &GenericGlimmerEffect::StartPosition).Field("to", &GenericGlimmerEffect::EndPostion).Field("speed", &GenericGlimmerEffect::Speed);
    types.Add<GenericGlitterEffect>("GenericGlitterEffect")
        .Field("from", &GenericGlitterEffect::StartValue).Field("to", &GenericGlitterEffect::EndValue).Field("time", &GenericGlitterEffect::Duration)
        .Field("ease", &GenericGlitterEffect::m_Ease).Field("loops", &GenericGlitterEffect::LoopTimes).Field("loop", &GenericGlitterEffect::LoopType);
    types.Add<TweenBounceHorizontal>("TweenBounceHorizontal").Field("intensity", &TweenBounceHorizontal::intensity).Field("time", &TweenBounceHorizontal::time);
    types.Add<ButtonShineEffect>("ButtonShineEffect")
        .Field("time", &ButtonShineEffect::m_ShineSpeed).Field("pause", &ButtonShineEffect::m_DelayBetweenShines).Field("delay", &ButtonShineEffect::m_OneTimeDaly);
    types.Add<WaitEffect>("WaitEffect");
}

void RegisterMarquees(ComponentTypes& types)
{
    types.Add<SliceWheel>("SliceWheel")
        .Field("seconds", &SliceWheel::m_Seconds).Field("fullTurns", &SliceWheel::m_FullTurns).Field("curve", &SliceWheel::m_StoppedOnTheLabelCurve)
        .Field("stopper", &SliceWheel::m_Stopper).Field("bends", &SliceWheel::m_StopperBends).Field("tick", &SliceWheel::m_Tick)
        .Field("onStart", &SliceWheel::onStart).Field("onStop", &SliceWheel::onStop);
    types.Add<DrawMarquee>("DrawMarquee").Field("step", &DrawMarquee::m_ScrollSpeed).Field("fade", &DrawMarquee::m_FadeDuration);
    types.Add<MarqueeController>("MarqueeController").Field("lights", &MarqueeController::m_Lights);
    types.Add<LightBallsController>("LightBallsController")
        .Field("lights", &LightBallsController::m_CanvasGroups).Field("time", &LightBallsController::waitTime).Field("alpha", &LightBallsController::alpha);
    types.Add<BlinkingObject>("BlinkingObject").Field("delay", &BlinkingObject::delayTime).Field("time", &BlinkingObject::waitTime);
    types.Add<ShinyFlowManager>("ShinyFlowManager").Field("flows", &ShinyFlowManager::ShinyFlows);
    types.Add<CoversView>("CoversView");
    types.Add<Mascot>("Mascot").Field("looksAt", &Mascot::m_LooksAt).Field("thrill", &Mascot::m_Thrill).Field("bigPrize", &Mascot::m_BigPrize).Field("seconds", &Mascot::m_Seconds)
        .Field("greets", &Mascot::m_Greets);
    types.Add<RainbowRotateController>("RainbowRotateController").Field("speed", &RainbowRotateController::RotateSpeed);
    types.Add<Rotator>("Rotator").Field("speed", &Rotator::speed).Field("clockwise", &Rotator::CW).Field("play", &Rotator::play).Field("delay", &Rotator::delay);
}

void RegisterCelebrations(ComponentTypes& types)
{
    using Perimeter = PerimeterEffectController;
    using Estrela = EstrelaEffectController;
    using DoubleLine = DoubleLineEffectController;
    types.Add<LetterRow>("LetterRow").Field("aside", &LetterRow::m_Aside).Field("scale", &LetterRow::m_Scale).Field("pop", &LetterRow::m_Pop);
    types.Add<WinCelebration>("WinCelebration")
        .Field("amount", &WinCelebration::m_Amount).Field("stage", &WinCelebration::m_Stage).Field("veil", &WinCelebration::m_Veil).Call("OnTap", &WinCelebration::OnTap);
    types.Add<OwnWins>("OwnWins").Field("win", &OwnWins::m_Wins);
    types.Add<Perimeter>("PerimeterEffectController")
        .Field("letters", &Perimeter::m_Letters).Field("word", &Perimeter::m_LettersParent).Field("cubes", &Perimeter::m_Cubes).Field("frame", &Perimeter::m_PerimeterParent);
    types.Add<Estrela>("EstrelaEffectController")
        .Field("letters", &Estrela::m_Letters).Field("word", &Estrela::m_LettersParent).Field("stars", &Estrela::m_Stars).Field("whiteStars", &Estrela::m_WhiteStars);
    types.Add<DoubleLine>("DoubleLineEffectController")
        .Field("letters", &DoubleLine::m_Letters).Field("word", &DoubleLine::m_LettersParent).Field("star", &DoubleLine::m_Star).Field("stars", &DoubleLine::m_StarAmount).Field("area", &DoubleLine::m_Boarder)
        .Field("speed", &DoubleLine::speed).Field("delay", &DoubleLine::delay).Field("scaleTime", &DoubleLine::scaletime).Field("fadeTime", &DoubleLine::fadetime)
        .Field("seconds", &DoubleLine::destroyTime);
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
    types.Add<GalleryEffect>("GalleryEffect")
        .Field("effect", &GalleryEffect::m_Effect).Field("stage", &GalleryEffect::m_Stage).Field("every", &GalleryEffect::m_Every).Field("bets", &GalleryEffect::m_Bets).Call("Play", &GalleryEffect::Play);
    types.Add<GalleryBalls>("GalleryBalls").Field("ball", &GalleryBalls::m_Ball).Field("count", &GalleryBalls::m_Count);
    types.Add<CheckPoints>("CheckPoints")
        .Field("pathType", &CheckPoints::PathType).Field("path", &CheckPoints::m_CheckPoints).Field("extraPath", &CheckPoints::m_EBCheckPoints);
    types.Add<SyncedBlinkEffect>("SyncedBlinkEffect")
        .Field("toBlink", &SyncedBlinkEffect::m_ToBlink).Field("tag", &SyncedBlinkEffect::m_Tag).Field("speed", &SyncedBlinkEffect::m_Speed);
    types.Add<SyncedTweenEffect>("SyncedTweenEffect").Field("object", &SyncedTweenEffect::m_SyncedObject).Field("tag", &SyncedTweenEffect::m_Tag);
    types.Add<IndependentBlinkEffect>("IndependentBlinkEffect").Field("toBlink", &IndependentBlinkEffect::m_ToBlink)
        .Call("turnOn", &IndependentBlinkEffect::turnOn).Call("turnOff", &IndependentBlinkEffect::turnOff);
}
