#include "engine/Input.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Control.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "engine/Scene.h"
#include "engine/Signal.h"
#include <SDL.h>
#include <map>
#include <optional>

namespace {

constexpr float SlidesOffBy = 30; // canvas units: a thumb that rolls over a button's edge still presses it
constexpr float DoubleTap = 0.3f; // seconds from the first tap to the second one
constexpr float TapsBeside = 60;  // canvas units between the two

std::vector<Ref<Control>> ControlsOn(const Object& object)
{
    std::vector<Ref<Control>> controls;
    for (Control* control : object.GetAll<Control>())
        if (control->ActiveAndEnabled()) controls.emplace_back(control);
    return controls;
}

// The nearest object from here upwards with a control that says yes.
template<class Says> Object* Nearest(Object* from, Says says)
{
    for (Object* o = from; o; o = o->Parent())
        if (std::ranges::any_of(ControlsOn(*o), [&](const Ref<Control>& c) { return c && says(*c); })) return o;
    return nullptr;
}

template<class Tells> void TellHolders(const Touch& touch, Tells tells)
{
    for (const Ref<Control>& holder : touch.holders)
        if (holder && holder->ActiveAndEnabled()) RunGuarded(*holder, [&] { tells(*holder); });
}

// The topmost graphic there that takes touches, on the object or below it. Lifted objects are left out: HitAt looks at them first.
Graphic* HitIn(const Object& object, Vec2 position)
{
    constexpr float Speck = 1e-6f;
    if (const Transform place = object.World(); std::abs(place.a * place.d - place.b * place.c) < Speck) return nullptr;
    if (const auto* group = object.Get<CanvasGroup>(); group && group->Enabled() && !group->m_BlocksTouches) return nullptr;
    const auto* mask = object.Get<RectMask>();
    bool open = !mask || !mask->Enabled() || object.LocalRect().Contains(object.ToLocal(position));
    const auto& children = object.Children();
    for (std::size_t i = open ? children.size() : 0; i-- > 0;) {
        const auto* layer = children[i]->Get<SortLayer>();
        if (!children[i]->ActiveSelf() || (layer && layer->Enabled())) continue;
        if (Graphic* hit = HitIn(*children[i], position)) return hit;
    }
    Graphic* graphic = object.Get<Graphic>();
    return graphic && graphic->Enabled() && graphic->TakesTouches() && graphic->HitBy(object.ToLocal(position)) ? graphic : nullptr;
}

bool IsClosed(const Object& object)
{
    for (const Object* above = object.Parent(); above; above = above->Parent())
        if (const auto* group = above->Get<CanvasGroup>(); group && group->Enabled() && !group->m_BlocksTouches) return true;
    return false;
}

// None for keys that the game doesn't know.
std::optional<Key> KeyOf(const SDL_Keysym& key)
{
    switch (key.sym) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK: return Key::Escape;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return Key::Enter;
    case SDLK_TAB: return Key::Tab;
    case SDLK_BACKSPACE: return Key::Backspace;
    case SDLK_DELETE: return Key::Delete;
    case SDLK_LEFT: return Key::Left;
    case SDLK_RIGHT: return Key::Right;
    case SDLK_UP: return Key::Up;
    case SDLK_DOWN: return Key::Down;
    case SDLK_HOME: return Key::Home;
    case SDLK_END: return Key::End;
    default: return std::nullopt;
    }
}

} // namespace

Input::Input(App& app) : m_App(app) {}
Input::~Input() = default;

Graphic* Input::HitAt(Vec2 position) const
{
    std::multimap<int, const SortLayer*> lifted; // equal orders: the later one lies above
    for (const SortLayer* layer : m_App.scene.All<SortLayer>())
        if (layer->Enabled() && !IsClosed(layer->object())) lifted.emplace(layer->m_Order, layer);
    for (auto layer = lifted.rbegin(); layer != lifted.rend(); ++layer)
        if (Graphic* hit = HitIn(layer->second->object(), position)) return hit;
    return HitIn(m_App.scene.Root(), position);
}

Object* Input::PressedAt(Vec2 position) const
{
    Graphic* hit = HitAt(position);
    return hit ? Nearest(&hit->object(), [](const Control& c) { return c.TakesPress(); }) : nullptr;
}

