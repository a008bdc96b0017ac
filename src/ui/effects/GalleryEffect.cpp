#include "ui/effects/GalleryEffect.h"
#include "engine/ComponentTypes.h"
#include "engine/Scene.h"
#include "engine/Tween.h"
#include "ui/RollingAmount.h"
#include "ui/effects/CheckPoints.h"
#include "ui/effects/CoinsEffect.h"
#include "ui/effects/WinCelebration.h"

void GalleryEffect::Register(ComponentTypes& types)
{
    types.Add<GalleryEffect>("GalleryEffect")
        .Field("effect", &GalleryEffect::m_Effect)
        .Field("stage", &GalleryEffect::m_Stage)
        .Field("every", &GalleryEffect::m_Every)
        .Field("bets", &GalleryEffect::m_Bets)
        .Call("Play", &GalleryEffect::Play);
}

void GalleryEffect::Start()
{
    if (m_Every <= 0) return;
    Play();
    InvokeRepeating("Play", m_Every, m_Every, [this] { Play(); });
}

void GalleryEffect::Play()
{
    if (m_Bets > 0) {
        CelebrateWin(m_Bets * 2500, 2500);
        return;
    }
    Object* effect = m_Effect.Create(m_Stage ? m_Stage.Get() : &object());
    auto* flight = effect ? effect->Get<CoinsEffect>() : nullptr;
    if (flight && !flight->m_PathList.empty()) {
        flight->m_PathList[0]->SetWorldPosition(object().WorldPosition());
        flight->onFirstCoinArrive.Add(*this, [this, tag = flight->k_CoinBalanceTag] {
            Object* icon = object().scene().FindTag(tag);
            Object* number = icon ? icon->Parent()->Child("Number") : nullptr;
            if (auto* amount = number ? number->Get<RollingAmount>() : nullptr) amount->Roll(amount->CurrentAmount() + 2500);
        });
    }
}

void GalleryBalls::Register(ComponentTypes& types)
{
    types.Add<GalleryBalls>("GalleryBalls").Field("ball", &GalleryBalls::m_Ball).Field("count", &GalleryBalls::m_Count);
}

Routine GalleryBalls::Roll()
{
    auto* rails = object().Get<CheckPoints>();
    while (rails) {
        rails->resetPath();
        std::vector<Ref<Object>> balls;
        for (int i = 0; i < m_Count; ++i) {
            Object* ball = m_Ball.Create(&object());
            auto way = rails->GetPath();
            if (!ball || way.empty()) co_return;
            ball->SetWorldPosition(way[0]);
            PathWorldTo(*ball, way, 0.6f, PathKind::Straight).SetEase(Ease::Linear);
            RotateTo(*ball, -720, 0.6f);
            balls.push_back(ball);
            co_await Seconds(0.35f);
        }
        co_await Seconds(1.5f);
        for (auto& ball : balls) ball->Destroy();
    }
}
