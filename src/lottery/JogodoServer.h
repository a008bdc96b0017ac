#pragma once
#include "gameserver/RoomClient.h"
#include "rules/lottery/BetSheet.h"

// The connection of the animal lottery to its room. Replies go to the lottery alone, as they come.
class JogodoServer final : public RoomClient {
public:
    using Heard = std::function<void(const std::string& reply, const Value& keys)>;
    explicit JogodoServer(const Heard& heard);

    void CallCollectTickets() { CallRoom("collect_ticket"); }
    void CallConsumeAds() { CallRoom("consume_time_after_watch_ads"); }
    void CallUseTickets(int tickets, int game) { CallRoom("use_tickets", {{"used_tickets", tickets}, {"animal_game_id", game}}); }
    void CallWheel(int game) { CallRoom("call_wheel", {{"animal_game_id", game}}); }
    void CallBetReq(const lottery::BetSheet& sheet, int game);
    void CallCollectBonus(int game) { CallRoom("collect_bonus", {{"animal_game_id", game}}); }

    Value Games() const; // the games, and when each is drawn

protected:
    bool IsNews(std::string_view cmd) const override { return cmd == "draw"; }
};
