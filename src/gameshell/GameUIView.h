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

// Gives the image on its object another picture while balls are sold.
class ButtonBackgroundViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetBackground(bool sellsBalls);
    Sprite m_Normal, m_Extra;
};

// Shows and hides the parts of the bar. Templates say which buttons each state has.
class GameUIView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const BarLook& look);
    void DimAll(bool dim);
    void DimBetBar(bool dim); // presses still tell the player why the bet can't change
    void DimSpinBar(bool dim);
    void HideGameBar(bool show); // false hides it, true shows it; both stop the news

    BetSelectorViewPresentor* BetSelector() const { return m_BetSelector.Get(); }
    void Awake() override;

    Ref<Object> m_GameBar, m_ExtraBar, m_BetBar, m_SpinBar, m_Auto;
    Ref<Object> m_PhaseControls; // its children are dimmed in states with controlsDimmed="true"
    Ref<Object> m_DimmableControls;
    std::vector<Ref<Object>> m_Hidden; // while a bonus game has the screen

private:
    void ShowBars();
    void onButtonsState(const events::SetBingoButtonsState& event);
    void onGameBarState(const events::SetGameBarStateEvent& event);
    Ref<BetSelectorViewPresentor> m_BetSelector;
    Ref<ButtonBackgroundViewPresenter> m_Background;
    Ref<GameMessageBar> m_News;
    std::vector<Ref<PlayButton>> m_Buttons;
    bool m_SellsBalls = false, m_IsHidden = false;
};
