#include "gameshell/BetSelectorViewPresentor.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameshell/GameState.h"
#include "gameshell/Presses.h"
#include "ui/TextPopup.h"

void BetSelectorViewPresentor::Register(ComponentTypes& types)
{
    types.Add<BetSelectorViewPresentor>("BetSelectorViewPresentor")
        .Field("label", &BetSelectorViewPresentor::m_CurrentBetLabel)
        .Field("max", &BetSelectorViewPresentor::m_MaxBetButton)
        .Field("more", &BetSelectorViewPresentor::m_IncreaseButton)
        .Field("less", &BetSelectorViewPresentor::m_DecreaseButton)
        .Call("onIncreaseBetClick", &BetSelectorViewPresentor::onIncreaseBetClick)
        .Call("onDecreaseBetClick", &BetSelectorViewPresentor::onDecreaseBetClick)
        .Call("onMaxBetClick", &BetSelectorViewPresentor::onMaxBetClick);
}

void BetSelectorViewPresentor::onIncreaseBetClick() { Ask(eBetChange::Increase); }
void BetSelectorViewPresentor::onDecreaseBetClick() { Ask(eBetChange::Decrease); }
void BetSelectorViewPresentor::onMaxBetClick() { Ask(eBetChange::Max); }

void BetSelectorViewPresentor::Ask(eBetChange change)
{
    if (!m_CanChangeBet) return void(ShowMessage("bet_change_block"));
    Events::Instance().Raise(events::UIBetChange(change));
}

void BetSelectorViewPresentor::UpdateBet(double amount)
{
    SocialImpl::Instance().CurrentBetPrizeAmount = amount;
    if (m_CurrentBetLabel) m_CurrentBetLabel->SetText(Utils::FormatBalance(amount));
}
