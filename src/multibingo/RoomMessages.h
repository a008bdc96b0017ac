#pragma once
#include "core/Events.h"
#include "multibingo/PowerupType.h"
#include "rules/rooms/Cards.h"
#include <map>
#include <optional>

// The events of the live bingo rooms. A user is a table as in gameserver/RoomEvents.h.
namespace multibingo {

// A round of Blackout that the player has played, with the award that waits for him.
struct RoundVO {
    std::string ID, CreateAt;
    bool Collected = false;
    rooms::CardPrice::CurrencyType CoinsType = rooms::CardPrice::coin;
    double Award = 0;
};
const Fields<RoundVO>& FieldsOf(RoundVO*);

// The points of one racer in a round of Blackout, and what he got them for.
struct RankUser {
    std::string UserID;
    int Points = 0, MarkNum = 0, FastMarkBonus = 0, Bingo = 0, MultiBingo = 0, DoubleBonus = 0, Penalties = 0;
    bool SelfRoundOver = false, IsMe = false;
    double Award = 0;
    rooms::CardPrice::CurrencyType CoinsType = rooms::CardPrice::coin; // of the award
};
const Fields<RankUser>& FieldsOf(RankUser*);

}

namespace events {

using multibingo::PowerupType;

// The room
struct MultiplayerCountDown : GameEvent {
    explicit MultiplayerCountDown(int seconds_) : seconds(seconds_) {}
    int seconds;
};
struct MultiplayerOutOfStep : GameEvent {}; // the server knows more than the game, and tells it to whoever comes in
struct MultiplayerCountCard : GameEvent {
    MultiplayerCountCard(int cards_, int users_) : cards(cards_), users(users_) {}
    int cards, users; // the cards and the players of the coming round
};
struct MultiplayerCountBingo : GameEvent {
    explicit MultiplayerCountBingo(int bingos_) : bingos(bingos_) {}
    int bingos; // bingos that can still be won
};
struct MultiPatterBingoCount : GameEvent {
    struct Left {
        int winCount = 0;
        float value = 0;
    };
    std::map<std::string, Left> patterns;
};
struct MultiplayerSpinBall : GameEvent {
    explicit MultiplayerSpinBall(std::vector<int> balls_) : balls(std::move(balls_)) {}
    std::vector<int> balls; // all balls of the round so far
};
struct GamePatternUpdate : GameEvent {};
struct CardPricesUpdateEvent : GameEvent {
    std::vector<rooms::CardPrice> cardPrices;
};

// The player's cards
struct MultiplayerGiveCard : GameEvent {
    std::vector<rooms::CardVO> cards;
    int multiplier = 1;
};
struct MultiplayerExistCard : GameEvent { // the player comes back and has bought these before
    MultiplayerExistCard(int amount_, int multiplier_) : amount(amount_), multiplier(multiplier_) {}
    int amount, multiplier;
};
struct MultiplayerResponseBuyCard : GameEvent {
    explicit MultiplayerResponseBuyCard(bool success) : isSuccess(success) {}
    bool isSuccess;
};
struct MultiplayerResponseCancelBuyCard : GameEvent {
    explicit MultiplayerResponseCancelBuyCard(bool success) : isSuccess(success) {}
    bool isSuccess;
};
struct MultiplayerResponseSelectNumber : GameEvent {
    std::string cardID, userID, powerupID;
    int numberIndex = -1, points = 0, currentPoints = 0;
    int value = 0;     // coins from a power-up on this cell
    double energy = 0; // 1: the next power-up is ready
    std::optional<int> timeLeft;
    std::optional<PowerupType> powerupType;         // the power-up that energy brings next; None: this game doesn't know it
    PowerupType getPowerupType = PowerupType::None; // the power-up that the player has earned
};
struct MultiplayerResponseBingo : GameEvent {
    Value user; // the winner
    bool isMe = false, isTreasureHunt = false, isJackpot = false;
    bool isFake = false; // the chat of Paris is silent about it
    std::string cardID, patternName;
    int gridIndex = -1; // the cell that has completed the pattern; -1: none
    double jackpot = 0, treasureHuntPrizePool = 0, multi = 0;
    int rank = 0;                                                   // 1: the first bingo of the round; 0: not among the first ones
    std::map<std::string, std::vector<std::string>> patternsByCard; // Blackout: all patterns that this claim has won, by card
    int points = 0, currentPoints = 0;
};
struct MultiplayerResponsePowerUp : GameEvent {
    bool isSuccess = true;
    std::optional<int> timeLeft;
    std::string userID;
    PowerupType type = PowerupType::None;
    Value keys; // more of the reply, for this power-up
};
struct MultiplayerResponseTriggerPowerUp : GameEvent {
    std::string powerUpType;        // as the server calls it
    std::string userId, powerup_id; // whose it is, and which one of his; empty: the server doesn't say
    std::string uuid;               // the card; empty: the server doesn't say
    int numberIdx = -1;             // the cell; -1: the server doesn't say
    Value keys;                     // the reply, for what only this power-up has
};

// Paris
struct ParisAvailablePowerUpsUpdateEvent : GameEvent {
    Value powerUps;                                  // none: only the lists below have changed
    std::vector<std::string> excludes, selfExcludes; // those that go with no other one; those of which only one can be bought
    bool isBuying = false;
};
struct ParisServerBuyPowerUpResponseEvent : GameEvent {
    int status = 1;
    Value effects;
    std::vector<std::string> paidFeatures; // the player comes back and has bought these before
};
struct ParisServerResumeLuckNumbersEvent : GameEvent {
    std::vector<int> numbers;
    std::optional<int> num;
};
struct ParisServerUpdateLucksNumbersEvent : GameEvent {
    std::vector<int> numbers;
};
struct ParisServerResumeTreasureHuntEvent : GameEvent {
    std::string format, name;
};
struct ParisServerRoomUpdateEvent : GameEvent { // what isn't set stays as it is
    std::optional<std::string> format;          // the pattern that hides the treasure
    std::optional<double> current_prize;        // for the treasure
    std::optional<std::vector<int>> multiArray; // by how much the first bingos are multiplied
};

// Blackout
struct MultiplayerResponsePreBuyCard : GameEvent {
    bool isSuccess = false;
    std::string userID;
    std::vector<Value> waitUsers;
    int seats = 0;
};
struct ServerMatchingEvent : GameEvent { // the server has looked for a race
    bool result = false;
    std::string roomName, error; // where it is, or why there is none
};
struct ServerCollectReward : GameEvent {
    explicit ServerCollectReward(bool success, std::string round = {}) : result(success), collect_id(std::move(round)) {}
    bool result;
    std::string collect_id; // the round that the award is for
};
struct MultiplayerCurrentRoundUpdate : GameEvent {
    multibingo::RoundVO round;
};
struct MultiplayerPersonalRoundOver : GameEvent {
    std::vector<multibingo::RankUser> rankUsers;
};

// What the player does
struct UIClickGrid : GameEvent {
    UIClickGrid(std::string uuid_, int index_) : uuid(std::move(uuid_)), index(index_) {}
    std::string uuid;
    int index;
};
struct UIClickBingo : GameEvent { // BINGO was pressed
    explicit UIClickBingo(std::string uuid_) : uuid(std::move(uuid_)) {}
    std::string uuid;
};
struct UIClickBuyCard : GameEvent {
    explicit UIClickBuyCard(int amount, int level = 0) : cardAmount(amount), priceLevel(level) {}
    int cardAmount, priceLevel; // 0: the level that is chosen
};
struct UIClickCancelBuyCard : GameEvent {};
struct UIMultiplayerChangeMultiple : GameEvent {
    explicit UIMultiplayerChangeMultiple(int level) : priceLevel(level) {}
    int priceLevel; // from 1
};
}
