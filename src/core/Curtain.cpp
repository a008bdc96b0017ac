#include "core/Curtain.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Texture.h"

void Curtain::Register(ComponentTypes& types)
{
    types.Add<Curtain>("Curtain").Field("old", &Curtain::m_Old).Call("Forget", &Curtain::Forget);
}

void Curtain::Fall()
{
    auto* moves = object().Get<Animator>();
    if (!moves || !m_Old || moves->State() == "Closes") return;
    if (moves->State() == "Holds") return moves->Play("Fades");
    moves->Play("Rests"); // it isn't part of the picture
    Bitmap screen = app().drawing.Shown();
    if (!screen.width) return;
    m_Old->SetSprite(
        Sprite::FromPixels(screen.width, screen.height, {reinterpret_cast<const char*>(screen.pixels.data()), screen.pixels.size()}));
    Rect used = app().scene.Viewport(); // the picture has the bars beside it as well
    m_Old->object().SetAnchors(-used.Min() / used.Size(), (Vec2{1, 1} - used.Min()) / used.Size());
    moves->Play("Closes");
    app().drawing.Covers(*m_Old);
}

void Curtain::Awake() { Events::Instance().AddListener(*this, &Curtain::OnLost); }

void Curtain::Hold()
{
    auto* moves = object().Get<Animator>();
    if (moves && moves->State() == "Closes") moves->Play("Holds");
}

void Curtain::OnLost(const events::ServerConnectionLostEvent&)
{
    auto* moves = object().Get<Animator>();
    if (moves && moves->State() == "Holds") moves->Play("Fades"); // what the player is told lies below it
}

void Curtain::Forget()
{
    if (m_Old) m_Old->SetSprite({});
}
