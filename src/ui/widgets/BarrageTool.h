#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"
#include "engine/Value.h"
#include <string>
#include <vector>

// A message of a barrage, and who it is from.
struct BarrageData {
    BarrageData() = default;
    BarrageData(std::string id, std::string msg) : ID(std::move(id)), Msg(std::move(msg)) {}
    explicit BarrageData(const Value& from) : ID(from["id"].Text()), Msg(from["msg"].Text()) {}
    std::string ID, Msg;
};

// Messages that cross its strip from right to left, one after another and over again, all at the same speed.
class BarrageTool final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Add(std::string msg) { Add(BarrageData({}, std::move(msg))); }
    void Add(BarrageData data);
    void Clear() { _barrageDataPool.clear(); } // those on their way finish it

    std::vector<std::string> m_Messages; // to begin with
    TemplateRef m_Item;                  // an object with a text, which hangs on the strip's right edge
    float duration = 10;                 // seconds in which a message moves by the strip's width
    float m_Gap = 2;                     // seconds from the end of one to the beginning of the next

private:
    void Check();
    std::vector<BarrageData> _barrageDataPool;
    std::vector<Ref<Object>> m_barrageItemQueue; // those that are free
    std::size_t currentIndex = 0;
};
