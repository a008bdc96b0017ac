#include "bingo/themes/golden_goose/BigBonusGameLobbyEffect.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoBoard.h"
#include "core/Localization.h"
#include "core/MachineSounds.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/Stage.h"

namespace {
constexpr const char* Hatching = "egg";
constexpr float OpeningSeconds = 3.5f;
constexpr float HatchSeconds = 0.3f; // the third ball waits until its egg has hatched
}

void BigBonusGameLobbyEffect::Register(ComponentTypes& types)
{
    types.Add<BigBonusGameLobbyEffect>("BigBonusGameLobbyEffect")
        .Field("front", &BigBonusGameLobbyEffect::m_BeforeExtraBallAnimator)
        .Field("behind", &BigBonusGameLobbyEffect::m_BehindExtraBallAnimator)
        .Field("egg", &BigBonusGameLobbyEffect::m_Egg)
        .Field("lights", &BigBonusGameLobbyEffect::m_FreeLights)
        .Field("left", &BigBonusGameLobbyEffect::FreeSpinTimes);
}

void BigBonusGameLobbyEffect::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BigBonusGameLobbyEffect::onSpin);
    bus.AddListener(*this, &BigBonusGameLobbyEffect::onOffer);
    bus.AddListener(*this, &BigBonusGameLobbyEffect::onExtraBall);
    bus.AddListener(*this, &BigBonusGameLobbyEffect::onRoundOver);
}

bool BigBonusGameLobbyEffect::ShowFreeSpins(int left, bool won)
{
    const bool isFree = left > 0;
    FreeSpinTimes->SetText(Localize("foot_ball_freeSpin") + ":  " + std::to_string(left));
    for (auto& light : m_FreeLights) light->SetActive(isFree);
    if (won) m_Opening = StartRoutine(Open());
    return std::exchange(m_Free, isFree) != isFree;
}

// The goose announces free spins when nothing else is celebrated any more.
Routine BigBonusGameLobbyEffect::Open()
{
    Stage& stage = Stage::Instance();
    co_await Until([&] { return stage.Enter(*this, Act::Level); });
    m_BeforeExtraBallAnimator->Play("FreePlay");
    MachineSounds::Play("free_spins");
    co_await Seconds(OpeningSeconds);
    stage.Leave(*this);
}

void BigBonusGameLobbyEffect::onSpin(const events::ServerSpinEvent&)
{
    StopRoutine(m_Opening);
    Stage::Instance().Leave(*this);
    m_ExtraBallCount = 0;
    extraBall = false;
    m_BeforeExtraBallAnimator->Play("Default");
    m_Egg->Play("ZeroExtraBall");
}

void BigBonusGameLobbyEffect::onOffer(const events::GPExtraBallExpected&)
{
    if (std::exchange(extraBall, true)) return;
    m_BehindExtraBallAnimator->Play("ExtraBall");
    MachineSounds::Play("honk");
}

void BigBonusGameLobbyEffect::onExtraBall(const events::ServerEBEvent&)
{
    ++m_ExtraBallCount;
    if (m_ExtraBallCount != 3 && m_ExtraBallCount != 6) return;
    m_Egg->Play(m_ExtraBallCount == 3 ? "ThreeExtraBall" : "SixExtraBall");
    MachineSounds::Play("hatch");
    if (m_ExtraBallCount == 6) return;
    Ref<BingoBallsManager> balls = BingoBoard::Of(*this).Balls();
    balls->Hold(Hatching);
    Invoke("Hatch", HatchSeconds, [balls] {
        if (balls) balls->Release(Hatching);
    });
}

void BigBonusGameLobbyEffect::onRoundOver(const events::ServerRoundOverResponseEvent&)
{
    m_BehindExtraBallAnimator->Play("ExtraballDefault");
}
