#include "engine/Button.h"
#include "engine/App.h"
#include "engine/Object.h"

void Button::Click()
{
    if (Interactable()) onClick.Tell(*this);
}

void Button::OnPress(const Touch&)
{
    m_LongPressed = false;
    if (m_Sound) app().sound.PlayOnce(m_Sound);
    Hold(true);
    if (m_LongPress > 0)
        Invoke("long press", m_LongPress, [this] {
            m_LongPressed = true;
            if (Interactable()) onLongPress.Tell(*this);
        });
}

void Button::OnInside(const Touch&, bool inside)
{
    if (!inside) CancelInvoke("long press");
    Hold(inside);
}

void Button::OnRelease(const Touch&)
{
    CancelInvoke("long press");
    Hold(false);
}

void Button::OnClick(const Touch&)
{
    if (!m_LongPressed) onClick.Tell(*this);
}

void Button::OnDisable()
{
    CancelInvoke("long press");
    Hold(false);
}

void Button::Hold(bool held)
{
    if (m_Held == held) return;
    m_Held = held;
    object().SetOffset(held ? Vec2{0, -m_Sink} : Vec2{});
    (held ? onDown : onUp).Tell(*this);
}
