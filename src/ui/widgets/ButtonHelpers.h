#pragma once
#include "core/VOSource.h"
#include "engine/TextField.h"
#include <string>
#include <vector>

class Animator;

// Lets its button rest for a moment after each click.
class DelayUpButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    float m_DelayTime = 1;
};

// Gives its button a sound, perhaps one that the open machine chooses.
class AudioButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Clip m_ButtonClickSound;
    std::string m_ButtonDictionaryKey; // the machine's sound of this key, where none is set
    bool m_LoopSound = false;
    bool m_DontPlayOutsideOfButton = false; // it ends with the button

private:
    void Play();
};

// Its button plays the state "Animate" of these, unless they are in the middle of it.
class ActivateAnimationButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    std::vector<Ref<Animator>> m_AnimatorsToTrigger;
};

// Keeps a number within its limits: whatever else was typed is replaced by a message when the player is done.
class NumberInputField final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    double Value() const { return m_TextValue; } // the last one that was right

    double m_MinValue = 0, m_MaxValue = 0;

private:
    void Check(const std::string& text);
    double m_TextValue = 0;
};
