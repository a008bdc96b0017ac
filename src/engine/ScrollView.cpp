#include "engine/ScrollView.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Input.h"
#include "engine/Object.h"
#include "engine/Slider.h"
#include <cmath>

namespace {

constexpr float KeptAfterASecond = 0.135f; // of the speed, while it coasts
constexpr float Spring = 20;               // how firmly an end holds what runs over it: it comes half-way back in 0.08 seconds
constexpr float Rests = 8;                 // units a second

template<class F> Vec2 Each(F of) { return {of(&Vec2::x), of(&Vec2::y)}; }

// The further it is pulled past an end, the less it gives.
float HeldBack(float at, float end, float window)
{
    float beyond = at < 0 ? at : at - end;
    if (at >= 0 && at <= end) return at;
    float gives = (1 - 1 / (std::abs(beyond) * 0.55f / window + 1)) * window;
    return at < 0 ? -gives : end + gives;
}

} // namespace

void ScrollView::Register(ComponentTypes& types)
{
    types.Add<ScrollView, Control>("ScrollView")
        .Field("onScroll", &ScrollView::onScroll)
        .Field("onDragStart", &ScrollView::onDragStart)
        .Field("onDragEnd", &ScrollView::onDragEnd)
        .Field("content", &ScrollView::m_Content)
        .Field("horizontalBar", &ScrollView::m_HorizontalBar)
        .Field("verticalBar", &ScrollView::m_VerticalBar)
        .Field("horizontal", &ScrollView::m_Horizontal)
        .Field("vertical", &ScrollView::m_Vertical)
        .Field("elastic", &ScrollView::m_Elastic)
        .Field("inertia", &ScrollView::m_Inertia)
        .Field("wheelStep", &ScrollView::m_WheelStep);
}

Vec2 ScrollView::Hidden() const
{
    if (!m_Content) return {};
    Vec2 more = m_Content->Size() * m_Content->Scale() - m_Content->Parent()->Size();
    return {std::max(0.f, more.x), std::max(0.f, more.y)};
}

Vec2 ScrollView::Scrolled() const
{
    if (!m_Content) return {};
    Rect window = m_Content->Parent()->LocalRect(), content = m_Content->LocalRect();
    Vec2 at = m_Content->LocalPosition(), scale = m_Content->Scale();
    return {window.x - (at.x + content.x * scale.x), at.y + content.Top() * scale.y - window.Top()};
}

void ScrollView::SetScrolled(Vec2 distance)
{
    if (!m_Content) return;
    Vec2 way = distance - Scrolled();
    if (way == Vec2{}) return;
    m_Content->SetPosition(m_Content->Position() + Vec2{-way.x, way.y});
    Follow();
}

Vec2 ScrollView::Normalised() const
{
    Vec2 hidden = Hidden(), at = Scrolled();
    return {hidden.x > 0 ? at.x / hidden.x : 0, hidden.y > 0 ? 1 - at.y / hidden.y : 1};
}

void ScrollView::SetNormalised(Vec2 position)
{
    Vec2 hidden = Hidden();
    Stop();
    SetScrolled({position.x * hidden.x, (1 - position.y) * hidden.y});
}

void ScrollView::Start()
{
    if (m_HorizontalBar)
        m_HorizontalBar->onChange.Add(*this, [this](double part) {
            if (!m_Showing) SetNormalised({float(part), Normalised().y});
        });
    if (m_VerticalBar)
        m_VerticalBar->onChange.Add(*this, [this](double part) {
            if (!m_Showing) SetNormalised({Normalised().x, float(part)});
        });
    Vec2 at = Scrolled(), hidden = Hidden();
    SetScrolled({std::clamp(at.x, 0.f, hidden.x), std::clamp(at.y, 0.f, hidden.y)});
    Follow();
}

void ScrollView::OnDisable()
{
    m_Dragging = false;
    Stop();
}

bool ScrollView::TakesDrag(const Touch& touch) const
{
    Vec2 hidden = Hidden();
    bool across = m_Horizontal && hidden.x > 0, down = m_Vertical && hidden.y > 0;
    return across && down ? true : across ? touch.GoesAlong(false) : down && touch.GoesAlong(true);
}

void ScrollView::OnTouched(const Touch&) { Stop(); }

