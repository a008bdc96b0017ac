#pragma once
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/BingoCardNumber.h"
#include "bingo/engine/MarkingEvents.h"
#include "core/events/Rounds.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include "gameserver/RoundOverEvent.h"
#include "rules/bingo/Patterns.h"
#include "ui/effects/SyncedEffects.h"

class Animator;
class BasicBingoCard;
class Image;

// Blinks in step with all effects of its kind, and has other pictures while extra balls are offered.
class ModeDependantSyncedBlink : public SyncedBlinkEffect {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Ref<Image> m_UnderImage, m_AboveImage;
    Sprite m_GameModeUnder, m_GameModeAbove, m_EBModeUnder, m_EBModeAbove;
    bool m_ChangeOnEBMode = true; // changes as soon as a ball is offered

protected:
    virtual void onExtraMode() { SetMode(true); }
    virtual void onGameMode() { SetMode(false); }
    bool m_EBMode = false;

private:
    void SetMode(bool extra);
    template<class Event> void onOffer(const Event&)
    {
        if (!m_EBMode && m_ChangeOnEBMode) onExtraMode();
    }
    void onSpin(const events::ServerSpinEvent&) { onGameMode(); }
    void onRoundOver(const events::ServerRoundOverResponseEvent&) { onGameMode(); }
};

// On a cell whose number is missing: the number blinks, and while extra balls are offered it takes turns with what it would win. It stops
// when the round is over.
class MissingEffectPaytable final : public ModeDependantSyncedBlink {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void turnOn() override;
    void turnOff() override;
    void OnDestroy() override;

    Color whenOnEBMode{0, 0, 0, 1}, whenOffEBMode{0, 0, 0, 1}, whenOnGameMode, whenOffGameMode{0, 0, 0, 1};
    std::shared_ptr<const BallColors> m_BallColors; // the effect takes the colour of the missing ball
    bool m_AlwaysTellsWin = false;                  // shows what a number would win even before extra balls are offered

private:
    void Show(bool on);
    void onOver(const events::ServerRoundOverResponseEvent&);
};

// On a card, for a pattern that misses one number: draws the pattern behind its cells.
class PatternOutline final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Draw(const BasicBingoCard& card, bingo::Cells cells);
    TemplateRef m_Cell; // lies behind each cell and takes its size
};

// On a marked cell: blinks a few times if an extra ball has marked it.
class MarkEffectPaytable final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Pulse(int times);
    void Stop();
    void Start() override;

    float BlinkSpeed = 4;                              // changes a second
    int BlinkTime = 3;                                 // how often it blinks
    Color m_BlinkOnColor, m_BlinkOffColor{0, 0, 0, 1}; // the colours of the number with the mark under it, and without

private:
    void onExtraBall(const events::ServerEBEvent&) { Stop(); }
};

// Covers a card that has won one of these patterns, once in a round, until cards are fresh again. Its animator has "bingo" on meanwhile.
class CardBingoEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    void HideEffect();
    void Start() override;

    std::vector<std::string> m_Paytable; // names or groups of patterns

private:
    bool CanPlay = true;
    void Show(bool on);
    void onSpin(const events::ServerSpinEvent&);
    void onPaytableWin(const events::GPPaytableWinMarking& e);
    template<class Event> void onFreshCards(const Event&) { Show(false); }
};
