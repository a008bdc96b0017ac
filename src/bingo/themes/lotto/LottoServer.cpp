#include "bingo/themes/lotto/LottoServer.h"
#include "bingo/engine/DrawKeys.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "core/events/Server.h"
#include <algorithm>
#include <stdexcept>

namespace {

constexpr int Cards = 4; // as every message says
constexpr ReplyKey LoginKeys[] = {{"creditos", "balance", Kind::Double, When::Always}, {"qtd", "cardQtd", Kind::Int, When::Always},
    {"acumulado", "jackpot", Kind::Double}};
constexpr ReplyKey WinKeys[] = {{"ganho", "win", Kind::Double, When::Always}, {"puzzle_spin_amount", "puzzleSpinAmount", Kind::Int},
    {"puzzle_spin_target", "puzzleSpinTarget", Kind::Int}};

}

SFSLotto::SFSLotto(int gameID) : RoundServer(gameID) { On("jogada", &SFSLotto::onDraw); }

void SFSLotto::onJoinRoom()
{
    callSFS("iniciar", Table{{"tipo", "jogar"}, {"token", ClientKeys::Instance().token}, {"version", VERSION}});
    Events::Instance().Raise(events::ServerRoomJoinEvent(Table()));
}

void SFSLotto::OnMachineLogin(const Value& reply) { TellLogin(reply, LoginKeys); }

void SFSLotto::CallSpin(const std::vector<int>& digits)
{
    if (!StartSpin()) return;
    callSFS("solicitajogada",
        Table{{"aposta", CurrentBet()}, {"qtd", std::int8_t(Cards)}, {"bet_index", Storage::Instance().CurrentBetIndex},
            {"platform", Storage::PlatformName}, {"", Value::ArrayOf(std::vector<std::int32_t>(5))},
            {"selected_card_nums", Value::ArrayOf(std::vector<std::int8_t>(digits.begin(), digits.end()))}});
}

void SFSLotto::CallRoundOver()
{
    AskRoundOver("executado", Table{{"stauto", false}, {"finalizar", true}, {"platform", Storage::PlatformName}});
}

void SFSLotto::onDraw(const Value& reply)
{
    if (!reply.Has("bolas")) throw std::runtime_error("a draw without balls");
    StoreBalances(reply);
    Table table;
    CopyReply(reply, WinKeys, table);
    CopyReply(reply, BallsKeys, table);
    CopyReply(reply, OfferKeys, table);
    table.Set("EBPrice", Price(reply, false));
    const Value& multiplied = reply["multi_prize_balls"];
    for (std::size_t i = 0; i < multiplied.Size(); ++i)
        if (int factor = multiplied[i]["multi"].Int(); factor == 2 || factor == 3)
            table.Set(factor == 2 ? "silveBall" : "goldBall", multiplied[i]["ball_index"].Int(-1));
    m_CurrentTotalWin = table["win"].Number();
    Events::Instance().Raise(events::ServerSpinEvent(std::move(table)));
    dispatchUserEvent();
}
