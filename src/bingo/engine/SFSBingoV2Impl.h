#pragma once
#include "bingo/engine/SFSBingoImpl.h"
#include "core/events/Rounds.h"
#include "gameserver/RoundOverEvent.h"
#include <optional>

// What the game servers want to see of a client: from `game_servers.json` in the player's folder, never from the code.
struct ClientKeys {
    ClientKeys();
    static ClientKeys& Instance() { return Service<ClientKeys>(); }
    std::string token, testPassword;
};

// The video bingo machines' way to their server. A command is sent, its reply comes as events. A theme that hears more
// derives from it and adds rows to the tables, or replies of its own.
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
    void callSimulate(); // the QA tools ask for their round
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
    void Expect(Answer answer); // throws when this isn't what was asked for
    void onSpin(const Value& reply);
    void TellDraw(const Value& reply);
    void TellBall(const Value& reply);
    void ReadDraw(events::DrawEvent& event, const Value& reply);
    void onChangeNumbers(const Value& reply);
    void onSelectNumber(const Value& reply);
    Table SpinKeys(int bet, int qtd, int card) const;

    int cardID = 0; // whose numbers the player has; goes with every spin
    Answer m_Asked = Answer::None;
    bool m_Guided = false;
};
