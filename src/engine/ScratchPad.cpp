#include "engine/ScratchPad.h"
#include "engine/ComponentTypes.h"
#include "engine/Input.h"
#include "engine/Object.h"
#include "engine/ScratchImage.h"

void ScratchPad::Register(ComponentTypes& types)
{
    types.Add<ScratchPad, Control>("ScratchPad").Field("width", &ScratchPad::m_Width).Field("onScratch", &ScratchPad::onScratch);
}

void ScratchPad::OnPress(const Touch& touch) { Rub(touch.position, touch.position); }
void ScratchPad::OnDrag(const Touch& touch) { Rub(touch.position - touch.delta, touch.position); }

void ScratchPad::Rub(Vec2 from, Vec2 to)
{
    auto* cover = object().Get<ScratchImage>();
    if (!cover) return;
    cover->Scratch(object().ToLocal(from), object().ToLocal(to), m_Width);
    onScratch.Tell(*this, cover->Scratched());
}
