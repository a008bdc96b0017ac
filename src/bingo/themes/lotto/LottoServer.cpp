#include "bingo/themes/lotto/LottoServer.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "core/events/Rounds.h"
#include "gameserver/LineEvents.h"
#include <algorithm>
#include <stdexcept>

namespace {
constexpr int Cards = 4; // the server wants to be told with each draw
}

SFSLotto::SFSLotto(int gameID) : RoundServer(gameID) { On("jogada", &SFSLotto::onDraw); }

void SFSLotto::onJoinRoom()
{
    callSFS("iniciar", Table{{"tipo", "jogar"}, {"token", ClientKeys::Instance().token}, {"version", VERSION}});
    Events::Instance().Raise(events::ServerRoomJoinEvent());
}

void SFSLotto::OnMachineLogin(const Value& reply) { TellLogin(reply); }

void SFSLotto::CallSpin(const std::vector<int>& digits)
{
    if (!StartSpin()) return;
    // The server insists on five zeros under a key without a name.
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
    StoreProgress(reply);
    events::ServerSpinEvent event;
    event.win = m_CurrentTotalWin = Read<double>(reply, "ganho");
    event.numbers = Bytes(reply, "bolas");
    event.reply = reply;
    Events::Instance().Raise(event);
    dispatchUserEvent();
}
