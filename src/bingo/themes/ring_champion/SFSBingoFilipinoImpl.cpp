#include "bingo/themes/ring_champion/SFSBingoFilipinoImpl.h"
#include "core/events/Server.h"

namespace {

constexpr ReplyKey LoginKeys[] = {
    {"mister_champion_setting", "mister_champion_setting"},
    {"mister_champion_spent", "mister_champion_spent"},
    {"mister_champion_count_down_second", "mister_champion_count_down_second", Kind::Int},
};
constexpr ReplyKey DrawKeys[] = {
    {"mister_champion_card", "mister_champion_card", Kind::Ints},
    {"mister_champion_balls", "mister_champion_balls", Kind::Ints},
    {"mister_champion_bingoPrize", "mister_champion_bingoPrize", Kind::Double},
    {"mister_champion_spent_current", "mister_champion_spent_current", Kind::Double},
    {"current_bet", "current_bet", Kind::Int},
    {"mister_champion_setting", "mister_champion_setting"},
};

}

SFSBingoFilipinoImpl::SFSBingoFilipinoImpl(int gameID) : SFSBingoV2Impl(gameID)
{
    On("mister_champion", [](const Value& reply) {
        if (reply["result"].Bool()) Events::Instance().Raise(events::FLPBOnServerMiniGameOver(Table()));
    });
}

void SFSBingoFilipinoImpl::OnLoginExpand(Table& event, const Value& reply) { CopyReply(reply, LoginKeys, event); }
void SFSBingoFilipinoImpl::OnSpinResponseExpand(Table& event, const Value& reply) { CopyReply(reply, DrawKeys, event); }
