#pragma once
#include "core/Events.h"
#include <string>

// How a line to a game server fares.
namespace events {

struct ServerConnectionEvent : GameEvent {};
struct ServerConnectionResumeEvent : GameEvent {};
struct ServerConnectionRetryEvent : GameEvent {};
struct ServerDelayEvent : GameEvent {};
struct ServerDisconnectEvent : GameEvent {
    explicit ServerDisconnectEvent(bool lobby) : isLobby(lobby) {}
    bool isLobby; // it was the lobby's line
};
struct ServerResponseEvent : GameEvent {};
struct ServerInternalError : GameEvent {
    explicit ServerInternalError(std::string message = {}) : message(std::move(message)) {}
    std::string message; // why the server refuses
};
// speed, current_value, bets, clubVO, clubEvents, coinsToPointsRate, level_coins_multi, smileIconPriceSetting, purchasedClubIcon,
// purchasedSmileIcon, messages, machine_type, tickets, next_ticket_milliseconds, history_draw, expectant_wheel_bonus, bet_bonus_base,
// user_bet_yesterday, consumed_tickets_today_array, bet_way_today_array, animal_card_bets_today_array, bets_today_array,
// called_wheel_today_array, triggered_draw_bonus_today_array, collected_draw_bonus_today_array, user_bets_array, bet_bonus_today_array,
// first_join
struct ServerRoomJoinEvent : TableEvent {
    using TableEvent::TableEvent;
};
// history, isMember, clubLevels, createCoins, guardDays, clubIconPriceSetting, purchasedClubIcon, purchasedSmileIcon
struct ServerZoneJoinEvent : TableEvent {
    using TableEvent::TableEvent;
};
struct MultiplayerRoomInit : GameEvent {};

}
