#include "slots/golden_goal/ShotGame.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Random.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr float Slowest = 0.95f, Faster = 0.09f; // seconds of the softest kick's flight, and what each step of force takes off
constexpr float Pause = 1.3f;                    // seconds between two kicks
constexpr float Width = 0.42f, High = 0.34f;     // how far from the goal's middle kicks can go, as parts of its size
constexpr float Ground = -0.42f;                 // where the ball comes to lie in the net
constexpr float Gloves = 0.2f;                   // how high above his middle a keeper holds his gloves, as a part of his size

void ShowOnly(Object& thing, const char* shown, std::initializer_list<const char*> all)
{
    for (const char* name : all)
        if (Object* look = thing.Child(name)) look->SetActive(std::string_view(name) == shown);
}

}

void ShotGame::Register(ComponentTypes& types)
{
    types.Add<ShotGame, BonusGame>("ShotGame")
        .Field("ball", &ShotGame::m_Ball)
        .Field("goal", &ShotGame::m_Goal)
        .Field("keepers", &ShotGame::m_Keepers)
        .Field("marks", &ShotGame::m_Marks)
        .Field("prize", &ShotGame::m_Prize)
        .Field("kickSound", &ShotGame::m_KickSound)
        .Field("goalSound", &ShotGame::m_GoalSound)
        .Field("missSound", &ShotGame::m_MissSound)
        .Field("crossing", &ShotGame::m_Crossing)
        .Call("Kick", &ShotGame::Kick);
}

void ShotGame::OnOpen()
{
    m_Next = 0;
    m_Sum = 0;
    m_Ready = false;
    if (!m_Ball || !m_Goal || !m_Keepers) return Finish();
    if (!m_Field) {
        m_Field = m_Ball->Parent();
        m_Spot = m_Ball->LocalPosition();
    }
    for (std::size_t i = 0; m_Marks && i < m_Marks->Children().size(); ++i) {
        Object& mark = *m_Marks->Children()[i];
        mark.SetActive(i < m_Opened.prizes.size());
        ShowOnly(mark, "", {"Goal", "Miss"});
    }
    if (m_Prize) m_Prize->SetActive(false);
    NextKick();
    m_Ready = false; // until OnBegin
}

void ShotGame::NextKick()
{
    m_Diver = nullptr;
    for (Object* keeper : m_Keepers->Children()) ShowOnly(*keeper, "Calm", {"Calm", "Beaten"});
    app().tweens.Kill(*m_Ball);
    m_Ball->SetParent(m_Field.Get());
    m_Ball->SetLocalPosition(m_Spot);
    m_Ball->SetScale(1);
    m_Ready = m_Next < m_Opened.prizes.size();
}

// The keepers walk from post to post and back, at equal distances.
void ShotGame::Update()
{
    if (!m_Keepers || !m_Goal) return;
    m_Time += app().clock.Delta();
    const auto& keepers = m_Keepers->Children();
    for (std::size_t i = 0; i < keepers.size(); ++i) {
        if (keepers[i] == m_Diver.Get()) continue;
        float way = std::fmod(m_Time / m_Crossing + 2 * float(i) / float(keepers.size()), 2.f), side = way < 1 ? way : 2 - way;
        keepers[i]->SetPosition({(side - 0.5f) * m_Goal->Size().x * 0.8f, keepers[i]->Position().y});
    }
}

Object* ShotGame::KeeperNear(float x) const
{
    Object* nearest = nullptr;
    for (Object* keeper : m_Keepers->Children())
        if (!nearest || std::abs(keeper->WorldPosition().x - x) < std::abs(nearest->WorldPosition().x - x)) nearest = keeper;
    return nearest;
}

// Takes the best of a few random places in the goal: for a goal the one farthest from any keeper, otherwise the nearest to one.
Vec2 ShotGame::Aim(bool goal) const
{
    constexpr int Tries = 8;
    Vec2 size = m_Goal->Size(), best;
    float bestRoom = 0;
    for (int tried = 0; tried < Tries; ++tried) {
        Vec2 place =
            m_Goal->LocalRect().Center() + Vec2{app().random.Between(-Width, Width) * size.x, app().random.Between(-0.1f, High) * size.y};
        Vec2 to = m_Goal->ToWorld(place);
        const Object* keeper = KeeperNear(to.x);
        float room = keeper ? std::abs(keeper->WorldPosition().x - to.x) : 0;
        if (tried > 0 && (goal ? room <= bestRoom : room >= bestRoom)) continue;
        best = to;
        bestRoom = room;
    }
    return best;
}

void ShotGame::Kick(int force)
{
    if (!std::exchange(m_Ready, false)) return;
    bool goal = m_Opened.prizes[m_Next] > 0;
    float seconds = Slowest - Faster * float(std::clamp(force, 0, 5));
    m_Target = Aim(goal);
    if (!goal) {
        m_Diver = KeeperNear(m_Target.x);
        if (m_Diver) {
            m_Target.y = m_Diver->ToWorld({0, Gloves * m_Diver->Size().y}).y;
            MoveWorldTo(*m_Diver, {m_Target.x, m_Diver->WorldPosition().y}, seconds * 0.8f);
        }
    }
    Play(m_KickSound);
    Vec2 from = m_Ball->WorldPosition();
    PathWorldTo(*m_Ball, {{(from.x + m_Target.x) / 2 + (m_Target.x - from.x) * 0.2f, std::max(from.y, m_Target.y) + 60}, m_Target}, seconds)
        .SetEase(Ease::OutQuad);
    ScaleTo(*m_Ball, 0.5f, seconds);
    RotateTo(*m_Ball, m_Ball->Rotation() + 900, seconds);
    Invoke("Arrive", seconds, [this] { Arrive(); });
}

void ShotGame::Arrive()
{
    const double coins = m_Opened.prizes[m_Next];
    bool goal = coins > 0;
    if (m_Marks && m_Next < m_Marks->Children().size()) ShowOnly(*m_Marks->Children()[m_Next], goal ? "Goal" : "Miss", {"Goal", "Miss"});
    ++m_Next;
    Play(goal ? m_GoalSound : m_MissSound);
    if (goal) {
        m_Sum += coins;
        ShowWon(m_Sum);
        PunchScale(*m_Goal, {0.04f, 0.05f}, 0.7f, 5);
        m_Ball->SetParent(m_Goal.Get(), true); // into the net, behind the keepers
        float ground = m_Goal->ToWorld({0, m_Goal->LocalRect().Center().y + Ground * m_Goal->Size().y}).y;
        MoveWorldTo(*m_Ball, {m_Target.x, ground}, 0.8f).SetEase(Ease::OutBounce);
        if (Object* keeper = KeeperNear(m_Target.x)) ShowOnly(*keeper, "Beaten", {"Calm", "Beaten"});
        if (m_Prize) {
            m_Prize->SetActive(true);
            m_Prize->SetWorldPosition(m_Target);
            if (auto* text = m_Prize->GetBelow<Text>()) text->SetText("+" + Utils::FormatBalance(coins));
            MoveYTo(*m_Prize, m_Prize->Position().y + 130, Pause);
        }
    } else {
        MoveWorldTo(*m_Ball, m_Target + Vec2{app().random.Chance(0.5) ? 260.f : -260.f, -300}, 0.6f).SetEase(Ease::InQuad);
        ScaleTo(*m_Ball, 0.8f, 0.6f); // it comes back towards the player
    }
    if (m_Next >= m_Opened.prizes.size()) return Finish();
    Invoke("Next", Pause, [this] {
        if (m_Prize) m_Prize->SetActive(false);
        NextKick();
    });
}
