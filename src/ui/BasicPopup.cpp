#include "ui/BasicPopup.h"
#include "core/QA.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Tween.h"
#include "ui/PopupEvents.h"

void BasicPopup::Register(ComponentTypes& types)
{
    types.Add<BasicPopup>("BasicPopup")
        .Field("defaultAnim", &BasicPopup::defaultAnim)
        .Field("backgroundClose", &BasicPopup::m_AllowBackgroundClose)
        .Field("backKey", &BasicPopup::m_CanCloseByBackButton)
        .Field("act", &BasicPopup::m_Act)
        .Call("ClosePopup", &BasicPopup::ClosePopup);
}

void BasicPopup::load()
{
    QA::Log("load popup, Name: " + object().Name());
    if (!defaultAnim) return;
    Vec2 scale = object().Scale();
    object().SetScale(scale * 0.6f);
    ScaleTo(object(), scale, 0.5f).SetEase(Ease::OutBack).SetOwner(*this).OnComplete([this] { _load(); });
}

void BasicPopup::ClosePopup()
{
    CancelInvoke();
    if (defaultAnim) _close();
}

void BasicPopup::_load() { Events::Instance().Raise(events::UIPopupOpenEvent(object().Name())); }

void BasicPopup::_close()
{
    if (std::exchange(m_Closed, true)) return;
    Events::Instance().Raise(events::UIPopupCloseEvent(object().Name()));
}
