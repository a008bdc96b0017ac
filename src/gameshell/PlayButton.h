#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "gameshell/GameState.h"
#include <vector>

class ComponentTypes;

// A button of the bar, or anything else in it, that is there in some states and not in others. Without any states it always is.
class PlayButton : public Component {
public:
    std::vector<GameState> m_RepresentedState;
    Sprite m_ClassicImage; // another picture, which all but a few games take

    const GameState* EntryFor(eGameUIState state, std::string_view choice) const; // none: it isn't there
    void ChangeState(bool active);                                                // or dimmed

    void Awake() override;
};

// Tells the bus that it was pressed: RegisterBarButtons lists which says what.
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

// Shows how many free spins there are.
class FreeSpinButtonViewPresenter final : public BarButton {
public:
    Ref<Text> FreeSpinNumText;

    void Awake() override;
    void OnEnable() override { Show(); }

private:
    void Show();
    template<class Event> void onChange(const Event&) { Show(); }
};

// Beside a balance: leads to the shop, once there is one.
class ShopButton final : public Component {
public:
    bool m_Chips = false; // to the shelf with chips

    void OnClick();
    void Awake() override;
};

// Dimmed things are fainter and take no input, with all that they hold.
void SetDimmed(Object& what, bool dimmed);

void RegisterBarButtons(ComponentTypes& types);
