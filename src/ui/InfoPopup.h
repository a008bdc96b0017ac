#pragma once
#include "engine/Button.h"
#include "ui/BasicPopup.h"
#include <vector>

// Help in several pages. That of a game is the template ui/info_popup with the game's pages in it.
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