void ScrollView::OnDragStart(const Touch& touch)
{
    m_Dragging = true;
    Vec2 way = touch.position - touch.start;
    m_Grip = touch.start + way * (Touch::Trembles / way.Length());
    m_Pulled = m_Last = Scrolled();
    onDragStart.Tell(*this);
}

void ScrollView::OnDrag(const Touch& touch)
{
    if (!m_Content) return;
    const Object& window = *m_Content->Parent();
    Vec2 way = window.ToLocal(touch.position) - window.ToLocal(m_Grip);
    m_Grip = touch.position;
    if (m_Horizontal) m_Pulled.x -= way.x;
    if (m_Vertical) m_Pulled.y += way.y;
    Vec2 hidden = Hidden(), size = window.Size();
    SetScrolled(Each([&](float Vec2::* axis) {
        return m_Elastic ? HeldBack(m_Pulled.*axis, hidden.*axis, size.*axis) : std::clamp(m_Pulled.*axis, 0.f, hidden.*axis);
    }));
}

void ScrollView::OnDragEnd(const Touch&)
{
    m_Dragging = false;
    if (!m_Inertia) Stop();
    onDragEnd.Tell(*this);
}

bool ScrollView::OnWheel(Vec2 steps)
{
    Vec2 hidden = Hidden(), way{m_Horizontal ? steps.x : 0, m_Vertical ? -steps.y : 0};
    if (m_Horizontal && !m_Vertical && way.x == 0) way.x = -steps.y; // most mice have one wheel
    Vec2 at = Scrolled() + way * m_WheelStep;
    at = Each([&](float Vec2::* axis) { return std::clamp(at.*axis, 0.f, hidden.*axis); });
    if (at == Scrolled()) return false;
    Stop();
    SetScrolled(at);
    return true;
}

void ScrollView::LateUpdate()
{
    if (!m_Content) return;
    float seconds = app().clock.RealDelta();
    if (m_Dragging && seconds > 0) {
        m_Velocity = Lerp(m_Velocity, (Scrolled() - m_Last) / seconds, std::min(1.f, seconds * 10));
        m_Last = Scrolled();
    } else {
        Coast(seconds);
    }
    Follow();
}

void ScrollView::Coast(float seconds)
{
    Vec2 at = Scrolled(), hidden = Hidden();
    SetScrolled(Each([&](float Vec2::* axis) {
        float& speed = m_Velocity.*axis;
        float place = at.*axis, end = hidden.*axis;
        float nearest = std::clamp(place, 0.f, end);
        if (place != nearest) { // beyond an end, or the content became smaller
            float beyond = place - nearest, pull = (speed + Spring * beyond) * seconds, fades = std::exp(-Spring * seconds);
            float left = (beyond + pull) * fades;
            speed = (speed - Spring * pull) * fades;
            if (m_Elastic && (std::abs(left) > 0.5f || std::abs(speed) > Rests)) return nearest + left;
            speed = 0;
            return nearest;
        }
        speed *= std::pow(KeptAfterASecond, seconds);
        if (std::abs(speed) < Rests) speed = 0;
        place += speed * seconds;
        return m_Elastic ? place : std::clamp(place, 0.f, end);
    }));
}

// Shows the bars where the content is now, and tells of it once.
void ScrollView::Follow()
{
    Vec2 at = Scrolled(), hidden = Hidden();
    if (!m_Content || (at == m_ToldAt && hidden == m_ToldHidden)) return;
    bool moved = m_ToldHidden != Vec2{-1, -1};
    m_ToldAt = at;
    m_ToldHidden = hidden;
    Vec2 position = Normalised(), size = m_Content->Parent()->Size();
    auto show = [&](const Ref<ScrollBar>& bar, float Vec2::* axis) {
        if (!bar) return;
        bar->object().SetActive(hidden.*axis > 0);
        bar->SetSeen(size.*axis / (size.*axis + hidden.*axis));
        bar->SetValue(std::clamp(position.*axis, 0.f, 1.f));
    };
    m_Showing = true;
    show(m_HorizontalBar, &Vec2::x);
    show(m_VerticalBar, &Vec2::y);
    m_Showing = false;
    if (moved) onScroll.Tell(*this, position);
}
