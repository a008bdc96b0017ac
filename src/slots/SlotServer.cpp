#include "slots/SlotServer.h"
#include "core/events/Server.h"
#include "slots/SmallJackpot.h"
#include <algorithm>
#include <stdexcept>

namespace {

constexpr ReplyKey SpinKeys[] = {
    {"ganho", "win", Kind::Double, When::Always},
    {"icons", "icons", Kind::Ints, When::Always},
    {"won_patterns_index", "won_patterns", Kind::Ints, When::Always},
};
constexpr ReplyKey V3SpinKeys[] = {
    {"ganho", "win", Kind::Double, When::Always},
    {"figuras", "icons", Kind::Ints, When::Always},
    {"linhasPremiadas", "won_lines", Kind::Ints, When::Always},
    {"figurasPremiadas", "figurasPremiadas", Kind::Ints, When::Always},
    {"tipoBonus", "tipoBonus", Kind::Int, When::Always},
    {"ganhoBonus", "ganhoBonus", Kind::Double, When::Always},
    {"posicoesArrayBonus", "posicoesArrayBonus", Kind::Ints, When::Always},
    {"premiosPagosBonus", "premiosPagosBonus"},
    {"monsterBonus", "monsterBonus", Kind::Bool},
    {"innerChange", "innerChange", Kind::Int},
    {"outterChange", "outterChange", Kind::Int},
    {"lineCount", "lineCount", Kind::Int},
    {"modalList", "modalList", Kind::Ints},
    {"monsterBonusWon", "monsterBonusWon", Kind::Double},
    {"noOfSpins", "noOfSpins", Kind::Int},
    {"multiplier", "multiplier", Kind::Int},
    {"puzzle_spin_amount", "puzzleSpinAmount", Kind::Int},
    {"puzzle_spin_target", "puzzleSpinTarget", Kind::Int},
};

// [{"pattern": "i7i7i7", "pool": 12.5}] -> {"i7i7i7": 12.5}
Value ByPattern(const Value& rows, std::string_view key)
{
    Table table;
    for (std::size_t i = 0; i < rows.Size(); ++i) table.Set(rows[i]["pattern"].Text(), rows[i][key].Number());
    return table;
}

}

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
    Events::Instance().Raise(events::ServerRoomJoinEvent(Table()));
}

void SlotServer::Ask(std::string_view command, int bet, const std::vector<int>& lines)
{
    if (!StartSpin()) return;
    int count = int(m_Machine.lines.size());
    Table keys{{"aposta", std::max(bet, 1)}, {"bet_index", Storage::Instance().CurrentBetIndex}, {"platform", Storage::PlatformName}};
    if (V3()) {
        keys.Set("linhas", LinesAsText(lines, count));
    } else {
        keys.Set("qtd", std::int8_t(1));
        if (m_Machine.chosenLines) keys.Set("lines", Value::ArrayOf(lines));
    }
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
        StoreBalances(keys);
        then(keys);
        dispatchUserEvent();
    });
}

// Replies

void SlotServer::OnMachineLogin(const Value& reply)
{
    Table table = TakeLogin(reply);
    table.Set("balance", reply["creditos"].Number());
    m_Jackpot = reply[V3() ? "acumulado1" : "acumulado"].Number();
    if (reply.Has("jackpot_per_pattern")) {
        table.Set("minBets", ByPattern(reply["jackpot_min_bet_by_pattern"], "min_bet"));
        table.Set("jackpotRatios", ByPattern(reply["jackpot_ratio_by_pattern"], "ratio"));
        table.Set("maxPools", ByPattern(reply["max_jackpot_by_pattern"], "max"));
    } else {
        table.Set("jackpot", m_Jackpot);
    }
    if (reply.Has("smallerJackpot")) table.Set("small_jackpot", reply["smallerJackpot"].Number());
    if (reply.Has("numeros")) { // there's a bingo card beside the reels
        table.Set("cardNumbers", ReadReply(reply, "numeros", Kind::Bytes));
        table.Set("cardQtd", 1);
    }
    table.Set("reply", reply);
    Events::Instance().Raise(events::ServerLoginEvent(std::move(table)));
    if (reply.Has("jackpot_per_pattern")) OnJackpotUpdate(reply);
}

void SlotServer::OnJackpotUpdate(const Value& reply)
{
    if (reply.Has("jackpot_per_pattern"))
        return Events::Instance().Raise(
            events::ServerJackpotUpdateEvent(Table{{"jackpot_per_pattern", ByPattern(reply["jackpot_per_pattern"], "pool")}}));
    m_Jackpot = reply["acumulado"].Number(m_Jackpot);
    Table table{{"jackpot", GetShowJackpot()}};
    if (reply.Has("smallerJackpot")) table.Set("small_jackpot", reply["smallerJackpot"].Number());
    Events::Instance().Raise(events::ServerJackpotUpdateEvent(std::move(table)));
}

void SlotServer::onSpin(const Value& reply)
{
    if (!reply.Has(V3() ? "figuras" : "icons")) throw std::runtime_error("a spin without icons");
    StoreBalances(reply);
    Table table;
    CopyReply(reply, V3() ? std::span<const ReplyKey>(V3SpinKeys) : SpinKeys, table);
    m_CurrentTotalWin = table["win"].Number() + table["ganhoBonus"].Number();
    if (const Value& byLine = reply["won_pattern_index_bye_line"]; byLine.IsList()) {
        Value patterns = Table(); // a line that is named twice keeps its first pattern
        std::vector<int> lines;
        for (std::size_t i = 0; i < byLine.Size(); ++i) {
            lines.push_back(byLine[i]["line"].Int());
            if (std::string line = std::to_string(lines.back()); !patterns.Has(line)) patterns.Set(line, byLine[i]["pattern_id"].Int());
        }
        table.Set("lineWithPatterns", std::move(patterns));
        table.Set("won_lines", Value::ArrayOf(std::move(lines)));
    }
    table.Set("reply", reply);
    Events::Instance().Raise(events::ServerSpinEvent(std::move(table)));
    dispatchUserEvent();
}

void SlotServer::OnRoundOverExpand(Table& event, const Value& reply)
{
    event.Set("reply", reply);
    if (reply.Has("ganhoBonus")) event.Set("totalWin", reply["ganho"].Number() + reply["ganhoBonus"].Number());
}

void SlotServer::onSmallJackpot(const Value& reply)
{
    if (reply["user_id"].Text() != Storage::Instance().UserID.Get()) return;
    Events::Instance().Raise(events::ServerSmallJackpotWinEvent(
        Table{{"user_id", reply["user_id"]}, {"jackpot", reply["jackpot"].Number()}, {"gameID", GameID()}}));
}
