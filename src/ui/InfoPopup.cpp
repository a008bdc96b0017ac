#include "ui/InfoPopup.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>

void InfoPopup::Register(ComponentTypes& types)
{
    types.Add<InfoPopup, BasicPopup>("InfoPopup")
        .Field("contents", &InfoPopup::contents)
        .Field("next", &InfoPopup::Next)
        .Field("prev", &InfoPopup::Prev)
        .Call("OnNext", &InfoPopup::OnNext)
        .Call("OnPrev", &InfoPopup::OnPrev);
}

void InfoPopup::Show(int page)
{
    int last = std::max(0, int(contents.size()) - 1);
    index = std::clamp(page, 0, last);
    for (int i = 0; i <= last && i < int(contents.size()); ++i) contents[std::size_t(i)]->SetActive(i == index);
    for (const auto& [button, usable] : {std::pair{Next, index < last}, {Prev, index > 0}}) {
        if (!button) continue;
        button->SetInteractable(usable);
        button->object().SetActive(usable);
    }
}
