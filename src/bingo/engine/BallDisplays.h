#pragma once
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"

// The big ball above the machine. It shows the number that was drawn last, and the price of the next ball while extra balls are offered.
class UIBingoBall : public BingoBall {
public:
    static void Register(ComponentTypes& types);
    void setNumber(int number, bool extra, bool isFreeBall) override;
    void Start() override;

    Ref<Object> m_EmptyBall; // carries the price of the next ball
    Ref<Object> m_Free;      // takes its place when the next ball is free
    Ref<Object> m_Default;   // shows between two rounds
    Ref<Object> m_Magic;     // shows while the player chooses the number of a ball
    std::vector<Ref<Text>> m_Price;
    Ref<Object> m_Coin, m_Chip; // one of them shows beside the price, for the currency
    Ref<Object> m_Tag;          // a tag for the price. With it the last number stays in sight while balls are offered
    bool m_ShowExtraBallPrice = true;
    float m_WaitTimeBeforeShowPrice = 2, m_WaitTimeBeforeShowDefault = 2; // seconds that the last number stays

protected:
    virtual void SetEBText();
    void onStart() override; // the machine's last ball, which may appear only here

private:
    void Look(const Object* shown);
    void Bounce();
    void ShowTag(bool on);
    void onMagicBall(const events::OnMagicBallMoved&)
    {
        if (m_Magic) Look(m_Magic.Get());
    }
    void onBallMove(const events::GPBallMoveEvent& e);
    void onExtraBall(const events::GPExtraBallExpected&);
    void onMegaBall(const events::GPMegaBallExpected&);
    void onSpin(const events::ServerSpinEvent&);
    void onRoundOver(const events::ServerRoundOverResponseEvent&);
};

// Counts the balls of the round: "07".
class BallCounter : public Component {
public:
    void Start() override;

protected:
    virtual void Count(int balls);

private:
    void onGPBallMoveEvent(const events::GPBallMoveEvent&) { Count(ballMoveCount + 1); }
    template<class Event> void onCleared(const Event&) { Count(0); }
    int ballMoveCount = 0;
};

// Moves its children like the balls in the lower part of an idle cage.
class BingoCageAnimation final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    float radius = 100;
    float speedFrom = 40, speedTo = 80; // units a second

private:
    void Move(const Ref<Object>& ball);
};

// Shows one thing while an extra ball is offered and another one otherwise.
class ExtraBallPlaceHolder : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Object> m_Normal, m_Extra;
    bool m_Mega = false;                 // only mega balls count. The first one that the player meets is explained
    bool hideOnRoundOver = true;         // false: it stays until the next round begins
    std::vector<Ref<Object>> m_OneByOne; // these appear one after another while a ball is offered
    float m_AppearRate = 0.2f;           // seconds from one of these to the next

protected:
    virtual void Show(bool extra);

private:
    Routine Appear();
    RoutineHandle m_Appearing;
    void onUIEBMode(const events::GPExtraBallExpected&)
    {
        if (!m_Mega) Show(true);
    }
    void onUIMBMode(const events::GPMegaBallExpected&);
    void onNoExtraball(const events::GPNoExtraBallExpected&)
    {
        if (hideOnRoundOver) Show(false);
    }
    void onSpin(const events::ServerSpinEvent&) { Show(false); }
    void onChangeNumber(const events::UIChangeNumberEvent&) { Show(false); }
};
