/*
 * Shows drawn balls, their count and the offer of more, mostly in answer to game events.
 * UIBingoBall, BallCounter and ExtraBallPlaceHolder add their listeners in Start and then set the
 * look they have before the first event. The big ball changes its look through Look, which also
 * drops a change still waiting; the place holder turns offers and their end into calls of Show.
 * BingoCageAnimation needs no events, since each finished move starts the next.
 */
#include "bingo/engine/BallDisplays.h"
#include "bingo/engine/BingoMachine.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "gameserver/CardNumbersEvent.h"
#include "ui/PopupManager.h"
#include <cmath>
#include <numbers>

// The big ball

void UIBingoBall::Register(ComponentTypes& types)
{
    types.Add<UIBingoBall, BingoBall>("UIBingoBall")
        .Field("empty", &UIBingoBall::m_EmptyBall)
        .Field("free", &UIBingoBall::m_Free)
        .Field("idle", &UIBingoBall::m_Default)
        .Field("price", &UIBingoBall::m_Price)
        .Field("magic", &UIBingoBall::m_Magic)
        .Field("tag", &UIBingoBall::m_Tag)
        .Field("coin", &UIBingoBall::m_Coin)
        .Field("chip", &UIBingoBall::m_Chip)
        .Field("showsPrice", &UIBingoBall::m_ShowExtraBallPrice)
        .Field("priceAfter", &UIBingoBall::m_WaitTimeBeforeShowPrice)
        .Field("idleAfter", &UIBingoBall::m_WaitTimeBeforeShowDefault);
}

void UIBingoBall::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &UIBingoBall::onBallMove);
    bus.AddListener(*this, &UIBingoBall::onExtraBall);
    bus.AddListener(*this, &UIBingoBall::onMegaBall);
    bus.AddListener(*this, &UIBingoBall::onSpin);
    bus.AddListener(*this, &UIBingoBall::onRoundOver);
    bus.AddListener(*this, &UIBingoBall::onMagicBall);
    Look(m_Default.Get());
}

void UIBingoBall::ShowTag(bool on)
{
    if (m_Tag) m_Tag->SetActive(on);
}

// Makes the look that is the same object as shown active and turns the others off, so null hides
// them all. Unset looks are skipped.
void UIBingoBall::Look(const Object* shown)
{
    // Without this, a price or idle look still waiting from the ball before could cover the number
    // just drawn.
    CancelInvoke();
    ShowTag(false);
    SetMissed(false);
    for (auto& look : {m_ImageBackgroundReference, m_EmptyBall, m_Free, m_Default, m_Magic})
        if (look) look->SetActive(look.Get() == shown);
}

void UIBingoBall::setNumber(int number, bool extra, bool isFreeBall)
{
    Look(m_ImageBackgroundReference.Get());
    BingoBall::setNumber(number, extra, isFreeBall);
}

void UIBingoBall::onBallMove(const events::GPBallMoveEvent& e)
{
    BingoBall* ball = e.bingoBall.Get();
    if (!ball || ball == this) return;
    setNumber(ball->Number(), ball->IsExtra(), false);
    Bounce();
}

void UIBingoBall::onStart()
{
    Bounce();
    BingoBall::onStart();
}

void UIBingoBall::Bounce()
{
    app().tweens.Kill(object()); // the next number may come before it rests
    object().SetScale(1);
    PunchScale(object(), {0.12f, 0.12f}, 0.25f, 4);
}

void UIBingoBall::onExtraBall(const events::GPExtraBallExpected&)
{
    // The drawn number stays in sight for the delay. The timer has a name so that onRoundOver can
    // cancel it.
    if (m_ShowExtraBallPrice) Invoke("Price", m_WaitTimeBeforeShowPrice, [this] { SetEBText(); });
}
void UIBingoBall::onMegaBall(const events::GPMegaBallExpected&) { onExtraBall({}); }

void UIBingoBall::SetEBText()
{
    auto* machine = object().GetAbove<BingoMachine>();
    if (!machine || !machine->IsEBRound()) return;
    double price = machine->getCurrentEBPrice();
    // A price of 0 or less counts as a gift only if a tag or a free look can say so. With neither,
    // the labels show the formatted price on the empty ball.
    bool gift = price <= 0 && (m_Tag || m_Free);
    for (auto& label : m_Price)
        if (label) label->SetText(gift ? Localize("bingo_free") : Utils::FormatBalance(price));
    if (m_Coin) m_Coin->SetActive(!gift && !machine->IsMBRound());
    if (m_Chip) m_Chip->SetActive(!gift && machine->IsMBRound());
    // The tag leaves the last number in place, while Look replaces it. Look would also hide the
    // tag, so only one of the two runs.
    if (m_Tag) ShowTag(true);
    else Look(gift ? m_Free.Get() : m_EmptyBall.Get());
}

