#include "ui/widgets/Rows.h"
#include "engine/ComponentTypes.h"
#include "engine/ScrollView.h"
#include <algorithm>
#include <cmath>
#include <numbers>

void ScrollRectLinker::Register(ComponentTypes& types)
{
    types.Add<ScrollRectLinker>("HorizontalScrollRectLinker")
        .Field("leader", &ScrollRectLinker::controllingScrollRect)
        .Field("clamp", &ScrollRectLinker::clamp);
}

void ScrollRectLinker::Start()
{
    auto* own = object().Get<ScrollView>();
    if (!own || !controllingScrollRect) return;
    controllingScrollRect->onScroll.Add(*this, [this, own](Vec2 leads) {
        Vec2 position = own->Normalised();
        float& follows = m_Vertical ? position.y : position.x;
        follows = m_Vertical ? leads.y : leads.x;
        if (clamp) follows = std::clamp(follows, 0.f, 1.f);
        own->SetNormalised(position);
    });
}

void LoopList::Register(ComponentTypes& types)
{
    types.Add<LoopList>("LoopList")
        .Field("left", &LoopList::m_IsLeftMove)
        .Field("seconds", &LoopList::m_RollTime)
        .Field("times", &LoopList::m_MoveTimes)
        .Call("StartRoll", &LoopList::StartRoll);
}

void LoopList::StartRoll(int times)
{
    if (m_Grids.empty()) {
        for (Object* cell : object().Children()) m_Grids.push_back(cell);
        if (m_Grids.empty()) return;
        m_StepLengh = m_Grids.front()->Size().x * (m_IsLeftMove ? -1.f : 1.f);
    }
    m_Animation.Complete(); // a step that still runs ends at once
    m_RoolTimes = times;
    MoveOneGrid();
}

void LoopList::MoveOneGrid()
{
    --m_RoolTimes;
    float gone = 0;
    m_Animation = NumberTo(*this, 0, m_StepLengh, m_RollTime,
        [this, gone](double way) mutable {
        float more = float(way) - std::exchange(gone, float(way));
        for (const auto& cell : m_Grids)
            if (cell) cell->SetPosition(cell->Position() + Vec2{more, 0});
    })
                      .SetEase(Ease::Linear)
                      .SetOwner(*this)
                      .OnComplete([this] {
        MoveFirstToLast();
        if (m_RoolTimes > 0) MoveOneGrid();
    });
}

void LoopList::MoveFirstToLast()
{
    std::ranges::rotate(m_Grids, m_Grids.begin() + 1);
    if (auto& cell = m_Grids.back()) cell->SetPosition(cell->Position() - Vec2{m_StepLengh * float(m_Grids.size()), 0});
}

void CircularLayout::Register(ComponentTypes& types)
{
    types.Add<CircularLayout>("CircularLayout")
        .Field("element", &CircularLayout::m_Element)
        .Field("amount", &CircularLayout::m_LayoutElementAmount)
        .Field("radius", &CircularLayout::m_Radius)
        .Field("startAngle", &CircularLayout::m_StartAngular)
        .Call("Align", &CircularLayout::Align)
        .Call("Clear", &CircularLayout::Clear);
}

void CircularLayout::Clear()
{
    for (const auto& element : m_Elements)
        if (element) element->Destroy();
    m_Elements.clear();
}

void CircularLayout::Align()
{
    Clear();
    for (int i = 0; i < m_LayoutElementAmount; ++i) {
        Object* element = m_Element.Create(&object());
        if (!element) return;
        float degrees = 360.f / float(m_LayoutElementAmount) * float(i),
              turned = m_StartAngular + degrees * std::numbers::pi_v<float> / 180;
        element->SetPosition({m_Radius * std::sin(turned), -m_Radius * std::cos(turned)});
        element->SetRotation(degrees);
        m_Elements.push_back(element);
    }
}

void LockUIItem::Register(ComponentTypes& types) { types.Add<LockUIItem>("LockUIItem").Field("savePosition", &LockUIItem::m_SavePosition); }
