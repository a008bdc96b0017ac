#pragma once
#include "core/Events.h"
#include <vector>

// Replies and pushes of the game servers, and a few results of backend calls. Behind an event or above it: the keys that its table can
// have.
namespace events {

struct ServerChangeNumberEvent : GameEvent {
    using GameEvent::GameEvent;
}; // cardNumbers, markColumn, markNumbers, bellIndexes
struct ServerCollectActivityMessage : GameEvent {
    using GameEvent::GameEvent;
}; // messageId
struct ServerConfirmAgeEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerConnectionEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerConnectionLostEvent : GameEvent {
    using GameEvent::GameEvent;
}; // error, is_game_play, machine_type
struct ServerConnectionResumeEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerConnectionRetryEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerCreateClubEvent : GameEvent {
    using GameEvent::GameEvent;
}; // message, result
struct ServerDelayEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerDisconnectEvent : GameEvent {
    using GameEvent::GameEvent;
}; // currentWon, openRound, isLobby
struct ServerDonationEvent : GameEvent {
    using GameEvent::GameEvent;
}; // result, message
struct ServerEBErrorEvent : GameEvent {
    using GameEvent::GameEvent;
};

// number, isExtraBallPendding, isLast, EBPrice, savings, isMegaBallPending, puzzleSpinAmount, puzzleSpinTarget, win, FreeBallIndex,
// FreeEBBallIndexes, FreeBallIndexes, colorArray, zoduvaRazu, isWonWheel, bonusID, bombIndexes, bonusGame, magic_ball_pos, bonus,
// ball_collected,
// numbers, EBAmount, free, silveBall, goldBall, hat_bonus, music_bonus, triggered, bonus_over
struct ServerEBEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct ServerInternalError : GameEvent {
    using GameEvent::GameEvent;
}; // message
struct ServerJackpotUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
}; // jackpot_per_pattern, jackpot, switchBet, small_jackpot

// user_id, jackpot, jackpotWinAmount, gameID, jackpot_pattern, jackpot_double
struct ServerJackpotWinEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct ServerJoinTournament : GameEvent {
    using GameEvent::GameEvent;
}; // result, tournamentData, message, bet
struct ServerLevelRequestEvent : GameEvent {
    using GameEvent::GameEvent;
};

// bonuses, level, machine_id, level_before, level_after, loyalty_point_bonus, coins
struct ServerLevelUpUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
};

// balance, cardNumbers, cardQtd, cardID, jackpot, jackpot_min_bet, gameID, machineConfig, puzzleSpinAmount, puzzleSpinTarget, freeSpin,
// savings,
// buffWheel, buffs, small_jackpot, premiosPagos
struct ServerLoginEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct ServerLogoutEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerResponseEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerResponseTournamentArena : GameEvent {
    using GameEvent::GameEvent;
}; // tournaments
struct ServerRivozaRevezMiniGameSpinEvent : GameEvent {
    using GameEvent::GameEvent;
}; // over, prize, prizeIconIdx, iconIdx

// speed, current_value, bets, clubVO, clubEvents, coinsToPointsRate, level_coins_multi, smileIconPriceSetting, purchasedClubIcon,
// purchasedSmileIcon, messages, machine_type, tickets, next_ticket_milliseconds, history_draw, expectant_wheel_bonus, bet_bonus_base,
// user_bet_yesterday, consumed_tickets_today_array, bet_way_today_array, animal_card_bets_today_array, bets_today_array,
// called_wheel_today_array, triggered_draw_bonus_today_array, collected_draw_bonus_today_array, user_bets_array, bet_bonus_today_array,
// first_join
struct ServerRoomJoinEvent : GameEvent {
    using GameEvent::GameEvent;
};

// totalWin, RTT, mission_id, mission_value, missionTarget, happy_hour_bonus, happy_hour_min_bet, puzzle_piece_ids, puzzle_min_bet,
// puzzleSpinAmount, puzzleSpinTarget, freeSpin, missed_ebs, jackpot_min_bet, letters_collected, luckMulti, bonusRound,
// left_free_spin_amount
struct ServerRoundOverResponseEvent : GameEvent {
    using GameEvent::GameEvent;
};

