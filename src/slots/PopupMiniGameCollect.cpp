#include "slots/PopupMiniGameCollect.h"
#include "core/EffectManager.h"
#include "engine/ComponentTypes.h"

void PopupMiniGameCollect::Register(ComponentTypes& types)
{
    types.Add<PopupMiniGameCollect, BasicPopup>("PopupMiniGameCollect")
        .Field("amount", &PopupMiniGameCollect::m_TextLabel)
        .Call("OnClick", &PopupMiniGameCollect::OnClick);
}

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
    EffectManager::Instance().AddEffect("effect_popup_coins");
    ClosePopup();
}

void PopupMiniGameCollect::ClosePopup()
{
    BasicPopup::ClosePopup();
    Tell();
}
