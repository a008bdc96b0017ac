#include "ui/effects/WinCelebration.h"
#include "core/EffectManager.h"
#include "engine/App.h"
#include "engine/Graphic.h"
#include "ui/RollingAmount.h"

namespace {
struct WinKind { double bets = 0; TemplateRef effect; };
const Fields<WinKind>& FieldsOf(WinKind*)
{
    static const Fields<WinKind> fields = Fields<WinKind>().Required("bets", &WinKind::bets).Required("effect", &WinKind::effect);
    return fields;
}
struct WinKinds { std::vector<WinKind> win; };
const Fields<WinKinds>& FieldsOf(WinKinds*)
{
    static const Fields<WinKinds> fields = Fields<WinKinds>().Add("win", &WinKinds::win);
    return fields;
}
}

WinCelebration* CelebrateWin(double amount, double bet)
{
    auto kinds = TheApp().templates.Asset<WinKinds>("effect/wins");
    const WinKind* best = nullptr;
    if (kinds && bet > 0)
        for (const WinKind& each : kinds->win)
            if (amount >= each.bets * bet && (!best || each.bets > best->bets)) best = &each;
    Object* effect = best ? EffectManager::Instance().Add(best->effect, EffectManager::eEffectLayer::NormalEffect) : nullptr;
    auto* celebration = effect ? effect->Get<WinCelebration>() : nullptr;
    if (celebration) celebration->m_Win = amount;
    return celebration;
}

void WinCelebration::Start()
{
    if (m_Amount) m_Amount->Roll(m_Win, m_Seconds);
    Invoke("Leave", m_Seconds + m_Stays, [this] { Leave(); });
}

void WinCelebration::OnTap()
{
    if (!m_Amount || !m_Amount->Rolling()) return Leave();
    m_Amount->Finish();
    CancelInvoke("Leave");
    Invoke("Leave", m_Stays, [this] { Leave(); });
}

void WinCelebration::Leave()
{
    if (std::exchange(m_Leaving, true)) return;
    FadeTo(object().GetOrAdd<CanvasGroup>(), 0, 0.35f).SetOwner(*this).OnComplete([this] { object().Destroy(); });
}
