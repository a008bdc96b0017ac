#include "multibingo/PatternCycler.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

void PatternCycler::Register(ComponentTypes& types)
{
    types.Add<PatternCycler>("PatternCycler")
        .Field("markers", &PatternCycler::m_Markers)
        .Field("name", &PatternCycler::m_Name)
        .Field("prize", &PatternCycler::m_PrizeText)
        .Field("left", &PatternCycler::m_BingoCountText)
        .Field("fade", &PatternCycler::m_AnimationTime)
        .Field("every", &PatternCycler::m_SwitchInterval)
        .Field("reduced", &PatternCycler::m_Reduced);
}

void PatternCycler::Awake() { Events::Instance().AddListener(*this, &PatternCycler::OnCount); }

void PatternCycler::Show(const std::vector<rooms::PatternVO>& patterns)
{
    m_Patterns.clear();
    for (const auto& pattern : patterns)
        for (rooms::Mask mask : rooms::Pattern::GetPatterns(pattern.patternName)) m_Patterns.push_back({mask, pattern.patternName});
    Begin();
}

void PatternCycler::Show(rooms::Mask cells, const std::string& name)
{
    m_Patterns = {{cells, name}};
    Begin();
}

void PatternCycler::Begin()
{
    m_Index = 0;
    m_Timer = 0;
    Fade();
}

void PatternCycler::Fade()
{
    if (m_Patterns.empty()) return;
    const Shape& shape = m_Patterns[m_Index % m_Patterns.size()];
    if (m_Name) m_Name->SetKey("room_" + shape.name);
    for (std::size_t cell = 0; cell < m_Markers.size(); ++cell)
        FadeTo(*m_Markers[cell], rooms::Pattern::IsInPattern(shape.mask, int(cell)) ? 1.f : 0.f, m_AnimationTime);
}

void PatternCycler::Update()
{
    if (m_Patterns.size() < 2 || (m_Timer += app().clock.Delta()) < m_SwitchInterval) return;
    m_Timer = 0;
    ++m_Index;
    Fade();
}

void PatternCycler::OnCount(const events::MultiplayerCountBingo& event)
{
    if (event.bingos < std::exchange(m_Count, event.bingos)) object().GetOrAdd<VOSource>().PlayVO(m_Reduced, {.force = true});
    if (!m_BingoCountText) return;
    m_BingoCountText->SetText(event.bingos > 0 ? std::to_string(event.bingos) : "-");
    PunchScale(m_BingoCountText->object(), {0.4f, 0.4f}, 0.4f, 4);
}
