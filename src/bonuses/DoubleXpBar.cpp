#include "bonuses/DoubleXpBar.h"
#include "backend/DoubleXpVO.h"
#include "core/EffectManager.h"
#include "core/UIManager.h"
#include "engine/ComponentTypes.h"

void LevelDoubleXpBar::Register(ComponentTypes& types)
{
    types.Add<LevelDoubleXpBar>("LevelDoubleXpBar")
        .Field("star", &LevelDoubleXpBar::m_DoubleXpStar)
        .Field("time", &LevelDoubleXpBar::m_DoubleXpTimeBar)
        .Field("arrow", &LevelDoubleXpBar::m_ArrowGroup);
}

void LevelDoubleXpBar::Awake()
{
    Events::Instance().AddListener(*this, &LevelDoubleXpBar::OnUpdate);
    Events::Instance().AddListener(*this, &LevelDoubleXpBar::OnExperience);
    m_DoubleXpTimeBar->onEnd.Add(*this, &LevelDoubleXpBar::Refresh);
}

void LevelDoubleXpBar::Refresh()
{
    bool runs = DoubleXpVO::GetIsOpen() > 0;
    m_DoubleXpStar->SetActive(runs);
    if (runs) m_DoubleXpTimeBar->Run(double(DoubleXpVO::ExpiredTimestamp()));
}

void LevelDoubleXpBar::OnUpdate(const events::UIDoubleXpUpdateEvent&)
{
    Refresh();
    if (DoubleXpVO::GetIsOpen() > 0 && UIManager::Instance().CurrentModeType() != eUIState::PokerGame &&
        !EffectManager::Instance().IsEffectActive("effect_popup_doubleXp"))
        EffectManager::Instance().AddEffect("effect_popup_doubleXp");
}

void LevelDoubleXpBar::OnExperience(const events::UIObtainXpEvent&)
{
    if (m_DoubleXpStar->Active()) m_ArrowGroup->Play("arrow");
}
