#pragma once
#include "core/Events.h"
#include <string>

// The airplane game. Behind an event or above it: the keys that its table can have.
namespace events {

struct AirplaneLeaveEvent : GameEvent { using GameEvent::GameEvent; };
struct ResetAllBetsPrefabEvent : GameEvent { using GameEvent::GameEvent; };
struct SendBetErrorMessage : GameEvent { using GameEvent::GameEvent; };

struct SendDelayErrorMessage : GameEvent {
    using GameEvent::GameEvent;
    explicit SendDelayErrorMessage(std::string error_) : error(std::move(error_)) {}

    std::string error;                          // text of the delay error
};

struct SetBetButtonDisableEvent : GameEvent { using GameEvent::GameEvent; };

struct UpdateAutoCashOutDataEvent : GameEvent {
    using GameEvent::GameEvent;
    UpdateAutoCashOutDataEvent(int bet, std::string uUid, bool isAutoCash_) : Bet(bet), UUid(std::move(uUid)), isAutoCash(isAutoCash_) {}

    int Bet = 0;                                // bet of the entry
    std::string UUid;                           // id of the bet
    bool isAutoCash = false;                    // automatic cash-out switched on
};

struct UpdateBetDataEvent : GameEvent {
    using GameEvent::GameEvent;
    UpdateBetDataEvent(int bet, bool prebet, std::string userID, std::string uUid, int freeCard, std::string name, int betIndex)
        : Bet(bet), Prebet(prebet), UserID(std::move(userID)), UUid(std::move(uUid)), FreeCard(freeCard), Name(std::move(name)), BetIndex(betIndex) {}

    int Bet = 0;                                // bet amount (game-server "bet")
    bool Prebet = false;                        // "pre_bet" of the bet
    std::string UserID;                         // player ("user_id")
    std::string UUid;                           // id of the bet ("uuid")
    int FreeCard = 0;                           // "free_card" of the bet
    std::string Name;                           // player's name ("name"); an empty name becomes "Guest" followed by the last four characters of the user id
    int BetIndex = 0;                           // bet slot ("bet_index")
};

struct UpdateBingoValueDataEvent : GameEvent {
    using GameEvent::GameEvent;
    UpdateBingoValueDataEvent(std::string roundID, int roundSecondTime, float bingoValue)
        : RoundID(std::move(roundID)), RoundSecondTime(roundSecondTime), BingoValue(bingoValue) {}

    std::string RoundID;                        // id of the current flight (room variable)
    int RoundSecondTime = 0;                    // elapsed time of the flight (room variable "roundMillisecondTime")
    float BingoValue = 0;                       // current multiplier value
};

struct UpdateCashOutDataEvent : GameEvent {
    using GameEvent::GameEvent;
    UpdateCashOutDataEvent(int bet, std::string uUid, double bingoPrize, double exceptedBingoValue, std::string userID, std::string name)
        : Bet(bet), UUid(std::move(uUid)), BingoPrize(bingoPrize),
          ExceptedBingoValue(exceptedBingoValue), UserID(std::move(userID)), Name(std::move(name)) {}

    int Bet = 0;                                // bet cashed out ("bet")
    std::string UUid;                           // id of the bet ("uuid")
    double BingoPrize = 0;                      // prize paid ("bingo_prize")
    double ExceptedBingoValue = 0;              // multiplier at cash-out ("expected_bingo_value")
    std::string UserID;                         // player ("user_id")
    std::string Name;                           // player's name, with the same rule for an empty name as UpdateBetDataEvent
};

struct UpdateCoinBalanceViewEvent : GameEvent {
    using GameEvent::GameEvent;
    UpdateCoinBalanceViewEvent(double coins, bool sound_) : Coins(coins), sound(sound_) {}

    double Coins = 0;                           // balance to show
    bool sound = false;                         // play the balance sound
};

struct UpdateCountDownEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit UpdateCountDownEvent(int countDownValue) : CountDownValue(countDownValue) {}

    int CountDownValue = 0;                     // value of the room variable "countDown"
};

struct UpdateRoomVariableEvent : GameEvent { using GameEvent::GameEvent; };
struct UpdateUserBetsDataEvent : GameEvent { using GameEvent::GameEvent; };  // user_bets

}
