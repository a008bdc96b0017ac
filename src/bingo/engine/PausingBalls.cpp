#include "bingo/engine/PausingBalls.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/MarkingEvents.h"
#include "core/MachineSounds.h"

void BingoBallsManagerWithPauseFeature::OnWin(const std::shared_ptr<const Paytable>& paytable, BasicBingoCard* card)
{
    if (Stopped()) return;
    m_Wins.push_back({paytable, card});
    if (!Pausing()) ShowNext();
}

void BingoBallsManagerWithPauseFeature::ShowNext()
{
    if (m_Wins.empty()) return HoldBack(0);
    Win win = m_Wins.front();
    m_Wins.pop_front();
    HoldBack(std::max(0.001f, win.paytable->look.interuptDuration));
    const NumberEffect& effect = win.paytable->look.effect;
    if (Clip sound = MachineSounds::Find(effect.m_ACKey).clip)
        object().GetOrAdd<VOSource>().PlayVO(sound, {.force = true, .pitch = effect.ACPitch});
    Events::Instance().Raise(events::PauseControlledGPPaytableWinMarking(win.card, win.paytable));
}

void BingoBallsManagerWithPauseFeature::onGBStop(const events::GBStop& e)
{
    m_Wins.clear();
    BingoBallsManager::onGBStop(e);
}
