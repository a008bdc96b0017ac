#pragma once
#include "bingo/engine/BingoBall.h"
#include "engine/Button.h"
#include "multibingo/CardTile.h"
#include <functional>

// A cell in a race: a finger is told to the server, also a wrong one, and only its word marks the cell.
class BlackoutCardTile final : public CardTile {
public:
    void OnClick() override;
    void SetFree(const Sprite& mark) override; // also what he had marked before he left
    void SetPatternMark(const Sprite& mark);   // it belongs to what was claimed
    void MarkWith(const Sprite& mark);         // by a power-up
};

// A ball with the time that it is the newest, or one to choose.
class BlackoutBall final : public BingoBall {
public:
    static void Register(ComponentTypes& types);
    void StartTimer(float seconds);
    void HoldTimer(bool hold) { hold ? m_CircleTimer.Pause() : m_CircleTimer.Play(); }
    void Choose(); // a finger
    Ref<Image> m_Timer;

private:
    Tween m_CircleTimer;
};

// One number on the board of all that were called.
class BallMarkUI final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(int number);
    void Mark(bool marked = true);
    int Number = 0;
    Ref<Text> m_Text;
    Ref<Object> m_Mark;
    Color m_Marked; // of its number on the mark

private:
    Color m_Plain;
};

// A power-up that was earned and not used yet.
class PowerupButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(multibingo::PowerupType type, const Sprite& icon, std::string id, std::function<void(PowerupButton&)> onUse);
    void OnClick();
    void OnUsed(); // and it's gone
    std::string ID;
    multibingo::PowerupType Type = multibingo::PowerupType::None;
    Ref<Image> m_Icon;
    Ref<Button> m_Button; // none: somebody else's

private:
    std::function<void(PowerupButton&)> m_OnUse;
};
