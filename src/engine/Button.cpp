#include "engine/Button.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

void Button::Register(ComponentTypes& types)
{
    types.Add<Button, Control>("Button")
        .Field("onClick", &Button::onClick)
        .Field("onLongPress", &Button::onLongPress)
        .Field("onDown", &Button::onDown)
        .Field("onUp", &Button::onUp)
        .Field("longPress", &Button::m_LongPress)
        .Field("rest", &Button::m_Rest)
        .Field("sound", &Button::m_Sound)
        .Call("Click", &Button::Click);
}

void Button::Click()
{
    if (Interactable()) onClick.Tell(*this);
}

void Button::Rest() { m_Rests = app().clock.Real() + m_Rest; }

void Button::OnPress(const Touch& touch)
{
    m_LongPressed = false;
    if (m_Sound) app().sound.PlayOnce(m_Sound);
    Control::OnPress(touch);
    if (m_LongPress > 0)
        Invoke("long press", m_LongPress, [this] {
            m_LongPressed = true;
            if (Interactable()) onLongPress.Tell(*this);
        });
}

void Button::OnInside(const Touch& touch, bool inside)
{
    if (!inside) CancelInvoke("long press");
    Control::OnInside(touch, inside);
}

void Button::OnRelease(const Touch& touch)
{
    CancelInvoke("long press");
    Control::OnRelease(touch);
}

void Button::OnClick(const Touch&)
{
    if (!m_LongPressed && app().clock.Real() >= m_Rests) onClick.Tell(*this);
}

void Button::OnDisable()
{
    CancelInvoke("long press");
    Control::OnDisable();
}
