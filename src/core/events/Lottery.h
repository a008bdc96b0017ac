#pragma once
#include "core/Events.h"
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

enum class EBetModule : int;
enum class ViewType : int;
struct DrawTimeConfigData;
struct LevelSelectConfigVo;

// The animal lottery. Behind an event or above it: the keys that its table can have.
namespace events {

struct AfterAdsConsumeTime : GameEvent {
    using GameEvent::GameEvent;
    explicit AfterAdsConsumeTime(std::int64_t consumeTimes) : ConsumeTimes(consumeTimes) {}

    std::int64_t ConsumeTimes = 0;              // milliseconds until the next ticket
};

struct AllGameCompleteEvent : GameEvent { using GameEvent::GameEvent; };

struct CallUseTicketsResponse : GameEvent {
    using GameEvent::GameEvent;
    CallUseTicketsResponse(int tickets, std::int64_t nextTocketsMillisecends) : Tickets(tickets), NextTocketsMillisecends(nextTocketsMillisecends) {}

    int Tickets = 0;                            // tickets left after the use
    std::int64_t NextTocketsMillisecends = 0;   // milliseconds until the next ticket
};

struct CallWheelBonusResponse : GameEvent {
    using GameEvent::GameEvent;
    explicit CallWheelBonusResponse(std::int64_t bonus) : Bonus(bonus) {}

    std::int64_t Bonus = 0;                     // coins won on the wheel
};

struct CollectTicketsResponse : GameEvent {
    using GameEvent::GameEvent;
    CollectTicketsResponse(int currentTickets_, std::int64_t nextTicketTime) : currentTickets(currentTickets_), NextTicketTime(nextTicketTime) {}

    int currentTickets = 0;                     // tickets held after collecting
    std::int64_t NextTicketTime = 0;            // milliseconds until the next ticket
};

struct OnCallBetRes : GameEvent { using GameEvent::GameEvent; };
struct OnClearAllBetSelectCard : GameEvent { using GameEvent::GameEvent; };
struct OnClearSelectBetSelectCard : GameEvent { using GameEvent::GameEvent; };

struct OnClickCallBet : GameEvent {
    using GameEvent::GameEvent;
    OnClickCallBet(EBetModule betWay, Value betIdList, std::vector<std::string> betNumberList)
        : m_BetWay(betWay), m_BetIdList(std::move(betIdList)), m_BetNumberList(std::move(betNumberList)) {}

    EBetModule m_BetWay{};                      // bet on animals or numbers
    Value m_BetIdList;                          // ids of the chosen animals or bets
    std::vector<std::string> m_BetNumberList;   // numbers bet on
};

struct OnCollectBonusRes : GameEvent {
    using GameEvent::GameEvent;
    OnCollectBonusRes(std::int64_t coinsBonus, std::int64_t userCoins) : m_CoinsBonus(coinsBonus), m_UserCoins(userCoins) {}

    std::int64_t m_CoinsBonus = 0;              // coins of the collected bonus
    std::int64_t m_UserCoins = 0;               // coin balance after collecting
};

struct OnDeleteBetLastSelectCard : GameEvent { using GameEvent::GameEvent; };

struct OnDraw : GameEvent {
    using GameEvent::GameEvent;
    OnDraw(bool triggeredDrawBonusToday, bool collectedDrawBonusToday, std::int64_t betBonusToday, int animalGameId)
        : m_TriggeredDrawBonusToday(triggeredDrawBonusToday), m_CollectedDrawBonusToday(collectedDrawBonusToday),
          m_BetBonusToday(betBonusToday), m_AnimalGameId(animalGameId) {}

    bool m_TriggeredDrawBonusToday = false;     // the draw bonus was triggered today
    bool m_CollectedDrawBonusToday = false;     // the draw bonus was collected today
    std::int64_t m_BetBonusToday = 0;           // bet bonus of today
    int m_AnimalGameId = 0;                     // animal game of the draw
};

struct OnSelectBetItem : GameEvent {
    using GameEvent::GameEvent;
    explicit OnSelectBetItem(int betId) : m_BetId(betId) {}

    int m_BetId = 0;                            // bet item selected
};

struct OnSelectCard : GameEvent {
    OnSelectCard() = default;
    OnSelectCard(std::vector<int> ids, EBetModule module) : m_Id(std::move(ids)), m_Module(module) {}
    OnSelectCard(int id, EBetModule module) : OnSelectCard(std::vector<int>{id}, module) {}

    std::vector<int> m_Id;                      // selected card ids; the constructor with one id makes a list of that id
    EBetModule m_Module{};                      // animal or number cards
};

struct OnSelectLevelOfBet : GameEvent {
    using GameEvent::GameEvent;
    explicit OnSelectLevelOfBet(std::shared_ptr<const LevelSelectConfigVo> config) : m_Config(std::move(config)) {}

    std::shared_ptr<const LevelSelectConfigVo> m_Config; // bet level chosen
};

struct OpenJogodoView : GameEvent {
    using GameEvent::GameEvent;
    explicit OpenJogodoView(ViewType openViewType) : m_OpenViewType(openViewType) {}

    ViewType m_OpenViewType{};                  // animal-lottery page to open
};

struct UpdateAnimalGameList : GameEvent {
    using GameEvent::GameEvent;
    explicit UpdateAnimalGameList(std::shared_ptr<const DrawTimeConfigData> data) : m_Data(std::move(data)) {}

    std::shared_ptr<const DrawTimeConfigData> m_Data; // draw schedule of the animal games
};

struct OnAddCard : OnSelectCard { using OnSelectCard::OnSelectCard; };
struct OnAutoSelectBetItem : OnSelectBetItem { using OnSelectBetItem::OnSelectBetItem; };

struct OnRandomSelectCard : OnSelectCard {
    OnRandomSelectCard(std::vector<int> ids, EBetModule module, int betBarId) : OnSelectCard(std::move(ids), module), m_BetBarId(betBarId) {}

    int m_BetBarId = 0;                         // bet bar that receives the random cards (adds to OnSelectCard)
};

}
