#include "bingo/engine/CellEffects.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBoard.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameshell/PlayEvents.h"
#include "ui/effects/GenericEffects.h"
#include <algorithm>

// Blinking

void ModeDependantSyncedBlink::Register(ComponentTypes& types)
{
    types.Add<ModeDependantSyncedBlink, SyncedBlinkEffect>("ModeDependantSyncedBlink")
        .Field("under", &ModeDependantSyncedBlink::m_UnderImage)
        .Field("above", &ModeDependantSyncedBlink::m_AboveImage)
        .Field("gameUnder", &ModeDependantSyncedBlink::m_GameModeUnder)
        .Field("gameAbove", &ModeDependantSyncedBlink::m_GameModeAbove)
        .Field("extraUnder", &ModeDependantSyncedBlink::m_EBModeUnder)
        .Field("extraAbove", &ModeDependantSyncedBlink::m_EBModeAbove)
        .Field("changes", &ModeDependantSyncedBlink::m_ChangeOnEBMode);
}

void ModeDependantSyncedBlink::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ModeDependantSyncedBlink::onOffer<events::GPExtraBallExpected>);
    bus.AddListener(*this, &ModeDependantSyncedBlink::onOffer<events::GPMegaBallExpected>);
    bus.AddListener(*this, &ModeDependantSyncedBlink::onSpin);
    bus.AddListener(*this, &ModeDependantSyncedBlink::onRoundOver);
    if (BingoBoard::Of(*this).round.sellsBalls) onExtraMode();
    else onGameMode();
}

void ModeDependantSyncedBlink::SetMode(bool extra)
{
    m_EBMode = extra;
    const Sprite& under = extra ? m_EBModeUnder : m_GameModeUnder;
    const Sprite& above = extra ? m_EBModeAbove : m_GameModeAbove;
    if (m_UnderImage && under) m_UnderImage->SetSprite(under);
    if (m_AboveImage && above) m_AboveImage->SetSprite(above);
}

void MissingEffectPaytable::Register(ComponentTypes& types)
{
    types.Add<MissingEffectPaytable, ModeDependantSyncedBlink>("MissingEffectPaytable")
        .Field("on", &MissingEffectPaytable::whenOnGameMode)
        .Field("off", &MissingEffectPaytable::whenOffGameMode)
        .Field("extraOn", &MissingEffectPaytable::whenOnEBMode)
        .Field("extraOff", &MissingEffectPaytable::whenOffEBMode)
        .Field("ballColors", &MissingEffectPaytable::m_BallColors)
        .Field("tellsWin", &MissingEffectPaytable::m_AlwaysTellsWin);
}

void MissingEffectPaytable::Start()
{
    ModeDependantSyncedBlink::Start();
    Events::Instance().AddListener(*this, &MissingEffectPaytable::onOver);
    BingoCardNumber* cell = EffectReferences::CellOf(object());
    auto color = m_BallColors && cell ? m_BallColors->Of(cell->getNumber()) : std::nullopt;
    if (auto* picture = object().GetBelow<Graphic>(); picture && color) picture->SetColor(*color);
}

void MissingEffectPaytable::onOver(const events::ServerRoundOverResponseEvent&)
{
    StopBlink();
    m_ToBlink->GetOrAdd<CanvasGroup>().SetAlpha(1);
    Show(true);
}

void MissingEffectPaytable::turnOn()
{
    ModeDependantSyncedBlink::turnOn();
    Show(true);
}

void MissingEffectPaytable::turnOff()
{
    ModeDependantSyncedBlink::turnOff();
    Show(false);
}

void MissingEffectPaytable::Show(bool on)
{
    BingoCardNumber* cell = EffectReferences::CellOf(object());
    if (!cell || cell->IsMarked()) return;
    if (m_EBMode) cell->setNumberColor(on ? whenOnEBMode : whenOffEBMode);
    else cell->setNumberColor(on ? whenOnGameMode : whenOffGameMode);
    cell->ShowPotentialWin((on && (m_EBMode || m_AlwaysTellsWin)) || BingoBoard::Of(*this).round.picksNumber);
}

void MissingEffectPaytable::OnDestroy()
{
    ModeDependantSyncedBlink::OnDestroy();
    if (BingoCardNumber* cell = EffectReferences::CellOf(object())) cell->ShowPotentialWin(false);
}

