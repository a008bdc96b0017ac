#include "ui/widgets/BarrageTool.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Tween.h"

void BarrageTool::Register(ComponentTypes& types)
{
    types.Add<BarrageTool>("BarrageTool")
        .Field("messages", &BarrageTool::m_Messages)
        .Field("item", &BarrageTool::m_Item)
        .Field("seconds", &BarrageTool::duration)
        .Field("gap", &BarrageTool::m_Gap)
        .Call("Clear", &BarrageTool::Clear);
}

void BarrageTool::Start()
{
    for (std::string& message : m_Messages) Add(std::move(message));
}

void BarrageTool::Add(BarrageData data)
{
    _barrageDataPool.push_back(std::move(data));
    if (!IsInvoking("Check")) Check(); // else it comes after the message that is just entering
}

void BarrageTool::Check()
{
    if (_barrageDataPool.empty()) return;
    if (currentIndex >= _barrageDataPool.size()) currentIndex = 0;
    std::erase_if(m_barrageItemQueue, [](const Ref<Object>& item) { return !item; });
    Ref<Object> item;
    if (m_barrageItemQueue.empty()) item = m_Item.Create(&object());
    else {
        item = m_barrageItemQueue.back();
        m_barrageItemQueue.pop_back();
    }
    auto* text = item ? item->GetBelow<Text>(Inactive::Include) : nullptr;
    if (!text) return;
    text->SetText(_barrageDataPool[currentIndex++].Msg);
    float width = text->PreferredSize().x, strip = object().Size().x;
    item->SetSize({width, item->Size().y});
    item->SetPosition({0, 0});
    item->SetActive(true);
    MoveXTo(*item, -(width + strip), duration * (1 + width / strip)).SetEase(Ease::Linear).SetOwner(*this).OnComplete([this, item] {
        item->SetActive(false);
        m_barrageItemQueue.push_back(item);
    });
    Invoke("Check", width * duration / strip + m_Gap, [this] { Check(); });
}
