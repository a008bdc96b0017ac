#include "slots/PopupMiniGameCollect.h"
#include "core/EffectManager.h"

void PopupMiniGameCollect::SetWin(double coins)
{
    m_Coins = coins;
    if (object().Active() && m_TextLabel) m_TextLabel->Roll(coins, 1.5f);
}

void PopupMiniGameCollect::load()
{
    BasicPopup::load();
    if (m_TextLabel) m_TextLabel->Roll(m_Coins, 1.5f);
}

void PopupMiniGameCollect::OnClick()
{
    EffectManager::Instance().Add("effect_popup_coins", EffectManager::eEffectLayer::PopupEffect);
    ClosePopup();
}

void PopupMiniGameCollect::ClosePopup()
{
    BasicPopup::ClosePopup();
    Tell();
}
