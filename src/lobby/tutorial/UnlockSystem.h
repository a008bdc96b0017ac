#pragma once
#include "backend/LevelEvents.h"
#include "engine/Animator.h"
#include "models/TutorialManager.h"
#include <functional>
#include <string>

// The lock on the button of a feature that isn't open yet.
class TutorialLock final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Unlock(std::function<void()> onFinish); // opens the lock, calls onFinish, and goes
    void OnOpened();                             // called by its animation
    Ref<Animator> m_Animator;

private:
    Routine Open();
    std::function<void()> OnFinish;
};

// Opens a feature at a level, and locks its button until then. Some features have no button: others ask whether they are open.
class UnlockSystem final : public TutorialStep {
public:
    struct Style {
        const char* speech = nullptr; // what the host says when it opens
        const char* speechInGame = nullptr;
        const char* needs = nullptr; // he speaks of it in a game only if this object is there
        const char* opens = nullptr; // the popup behind the button; without its template the host says nothing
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
