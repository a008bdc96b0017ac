#include "bingo/themes/ring_champion/SFSBingoFilipinoImpl.h"
#include "core/Events.h"

SFSBingoFilipinoImpl::SFSBingoFilipinoImpl(int gameID) : SFSBingoV2Impl(gameID)
{
    On("mister_champion", [](const Value& reply) {
        if (reply["result"].Bool()) Events::Instance().Raise(events::FLPBOnServerMiniGameOver());
    });
}
