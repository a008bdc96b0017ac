#pragma once
#include "core/Events.h"

// Live bingo rooms. Behind an event or above it: the keys that its table can have.
namespace events {

struct BallHandHelp : GameEvent { using GameEvent::GameEvent; };          // number
struct BallPassed : GameEvent { using GameEvent::GameEvent; };            // number
struct CardPricesUpdateEvent : GameEvent { using GameEvent::GameEvent; };  // cardPrices
struct MultiPatterBingoCount : GameEvent { using GameEvent::GameEvent; };
struct MultiplayerCountBingo : GameEvent { using GameEvent::GameEvent; };  // bingo_count
struct MultiplayerCountCard : GameEvent { using GameEvent::GameEvent; };  // card_count, user_count
struct MultiplayerCountDown : GameEvent { using GameEvent::GameEvent; };  // count_down
struct MultiplayerCurrentRoundUpdate : GameEvent { using GameEvent::GameEvent; };  // roundVO
struct MultiplayerExistCard : GameEvent { using GameEvent::GameEvent; };  // amount, multiplier
struct MultiplayerGiveCard : GameEvent { using GameEvent::GameEvent; };   // cards, multiplier
struct MultiplayerLocked : GameEvent { using GameEvent::GameEvent; };     // currentTime, startTime, endTime
struct MultiplayerPersonalRoundOver : GameEvent { using GameEvent::GameEvent; };  // rankUsers
struct MultiplayerPlaying : GameEvent { using GameEvent::GameEvent; };

// userID, points, currentPoints, is_me, patternName, cardID, jackpot_win, jackpot_win_on_round, gridIndex, bingoUserRank, bingoMulti,
// isTreasureHunt, treasureHuntPrizePool, isFake
struct MultiplayerResponseBingo : GameEvent { using GameEvent::GameEvent; };

struct MultiplayerResponseBuyCard : GameEvent { using GameEvent::GameEvent; };  // isSuccess
struct MultiplayerResponseCancelBuyCard : GameEvent { using GameEvent::GameEvent; };  // result
struct MultiplayerResponsePowerUp : GameEvent { using GameEvent::GameEvent; };  // result, time_left, userID, powerup
struct MultiplayerResponsePreBuyCard : GameEvent { using GameEvent::GameEvent; };  // result, userId, waitUsers

// cardID, numberIndex, energy, powerupType, value, points, currentPoints, userID, getPowerupType, powerupID, time_left
struct MultiplayerResponseSelectNumber : GameEvent { using GameEvent::GameEvent; };

struct MultiplayerResponseTriggerPowerUp : GameEvent { using GameEvent::GameEvent; };  // sfs
struct MultiplayerRoomInit : GameEvent { using GameEvent::GameEvent; };
struct MultiplayerRoundOver : GameEvent { using GameEvent::GameEvent; };
struct MultiplayerRoundStart : GameEvent { using GameEvent::GameEvent; };  // isMultiplayer
struct MultiplayerSpinBall : GameEvent { using GameEvent::GameEvent; };   // balls
struct MultiplayerUserEnterGame : GameEvent { using GameEvent::GameEvent; };  // userID
struct MultiplayerUserExitGame : GameEvent { using GameEvent::GameEvent; };  // id, userID
struct ParisAnimationKeyFrameEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisAvailablePowerUpsUpdateEvent : GameEvent { using GameEvent::GameEvent; };  // powerUps, excludes, selfExcludes, status, effects, isBuying
struct ParisCheckCardEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisServerBuyPowerUpFailedEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisServerBuyPowerUpResponseEvent : GameEvent { using GameEvent::GameEvent; };  // status, effects, powerUps, isBuying, paidFeatures, param
struct ParisServerResumeLuckNumbersEvent : GameEvent { using GameEvent::GameEvent; };  // numbers, num
struct ParisServerResumeTreasureHuntEvent : GameEvent { using GameEvent::GameEvent; };  // format, name
struct ParisServerRoomUpdateEvent : GameEvent { using GameEvent::GameEvent; };  // multiArray
struct ParisServerUpdateLucksNumbersEvent : GameEvent { using GameEvent::GameEvent; };  // numbers
struct ParisUIBuyPowerUpEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisUIBuyPowerUpResponseEvent : GameEvent { using GameEvent::GameEvent; };  // action, type, game_id, result, name
struct ParisUICallBingoEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisUICallNumberEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisUIChangeCardCompleteEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisUICollectPrizeEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisUISelectCardEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisUISelectNumberEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisUIUsePowerUpEvent : GameEvent { using GameEvent::GameEvent; };
struct ParisWineAnimationCompleteEvent : GameEvent { using GameEvent::GameEvent; };
struct ReceiveChatMessage : GameEvent { using GameEvent::GameEvent; };    // message
struct SendChatMessage : GameEvent { using GameEvent::GameEvent; };       // message
struct TriggerPowerUpEvent : GameEvent { using GameEvent::GameEvent; };   // sfs

}