// win, numbers, EBAmount, isExtraBallPendding, EBPrice, free, icons, red_envelope_jackpot, prize, won_pattern_index_bye_line, triggered,
// replaced_positions, double_free_spin_chips_price, puzzleSpinAmount, puzzleSpinTarget, won_patterns, savings, superLine,
// isMegaBallPending,
// silveBall, goldBall, number, isLast, lineWithPatterns, slotIconsToSet, posicoesArrayBonus, premiosPagosBonus, linhasHexa, ganhoBonus,
// figurasPremiadas, tipoBonus, linhasPremiadas, opcoesDobra, premiosPagos, aposta, dobraSorteio, opcoesBonus, ganhoDobra, monsterBonus,
// innerChange, outterChange, lineCount, modalList, monsterBonusWon, noOfSpins, multiplier
struct ServerSpinEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct ServerStartLogoutEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct ServerTournamentChargeEvent : GameEvent {
    using GameEvent::GameEvent;
}; // currentTreshold, threshold

// tournamentData, pending_round_id, tournamentName, mission_id, mission_value
struct ServerTournamentEndEvent : GameEvent {
    using GameEvent::GameEvent;
};

// tournamentData, gameIDs, total_duration, currentTreshold, threshold, eligible, fromLevel, toLevel, isGold, bet
struct ServerTournamentOnLogin : GameEvent {
    using GameEvent::GameEvent;
};

// tournamentData, gameIDs, total_duration, currentTreshold, threshold, eligible, fromLevel, toLevel, isGold, bet
struct ServerTournamentPreEvent : GameEvent {
    using GameEvent::GameEvent;
};

// tournamentData, gameIDs, total_duration, currentTreshold, threshold, eligible, fromLevel, toLevel, isGold, bet
struct ServerTournamentStartEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct ServerTournamentUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
}; // tournamentData

// tournamentData, gameIDs, total_duration, currentTreshold, threshold, eligible, fromLevel, toLevel, isGold, bet
struct ServerTournamentUserLevelUp : GameEvent {
    using GameEvent::GameEvent;
};

struct ServerUpdateClubEventInLobby : GameEvent {
    using GameEvent::GameEvent;
    explicit ServerUpdateClubEventInLobby(std::vector<int> clubEventMachineList) : m_ClubEventMachineList(std::move(clubEventMachineList))
    {}

    std::vector<int> m_ClubEventMachineList; // ids of the machines that have a club event
};

struct ServerUpdateJackpotInLobby : GameEvent {
    using GameEvent::GameEvent;
}; // jackpots
struct ServerUpdateLeaguePoint : GameEvent {
    using GameEvent::GameEvent;
}; // win
struct ServerUpdateSeasonInfo : GameEvent {
    using GameEvent::GameEvent;
};

// isMultiplayer, balance, balance_before, daily_bonus, level, loyalty_coins, bonus, type, level_before, level_after, donation,
// today_donation,
// league_points, userID, isVideoBingo
struct ServerUserUpdateEvent : GameEvent {
    using GameEvent::GameEvent;

    // true for a balance update made locally by the daily wheel from its own result; the chip balance label ignores such updates
    bool usefake = false;
};

// buffValue, buffDices, buffPos, state, double, roll_again_price, double_buff_rounds_price, buffMaxValue, markColumn, markNumbers,
// mission_id,
// mission_value
struct ServerZoduruvozoReceiveBuffEvent : GameEvent {
    using GameEvent::GameEvent;
};

// history, isMember, clubLevels, createCoins, guardDays, clubIconPriceSetting, purchasedClubIcon, purchasedSmileIcon
struct ServerZoneJoinEvent : GameEvent {
    using GameEvent::GameEvent;
};

}
