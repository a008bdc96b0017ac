#include "gameshell/GameUIView.h"
#include "core/events/Bingo.h"
#include "gameshell/GameMessageBar.h"
#include "gameshell/LevelUpPopup.h"
#include "gameshell/PlayButton.h"

void ButtonBackgroundViewPresenter::SetBackground(eGamePhase phase)
{
    auto* picture = object().Get<Image>();
    if (picture && phase == eGamePhase::Normal) picture->SetSprite(m_Normal);
    if (picture && phase == eGamePhase::Extra) picture->SetSprite(m_Extra);
}

void GameUIView::Awake()
{
    auto find = [this](auto& part) { part = object().GetBelow<std::remove_reference_t<decltype(*part)>>(Inactive::Include); };
    find(BetSelector);
    find(ButtonBackground);
    find(ChipBalance);
    find(m_LevelUpWindow);
    find(MessageBar);
    for (auto* label : object().GetAllBelow<CoinBalanceLabelViewPresenter>(Inactive::Include))      // chips are shown by one of these, too
        if (label != ChipBalance.Get() && !CoinBalance) CoinBalance = label;
    for (auto* button : object().GetAllBelow<PlayButton>(Inactive::Include)) m_Buttons.push_back(button);
    Events::Instance().AddListener(*this, &GameUIView::onButtonsState);
    Events::Instance().AddListener(*this, &GameUIView::onGameBarState);
}

void GameUIView::StateButtonChange(eGameUIState state)
{
    for (const Ref<PlayButton>& button : m_Buttons) {
        if (!button || button->m_RepresentedState.empty()) continue;
        const GameState* entry = button->EntryFor(state);
        button->object().SetActive(entry);
        if (!entry) continue;
        if (m_PhaseControls)
            for (Object* control : m_PhaseControls->Children()) SetDimmed(*control, entry->AreControlsDimmed);
        button->ChangeState(!entry->IsButtonDimmed);
    }
}

Object* GameUIView::GetButtonForState(eGameUIState state) const
{
    for (const Ref<PlayButton>& button : m_Buttons)
        if (button && button->HasState(state)) return &button->object();
    return nullptr;
}

void GameUIView::DimAll(bool dim) { if (m_DimmableControls) SetDimmed(*m_DimmableControls, dim); }
void GameUIView::DimSpinBar(bool dim) { if (m_SpinBar) SetDimmed(*m_SpinBar, dim); }

void GameUIView::DimBetBar(bool dim)
{
    if (!m_BetBar) return;
    SetDimmed(*m_BetBar, dim);
    m_BetBar->Get<CanvasGroup>()->m_Interactable = true;
    if (BetSelector) BetSelector->SetBetChangeableState(!dim);
}

void GameUIView::ControlsState(eGamePhase phase)
{
    if (phase != eGamePhase::Normal && phase != eGamePhase::Extra) return;
    if (m_GameBar) m_GameBar->SetActive(phase == eGamePhase::Normal || !m_ExtraBar);
    if (m_ExtraBar) m_ExtraBar->SetActive(phase == eGamePhase::Extra);
}

void GameUIView::HideGameBar(bool show)
{
    if (m_GameBar) m_GameBar->SetActive(show);
    if (MessageBar) MessageBar->Stop();
}

void GameUIView::onButtonsState(const events::SetBingoButtonsState& event) { DimAll(!event.State); }
void GameUIView::onGameBarState(const events::SetGameBarStateEvent& event) { if (m_BetBar) m_BetBar->GetOrAdd<CanvasGroup>().m_Interactable = event.UnLock; }
