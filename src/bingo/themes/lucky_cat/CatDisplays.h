#pragma once
#include "bingo/engine/BallDisplays.h"
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/MarkingEvents.h"
#include "core/events/Rounds.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameshell/Presses.h"

namespace events {
struct UINextEBToDraw : GameEvent {
    explicit UINextEBToDraw(bool free) : isFree(free) {}
    bool isFree = false; // the next extra ball costs nothing
};
}

// Balls that jump from pin to pin for ever.
class Rozivedi3AnimatingBalls final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    int ballsToSpawn = 8;
    float minMoveTime = 0.3f, maxMoveTime = 0.7f; // seconds
    TemplateRef m_Ball;
    Ref<Object> m_Pins; // the balls jump to its children

private:
    void Move(const Ref<Object>& ball);
    std::vector<Vec2> checkpoints;
};

// The places of the extra balls. The next one is lit, and the free one has a picture of its own.
class Rozivedi3ExtraBallPlaceholder final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    std::vector<Ref<Image>> placehorderImages;
    Color regularPlaceholderColor{0.5f, 0.5f, 0.5f, 1}, nextBallPlaceholderColor{1, 1, 1, 1};
    Sprite spriteFree;

private:
    void ChangeCurrentEB(int eb, int free);
    void onSpin(const events::ServerSpinEvent& e) { ChangeCurrentEB(0, e.FreeBallIndex - 1); }
    void onArrived(const events::GPEBArrivedEvent&) { ChangeCurrentEB(currentEB + 1, freeEB); }
    void onNumbers(const events::ServerChangeNumberEvent&) { ChangeCurrentEB(0, -1); }

    std::vector<Sprite> m_Regular;
    int currentEB = 0; // the next extra ball, from 0
    int freeEB = -1;   // the free one; -1: none
};

// A cat that takes the place of the big ball while the next extra ball is free.
class Rozivedi3FreeEBCat final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Object> bingoBallHolderUI, m_Cat;
    float switchDelay = 0.5f; // seconds

private:
    void UpdateVisuals(bool nextEBFree);
    void UpdateSoon(); // after switchDelay
    void onNext(const events::UINextEBToDraw& e);
    void onOffer(const events::GPExtraBallExpected&) { UpdateSoon(); }
    template<class Event> void Leave(const Event&);
    bool m_Free = false;
};

// On a cell: blinks for each pattern that covers it while the draw pauses to show that pattern.
class Rozivedi3CellBlink final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Color m_WinBlinkOnColor, m_WinBlinkOffColor;
    float m_BlinkInterval = 0.25f; // seconds

private:
    void onWin(const events::PauseControlledGPPaytableWinMarking& e);
    Routine Blink(float seconds);
    RoutineHandle m_Blinking;
};
