#include "gameshell/Experience.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "core/events/Session.h"
#include "engine/ComponentTypes.h"
#include "gameserver/LoginEvent.h"
#include <algorithm>
#include <cmath>

using namespace events;

namespace {

constexpr float FillTime = 1; // seconds
const LoginValue<double> xp{"score.xp", 0}, levelBegin{"score.this_level_xp", 0}, levelEnd{"score.next_level_xp", 0};
const LoginValue<int> level{"score.level", 0}; // bars are there before anybody has signed in

float Fraction()
{
    double length = levelEnd - levelBegin;
    return length > 0 ? float((xp - levelBegin) / length) : 1; // the top level has no next one
}

}

void XPBar::Register(ComponentTypes& types)
{
    types.Add<XPBar>("XPBar")
        .Field("label", &XPBar::m_Label)
        .Field("fill", &XPBar::fillImage)
        .Field("percent", &XPBar::m_ShowPercent)
        .Call("OnClick", &XPBar::OnClick);
}

void XPBar::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &XPBar::UpdatePorcess<ServerLoginEvent>);
    bus.AddListener(*this, &XPBar::UpdatePorcess<SocialLoginEvent>);
    bus.AddListener(*this, &XPBar::UpdatePorcess<ServerUserUpdateEvent>);
    bus.AddListener(*this, &XPBar::UpdatePorcess<UILevelUpEvent>);
    beforeUnformattedExp = Fraction();
    Show(beforeUnformattedExp);
}

template<class Event> void XPBar::UpdatePorcess(const Event&)
{
    float fraction = Fraction();
    if (std::exchange(beforeUnformattedExp, fraction) != fraction) Events::Instance().Raise(UIObtainXpEvent());
    if (fillImage)
        FillTo(*fillImage, std::clamp(fraction, 0.0f, 1.0f), FillTime).SetOwner(*this).OnUpdate([this] { Show(fillImage->Fill()); });
}

void XPBar::OnClick()
{
    m_ShowPercent = !m_ShowPercent;
    if (fillImage) Show(fillImage->Fill());
}

void XPBar::Show(float fraction)
{
    fraction = std::clamp(fraction, 0.0f, 1.0f);
    if (fillImage) fillImage->SetFill(fraction);
    if (!m_Label) return;
    float rounded = std::floor(fraction * 1000) / 1000;
    if (!m_ShowPercent) m_Label->SetText(Utils::FormatBalance((levelEnd - levelBegin) * (1 - fraction)));
    else m_Label->SetText(rounded >= 1 ? "100%" : Utils::ConverToPercentageRoundToOneDecimal(rounded));
}

void LevelLabel::Register(ComponentTypes& types) { types.Add<LevelLabel>("LevelLabel").Field("addText", &LevelLabel::m_AddLevelText); }

void LevelLabel::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LevelLabel::onUpdate<ServerLoginEvent>);
    bus.AddListener(*this, &LevelLabel::onUpdate<SocialLoginEvent>);
    bus.AddListener(*this, &LevelLabel::onUpdate<ServerUserUpdateEvent>);
    bus.AddListener(*this, &LevelLabel::onLevelUp);
    bus.AddListener(*this, &LevelLabel::onCelebrated);
    Show(level);
}

template<class Event> void LevelLabel::onUpdate(const Event&)
{
    if (!m_LeveledUp) Show(level);
}

void LevelLabel::onCelebrated(const UIUpdateLevel& event)
{
    m_LeveledUp = false;
    Show(event.level);
}

void LevelLabel::Show(int shown)
{
    if (auto* text = object().Get<Text>()) text->SetText(std::to_string(shown) + (m_AddLevelText ? " " + Localize("level") : ""));
}
