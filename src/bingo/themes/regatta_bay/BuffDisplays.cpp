#include "bingo/themes/regatta_bay/BuffDisplays.h"
#include "bingo/themes/regatta_bay/Zoduruvozo.h"
#include "core/Localization.h"
#include "engine/ComponentTypes.h"
#include <algorithm>

void ShownWithBuff::Register(ComponentTypes& types)
{
    types.Add<ShownWithBuff>("ShownWithBuff").Field("buff", &ShownWithBuff::m_Buff).Field("others", &ShownWithBuff::m_Others);
}

void ShownWithBuff::Awake()
{
    Events::Instance().AddListener(*this, &ShownWithBuff::onBuff);
    object().SetActive(m_Others);
}

void ShownWithBuff::onBuff(const events::ZoduruvozoBuffUpdateEvent&)
{
    const auto* machine = object().GetAbove<Zoduruvozo>();
    const ZoduruvozoBuff& buff = machine->Buffs().Buff();
    bool on = buff.BuffID == m_Buff && (buff.BuffCount > 0 || machine->Status().phase != Phase::Idle);
    object().SetActive(on != m_Others);
}

void ZoduruvozoBuffProgressBar::Register(ComponentTypes& types)
{
    types.Add<ZoduruvozoBuffProgressBar>("ZoduruvozoBuffProgressBar")
        .Field("icon", &ZoduruvozoBuffProgressBar::m_Icon)
        .Field("bar", &ZoduruvozoBuffProgressBar::m_Bar)
        .Field("extraBar", &ZoduruvozoBuffProgressBar::m_ExtraBar)
        .Field("name", &ZoduruvozoBuffProgressBar::m_Name)
        .Field("does", &ZoduruvozoBuffProgressBar::m_Does)
        .Field("rounds", &ZoduruvozoBuffProgressBar::m_Rounds);
}

void ZoduruvozoBuffProgressBar::Awake()
{
    Events::Instance().AddListener(*this, &ZoduruvozoBuffProgressBar::onUpdateBuff);
    m_Bar->SetFill(0);
    m_ExtraBar->SetFill(0);
}

void ZoduruvozoBuffProgressBar::onUpdateBuff(const events::ZoduruvozoBuffUpdateEvent&)
{
    const ZoduruvozoBuff& buff = object().GetAbove<Zoduruvozo>()->Buffs().Buff();
    const std::string look = LookOf(buff.BuffID);
    if (std::exchange(m_CurrentID, buff.BuffID) != buff.BuffID) {
        m_Icon->SetSprite(Sprite("bingo/themes/regatta_bay/buff_" + look));
        PunchScale(m_Icon->object(), {0.3f, 0.3f}, 0.6f, 4);
    }
    m_Name->SetText(Localize("buff_name_" + look));
    if (m_Does) m_Does->SetText(Localize("buff_description_" + look));
    m_Rounds->SetText(Localize("regatta_rounds", {buff.BuffCount}));
    m_Running.Kill();
    m_ExtraRunning.Kill();
    float most = float(std::max(1, buff.BuffMaxCount)), left = float(buff.BuffCount);
    m_Running = FillTo(*m_Bar, std::min(1.f, left / most), 1);
    m_ExtraRunning = FillTo(*m_ExtraBar, std::clamp((left - most) / most, 0.f, 1.f), 1);
}

void ZoduruvozoExtraBallPalette::Register(ComponentTypes& types)
{
    types.Add<ZoduruvozoExtraBallPalette>("ZoduruvozoExtraBallPalette")
        .Field("places", &ZoduruvozoExtraBallPalette::m_Places)
        .Field("colors", &ZoduruvozoExtraBallPalette::m_BallColors)
        .Field("mark", &ZoduruvozoExtraBallPalette::m_Mark);
}

void ZoduruvozoExtraBallPalette::Awake()
{
    Events::Instance().AddListener(*this, &ZoduruvozoExtraBallPalette::onSpin);
    Events::Instance().AddListener(*this, &ZoduruvozoExtraBallPalette::onBall);
}

Color ZoduruvozoExtraBallPalette::ColorOf(int number) const
{
    return m_BallColors.empty() ? Color() : m_BallColors[std::size_t(std::clamp((number - 1) / 15, 0, int(m_BallColors.size()) - 1))];
}

// Some servers tell the last ones only when these balls can be bought.
void ZoduruvozoExtraBallPalette::onBall(const events::ServerEBEvent& e)
{
    if (const Value& colors = e.reply["eb_colors_buff"]) Show(colors);
}

void ZoduruvozoExtraBallPalette::Show(const Value& told)
{
    for (auto& mark : std::exchange(m_Marks, {}))
        if (mark) mark->Destroy();
    auto colors = told.ListOf<int>();
    for (std::size_t i = 0; i < std::min(colors.size(), m_Places.size()); ++i) {
        Object* mark = m_Mark.Create(m_Places[i].Get());
        if (!mark) return;
        mark->Get<Image>()->SetColor(ColorOf(colors[i] * 15 + 1));
        m_Marks.push_back(mark);
    }
}
