#include "ui/widgets/ButtonHelpers.h"
#include "core/Localization.h"
#include "core/MachineSounds.h"
#include "engine/Animator.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <cmath>

void DelayUpButton::Register(ComponentTypes& types)
{
    types.Add<DelayUpButton>("DelayUpButton").Field("delay", &DelayUpButton::m_DelayTime);
}

void DelayUpButton::Start()
{
    auto* button = object().Get<Button>();
    if (!button) return;
    button->onClick.Add(*this, [this, button] {
        button->SetInteractable(false);
        Invoke("RevertBtnState", m_DelayTime, [button] { button->SetInteractable(true); });
    });
}

void AudioButton::Register(ComponentTypes& types)
{
    types.Add<AudioButton>("AudioButton")
        .Field("clip", &AudioButton::m_ButtonClickSound)
        .Field("machineSound", &AudioButton::m_ButtonDictionaryKey)
        .Field("loop", &AudioButton::m_LoopSound)
        .Field("endsWithButton", &AudioButton::m_DontPlayOutsideOfButton);
}

void AudioButton::Start()
{
    if (auto* button = object().Get<Button>()) button->onClick.Add(*this, &AudioButton::Play);
}

void AudioButton::Play()
{
    if (!m_ButtonClickSound) m_ButtonClickSound = MachineSounds::Find(m_ButtonDictionaryKey).clip;
    if (!m_ButtonClickSound) return;
    auto& voice = object().GetOrAdd<VOSource>();
    if (m_LoopSound) voice.PlayLoopDelayVO(m_ButtonClickSound, 0);
    else if (m_DontPlayOutsideOfButton) voice.PlayVO(m_ButtonClickSound, {.force = true, .pitch = 1});
    else voice.PlayAndDispose(m_ButtonClickSound);
}

void ActivateAnimationButton::Register(ComponentTypes& types)
{
    types.Add<ActivateAnimationButton>("ActivateAnimationButton").Field("animators", &ActivateAnimationButton::m_AnimatorsToTrigger);
}

void ActivateAnimationButton::Start()
{
    auto* button = object().Get<Button>();
    if (!button) return;
    button->onClick.Add(*this, [this] {
        for (const auto& animator : m_AnimatorsToTrigger)
            if (animator && !animator->IsPlaying("Animate")) animator->Play("Animate");
    });
}

void NumberInputField::Register(ComponentTypes& types)
{
    types.Add<NumberInputField>("NumberInputField")
        .Field("least", &NumberInputField::m_MinValue)
        .Field("most", &NumberInputField::m_MaxValue);
}

void NumberInputField::Start()
{
    if (auto* field = object().Get<TextField>()) field->onEnd.Add(*this, [this](std::string text, bool) { Check(text); });
}

void NumberInputField::Check(const std::string& text)
{
    double value = ::Value(text).Number(std::nan(""));
    if (value >= m_MinValue && value <= m_MaxValue) m_TextValue = value;
    else object().Get<TextField>()->SetText(Localize("number_not_legal"));
}
