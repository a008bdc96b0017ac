#pragma once
#include "gameserver/SFSServer.h"

// The lobby's own line: live jackpots, club events and lottery tickets for the tiles, and the list of tournaments. Whatever goes wrong, it
// closes quietly.
class SFSLobby final : public SFSServer {
public:
    SFSLobby();
    void CallJackpotInLobby(std::int64_t clubID) { Send("login_lobby", Table{{"club_id", clubID}}); } // 0: in no club
    void CallUpdateUserTicket() { Send("update_user_ticket"); }

private:
    void onLogin() override;
    // The list of tournaments is the only answer that it waits for.
    bool IsNews(std::string_view cmd) const override { return cmd != "getTournamentArena"; }
    void OnJackpots(const Value& reply);
    void OnClubEvent(const Value& reply);
    void OnTickets(const Value& reply);
};
