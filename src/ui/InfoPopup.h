#pragma once
#include "engine/Button.h"
#include "ui/BasicPopup.h"
#include <vector>

// Help in pages that the player turns. A game's own is ui/info_popup with its pages in it.
class InfoPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override { Show(0); }
    void OnNext() { Show(index + 1); }
    void OnPrev() { Show(index - 1); }

    std::vector<Ref<Object>> contents;
    Ref<Button> Next, Prev;

private:
    void Show(int page);
    int index = 0;
};
