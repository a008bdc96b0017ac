#pragma once
#include "core/Events.h"
#include "gameserver/RoundOverEvent.h"
#include "gameserver/RoundServer.h"
#include <string>
#include <vector>

namespace events {

struct SuperPokerOnHalfPrize : GameEvent {
    explicit SuperPokerOnHalfPrize(bool result) : Result(result) {}
    bool Result; // true: half of the win is safe
};
struct SuperPokerOnSelectColor : GameEvent {
    SuperPokerOnSelectColor(bool result, double prize) : Result(result), Prize(prize) {}
    bool Result;  // true: it was the right colour
    double Prize; // the new win
};
struct SuperPokerOnBuyedPokerLock : GameEvent {
    SuperPokerOnBuyedPokerLock(bool result, std::string message) : Result(result), Message(std::move(message)) {}
    bool Result;
    std::string Message; // the reason, if it was refused
};

}

// The connection of video poker. A round can have many deals, so only its end closes it.
class SFSSuperPokerImpl final : public RoundServer {
public:
    explicit SFSSuperPokerImpl(int gameID);

    void CallSpin(int bet, const std::vector<int>& lockedCards) { Deal("solicitajogada", bet, lockedCards); }
    void CallFreeSpin(int bet, const std::vector<int>& lockedCards) { Deal("free_spin", bet, lockedCards); }
    void CallBuyPokerLock() { callSFS("lock_poker_card"); }
    void CallHalfPrize() { callSFS("half_bet"); }
    void CallSelectColor() { callSFS("open_box"); } // the chosen colour isn't sent; the server only tells whether it was right

private:
    void onJoinRoom() override;
    void OnMachineLogin(const Value& reply) override;
    void OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply) override;
    void Deal(std::string_view command, int bet, const std::vector<int>& lockedCards);
    void onDeal(const Value& reply);
    void onRefusal(const Value& reply);
    bool m_Dealt = false; // the present round has cards on the table
};
