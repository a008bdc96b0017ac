#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "gameshell/GameState.h"
#include <vector>

class ComponentTypes;

// A button of the bar, or another part of it, that is shown in some of the bar's states. Without states it is always shown.
class PlayButton : public Component {
public:
    std::vector<GameState> m_RepresentedState;
    Sprite m_ClassicImage; // replaces the picture, except in a few games

    const GameState* EntryFor(eGameUIState state, std::string_view choice) const; // null: it isn't shown in this state
    void ChangeState(bool active);                                                // false: the button is dimmed

    void Awake() override;
};

// Raises an event when it is pressed: RegisterBarButtons lists which button raises which.
class BarButton : public PlayButton {
public:
    using Raise = void (*)();
    Raise m_Click = nullptr, m_LongClick = nullptr;
    void OnClick()
    {
        if (m_Click) m_Click();
    }
    void OnLongClick()
    {
        if (m_LongClick) m_LongClick();
    }
};

// Starts a free spin, and shows how many there are.
class FreeSpinButtonViewPresenter final : public BarButton {
public:
    Ref<Text> FreeSpinNumText;

    void Awake() override;
    void OnEnable() override { Show(); }

private:
    void Show();
    template<class Event> void onChange(const Event&) { Show(); }
};

// Opens the shop. Hidden while there is none.
class ShopButton final : public Component {
public:
    bool m_Chips = false; // opens the page with chips

    void OnClick();
    void Awake() override;
};

// A dimmed object is fainter and takes no input, with all that lies below it.
void SetDimmed(Object& what, bool dimmed);

void RegisterBarButtons(ComponentTypes& types);
