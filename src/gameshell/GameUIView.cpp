#include "gameshell/GameUIView.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BetSelectorViewPresentor.h"
#include "gameshell/GameMessageBar.h"
#include "gameshell/PlayButton.h"

void ButtonBackgroundViewPresenter::Register(ComponentTypes& types)
{
    types.Add<ButtonBackgroundViewPresenter>("ButtonBackgroundViewPresenter")
        .Field("normal", &ButtonBackgroundViewPresenter::m_Normal)
        .Field("extra", &ButtonBackgroundViewPresenter::m_Extra);
}

void ButtonBackgroundViewPresenter::SetBackground(bool sellsBalls)
{
    if (auto* picture = object().Get<Image>()) picture->SetSprite(sellsBalls ? m_Extra : m_Normal);
}

void GameUIView::Register(ComponentTypes& types)
{
    types.Add<GameUIView>("GameUIView")
        .Field("gameBar", &GameUIView::m_GameBar)
        .Field("extraBar", &GameUIView::m_ExtraBar)
        .Field("betBar", &GameUIView::m_BetBar)
        .Field("spinBar", &GameUIView::m_SpinBar)
        .Field("auto", &GameUIView::m_Auto)
        .Field("phaseControls", &GameUIView::m_PhaseControls)
        .Field("dimmable", &GameUIView::m_DimmableControls)
        .Field("hidden", &GameUIView::m_Hidden);
}

void GameUIView::Awake()
{
    m_BetSelector = object().GetBelow<BetSelectorViewPresentor>(Inactive::Include);
    m_Background = object().GetBelow<ButtonBackgroundViewPresenter>(Inactive::Include);
    m_News = object().GetBelow<GameMessageBar>(Inactive::Include);
    for (auto* button : object().GetAllBelow<PlayButton>(Inactive::Include)) m_Buttons.push_back(button);
    Events::Instance().AddListener(*this, &GameUIView::onButtonsState);
    Events::Instance().AddListener(*this, &GameUIView::onGameBarState);
}

void GameUIView::Show(const BarLook& look)
{
    if (m_Background) m_Background->SetBackground(look.sellsBalls);
    m_SellsBalls = look.sellsBalls;
    ShowBars();
    for (const Ref<PlayButton>& button : m_Buttons) {
        if (!button || button->m_RepresentedState.empty()) continue;
        const GameState* entry = button->EntryFor(look.state, look.choice);
        if (!entry && look.stopBuying) entry = button->EntryFor(eGameUIState::BuyAllStop, {});
        button->object().SetActive(entry);
        if (!entry) continue;
        if (m_PhaseControls)
            for (Object* control : m_PhaseControls->Children()) SetDimmed(*control, entry->AreControlsDimmed);
        button->ChangeState(!entry->IsButtonDimmed);
    }
}

void GameUIView::ShowBars()
{
    if (m_GameBar) m_GameBar->SetActive(!m_IsHidden && (!m_SellsBalls || !m_ExtraBar));
    if (m_ExtraBar) m_ExtraBar->SetActive(!m_IsHidden && m_SellsBalls);
}

void GameUIView::DimAll(bool dim)
{
    if (m_DimmableControls) SetDimmed(*m_DimmableControls, dim);
}
void GameUIView::DimSpinBar(bool dim)
{
    for (auto& part : {m_SpinBar, m_Auto})
        if (part) SetDimmed(*part, dim);
}

void GameUIView::DimBetBar(bool dim)
{
    if (!m_BetBar) return;
    SetDimmed(*m_BetBar, dim);
    m_BetBar->Get<CanvasGroup>()->m_Interactable = true;
    if (m_BetSelector) m_BetSelector->SetBetChangeableState(!dim);
}

void GameUIView::HideGameBar(bool show)
{
    m_IsHidden = !show;
    ShowBars();
    for (const Ref<Object>& part : m_Hidden) part->SetActive(show);
    if (m_News) m_News->Stop();
}

void GameUIView::onButtonsState(const events::SetBingoButtonsState& event) { DimAll(!event.State); }

void GameUIView::onGameBarState(const events::SetGameBarStateEvent& event)
{
    if (m_BetBar) m_BetBar->GetOrAdd<CanvasGroup>().m_Interactable = event.UnLock;
    if (m_Auto) m_Auto->SetActive(event.UnLock); // no auto play either: the player has to play these games himself
}