Touch* Input::Find(int finger)
{
    auto found = std::ranges::find(m_Touches, finger, &Touch::finger);
    return found == m_Touches.end() ? nullptr : &*found;
}

void Input::Down(int finger, Vec2 position)
{
    if (Find(finger)) Up(finger);
    const bool ignored = m_App.clock.Real() < m_SecondTapUntil && (position - m_LastPlace).Length() < TapsBeside;
    Graphic* hit = ignored ? nullptr : HitAt(position);
    Object* pressed = ignored ? nullptr : PressedAt(position);
    Touch touch{finger, position, position, {}, m_App.clock.Real()};
    touch.hit = hit ? &hit->object() : nullptr;
    touch.pressed = pressed;
    touch.inside = pressed != nullptr;
    bool heldByAnother = std::ranges::any_of(m_Touches, [&](const Touch& other) { return pressed && other.pressed == pressed; });
    if (pressed && !heldByAnother)
        for (const Ref<Control>& c : ControlsOn(*pressed))
            if (c->TakesPress() && c->Interactable()) touch.holders.push_back(c);
    m_Touches.push_back(touch);
    m_LastTouch = touch.since;
    m_LastPlace = position;
    m_LastHit = touch.hit;

    if (m_Focus && pressed != &m_Focus->object()) SetFocus(nullptr);
    for (Ref<Object> o = touch.hit, above; o; o = above) {
        above = o->Parent(); // what is told may destroy it
        for (const Ref<Control>& c : ControlsOn(*o))
            if (c && c->Interactable()) RunGuarded(*c, [&] { c->OnTouched(touch); });
    }
    TellHolders(touch, [&](Control& c) { c.OnPress(touch); });
}

void Input::Move(int finger, Vec2 position)
{
    Touch* found = Find(finger);
    if (!found || found->position == position) return;
    found->delta = position - found->position;
    found->position = position;
    if (!found->dragging && (position - found->start).Length() > Touch::Trembles) StartDrag(finger);
    found = Find(finger);
    if (!found) return;

    Touch touch = *found;
    if (touch.dragging) return TellHolders(touch, [&](Control& c) { c.OnDrag(touch); });
    bool inside = IsOver(touch.pressed.Get(), position);
    if (inside == touch.inside) return;
    found->inside = touch.inside = inside;
    TellHolders(touch, [&](Control& c) { c.OnInside(touch, inside); });
}

// Over what it pressed, or just beside it with nothing else to press there.
bool Input::IsOver(const Object* pressed, Vec2 position) const
{
    if (!pressed) return false;
    if (const Object* now = PressedAt(position)) return now == pressed;
    Rect rect = pressed->LocalRect();
    Rect wider{rect.x - SlidesOffBy, rect.y - SlidesOffBy, rect.width + 2 * SlidesOffBy, rect.height + 2 * SlidesOffBy};
    return wider.Contains(pressed->ToLocal(position));
}

void Input::StartDrag(int finger)
{
    Touch touch = *Find(finger);
    auto takes = [&](const Control& c) { return c.TakesDrag(touch) && c.Interactable(); };
    Object* target = Nearest(touch.hit.Get(), takes);
    if (!target) return;
    Touch pressing = touch;
    pressing.inside = false;
    touch.dragging = true;
    touch.holders.clear();
    for (const Ref<Control>& c : ControlsOn(*target))
        if (takes(*c)) touch.holders.push_back(c);
    *Find(finger) = touch;
    TellHolders(pressing, [&](Control& c) { c.OnRelease(pressing); });
    TellHolders(touch, [&](Control& c) { c.OnDragStart(touch); });
}

void Input::Up(int finger)
{
    Touch* found = Find(finger);
    if (!found) return;
    Touch touch = std::move(*found);
    m_Touches.erase(m_Touches.begin() + (found - m_Touches.data()));
    Finish(touch);
}

void Input::IgnoreSecondTap(const Object& gone)
{
    if (m_LastHit && (m_LastHit == &gone || m_LastHit->IsBelow(gone))) m_SecondTapUntil = m_LastTouch + DoubleTap;
}

