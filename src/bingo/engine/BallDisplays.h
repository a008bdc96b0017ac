#pragma once
#include "bingo/engine/BingoBall.h"
#include "core/events/Bingo.h"
#include "core/events/General.h"
#include "core/events/Server.h"
#include "core/events/UI.h"

// The big ball: shows the number that was drawn last, and what the next one costs while extra balls are offered.
class UIBingoBall : public BingoBall {
public:
    static void Register(ComponentTypes& types);
    void setNumber(int number, bool extra, bool isFreeBall) override;
    void Start() override;

    Ref<Object> m_EmptyBall, m_Free, m_Default; // with a price on it; that costs nothing; between rounds
    std::vector<Ref<Text>> m_Price;
    Ref<Object> m_Coin, m_Chip; // beside it: what is paid with
    Ref<Object> m_Magic;        // while the player chooses a ball's number
    Ref<Object> m_Tag;          // with the price: then the last number stays while balls are offered
    bool m_ShowExtraBallPrice = true;
    float m_WaitTimeBeforeShowPrice = 2, m_WaitTimeBeforeShowDefault = 2; // seconds

protected:
    virtual void SetEBText();

private:
    void Look(const Object* shown);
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

// Counts the balls that lie there: "07".
class BallCounter : public Component {
public:
    void Start() override;
    int ballMoveCount = 0;

protected:
    virtual void Count(int balls);

private:
    void onGPBallMoveEvent(const events::GPBallMoveEvent&) { Count(ballMoveCount + 1); }
    template<class Event> void onCleared(const Event&) { Count(0); }
};

// The balls of an idle cage tumble in its lower part: all that hangs below it.
class BingoCageAnimation final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    float radius = 100, speedFrom = 40, speedTo = 80; // speeds in units a second

private:
    void Move(const Ref<Object>& ball);
};

// Looks different while an extra ball, or a mega ball, is on offer.
class ExtraBallPlaceHolder : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Object> m_Normal, m_Extra;
    bool m_Mega = false;                 // only for mega balls: the first one is explained
    bool hideOnRoundOver = true;         // false: it stays until the next round
    std::vector<Ref<Object>> m_OneByOne; // appear while one is on offer
    float m_AppearRate = 0.2f;           // seconds from one to the next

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
