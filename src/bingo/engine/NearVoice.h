#pragma once
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include <string>

class BingoBoard;

// One number is missing for so many patterns: a voice says how many, each time that it is another number of them. "near 1",
// "near 2"... are its keys in the machine's table of sounds.
class NearVoice final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    enum class Beyond { Last, Again, Silent }; // with more of them than it has words for: the last one, from 1 again, or nothing
    Beyond m_Beyond = Beyond::Last;
    std::string m_ACKey = "near";

private:
    void Say();
    void onSpin(const events::ServerSpinEvent&) { RoundMissOneNearPatternSum = 0; }
    Ref<BingoBoard> m_Board;
    int RoundMissOneNearPatternSum = 0; // as it was said last
};
