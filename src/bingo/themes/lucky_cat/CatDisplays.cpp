#include "bingo/themes/lucky_cat/CatDisplays.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "gameshell/PlayEvents.h"

void Rozivedi3AnimatingBalls::Register(ComponentTypes& types)
{
    types.Add<Rozivedi3AnimatingBalls>("Rozivedi3AnimatingBalls")
        .Field("balls", &Rozivedi3AnimatingBalls::ballsToSpawn)
        .Field("least", &Rozivedi3AnimatingBalls::minMoveTime)
        .Field("most", &Rozivedi3AnimatingBalls::maxMoveTime)
        .Field("ball", &Rozivedi3AnimatingBalls::m_Ball)
        .Field("pins", &Rozivedi3AnimatingBalls::m_Pins);
}

void Rozivedi3AnimatingBalls::Start()
{
    if (!m_Pins) return;
    for (Object* pin : m_Pins->Children()) checkpoints.push_back(pin->LocalPosition());
    if (checkpoints.empty()) return;
    for (int i = 0; i < ballsToSpawn; ++i) {
        Object* made = m_Ball.Create(&object());
        if (!made) return;
        if (auto* ball = made->Get<BingoBall>()) ball->setNumber(int(app().random.Between(1, 75)), false, false);
        made->SetLocalPosition(app().random.Pick(checkpoints));
        Move(made);
    }
}

void Rozivedi3AnimatingBalls::Move(const Ref<Object>& ball)
{
    if (!ball) return;
    MoveLocalTo(*ball, app().random.Pick(checkpoints), app().random.Between(minMoveTime, maxMoveTime))
        .SetEase(Ease::Linear)
        .SetOwner(*this)
        .OnComplete([this, ball] { Move(ball); });
}

void Rozivedi3ExtraBallPlaceholder::Register(ComponentTypes& types)
{
    types.Add<Rozivedi3ExtraBallPlaceholder>("Rozivedi3ExtraBallPlaceholder")
        .Field("places", &Rozivedi3ExtraBallPlaceholder::placehorderImages)
        .Field("regular", &Rozivedi3ExtraBallPlaceholder::regularPlaceholderColor)
        .Field("next", &Rozivedi3ExtraBallPlaceholder::nextBallPlaceholderColor)
        .Field("free", &Rozivedi3ExtraBallPlaceholder::spriteFree);
}

void Rozivedi3ExtraBallPlaceholder::Start()
{
    for (auto& image : placehorderImages) m_Regular.push_back(image ? image->GetSprite() : Sprite());
    Events::Instance().AddListener(*this, &Rozivedi3ExtraBallPlaceholder::onSpin);
    Events::Instance().AddListener(*this, &Rozivedi3ExtraBallPlaceholder::onArrived);
    Events::Instance().AddListener(*this, &Rozivedi3ExtraBallPlaceholder::onNumbers);
    ChangeCurrentEB(0, -1);
}

// After the last extra ball the row stays as it is.
void Rozivedi3ExtraBallPlaceholder::ChangeCurrentEB(int eb, int free)
{
    currentEB = eb;
    freeEB = free;
    if (eb >= int(placehorderImages.size())) return;
    for (int i = 0; i < int(placehorderImages.size()); ++i) {
        auto& image = placehorderImages[std::size_t(i)];
        if (!image) continue;
        image->SetSprite(i == free && spriteFree ? spriteFree : m_Regular[std::size_t(i)]);
        image->SetColor(i == eb || i == free ? nextBallPlaceholderColor : regularPlaceholderColor);
    }
    Events::Instance().Raise(events::UINextEBToDraw(eb == free));
}

void Rozivedi3FreeEBCat::Register(ComponentTypes& types)
{
    types.Add<Rozivedi3FreeEBCat>("Rozivedi3FreeEBCat")
        .Field("holder", &Rozivedi3FreeEBCat::bingoBallHolderUI)
        .Field("cat", &Rozivedi3FreeEBCat::m_Cat)
        .Field("after", &Rozivedi3FreeEBCat::switchDelay);
}

void Rozivedi3FreeEBCat::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &Rozivedi3FreeEBCat::onNext);
    bus.AddListener(*this, &Rozivedi3FreeEBCat::onOffer);
    bus.AddListener(*this, &Rozivedi3FreeEBCat::Leave<events::GPNoExtraBallExpected>);
    bus.AddListener(*this, &Rozivedi3FreeEBCat::Leave<events::UISpinClicked>);
    UpdateVisuals(false);
}

void Rozivedi3FreeEBCat::onNext(const events::UINextEBToDraw& e)
{
    m_Free = e.isFree;
    UpdateSoon();
}

void Rozivedi3FreeEBCat::UpdateSoon()
{
    CancelInvoke();
    Invoke("Update", switchDelay, [this] {
        auto* machine = object().GetAbove<BingoMachine>();
        UpdateVisuals(m_Free && machine && machine->IsEBRound());
    });
}

template<class Event> void Rozivedi3FreeEBCat::Leave(const Event&)
{
    CancelInvoke();
    UpdateVisuals(false);
}

void Rozivedi3FreeEBCat::UpdateVisuals(bool nextEBFree)
{
    if (m_Cat) m_Cat->SetActive(nextEBFree);
    if (bingoBallHolderUI) bingoBallHolderUI->GetOrAdd<CanvasGroup>().SetAlpha(!nextEBFree);
}

void Rozivedi3CellBlink::Register(ComponentTypes& types)
{
    types.Add<Rozivedi3CellBlink>("Rozivedi3CellBlink")
        .Field("on", &Rozivedi3CellBlink::m_WinBlinkOnColor)
        .Field("off", &Rozivedi3CellBlink::m_WinBlinkOffColor)
        .Field("each", &Rozivedi3CellBlink::m_BlinkInterval);
}

void Rozivedi3CellBlink::Start() { Events::Instance().AddListener(*this, &Rozivedi3CellBlink::onWin); }

void Rozivedi3CellBlink::onWin(const events::PauseControlledGPPaytableWinMarking& e)
{
    BasicBingoCard* card = e.card.Get();
    const Paytable* paytable = e.paytable.get();
    auto* cell = object().Get<BingoCardNumber>();
    if (!card || !paytable || !cell || card != object().GetAbove<BasicBingoCard>()) return;
    auto* cards = BingoBoard::Of(*this).Cards();
    for (const bingo::Match& won : cards ? cards->Round().Won(card->CardID()) : std::vector<bingo::Match>()) {
        if (won.pattern != paytable->index || !(won.cells >> cell->Index() & 1)) continue;
        StopRoutine(m_Blinking);
        m_Blinking = StartRoutine(Blink(paytable->look.interuptDuration));
    }
}

Routine Rozivedi3CellBlink::Blink(float seconds)
{
    auto* cell = object().Get<BingoCardNumber>();
    Ref<Object> shown = cell->Effect();
    auto paint = [&](Color color) {
        if (auto* picture = shown ? shown->GetBelow<Graphic>() : nullptr) picture->SetColor(color);
    };
    for (float passed = 0; shown && passed < seconds; passed += 2 * m_BlinkInterval) {
        paint(m_WinBlinkOnColor);
        co_await Seconds(m_BlinkInterval);
        paint(m_WinBlinkOffColor);
        co_await Seconds(m_BlinkInterval);
    }
    paint(Color());
}
