#include "gameshell/BetSelectorViewPresentor.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "core/events/UI.h"
#include "gameshell/GameState.h"
#include "ui/TextPopup.h"

void BetSelectorViewPresentor::onIncreaseBetClick() { Ask(eBetChange::Increase); }
void BetSelectorViewPresentor::onDecreaseBetClick() { Ask(eBetChange::Decrease); }
void BetSelectorViewPresentor::onMaxBetClick() { Ask(eBetChange::Max); }

void BetSelectorViewPresentor::Ask(eBetChange change)
{
    if (!m_CanChangeBet) return void(ShowMessage("bet_change_block"));
    Events::Instance().Raise(events::UIBetChange(Table{{"bet_change", EnumName(change)}, {"is_max", change == eBetChange::Max}}));
}

void BetSelectorViewPresentor::UpdateBet(double amount)
{
    SocialImpl::Instance().CurrentBetPrizeAmount = amount;
    if (m_CurrentBetLabel) m_CurrentBetLabel->SetText(Utils::FormatBalance(amount));
}
