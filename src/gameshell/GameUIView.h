#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "gameshell/BarButtons.h"
#include "gameshell/BarCommands.h"
#include <vector>

class BetSelectorViewPresentor;
class GameMessageBar;
class PlayButton;
namespace events {
struct SetBingoButtonsState;
struct SetGameBarStateEvent;
}

// The picture behind the play buttons: another one while balls are sold.
class ButtonBackgroundViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetBackground(bool sellsBalls);
    Sprite m_Normal, m_Extra;
};

// Shows the state that the bar is in. Which buttons a state has is written in the template.
class GameUIView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const BarLook& look);
    void DimAll(bool dim);
    void DimBetBar(bool dim); // it still takes presses, to say why nothing happens
    void DimSpinBar(bool dim);
    void HideGameBar(bool show); // the news stop in both cases

    void Awake() override;

    Ref<BetSelectorViewPresentor> BetSelector;
    Ref<ButtonBackgroundViewPresenter> ButtonBackground;
    Ref<GameMessageBar> MessageBar;

    Ref<Object> m_GameBar, m_ExtraBar, m_BetBar, m_SpinBar, m_Auto;
    Ref<Object> m_PhaseControls; // its children are what a state can dim
    Ref<Object> m_DimmableControls;
    Ref<Object> m_Offers; // the shop's buttons

private:
    void onButtonsState(const events::SetBingoButtonsState& event);
    void onGameBarState(const events::SetGameBarStateEvent& event);
    std::vector<Ref<PlayButton>> m_Buttons;
};
