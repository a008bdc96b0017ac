#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"
#include "engine/Value.h"
#include <string>
#include <vector>

// A message that crosses the screen, and the id of the player who has sent it.
struct BarrageData {
    BarrageData() = default;
    BarrageData(std::string id, std::string msg) : ID(std::move(id)), Msg(std::move(msg)) {}
    explicit BarrageData(const Value& from) : ID(from["id"].Text()), Msg(from["msg"].Text()) {}
    std::string ID, Msg;
};

// Lets messages cross its strip from right to left, one after another, at the same speed. After the last one it begins again.
class BarrageTool final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Add(std::string msg) { Add(BarrageData({}, std::move(msg))); }
    void Add(BarrageData data);
    void Clear() { _barrageDataPool.clear(); } // messages that are on their way still finish it

    std::vector<std::string> m_Messages; // the first messages
    TemplateRef m_Item;                  // an object with a text, anchored at the strip's right edge
    float duration = 10;                 // seconds in which a message crosses the strip
    float m_Gap = 2;                     // seconds from the end of one to the beginning of the next

private:
    void Check();
    std::vector<BarrageData> _barrageDataPool;
    std::vector<Ref<Object>> m_barrageItemQueue; // objects that can be used again
    std::size_t currentIndex = 0;
};
