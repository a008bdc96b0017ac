#include "slots/WheelGame.h"
#include "engine/App.h"
#include "engine/Random.h"
#include "ui/effects/SliceWheel.h"

namespace {

constexpr float IdleTurn = 4;                                      // seconds, of the wheel that waits
constexpr float FaceEvery = 0.08f;                                 // seconds, while a die rolls

Wheel Of(const std::vector<slots::BonusGame::Choice>& stage, double worth)
{
    std::vector<std::int64_t> values;
    for (const auto& choice : stage) values.push_back(std::int64_t(choice.value * worth));
    return Wheel::Sorted(values);
}

}

// The wheel

void WheelGame::Start() { if (m_Wheel) m_Wheel->onStop.Add(*this, [this] { ShowWon(m_Opened.win); Play("BigWin"); Finish(); }); }

void WheelGame::OnOpen()
{
    m_Stopped = false;
    if (m_Wheel) m_Wheel->Show(Of(m_Opened.rules->stages[0], m_Opened.Worth()));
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
    for (auto& other : m_Dice) if (other != m_Dice[std::size_t(die)]) FadeTo(*other, 0.35f, 0.3f);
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

// The devil

void DevilGame::Start()
{
    if (m_Inner) m_Inner->onStop.Add(*this, [this] { Stopped(); });
    if (m_Outer) m_Outer->onStop.Add(*this, [this] { Stopped(); });
}

void DevilGame::OnOpen()
{
    m_Known = 0;
    m_Spins = m_Chosen = false;
    if (m_SpinButton) m_SpinButton->SetActive(true);
    if (m_Inner) m_Inner->Show(Of(m_Opened.rules->stages[0], 1));
    if (m_Outer) m_Outer->Show(Of(m_Opened.rules->stages[1], 1));
    for (auto& medal : m_Medals) {
        medal->GetOrAdd<CanvasGroup>().SetAlpha(0.5f);
        if (Object* value = medal->Child("Value")) value->SetActive(false);
    }
    Tell();
}

void DevilGame::Spin()
{
    if (!m_Inner || !m_Outer || std::exchange(m_Spins, true)) return;
    if (m_SpinButton) m_SpinButton->SetActive(false);
    m_Inner->Turn(m_Opened.drawn.steps[0]);
    m_Outer->Turn(m_Opened.drawn.steps[1]);
}

void DevilGame::Stopped()
{
    Play("SmallWin");
    if (++m_Known == 2) for (auto& medal : m_Medals) medal->GetOrAdd<CanvasGroup>().SetAlpha(1);
    Tell();
}

void DevilGame::Choose(int medal)
{
    if (m_Known < 2 || medal < 0 || medal >= int(m_Medals.size()) || std::exchange(m_Chosen, true)) return;
    std::vector<int> others;                                       // what lies below those that he leaves
    int own = m_Opened.drawn.steps[2];
    for (const auto& choice : m_Opened.rules->stages[2]) if (choice.value != own) others.push_back(choice.value);
    app().random.Shuffle(others);
    for (std::size_t i = 0, next = 0; i < m_Medals.size(); ++i) {
        bool his = int(i) == medal;
        Object& shown = *m_Medals[i];
        if (!his && next >= others.size()) continue;
        if (auto* text = shown.GetBelow<Text>(Inactive::Include)) text->SetText("x" + std::to_string(his ? own : others[next++]));
        if (Object* value = shown.Child("Value")) value->SetActive(true);
        if (his) PunchScale(shown, {0.3f, 0.3f}, 0.6f, 4);
        else shown.GetOrAdd<CanvasGroup>().SetAlpha(0.5f);
    }
    m_Known = 3;
    Tell();
    Play("BigWin");
    ShowWon(m_Opened.win);
    Finish();
}

// What is known of the product so far.
void DevilGame::Tell()
{
    if (!m_Sum) return;
    std::string sum;
    for (int i = 0; i < 3; ++i) sum += (i ? " x " : "") + (i < m_Known ? std::to_string(m_Opened.drawn.steps[std::size_t(i)]) : std::string("?"));
    m_Sum->SetText(sum);
}
