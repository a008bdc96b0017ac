/*
 * Keeps a scroll view resting on whole pages. Buttons, the loop timer and the end of a drag pick a
 * page through Show or Turn, which record it in m_Page and start a slide. LateUpdate does the
 * moving: every frame it sizes the items, notices a changed number of pages and brings the scroll
 * position closer to m_Page. Start has to connect the view's signals before drags have an effect.
 */
#include "engine/PagingScroll.h"
#include "engine/App.h"
#include "engine/Button.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/ScrollView.h"
#include "engine/Toggle.h"
#include <cmath>

namespace {
constexpr float Pace = 9; // of what is left to slide, a second
}

void PagingScroll::Register(ComponentTypes& types)
{
    types.Add<PagingScroll>("PagingScroll")
        .Field("onPage", &PagingScroll::onPage)
        .Field("visibleAtOnce", &PagingScroll::m_VisibleAtOnce)
        .Field("flickLength", &PagingScroll::m_FlickLength)
        .Field("flickSeconds", &PagingScroll::m_FlickSeconds)
        .Field("next", &PagingScroll::m_Next)
        .Field("previous", &PagingScroll::m_Previous)
        .Field("dots", &PagingScroll::m_Dots)
        .Field("dot", &PagingScroll::m_Dot)
        .Field("more", &PagingScroll::m_More)
        .Field("loop", &PagingScroll::m_LoopInterval)
        .Call("Next", &PagingScroll::Next)
        .Call("Previous", &PagingScroll::Previous);
}

// Looks the view up once and keeps it. Code that uses m_View directly relies on an earlier View()
// that was not null.
ScrollView* PagingScroll::View() const
{
    if (!m_View) m_View = object().Get<ScrollView>();
    return m_View && m_View->m_Content ? m_View.Get() : nullptr;
}

std::vector<Object*> PagingScroll::Items() const
{
    std::vector<Object*> items;
    if (View())
        for (Object* child : m_View->m_Content->Children())
            if (child->ActiveSelf()) items.push_back(child);
    return items;
}

bool PagingScroll::Vertical() const { return View() && m_View->m_Vertical; }

// Needs a view with content. A window 600 wide that shows 3 items at once gives 200 for each; max
// keeps a setting of 0 from dividing by zero.
float PagingScroll::Length() const
{
    Vec2 window = m_View->m_Content->Parent()->Size();
    return (Vertical() ? window.y : window.x) / float(std::max(1, m_VisibleAtOnce));
}

// The last page still fills the window: 5 items with 3 at once make 3 places to rest. Fewer items
// than fit make one, and no items make none.
int PagingScroll::Pages() const
{
    int items = int(Items().size());
    return items ? std::max(1, items - m_VisibleAtOnce + 1) : 0;
}

void PagingScroll::Start()
{
    if (!View()) return SetEnabled(false);
    // The view's own inertia would pull against the slide in LateUpdate.
    m_View->m_Inertia = false;
    // Stops the loop and the slide, and notes page, time and place, from which EndDrag tells a
    // flick from a slow drag.
    m_View->onDragStart.Add(*this, [this] {
        CancelInvoke("Loop");
        m_Sliding = false;
        m_DragPage = m_Page;
        m_DragSince = app().clock.Real();
        Vec2 at = m_View->Scrolled();
        m_DragAt = Vertical() ? at.y : at.x;
    });
    m_View->onDragEnd.Add(*this, [this] { EndDrag(); });
    if (m_Next) m_Next->onClick.Add(*this, [this] { Next(); });
    if (m_Previous) m_Previous->onClick.Add(*this, [this] { Previous(); });
    RestartLoop();
    // Sizes the items and sets dots and buttons now rather than at the next frame.
    LateUpdate();
}

void PagingScroll::StartLoopScreens(float interval)
{
    m_LoopInterval = interval;
    RestartLoop();
}

void PagingScroll::StopLoopScreens() { StartLoopScreens(0); }

void PagingScroll::RestartLoop()
{
    CancelInvoke("Loop");
    if (m_LoopInterval > 0)
        InvokeRepeating("Loop", m_LoopInterval, m_LoopInterval, [this] { Show(m_Page + 1 < Pages() ? m_Page + 1 : 0); });
}

