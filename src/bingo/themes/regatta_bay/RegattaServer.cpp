#include "bingo/themes/regatta_bay/RegattaServer.h"
#include "backend/SocialImpl.h"
#include "bingo/themes/regatta_bay/RegattaEvents.h"
#include "engine/Log.h"
#include <stdexcept>

namespace {
constexpr int Cells = 60; // of all four cards

void Check(bool holds, const char* error)
{
    if (!holds) throw std::runtime_error(error);
}

}

std::optional<std::vector<int>> RegattaServer::ReadCells(const Value& reply)
{
    std::optional<std::vector<int>> cells;
    for (const char* key : {"mark_column_nums_buff", "mark_num_per_card_buff"}) {
        if (!reply.Has(key)) continue;
        if (!cells) cells.emplace();
        for (int cell : Ints(reply, key))
            if (cell >= 0 && cell < Cells) cells->push_back(cell);
            else Log("a mark beyond the cards", LogLevel::Error);
    }
    return cells;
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
    StartSpin(); // a refused request may have ended the spin
    callSelectNumber(number);
}

void RegattaServer::OnMachineLogin(const Value& reply)
{
    m_BoardSize = int(reply["buffWheel"].Size());
    SFSBingoV2Impl::OnMachineLogin(reply);
}

// This server counts free extra balls from 0, all others from 1.
void RegattaServer::OnSpinResponseExpand(events::DrawEvent& event, const Value& reply)
{
    for (int ball : Ints(reply, "free_eb_buff")) event.FreeEBBallIndexes.push_back(ball + 1);
}

void RegattaServer::onBuff(const Value& reply)
{
    StoreProgress(reply);
    events::ServerZoduruvozoReceiveBuffEvent event;
    event.buffPos = Read<int>(reply, "buff_pos");
    event.buffValue = Read<int>(reply, "buffValue");
    event.isDouble = Read<bool>(reply, "is_bought_double");
    event.buffDices = Ints(reply, "buff_dices");
    event.cells = ReadCells(reply).value_or(std::vector<int>());
    event.roll_again_price = Read<int>(reply, "roll_again_price");
    event.double_buff_rounds_price = Read<int>(reply, "double_buff_rounds_price");
    Check(IsCell(event.buffPos) && event.buffValue >= 0, "no such cell, or fewer rounds than none");
    for (int die : event.buffDices) Check(die >= 0 && die <= 6, "no such die");
    if (const auto& mission = SocialImpl::Instance().UpdateMission) mission(reply);
    Events::Instance().Raise(event);
    dispatchUserEvent();
}

void RegattaServer::onBoatGame(const Value& reply)
{
    if (reply.Has("select_gokart_state")) {
        events::ZoduruvozoBoatStartEvent event;
        event.state = Read<bool>(reply, "select_gokart_state");
        return Events::Instance().Raise(event);
    }
    if (reply.Has("isGetTurbo")) {
        events::ZoduruvozoBoatGetTurboEvent event;
        event.isGetTurbo = Read<bool>(reply, "isGetTurbo");
        return Events::Instance().Raise(event);
    }
    events::ZoduruvozoBoatOverEvent event;
    event.buff_pos = Read<int>(reply, "buff_pos", -1);
    event.buffValue = Read<int>(reply, "buffValue");
    Check(IsCell(event.buff_pos), "no such cell");
    Storage::Instance().Coins = Storage::Instance().Coins + Read<double>(reply, "buffReward");
    dispatchUserEvent();
    Events::Instance().Raise(event);
}
