#include "slots/WheelGame.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "ui/effects/SliceWheel.h"

namespace {

constexpr float IdleTurn = 4;      // seconds, of the wheel that waits
constexpr float FaceEvery = 0.08f; // seconds, while a die rolls

}

Wheel WheelOf(const std::vector<slots::BonusGame::Choice>& stage, double worth)
{
    std::vector<std::int64_t> values;
    for (const auto& choice : stage) values.push_back(std::int64_t(choice.value * worth));
    return Wheel::Sorted(values);
}

// The wheel

void WheelGame::Register(ComponentTypes& types)
{
    types.Add<WheelGame, BonusGame>("WheelGame").Field("wheel", &WheelGame::m_Wheel).Call("Stop", &WheelGame::Stop);
}

void WheelGame::Start()
{
    if (m_Wheel)
        m_Wheel->onStop.Add(*this, [this] {
            ShowWon(m_Opened.win);
            Play("BigWin");
            Finish();
        });
}

void WheelGame::OnOpen()
{
    m_Stopped = false;
    if (m_Wheel) m_Wheel->Show(WheelOf(m_Opened.rules.stages[0], m_Opened.Worth()));
}

void WheelGame::OnBegin()
{
    if (!m_Wheel) return Finish();
    Object& wheel = m_Wheel->object();
    m_Idle = RotateTo(wheel, wheel.Rotation() + 360, IdleTurn).SetEase(Ease::Linear).SetLoops(-1, Loop::Increment);
}

void WheelGame::Stop()
{
    if (std::exchange(m_Stopped, true)) return;
    m_Idle.Kill();
    m_Wheel->Turn(Coins(m_Opened.drawn.steps[0]));
}

// Dice

void DiceGame::Register(ComponentTypes& types)
{
    types.Add<DiceGame, BonusGame>("DiceGame")
        .Field("dice", &DiceGame::m_Dice)
        .Field("faces", &DiceGame::m_Faces)
        .Field("seconds", &DiceGame::m_Seconds)
        .Call("Roll", &DiceGame::Roll);
}

void DiceGame::OnOpen()
{
    m_Rolled = false;
    for (std::size_t i = 0; i < m_Dice.size(); ++i) {
        m_Dice[i]->SetAlpha(1);
        if (!m_Faces.empty()) m_Dice[i]->SetSprite(m_Faces[i % m_Faces.size()]);
    }
}

void DiceGame::Roll(int die)
{
    if (die < 0 || die >= int(m_Dice.size()) || m_Faces.size() < 6 || std::exchange(m_Rolled, true)) return;
    for (auto& other : m_Dice)
        if (other != m_Dice[std::size_t(die)]) FadeTo(*other, 0.35f, 0.3f);
    Object& rolling = m_Dice[std::size_t(die)]->object();
    RotateTo(rolling, rolling.Rotation() + 720, m_Seconds).SetEase(Ease::OutCubic);
    Play("Pull");
    Turn(die, m_Seconds);
}

void DiceGame::Turn(int die, float left)
{
    auto& face = *m_Dice[std::size_t(die)];
    if (left > 0) {
        face.SetSprite(app().random.Pick(m_Faces));
        return Invoke("Turn", FaceEvery, [this, die, left] { Turn(die, left - FaceEvery); });
    }
    face.SetSprite(m_Faces[std::size_t(m_Opened.drawn.steps[0] - 1) % m_Faces.size()]);
    PunchScale(face.object(), {0.3f, 0.3f}, 0.6f, 4);
    ShowWon(m_Opened.win);
    Play("BigWin");
    Finish();
}