void PagingScroll::EndDrag()
{
    Vec2 at = m_View->Scrolled();
    float now = Vertical() ? at.y : at.x, way = now - m_DragAt;
    bool flick = app().clock.Real() - m_DragSince <= m_FlickSeconds && std::abs(way) > m_FlickLength;
    // A flick goes on from the page where the drag began, by as many items as are visible.
    // Otherwise the nearest page wins: at 340 with a length of 200, 1.7 rounds to 2.
    int page = flick ? m_DragPage + (way > 0 ? m_VisibleAtOnce : -m_VisibleAtOnce) : int(std::lround(now / Length()));
    // Without pages the upper bound would be -1, which std::clamp must not get.
    Turn(std::clamp(page, 0, std::max(0, Pages() - 1)));
    RestartLoop();
}

void PagingScroll::Show(int page, bool sliding)
{
    if (page < 0 || page >= Pages()) return;
    Turn(page);
    if (sliding) return;
    // Turn has just started a slide; a jump ends it and sets the place at once.
    m_Sliding = false;
    float at = Length() * float(page);
    m_View->SetScrolled(Vertical() ? Vec2{0, at} : Vec2{at, 0});
}

void PagingScroll::Turn(int page)
{
    // Set before the return below, so that a short drag slides back to its page without telling
    // onPage again.
    m_Sliding = true;
    if (page == m_Page) return;
    m_Page = page;
    ShowPage();
    onPage.Tell(*this, page);
}

// A single page has nothing to turn. What the template has hidden itself stays so.
void PagingScroll::HideWhatTurns()
{
    if (Pages() > 1) {
        // The list is emptied as it is taken, so each part is shown again once; parts destroyed
        // meanwhile are skipped.
        for (const Ref<Object>& part : std::exchange(m_Hidden, {}))
            if (part) part->SetActive(true);
        return;
    }
    for (Object* part : {m_Next ? &m_Next->object() : nullptr, m_Previous ? &m_Previous->object() : nullptr, m_Dots.Get()}) {
        // A part hidden by an earlier call is inactive by now, so it isn't listed twice.
        if (!part || !part->ActiveSelf()) continue;
        part->SetActive(false);
        m_Hidden.emplace_back(*part);
    }
}

void PagingScroll::ShowPage()
{
    if (m_Next) m_Next->SetInteractable(m_Page < Pages() - 1);
    if (m_Previous) m_Previous->SetInteractable(m_Page > 0);
    if (m_More) m_More->SetActive(m_Page < Pages() - 1);
    HideWhatTurns();
    if (!m_Dots) return;
    int index = 0;
    for (Object* dot : m_Dots->Children())
        if (auto* toggle = dot->Get<Toggle>()) toggle->SetOn(index++ == m_Page);
}

void PagingScroll::MakeDots()
{
    for (int i = int(m_Dots->Children().size()); i < m_ShownPages; ++i) m_Dot.Create(m_Dots.Get());
    // Going down from the end keeps each index valid while dots disappear.
    for (int i = int(m_Dots->Children().size()); i > m_ShownPages; --i) m_Dots->Children()[std::size_t(i - 1)]->Destroy();
    if (m_ShownPages == 0) return;
    const Object &first = *m_Dots->Children().front(), &last = *m_Dots->Children().back();
    // From the first dot's place to the last one's, plus one width: 0 and 180 with a width of 20
    // make 200, so a row 100 wide is scaled by 0.5.
    const float length = last.Position().x - first.Position().x + first.Size().x;
    m_Dots->SetScale(std::min(1.f, m_Dots->Size().x / length)); // many dots are smaller, so that they lie below nothing else
}

void PagingScroll::LateUpdate()
{
    if (!View()) return;
    float length = Length();
    for (Object* item : Items()) {
        Vec2 size = item->Size();
        (Vertical() ? size.y : size.x) = length;
        item->SetSize(size);
    }
    // m_ShownPages starts at -1, so the first pass gets in even with no pages. It is set before
    // MakeDots, which reads it.
    if (int pages = Pages(); pages != m_ShownPages) {
        m_ShownPages = pages;
        if (m_Dots && m_Dot) MakeDots();
        if (m_Page >= pages) Turn(std::max(0, pages - 1));
        // Needed even if the page stays, because a new number of pages moves the end where "next"
        // is disabled.
        ShowPage();
    }
    if (m_View->Dragging()) return;
    Vec2 at = m_View->Scrolled();
    float& now = Vertical() ? at.y : at.x;
    // A slide covers a share of the rest that depends on the time passed, not on the frame rate:
    // about 14% in 1/60 second. Within half a unit, or without a slide, it takes the whole rest
    // and so ends exactly on the page.
    float left = length * float(m_Page) - now;
    if (left == 0) return;
    // It also keeps its page when the window's size changes.
    now += m_Sliding && std::abs(left) > 0.5f ? left * (1 - std::exp(-Pace * app().clock.RealDelta())) : left;
    m_View->SetScrolled(at);
}
