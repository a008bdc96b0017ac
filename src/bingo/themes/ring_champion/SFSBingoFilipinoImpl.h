#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"

// the server knows that the champion is done
namespace events {
struct FLPBOnServerMiniGameOver : GameEvent {
    using GameEvent::GameEvent;
};
}

// What Ring Champion's server tells besides the rounds: how full the meter of each bet is, and when the champion comes.
class SFSBingoFilipinoImpl final : public SFSBingoV2Impl {
public:
    explicit SFSBingoFilipinoImpl(int gameID);
    void TryCallMiniGameOver() { callSFS("mister_champion", Table{{"action", "over"}}); }

private:
    void OnLoginExpand(Table& event, const Value& reply) override;
    void OnSpinResponseExpand(Table& event, const Value& reply) override;
};
