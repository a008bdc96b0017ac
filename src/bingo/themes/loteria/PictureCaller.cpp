#include "bingo/themes/loteria/PictureCaller.h"
#include "bingo/engine/BingoBall.h"
#include "core/MachineSounds.h"
#include "core/VOSource.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"

namespace {
constexpr float StaysFor = 2.5f;  // seconds that a name is shown
constexpr double TuneAlone = 0.4; // seconds that a tune is heard before the next one may cut it short
}

void PictureCaller::Register(ComponentTypes& types) { types.Add<PictureCaller>("PictureCaller").Field("name", &PictureCaller::m_Name); }

void PictureCaller::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &PictureCaller::onBallMove);
    bus.AddListener(*this, &PictureCaller::onSpin);
    bus.AddListener(*this, &PictureCaller::onStop);
}

void PictureCaller::onBallMove(const events::GPBallMoveEvent& e)
{
    BingoBall* ball = e.bingoBall.Get();
    if (!ball) return;
    std::string number = std::to_string(ball->Number());
    if (m_Name) m_Name->SetKey("loteria_" + number);
    auto& sign = object().GetOrAdd<CanvasGroup>();
    app().tweens.Kill(object());
    sign.SetAlpha(1);
    object().SetScale(1);
    FadeTo(sign, 0, 0.4f).SetDelay(StaysFor);
    PunchScale(object(), {0.12f, 0.12f}, 0.3f, 3);
    Clip tune = MachineSounds::Find("called " + number).clip;
    double now = app().clock.Game();
    if (!tune || (!ball->IsExtra() && (m_Hurried || now - m_LastTune < TuneAlone))) return;
    m_LastTune = now;
    object().GetOrAdd<VOSource>().PlayVO(tune, {.force = true});
}

void RandomTurn::OnEnable() { object().SetRotation(90.f * float(app().random.Below(4))); }
