#pragma once
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include <string>

class BingoBoard;

// A voice that says how many patterns miss just one number, each time that this count changes. Its sounds have the keys "near 1", "near
// 2"...
class NearVoice final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    enum class Beyond { Last, Again, Silent }; // what it says when it has no sound for the count: the last one, from 1 again, or nothing
    Beyond m_Beyond = Beyond::Last;
    std::string m_ACKey = "near";

private:
    void Say();
    void onSpin(const events::ServerSpinEvent&) { RoundMissOneNearPatternSum = 0; }
    Ref<BingoBoard> m_Board;
    int RoundMissOneNearPatternSum = 0; // the count that it has said last
};
