#pragma once
#include "gameserver/RoundServer.h"
#include <vector>

// The line of the digit lottery.
class SFSLotto final : public RoundServer {
public:
    explicit SFSLotto(int gameID);

    void CallSpin(const std::vector<int>& digits); // the digits of all cards. Does nothing while a round runs
    void CallCollectRound() { AskRoundOver("creditar", Table()); }
    void CallRoundOver() override;

private:
    void onJoinRoom() override;
    void OnMachineLogin(const Value& reply) override;
    void onDraw(const Value& reply);
};
