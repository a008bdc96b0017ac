#pragma once
#include "gameserver/RoundOverEvent.h"
#include "gameserver/RoundServer.h"
#include "rules/slots/Machine.h"

// A slot machine's way to its server: one client that speaks both dialects, as the machine's file says. Replies come as events. What
// only one game tells lies in the event's `reply`, as it came: e.reply["amount_by_bet"].
class SlotServer : public RoundServer {
    using Spins = slots::Machine::Spins;

public:
    explicit SlotServer(const slots::Machine& machine);

    // Both do nothing while a round runs. `lines`: those that are played, from 1
    void CallSpin(int bet, const std::vector<int>& lines) { Ask("solicitajogada", bet, lines, Spins::Paid); }
    void CallFreeSpin(int bet, const std::vector<int>& lines) { Ask(V3() ? "solicitajogada" : "free_spin", bet, lines, Spins::All); }
    void CallRoundOver() override;
    double GetShowJackpot() const override;
    void CallPosition() { Send("solicitaregistra", Table{{"posicao", 1}}); } // without an answer

    // Sends a command that only one game knows, and registers what happens with a reply. Balances in an answer are taken over first.
    void Call(std::string_view command, Value keys = Table()) { callSFS(command, std::move(keys)); }
    void Hear(std::string reply, std::function<void(const Value&)> then);

protected:
    bool IsNews(std::string_view cmd) const override { return cmd == "smallerJackpotWin" || RoundServer::IsNews(cmd); }
    void onJoinRoom() override;
    void OnMachineLogin(const Value& reply) override;
    void OnJackpotUpdate(const Value& reply) override;
    void OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply) override;

private:
    void Ask(std::string_view command, int bet, const std::vector<int>& lines, Spins kind);
    void onSpin(const Value& reply);
    void onSmallJackpot(const Value& reply);
    bool V3() const { return m_Machine.dialect == slots::Machine::Dialect::V3; }

    const slots::Machine& m_Machine;
};

// How V3 writes the lines: a bit for each, the first one highest, in hexadecimal with a 1 in front.
std::string LinesAsText(const std::vector<int>& lines, int count);
