#pragma once
#include "core/VOSource.h"
#include "engine/TextField.h"
#include <string>
#include <vector>

class Animator;

// Disables its button for a moment after each click.
class DelayUpButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    float m_DelayTime = 1;
};

// Plays a sound when its button is clicked: a given one, or one of the open machine.
class AudioButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Clip m_ButtonClickSound;
    std::string m_ButtonDictionaryKey; // the open machine's sound with this key, if no clip is given
    bool m_LoopSound = false;
    bool m_DontPlayOutsideOfButton = false; // the sound ends when the button goes

private:
    void Play();
};

// A click on its button plays the state "Animate" of these animators, unless it runs already.
class ActivateAnimationButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    std::vector<Ref<Animator>> m_AnimatorsToTrigger;
};

// Makes its text field accept only numbers within limits. Anything else is replaced by a message when the player has finished.
class NumberInputField final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    double Value() const { return m_TextValue; } // the last valid one

    double m_MinValue = 0, m_MaxValue = 0;

private:
    void Check(const std::string& text);
    double m_TextValue = 0;
};
