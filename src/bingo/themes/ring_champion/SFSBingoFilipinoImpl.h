#pragma once
#include "bingo/engine/SFSBingoV2Impl.h"

namespace events {
struct FLPBOnServerMiniGameOver : GameEvent {};
}

// Ring Champion's server wants to know when the champion has gone.
class SFSBingoFilipinoImpl final : public SFSBingoV2Impl {
public:
    explicit SFSBingoFilipinoImpl(int gameID);
    void TryCallMiniGameOver() { callSFS("mister_champion", Table{{"action", "over"}}); }

protected:
    bool IsAnswered(std::string_view cmd) const override { return cmd != "mister_champion" && SFSBingoV2Impl::IsAnswered(cmd); }
};
