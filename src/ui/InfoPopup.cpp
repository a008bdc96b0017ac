#include "ui/InfoPopup.h"
#include "engine/Object.h"
#include <algorithm>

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
