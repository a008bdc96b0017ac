#pragma once
#include "bingo/engine/BingoBall.h"
#include "engine/Button.h"
#include "multibingo/CardTile.h"
#include <functional>

// A cell in a race. Each tap goes to the server, also a wrong one, and the cell is marked when the server says so.
class BlackoutCardTile final : public CardTile {
public:
    void SetFree(const Sprite& mark) override; // also restores marks when the player comes back
    void SetPatternMark(const Sprite& mark);   // the cell belongs to a claimed pattern
    void MarkWith(const Sprite& mark);         // a power-up marks the cell

protected:
    bool ServerMarks() const override { return true; }
};

// A ball with a ring that shows how soon the next one comes, or a ball to choose.
class BlackoutBall final : public BingoBall {
public:
    static void Register(ComponentTypes& types);
    void StartTimer(float seconds);
    void HoldTimer(bool hold);
    void Choose(); // it was tapped
    Ref<Image> m_Timer;

private:
    Tween m_CircleTimer;
};

// One number on the board that shows all called numbers.
class BallMarkUI final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(int number);
    void Mark(bool marked = true);
    Ref<Text> m_Text;
    Ref<Object> m_Mark;
    Color m_Marked; // colour of a marked number

private:
    Color m_Plain;
};

// A power-up that was earned and can be used.
class PowerupButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(multibingo::PowerupType type, const Sprite& icon, std::string id, std::function<void(PowerupButton&)> onUse);
    void OnClick();
    void OnUsed(); // removes the button
    const std::string& ID() const { return m_ID; }
    multibingo::PowerupType Type() const { return m_Type; }
    Ref<Image> m_Icon;
    Ref<Button> m_Button; // none: it belongs to another racer

private:
    std::string m_ID;
    multibingo::PowerupType m_Type = multibingo::PowerupType::None;
    std::function<void(PowerupButton&)> m_OnUse;
};
