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

// Blinks in step with its like, and wears other pictures while extra balls are on offer.
class ModeDependantSyncedBlink : public SyncedBlinkEffect {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Ref<Image> m_UnderImage, m_AboveImage;
    Sprite m_GameModeUnder, m_GameModeAbove, m_EBModeUnder, m_EBModeAbove;
    bool m_ChangeOnEBMode = true; // as soon as one is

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

// On a cell that misses: its number blinks, and takes turns with what it would win while extra balls are on offer. It rests with the round.
class MissingEffectPaytable final : public ModeDependantSyncedBlink {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void turnOn() override;
    void turnOff() override;
    void OnDestroy() override;

    Color whenOnEBMode{0, 0, 0, 1}, whenOffEBMode{0, 0, 0, 1}, whenOnGameMode, whenOffGameMode{0, 0, 0, 1};
    std::shared_ptr<const BallColors> m_BallColors; // it wears the colour of the ball that the cell waits for
    bool m_AlwaysTellsWin = false;                  // not only in the extra balls

private:
    void Show(bool on);
    void onOver(const events::ServerRoundOverResponseEvent&);
};

// On a card, for a pattern that misses one number: draws it, cell by cell and behind them.
class PatternOutline final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Draw(const BasicBingoCard& card, bingo::Cells cells);
    TemplateRef m_Cell; // lies behind each, as large as it is
};

// On a drawn cell: blinks a few times when it was marked by an extra ball.
class MarkEffectPaytable final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Pulse(int times);
    void Stop();
    void Start() override;

    float BlinkSpeed = 4;                              // halves a second
    int BlinkTime = 3;                                 // how often
    Color m_BlinkOnColor, m_BlinkOffColor{0, 0, 0, 1}; // of the cell's number, with the mark under it and without

private:
    void onExtraBall(const events::ServerEBEvent&) { Stop(); }
};

// Fills a card that has won one of these patterns, once a round: its animator's "bingo" is on meanwhile.
class CardBingoEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    void HideEffect();
    void Start() override;

    std::vector<std::string> m_Paytable; // names or groups of patterns
    bool CanPlay = true;

private:
    void Show(bool on);
    void onSpin(const events::ServerSpinEvent&);
    void onPaytableWin(const events::GPPaytableWinMarking& e);
};
