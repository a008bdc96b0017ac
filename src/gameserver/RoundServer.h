#pragma once
#include "gameserver/ReplyKeys.h"
#include "gameserver/SFSServer.h"
#include <span>

// The line of a game that is played in rounds: bingo, slots, poker, lotto. Balances, missions, happy hours, puzzles and free spins
// come alike in all their replies and are read here; a family adds its own keys.
class RoundServer : public SFSServer {
public:
    explicit RoundServer(int gameID);
    virtual void CallRoundOver() { AskRoundOver("executado", Table{{"finalizar", true}}); } // all is shown: the round may end

protected:
    virtual void OnRoundOverExpand(Table& /*event*/, const Value& /*reply*/) {} // the family's keys of a round's end
    virtual void onRoundOverResponse(const Value& reply);
    void AskRoundOver(std::string_view cmd, Table keys);
    void ExpectRoundOver(); // its end has been asked for
    bool ExpectsRoundOver() const { return m_RoundOverSent >= 0; }
    Table TakeLogin(const Value& reply);                                // what the logins of all these games tell
    void TellLogin(const Value& reply, std::span<const ReplyKey> keys); // of a game with one jackpot: that, and its own keys
    static void StoreBalances(const Value& reply);                      // what the reply doesn't tell stays
    static void CopyGifts(const Value& reply, Table& table);            // puzzles and free spins: at the start and at each round's end

    // A reply that is one event: its keys are copied. Balances in it are stored first.
    template<class E> void Forward(std::string cmd, std::span<const ReplyKey> keys)
    {
        On(std::move(cmd), [keys](const Value& reply) {
            StoreBalances(reply);
            Table table;
            CopyReply(reply, keys, table);
            Events::Instance().Raise(E(std::move(table)));
        });
    }

private:
    double m_RoundOverSent = -1;
};
