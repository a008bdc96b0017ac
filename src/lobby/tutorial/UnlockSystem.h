#pragma once
#include "backend/LevelEvents.h"
#include "engine/Animator.h"
#include "models/TutorialManager.h"
#include <functional>
#include <string>

// Lies on a button until its feature opens.
class TutorialLock final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Unlock(std::function<void()> onFinish); // opens, tells, and is gone
    void OnOpened();                             // its animation calls
    Ref<Animator> m_Animator;

private:
    Routine Open();
    std::function<void()> OnFinish;
};

// A feature that opens at a level: its button is locked until then. Some have no button and only hold back what others show.
class UnlockSystem final : public TutorialStep {
public:
    struct Style {
        const char* speech = nullptr; // what the host says then
        const char* speechInGame = nullptr;
        const char* needs = nullptr; // in a game only when this object is there
        const char* opens = nullptr; // the popup behind it: the host praises nothing that isn't there yet
        void (*prepare)() = nullptr;
    };
    explicit UnlockSystem(Style style) : m_Style(style) {}

    void Begin() override;
    void Start(int gameID) override;
    bool UnlocksFeature() const override { return true; }
    void LockButton(Object& button, bool isTiled) override;

private:
    void OnLevelUpEvent(const events::ServerLevelUpUpdateEvent& event);
    void Unlock();
    void Tell() const;

    const Style m_Style;
    Ref<TutorialLock> m_TutorialLock;
};
