#pragma once
#include "bingo/engine/SFSBingoImpl.h"
#include "core/events/Rounds.h"
#include "gameserver/RoundOverEvent.h"
#include <optional>

// Keys that the game servers ask a client for. They come from `game_servers.json` in the player's folder and never stand in the code.
struct ClientKeys {
    ClientKeys();
    static ClientKeys& Instance() { return Service<ClientKeys>(); }
    std::string token, testPassword;
};

// The line of the video bingo machines. It sends commands and turns replies into events. A theme whose server says more derives from it.
class SFSBingoV2Impl : public SFSBingoImpl {
public:
    explicit SFSBingoV2Impl(int gameID);

    void CallSpin(int bet, int qtd) override;
    void CallSpinWithLuckyCard(int bet, int qtd, int cardID);
    void callGetEB() override { AskFor(Answer::Ball, "solicitajogada"); }
    void CallRoundOver() override;
    void callCollectCredits() override { AskRoundOver("creditar", {}); }
    void callChangeNumbers() override { AskFor(Answer::Numbers, "solicitanumeros"); }
    virtual void callBonusGameSpin(int bet) { callSFS("bonusGame", Table{{"bet", bet}}); }
    void CallBonusOver() override { callSFS("bonus_over"); }
    void callSelectNumber(int number) { callSFS("select_num_handler", Table{{"selectedBallNum", number}}); }
    void CallSelectMagicBallNumber(int number) override;
#ifndef NDEBUG
    void callSimulate(); // for the QA tools
#endif

    bool Guided() const override { return m_Guided; }

protected:
    void onJoinRoom() override;
    void OnMachineLogin(const Value& reply) override;
    // For servers that say what all machines tell in words of their own. What only one game tells needs nothing here: it's in event.reply.
    virtual void OnSpinResponseExpand(events::DrawEvent& /*event*/, const Value& /*reply*/) {}
    void OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply) override;
    virtual void onSelectMagicBall(const Value& reply);
    virtual void OnCallBonusOver(const Value& /*reply*/) {}

    enum class Answer : std::uint8_t { None, Draw, Ball, Numbers };
    void AskFor(Answer answer, std::string_view cmd, Table keys = {});

private:
    void Expect(Answer answer); // throws when the machine has asked for something else
    void onSpin(const Value& reply);
    void TellDraw(const Value& reply);
    void TellBall(const Value& reply);
    void ReadDraw(events::DrawEvent& event, const Value& reply);
    void onChangeNumbers(const Value& reply);
    void onSelectNumber(const Value& reply);
    Table SpinKeys(int bet, int qtd, int card) const;

    int cardID = 0; // the cards that the player has; goes with every spin
    Answer m_Asked = Answer::None;
    bool m_Guided = false;
};
