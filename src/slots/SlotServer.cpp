#include "slots/SlotServer.h"
#include "core/events/Rounds.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "slots/SmallJackpot.h"
#include <algorithm>
#include <stdexcept>

std::string LinesAsText(const std::vector<int>& lines, int count)
{
    std::uint32_t bits = 1u << count;
    for (int line : lines)
        if (line >= 1 && line <= count) bits |= 1u << (count - line);
    std::string text;
    for (; bits; bits >>= 4) text.insert(text.begin(), "0123456789abcdef"[bits & 15]);
    return text;
}

SlotServer::SlotServer(const slots::Machine& machine) : RoundServer(machine.id), m_Machine(machine)
{
    On(V3() ? "respostajogada" : "jogada", &SlotServer::onSpin);
    On("respostafinaliza", [this](const Value& reply) { onRoundOverResponse(reply); });
    On("smallerJackpotWin", &SlotServer::onSmallJackpot);
}

// Commands

void SlotServer::onJoinRoom()
{
    if (V3()) callSFS("login", Table{{"tipo", "jogar"}, {"token", ""}, {"version", VERSION}});
    else callSFS("iniciar");
    Events::Instance().Raise(events::ServerRoomJoinEvent());
}

void SlotServer::Ask(std::string_view command, int bet, const std::vector<int>& lines, slots::Machine::Spins kind)
{
    if (!StartSpin()) return;
    const Value stake = std::max(bet, 1), index = Storage::Instance().CurrentBetIndex;
    if (V3())
        return callSFS(command,
            Table{{"platform", Storage::PlatformName}, {"aposta", stake}, {"linhas", LinesAsText(lines, int(m_Machine.lines.size()))},
                {"bet_index", index}});
    Table keys{{"qtd", std::int8_t(1)}, {"aposta", stake}};
    if (m_Machine.tellsLines >= kind) keys.Set("lines", Value::ArrayOf(m_Machine.chosenLines ? lines : std::vector<int>()));
    keys.Set("bet_index", index);
    keys.Set("platform", Storage::PlatformName);
    callSFS(command, std::move(keys));
}

void SlotServer::CallRoundOver()
{
    if (V3()) AskRoundOver("finalizajogada", Table{{"platform", Storage::PlatformName}});
    else RoundServer::CallRoundOver();
}

void SlotServer::Hear(std::string reply, std::function<void(const Value&)> then)
{
    On(std::move(reply), [this, then = std::move(then)](const Value& keys) {
        StoreProgress(keys);
        then(keys);
        dispatchUserEvent();
    });
}

// Replies

void SlotServer::OnMachineLogin(const Value& reply)
{
    events::ServerLoginEvent event = TakeLogin(reply);
    m_Jackpot = reply[V3() ? "acumulado1" : "acumulado"].Number();
    if (!reply.Has("jackpot_per_pattern")) event.jackpot = GetShowJackpot();
    event.small_jackpot = reply["smallerJackpot"].As<double>();
    event.cardNumbers = Bytes(reply, "numeros"); // some have a bingo card beside the reels
    event.cardQtd = 1;
    Events::Instance().Raise(event);
    if (reply.Has("jackpot_per_pattern")) OnJackpotUpdate(reply);
}

// Where each bet wins the whole pot, the sign doesn't change with the bet.
double SlotServer::GetShowJackpot() const
{
    const slots::Jackpot* pot = m_Machine.FindJackpot("large");
    return pot && pot->whole ? m_Jackpot : RoundServer::GetShowJackpot();
}

void SlotServer::OnJackpotUpdate(const Value& reply)
{
    events::ServerJackpotUpdateEvent event;
    const Value& pools = reply["jackpot_per_pattern"];
    for (std::size_t i = 0; i < pools.Size(); ++i) event.jackpot_per_pattern[pools[i]["pattern"].Text()] = pools[i]["pool"].Number();
    if (!pools) {
        m_Jackpot = reply["acumulado"].Number(m_Jackpot);
        event.jackpot = GetShowJackpot();
        event.small_jackpot = reply["smallerJackpot"].As<double>();
    }
    Events::Instance().Raise(event);
}

void SlotServer::onSpin(const Value& reply)
{
    if (!reply.Has(V3() ? "figuras" : "icons")) throw std::runtime_error("a spin without icons");
    StoreProgress(reply);
    events::ServerSpinEvent event;
    event.win = Read<double>(reply, "ganho");
    if (V3()) event.ganhoBonus = Read<double>(reply, "ganhoBonus");
    m_CurrentTotalWin = event.win + event.ganhoBonus;
    event.icons = Ints(reply, V3() ? "figuras" : "icons");
    event.reply = reply;
    Events::Instance().Raise(event);
    dispatchUserEvent();
}

void SlotServer::OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply)
{
    event.totalWin += reply["ganhoBonus"].Number();
}

void SlotServer::onSmallJackpot(const Value& reply)
{
    if (reply["user_id"].Text() != Storage::Instance().UserID.Get()) return;
    Events::Instance().Raise(events::ServerSmallJackpotWinEvent(reply["jackpot"].Number()));
}
