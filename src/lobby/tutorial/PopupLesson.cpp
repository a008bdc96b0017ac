#include "lobby/tutorial/PopupLesson.h"
#include "backend/SocialImpl.h"
#include "lobby/tutorial/TutorialRewardPopup.h"
#include "ui/PopupManager.h"

void PopupLesson::Begin()
{
    int level = Storage::Instance().Level;
    IsFinish = m_Style.finishedAtLevel ? level >= Level : level > Level;
    if (!IsFinish && m_Style.onLevelUp) Events::Instance().AddListener(*this, &PopupLesson::OnLevel);
}

void PopupLesson::Start(int)
{
    if (m_Style.onLevelUp) return;
    if (m_Style.begins) m_Style.begins();
    const SocialUserVO& player = SocialImpl::Instance().GetUserVO();
    Open(player.WelcomeBonusAmount, player.WelcomeChipsAmount);
}

void PopupLesson::OnLevel(const events::SocialLevelUpEvent& event)
{
    if (event.level != Level) return;
    Events::Instance().RemoveListener(*this, &PopupLesson::OnLevel);
    Open(event.coins, 0);
}

void PopupLesson::Open(double coins, double chips)
{
    PopupManager::Instance().OpenFromBundle(
        {.popup = m_Style.popup,
            .backgroundClose = false,
            .force = !m_Style.finishesAtOnce,
            .act = m_Style.onLevelUp ? Act::Level : Act::Asked},
        [step = Ref<PopupLesson>(this), coins, chips](BasicPopup* popup) {
        if (auto* reward = dynamic_cast<TutorialRewardPopup*>(popup); reward && step) reward->Init(*step, coins, chips);
    });
    if (m_Style.finishesAtOnce) TutorialManager::Instance().FinishOneStep(*this);
}

void PopupLesson::OnFinish()
{
    TutorialStep::OnFinish();
    if (m_Style.after) m_Style.after();
}
