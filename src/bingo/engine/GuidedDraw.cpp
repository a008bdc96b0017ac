#include "bingo/engine/GuidedDraw.h"
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/BingoCardNumber.h"
#include "bingo/engine/CardManager.h"
#include "core/ObjectPool.h"
#include "engine/Object.h"
#include "gameshell/PlayEvents.h"

namespace {
template<class E> void Tell(BingoBall& ball) { Events::Instance().Raise(E(Ref<BingoBall>(&ball))); }
}

void GuidedDraw::Fly(std::vector<Ref<BingoBall>> balls) { StartRoutine(FlyAll(std::move(balls))); }

Routine GuidedDraw::FlyAll(std::vector<Ref<BingoBall>> balls)
{
    CardManager* cards = BingoBoard::Of(*this).Cards();
    for (auto& ball : balls) {
        if (!ball) continue;
        Tell<events::TutorialBallWillMoveEvent>(*ball);
        BingoCardNumber* cell = cards ? cards->GetCardNumberByBall(ball->Number()) : nullptr;
        FlyTo(cell ? &cell->object() : nullptr, *ball);
        co_await Seconds(2 * object().Get<BingoBallsManager>()->ballDelay);
    }
}

void GuidedDraw::FlyTo(Object* cell, BingoBall& ball)
{
    if (!cell) return Land(ball);
    Object& flying = ball.object();
    flying.MoveLast();
    flying.SetScale(2);
    Sequence(*this)
        .Append(MoveWorldTo(flying, cell->WorldPosition(), 0.6f))
        .Join(ScaleTo(flying, 1, 0.6f))
        .Append(ScaleTo(flying, 1.3f, 0.2f))
        .Join(FadeTo(flying.GetOrAdd<CanvasGroup>(), 0, 0.2f))
        .AppendCall([this, landed = Ref<BingoBall>(&ball)] {
        if (landed) Land(*landed);
    });
}

void GuidedDraw::Land(BingoBall& ball)
{
    Ref<BingoBall> alive = &ball;
    ball.object().GetOrAdd<CanvasGroup>().SetAlpha(1);
    ball.object().SetScale(1);
    bool last = ball.IsLast();
    Tell<events::TutorialBallArrivedEvent>(ball);
    if (last && alive) Tell<events::GPLastBallArrivedEvent>(ball);
    if (alive) object().GetOrAdd<ObjectPool>().PoolObject(alive->object());
}
