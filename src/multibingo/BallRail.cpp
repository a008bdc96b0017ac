#include "multibingo/BallRail.h"
#include "bingo/engine/BingoBall.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

void BallRail::Register(ComponentTypes& types)
{
    types.Add<BallRail>("BallRail")
        .Field("places", &BallRail::m_Places)
        .Field("path", &BallRail::m_Path)
        .Field("ball", &BallRail::m_Ball)
        .Field("newest", &BallRail::m_ScaleRatio)
        .Field("seconds", &BallRail::m_AnimationTime)
        .Field("ease", &BallRail::m_Ease);
}

Object* BallRail::Take(int number)
{
    Object* ball = m_Spare.empty() ? m_Ball.Create(&object()) : m_Spare.back().Get();
    if (!m_Spare.empty()) m_Spare.pop_back();
    if (!ball || m_Places.empty()) return ball;
    ball->SetActive(true);
    ball->SetPosition(m_Places.front()->Position());
    if (auto* face = ball->GetBelow<BingoBall>()) face->setNumber(number, false, false);
    m_Balls.push_front({ball, number});
    return ball;
}

void BallRail::Add(int number)
{
    for (const Rolling& each : m_Balls)
        if (each.ball) app().tweens.Kill(*each.ball, true); // a move that still runs jumps to its end
    Object* ball = Take(number);
    if (!ball) return;
    ball->SetScale(0.2f);
    ScaleTo(*ball, m_ScaleRatio, m_AnimationTime / 2).SetEase(Ease::OutBack);
    GoOn();
}

void BallRail::GoOn()
{
    for (std::size_t place = 1; place < m_Balls.size(); ++place) {
        Object& ball = *m_Balls[place].ball;
        if (place < m_Places.size()) {
            Vec2 to = m_Places[place]->Position();
            if (place == 1 && !m_Path.empty()) {
                std::vector<Vec2> path;
                for (const auto& point : m_Path) path.push_back(point->WorldPosition());
                PathWorldTo(ball, std::move(path), m_AnimationTime).SetEase(m_Ease);
            } else MoveTo(ball, to, m_AnimationTime);
            if (place == 1) ScaleTo(ball, 1, m_AnimationTime);
        }
        moved(int(place), m_Balls[place].number);
    }
    for (; m_Balls.size() > m_Places.size(); m_Balls.pop_back()) {
        m_Spare.push_back(m_Balls.back().ball);
        m_Balls.back().ball->SetActive(false);
    }
}

void BallRail::Show(const std::vector<int>& balls)
{
    Clear();
    std::size_t first = balls.size() - std::min(balls.size(), m_Places.size());
    for (std::size_t i = first; i < balls.size(); ++i) Take(balls[i]);
    for (std::size_t place = 0; place < m_Balls.size(); ++place) {
        m_Balls[place].ball->SetPosition(m_Places[place]->Position());
        m_Balls[place].ball->SetScale(place ? 1 : m_ScaleRatio);
    }
}

void BallRail::Clear()
{
    for (const Rolling& each : m_Balls) {
        if (!each.ball) continue;
        app().tweens.Kill(*each.ball);
        each.ball->SetActive(false);
        m_Spare.push_back(each.ball);
    }
    m_Balls.clear();
}

void BallRail::RollAway()
{
    if (m_Places.empty()) return;
    for (const Rolling& each : m_Balls) MoveTo(*each.ball, m_Places.back()->Position(), m_AnimationTime);
    Invoke("Clear", m_AnimationTime, [this] { Clear(); });
}
