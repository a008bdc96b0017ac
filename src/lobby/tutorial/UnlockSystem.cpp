#include "lobby/tutorial/UnlockSystem.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include "lobby/TileLabels.h"
#include "lobby/tutorial/TutorialSpeechPopup.h"
#include "ui/PopupManager.h"

// The lock

void TutorialLock::Register(ComponentTypes& types)
{
    types.Add<TutorialLock>("TutorialLock").Field("animator", &TutorialLock::m_Animator).Call("OnOpened", &TutorialLock::OnOpened);
}

void TutorialLock::Unlock(std::function<void()> onFinish)
{
    if (!std::exchange(OnFinish, std::move(onFinish))) StartRoutine(Open());
}

Routine TutorialLock::Open()
{
    co_await Until([] { return !PopupManager::Instance().HasPopup(); }); // so that the player sees it
    if (m_Animator) m_Animator->Play("Unlock");
    else OnOpened();
}

void TutorialLock::OnOpened()
{
    QA::Log("tutorial unlock animation finished!");
    object().Destroy();
    if (auto call = std::exchange(OnFinish, {})) call();
}

// The step

void UnlockSystem::Begin()
{
    IsFinish = !NeedSave && Storage::Instance().Level >= Level;
    if (!IsFinish && Scene == SceneType::game) Events::Instance().AddListener(*this, &UnlockSystem::OnLevelUpEvent);
}

void UnlockSystem::LockButton(Object& button, bool isTiled)
{
    Object* made = TemplateRef("lobby/tutorial/lock").Create(&button);
    if (!made) return;
    if (isTiled) {
        made->SetAnchors({0, 0}, {1, 1});
        made->SetSizeDelta({0, 0});
        made->SetPosition({0, 0});
    }
    if (auto* label = made->GetBelow<UnlockLevelTextLocalization>(Inactive::Include)) label->SetLevel(Level);
    m_TutorialLock = made->Get<TutorialLock>();
}

void UnlockSystem::Start(int)
{
    if (m_TutorialLock) return Unlock();
    // Without its button this lesson is over, so that the next ones can begin.
    if (Scene != SceneType::game) TutorialManager::Instance().FinishOneStep(*this);
}

void UnlockSystem::Unlock()
{
    if (m_Style.prepare) m_Style.prepare();
    m_TutorialLock->Unlock([step = Ref<UnlockSystem>(this)] {
        if (!step) return;
        TutorialManager::Instance().FinishOneStep(*step);
        step->Tell();
    });
}

void UnlockSystem::Tell() const
{
    if (m_Style.opens && !PopupManager::Instance().Knows(m_Style.opens)) return;
    if (const char* speech = Scene == SceneType::game ? m_Style.speechInGame : m_Style.speech) TutorialSpeechPopup::Say(speech);
}

void UnlockSystem::OnLevelUpEvent(const events::ServerLevelUpUpdateEvent& event)
{
    if (event.level < Level || (m_Style.needs && !TheScene().Find(m_Style.needs))) return;
    Events::Instance().RemoveListener(*this, &UnlockSystem::OnLevelUpEvent);
    if (m_TutorialLock) return Unlock();
    Tell();
    TutorialManager::Instance().FinishOneStep(*this);
}
