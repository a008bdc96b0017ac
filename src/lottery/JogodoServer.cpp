#include "lottery/JogodoServer.h"
#include <algorithm>
#include <stdexcept>

JogodoServer::JogodoServer(const Heard& heard) : RoomClient({.zone = "AnimalGameZone", .room = "AnimalGameRoom"})
{
    struct Reply {
        const char* name;
        std::vector<const char*> needs;
    };
    for (const Reply& reply : {Reply{"collect_ticket", {}}, {"consume_time_after_watch_ads", {"next_ticket_milliseconds"}},
             {"use_tickets", {"tickets", "next_ticket_milliseconds"}}, {"call_wheel", {"wheel_bonus"}}, {"call_bet", {"bet_way"}},
             {"collect_bonus", {"bonus", "coins"}}, {"draw", {}}, {"erro", {}}})
        On(reply.name, [this, heard, reply](const Value& keys) {
            if (std::ranges::all_of(reply.needs, [&](const char* key) { return bool(keys[key]); })) return heard(reply.name, keys);
            if (client().Counts()) throw std::runtime_error("a reply without its keys"); // it is asked for again
            heard("erro", Table());
        });
    On("on_user_join_room", [this, heard](const Value& keys) {
        heard("on_user_join_room", keys);
        RoomJoined(keys);
    });
}

void JogodoServer::CallBetReq(const lottery::BetSheet& sheet, int game)
{
    Table keys{{"bet_way", int(sheet.Way())}};
    List bars;
    std::vector<std::string> texts;
    for (const lottery::Bar& bar : sheet.Bars()) {
        if (sheet.Way() == lottery::BetWay::Animal) bars.push_back(Value::ArrayOf(std::vector<std::int32_t>(bar.begin(), bar.end())));
        else texts.push_back(lottery::Written(bar));
    }
    if (sheet.Way() == lottery::BetWay::Animal) keys.Set("animal_card_bets", std::move(bars));
    else keys.Set("bets", Value::ArrayOf(std::move(texts)));
    keys.Set("animal_game_id", game);
    CallRoom("call_bet", std::move(keys));
}

Value JogodoServer::Games() const
{
    auto room = GetRoom();
    return room ? (*room)["animal_game_list"] : Value();
}