void PatternOutline::Register(ComponentTypes& types) { types.Add<PatternOutline>("PatternOutline").Field("cell", &PatternOutline::m_Cell); }

void PatternOutline::Draw(const BasicBingoCard& card, bingo::Cells cells)
{
    if (card.m_NumberLayer) object().SetParent(card.m_NumberLayer.Get());
    object().MoveFirst();
    for (auto& cell : card.GetNumbers()) {
        Object* drawn = cells >> cell->Index() & 1 ? m_Cell.Create(&object()) : nullptr;
        if (!drawn) continue;
        drawn->SetSize(cell->object().Size());
        drawn->SetWorldPosition(cell->object().WorldPosition());
    }
}

// Marks

void MarkEffectPaytable::Register(ComponentTypes& types)
{
    types.Add<MarkEffectPaytable>("MarkEffectPaytable")
        .Field("speed", &MarkEffectPaytable::BlinkSpeed)
        .Field("times", &MarkEffectPaytable::BlinkTime)
        .Field("on", &MarkEffectPaytable::m_BlinkOnColor)
        .Field("off", &MarkEffectPaytable::m_BlinkOffColor);
}

void MarkEffectPaytable::Start()
{
    Events::Instance().AddListener(*this, &MarkEffectPaytable::onExtraBall);
    auto* pulse = object().Get<GenericPulse>();
    if (!BingoBoard::Of(*this).round.sellsBalls || (pulse && pulse->IsPlaying())) return;
    auto& blink = object().GetOrAdd<GenericBlink>();
    blink.BlinkSpeed = BlinkSpeed;
    blink.BlinkTime = BlinkTime;
    if (Ref<BingoCardNumber> cell = EffectReferences::CellOf(object()))
        for (auto [turns, color] : {std::pair{&blink.m_TurnsOn, m_BlinkOnColor}, {&blink.m_TurnsOff, m_BlinkOffColor}})
            turns->Add(*this, [cell, color] {
                if (cell) cell->setNumberColor(color);
            });
    blink.Play();
}

void MarkEffectPaytable::Stop()
{
    if (auto* blink = object().Get<GenericBlink>()) blink->Stop();
    if (auto* pulse = object().Get<GenericPulse>()) pulse->Stop();
}

void MarkEffectPaytable::Pulse(int times)
{
    Stop();
    object().GetOrAdd<GenericPulse>().Pulse({1, 0.9f}, float(times));
}

// Bingo

void CardBingoEffect::Register(ComponentTypes& types)
{
    types.Add<CardBingoEffect>("CardBingoEffect")
        .Field("patterns", &CardBingoEffect::m_Paytable)
        .Call("HideEffect", &CardBingoEffect::HideEffect);
}

void CardBingoEffect::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &CardBingoEffect::onSpin);
    bus.AddListener(*this, &CardBingoEffect::onPaytableWin);
    bus.AddListener(*this, &CardBingoEffect::onFreshCards<events::ServerChangeNumberEvent>);
    bus.AddListener(*this, &CardBingoEffect::onFreshCards<events::GPCardChangeStateEvent>);
    Show(false);
}

void CardBingoEffect::Show(bool on)
{
    auto& group = object().GetOrAdd<CanvasGroup>();
    group.SetAlpha(on);
    group.m_Interactable = group.m_BlocksTouches = on;
    if (auto* animator = object().Get<Animator>()) animator->SetBool("bingo", on);
}

void CardBingoEffect::HideEffect()
{
    Show(false);
    if (auto* card = object().GetAbove<BasicBingoCard>()) card->StopSound();
}

void CardBingoEffect::onSpin(const events::ServerSpinEvent&)
{
    CanPlay = true;
    Show(false);
}

void CardBingoEffect::onPaytableWin(const events::GPPaytableWinMarking& e)
{
    BasicBingoCard* card = e.card.Get();
    const Paytable* paytable = e.paytable.get();
    if (!CanPlay || !card || card != object().GetAbove<BasicBingoCard>() || !paytable) return;
    const bingo::Pattern& pattern = paytable->pattern;
    if (!std::ranges::count(m_Paytable, pattern.name) && !std::ranges::count(m_Paytable, pattern.group)) return;
    CanPlay = false;
    Show(true);
}
