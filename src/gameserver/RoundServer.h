#pragma once
#include "gameserver/LoginEvent.h"
#include "gameserver/ReplyKeys.h"
#include "gameserver/RoundOverEvent.h"
#include "gameserver/SFSServer.h"
#include <span>

// The line of a game that is played in rounds: bingo, slots, poker, lotto. Balances, missions, happy hours, puzzles and free spins
// come alike in all their replies and are read here; a family adds what it knows.
class RoundServer : public SFSServer {
public:
    explicit RoundServer(int gameID);
    // Tells the server that the player has seen all of the round.
    virtual void CallRoundOver() { AskRoundOver("executado", Table{{"finalizar", true}}); }

protected:
    bool IsAnswered(std::string_view cmd) const override { return cmd != "bonus_over"; }
    virtual void OnRoundOverExpand(events::ServerRoundOverResponseEvent& /*event*/, const Value& /*reply*/) {} // what the family adds
    virtual void onRoundOverResponse(const Value& reply);
    void AskRoundOver(std::string_view cmd, Table keys);
    void ExpectRoundOver() { m_ExpectsRoundOver = true; } // call it when the end of the round was asked for
    bool ExpectsRoundOver() const { return m_ExpectsRoundOver; }
    events::ServerLoginEvent TakeLogin(const Value& reply); // what the logins of all these games tell
    void TellLogin(const Value& reply);                     // for games that add nothing but one jackpot
    static void StoreProgress(const Value& reply); // keeps balances, experience, and the rounds that count towards a piece of the puzzle
    static void ReadNews(const Value& reply, MachineNews& news);

private:
    bool m_ExpectsRoundOver = false;
};