void Input::CancelTouches()
{
    for (Touch& touch : std::exchange(m_Touches, {})) {
        touch.inside = false;
        Finish(touch);
    }
}

void Input::Finish(const Touch& touch)
{
    if (touch.dragging) return TellHolders(touch, [&](Control& c) { c.OnDragEnd(touch); });
    TellHolders(touch, [&](Control& c) { c.OnRelease(touch); });
    if (touch.inside)
        TellHolders(touch, [&](Control& c) {
            if (c.Interactable()) c.OnClick(touch);
        });
}

// A control that was switched off meanwhile is let go: it doesn't click when it comes back under the finger.
void Input::EndFrame()
{
    m_Keys = 0;
    for (Touch& touch : m_Touches)
        std::erase_if(touch.holders, [](const Ref<Control>& holder) { return !holder || !holder->ActiveAndEnabled(); });
}

void Input::Wheel(Vec2 position, Vec2 steps)
{
    Graphic* hit = HitAt(position);
    Nearest(hit ? &hit->object() : nullptr, [&](Control& c) {
        bool taken = false;
        if (c.Interactable()) RunGuarded(c, [&] { taken = c.OnWheel(steps); });
        return taken;
    });
}

void Input::Press(Key key)
{
    bool taken = false;
    if (Ref<Control> focus = m_Focus; focus && focus->Interactable()) RunGuarded(*focus, [&] { taken = focus->OnKey(key); });
    if (!taken) m_Keys |= 1u << int(key);
}

void Input::Type(std::string_view text)
{
    if (Ref<Control> focus = m_Focus; focus && focus->Interactable()) RunGuarded(*focus, [&] { focus->OnText(text); });
}

void Input::SetFocus(Control* control)
{
    if (control && m_Focus == control) return; // none: the one that had it may be gone, its keyboard isn't
    Ref<Control> before = std::exchange(m_Focus, Ref<Control>(control));
    if (SDL_WasInit(SDL_INIT_VIDEO)) control && control->TakesText() ? SDL_StartTextInput() : SDL_StopTextInput();
    if (before) RunGuarded(*before, [&] { before->OnFocus(false); });
    if (m_Focus && m_Focus == control) RunGuarded(*control, [&] { control->OnFocus(true); });
}

void Input::Handle(const SDL_Event& event)
{
    Vec2 screen = m_App.drawing.ScreenSize();
    auto mouse = [&](int x, int y) { return m_App.scene.FromScreen({float(x), float(y)}); };
    auto place = [&](const SDL_TouchFingerEvent& touch) { return m_App.scene.FromScreen({touch.x * screen.x, touch.y * screen.y}); };
    auto finger = [](const SDL_TouchFingerEvent& touch) { return 1 + int(touch.fingerId & 0xFFFF); };

    switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT)
            Down(0, mouse(event.button.x, event.button.y));
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.which != SDL_TOUCH_MOUSEID) Move(0, mouse(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT) Up(0);
        break;
    case SDL_MOUSEWHEEL: Wheel(mouse(event.wheel.mouseX, event.wheel.mouseY), {event.wheel.preciseX, event.wheel.preciseY}); break;
    case SDL_FINGERDOWN:
        if (event.tfinger.touchId != SDL_MOUSE_TOUCHID) Down(finger(event.tfinger), place(event.tfinger));
        break;
    case SDL_FINGERMOTION:
        if (event.tfinger.touchId != SDL_MOUSE_TOUCHID) Move(finger(event.tfinger), place(event.tfinger));
        break;
    case SDL_FINGERUP:
        if (event.tfinger.touchId != SDL_MOUSE_TOUCHID) Up(finger(event.tfinger));
        break;
    case SDL_KEYDOWN:
        if (event.key.keysym.sym == SDLK_v && event.key.keysym.mod & KMOD_CTRL) Paste();
        else if (auto key = KeyOf(event.key.keysym); key && (!event.key.repeat || m_Focus)) Press(*key);
        break;
    case SDL_TEXTINPUT: Type(event.text.text); break;
    }
}

void Input::Paste()
{
    if (char* text = SDL_GetClipboardText()) {
        Type(text);
        SDL_free(text);
    }
}