void UIBingoBall::onSpin(const events::ServerSpinEvent&) { Look(nullptr); }
void UIBingoBall::onRoundOver(const events::ServerRoundOverResponseEvent&)
{
    CancelInvoke("Price"); // the player has left before it was shown
    Invoke("Default", m_WaitTimeBeforeShowDefault, [this] { Look(m_Default.Get()); });
}

// The counter

void BallCounter::Start()
{
    Events::Instance().AddListener(*this, &BallCounter::onGPBallMoveEvent);
    Events::Instance().AddListener(*this, &BallCounter::onCleared<events::ServerSpinEvent>);
    Events::Instance().AddListener(*this, &BallCounter::onCleared<events::ServerChangeNumberEvent>);
    Count(0);
}

// Keeps the count even if the object has no Text. Numbers below 10 get a zero in front: 9 gives
// 09, 10 stays 10.
void BallCounter::Count(int balls)
{
    ballMoveCount = balls;
    if (auto* text = object().Get<Text>()) text->SetText((balls < 10 ? "0" : "") + std::to_string(balls));
}

// The cage

void BingoCageAnimation::Register(ComponentTypes& types)
{
    types.Add<BingoCageAnimation>("BingoCageAnimation")
        .Field("radius", &BingoCageAnimation::radius)
        .Field("from", &BingoCageAnimation::speedFrom)
        .Field("to", &BingoCageAnimation::speedTo);
}

void BingoCageAnimation::Start()
{
    for (Object* ball : object().Children()) Move(ball);
}

void BingoCageAnimation::Move(const Ref<Object>& ball)
{
    if (!ball) return;
    Random& random = app().random;
    float angle = random.Between(-45.f, 45.f) * std::numbers::pi_v<float> / 180;
    // The roots lie between about 0.55 and 1 and favour places far from the centre. With radius
    // 100 and angle 0, the ball goes to x 0 and y between -55 and -100.
    Vec2 far{std::sqrt(random.Between(0.3f, 1.f)), std::sqrt(random.Between(0.3f, 1.f))};
    Vec2 to = Vec2{-std::sin(angle), -std::cos(angle)} * far * radius, way = to - ball->Position();
    float speed = random.Between(speedFrom, speedTo);
    // Time is distance over speed: 60 units at 50 a second take 1.2 seconds. The lower limits
    // prevent a division by 0 and give a very short way 0.1 seconds.
    MoveTo(*ball, to, std::max(0.1f, std::hypot(way.x, way.y) / std::max(1.f, speed)))
        .SetEase(Ease::InOutSine)
        .SetOwner(*this)
        .OnComplete([this, ball] { Move(ball); });
}

// Places

void ExtraBallPlaceHolder::Register(ComponentTypes& types)
{
    types.Add<ExtraBallPlaceHolder>("ExtraBallPlaceHolder")
        .Field("normal", &ExtraBallPlaceHolder::m_Normal)
        .Field("extra", &ExtraBallPlaceHolder::m_Extra)
        .Field("hides", &ExtraBallPlaceHolder::hideOnRoundOver)
        .Field("oneByOne", &ExtraBallPlaceHolder::m_OneByOne)
        .Field("each", &ExtraBallPlaceHolder::m_AppearRate);
}

void ExtraBallPlaceHolder::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ExtraBallPlaceHolder::onUIEBMode);
    bus.AddListener(*this, &ExtraBallPlaceHolder::onUIMBMode);
    bus.AddListener(*this, &ExtraBallPlaceHolder::onNoExtraball);
    bus.AddListener(*this, &ExtraBallPlaceHolder::onSpin);
    bus.AddListener(*this, &ExtraBallPlaceHolder::onChangeNumber);
    Show(false);
}

void ExtraBallPlaceHolder::Show(bool extra)
{
    if (m_Normal) m_Normal->SetActive(!extra);
    if (m_Extra) m_Extra->SetActive(extra);
    // A repeated offer leaves a running or finished sequence alone; it is finished once the last
    // place is active. Otherwise the places are hidden first, so that a new offer starts from the
    // first one.
    if (m_OneByOne.empty() || (extra && (m_Appearing.Running() || m_OneByOne.back()->ActiveSelf()))) return;
    StopRoutine(m_Appearing);
    for (auto& place : m_OneByOne)
        if (place) place->SetActive(false);
    if (extra) m_Appearing = StartRoutine(Appear());
}

Routine ExtraBallPlaceHolder::Appear()
{
    for (std::size_t i = 0; i < m_OneByOne.size(); ++i) {
        if (m_OneByOne[i]) m_OneByOne[i]->SetActive(true);
        co_await Seconds(m_AppearRate);
    }
}

void ExtraBallPlaceHolder::onUIMBMode(const events::GPMegaBallExpected&)
{
    Show(true);
    StoredValue<bool> explain("is_mega_ball_instruction", true);
    // Any holder shows a mega ball, but only one with m_Mega explains it. The flag is cleared
    // before the popup opens, so the next offer stops here.
    if (!m_Mega || !explain) return;
    explain = false;
    PopupManager::Instance().Open({.popup = "popup_mega_ball"});
}
