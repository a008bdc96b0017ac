#include "ui/RollingAmount.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

void RollingAmount::Register(ComponentTypes& types)
{
    types.Add<RollingAmount>("RollingAmount")
        .Field("sound", &RollingAmount::m_BalanceSound)
        .Field("machineSound", &RollingAmount::m_BalanceSoundKey)
        .Field("suffix", &RollingAmount::m_Suffix)
        .Field("showsZero", &RollingAmount::m_ShowsZero);
}

std::string RollingAmount::Format(double amount) const { return Utils::FormatBalance(amount) + m_Suffix; }

void RollingAmount::updateTxt()
{
    if (auto* text = object().Get<Text>(); text && (m_ShowsZero || m_CurrentAmount != 0)) text->SetText(Format(m_CurrentAmount));
}

void RollingAmount::SetAmount(double amount)
{
    Finish();
    m_CurrentAmount = amount;
    updateTxt();
}

void RollingAmount::Clear()
{
    Stop();
    m_CurrentAmount = 0;
    if (auto* text = object().Get<Text>()) text->SetText({});
}

void RollingAmount::Roll(double to, float seconds, bool sound)
{
    if (Rolling() && to == m_Target) return; // the same win can be told several times
    Finish();
    if (to == 0 && !m_ShowsZero) return;
    m_Target = to;
    m_LabelTween = NumberTo(*this, m_CurrentAmount, to, seconds, [this](double amount) {
        m_CurrentAmount = amount;
        updateTxt();
    }).SetEase(Ease::Linear);
    if (!sound || to == m_CurrentAmount) return;
    m_LabelTween.OnStart([this] { StartSound(); }).OnKill([this] {
        if (auto* voice = object().Get<VOSource>()) {
            voice->StopLoopDelayVO();
            voice->Stop();
        }
    });
}

void RollingAmount::StartSound()
{
    Clip sound = m_BalanceSound;
    if (!sound) sound = MachineSounds::Find(m_BalanceSoundKey).clip;
    if (sound) object().GetOrAdd<VOSource>().PlayLoopDelayVO(sound, sound.Seconds());
}
