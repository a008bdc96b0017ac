#include "bingo/themes/regatta_bay/RegattaServer.h"
#include "core/events/Bingo.h"
#include "core/events/Server.h"
#include <algorithm>
#include <stdexcept>

namespace {

constexpr ReplyKey BuffKeys[] = {
    {"buffValue", "buffValue", Kind::Int, When::Always},
    {"buff_dices", "buffDices", Kind::Ints, When::Always},
    {"buff_pos", "buffPos", Kind::Int, When::Always},
    {"add_buff_state", "state", Kind::Bool, When::Always},
    {"is_bought_double", "double", Kind::Bool, When::Always},
    {"roll_again_price", "roll_again_price", Kind::Int, When::Always},
    {"double_buff_rounds_price", "double_buff_rounds_price", Kind::Int, When::Always},
    {"buff_max_value", "buffMaxValue", Kind::Int, When::Always},
    {"mark_column_nums_buff", "markColumn", Kind::Ints},
    {"mark_num_per_card_buff", "markNumbers", Kind::Ints},
    {"mission_id", "mission_id", Kind::Long},
    {"mission_value", "mission_value", Kind::Long},
};

void Check(bool sense, const char* otherwise)
{
    if (!sense) throw std::runtime_error(otherwise);
}

}

RegattaServer::RegattaServer(int gameID) : SFSBingoV2Impl(gameID)
{
    On("buffHandler", &RegattaServer::onBuff);
    On("goKartHandler", &RegattaServer::onBoatGame);
}

void RegattaServer::CallBoatGame(const std::string& action, int boatIndex)
{
    Table keys{{"action", action}};
    if (action == "select_turbo") keys.Set("rewardType", boatIndex);
    callSFS("goKartHandler", std::move(keys));
}

void RegattaServer::CallSelectMagicBallNumber(int number)
{
    StartSpin(); // a refusal may have ended it
    callSelectNumber(number);
}

void RegattaServer::OnLoginExpand(Table& event, const Value& reply)
{
    static constexpr ReplyKey keys[] = {{"buffWheel", "buffWheel", Kind::Ints, When::Always}, {"buffs", "buffs"}};
    CopyReply(reply, keys, event);
    m_BoardSize = int(reply["buffWheel"].Size());
    List boats; // each: turbos -> coins
    const Value& told = reply["go_kart_rewards"];
    for (std::size_t i = 0; i < told.Size(); ++i) {
        Table rewards;
        for (std::size_t buoy = 0; buoy < told[i].Size(); ++buoy)
            rewards.Set(std::to_string(Read<int>(told[i][buoy], "turbo_count")), Read<int>(told[i][buoy], "coins"));
        boats.push_back(std::move(rewards));
    }
    event.Set("boatRewards", std::move(boats));
}

// Free extra balls are counted from 0 here, from 1 by all others.
void RegattaServer::OnSpinResponseExpand(Table& event, const Value& reply)
{
    auto free = reply["free_eb_buff"].As<std::vector<int>>().value_or(std::vector<int>());
    for (int& ball : free) ++ball;
    if (!free.empty()) event.Set("FreeEBBallIndexes", Value::ArrayOf(std::move(free)));
}

void RegattaServer::onBuff(const Value& reply)
{
    StoreBalances(reply);
    Table event;
    CopyReply(reply, BuffKeys, event);
    Value told = event;
    Check(IsCell(told["buffPos"].Int()) && told["buffValue"].Int() >= 0, "no such cell, or fewer rounds than none");
    for (int die : told["buffDices"].As<std::vector<int>>().value_or(std::vector<int>())) Check(die >= 0 && die <= 6, "no such die");
    Events::Instance().Raise(events::ServerZoduruvozoReceiveBuffEvent(std::move(event)));
    dispatchUserEvent();
}

void RegattaServer::onBoatGame(const Value& reply)
{
    if (reply.Has("select_gokart_state"))
        return Events::Instance().Raise(events::ZoduruvozoBoatStartEvent(Table{{"state", Read<bool>(reply, "select_gokart_state")}}));
    if (reply.Has("isGetTurbo"))
        return Events::Instance().Raise(events::ZoduruvozoBoatGetTurboEvent(Table{{"isGetTurbo", Read<bool>(reply, "isGetTurbo")}}));
    Check(IsCell(Read<int>(reply, "buff_pos", -1)), "no such cell");
    Storage::Instance().Coins = Storage::Instance().Coins + Read<double>(reply, "buffReward");
    dispatchUserEvent();
    Events::Instance().Raise(
        events::ZoduruvozoBoatOverEvent(Table{{"buff_pos", Read<int>(reply, "buff_pos")}, {"buffValue", Read<int>(reply, "buffValue")}}));
}
