#pragma once
#include "core/Events.h"
#include <cstdint>
#include <vector>

// App, session, popups, lobby and game bar. Behind an event or above it: the keys that its table can have.
namespace events {

struct AnalyticsBetChange : GameEvent {
    using GameEvent::GameEvent;
    AnalyticsBetChange(double newBet, double previousBet) : NewBet(newBet), PreviousBet(previousBet) {}

    double NewBet = 0;      // bet after the change
    double PreviousBet = 0; // bet before the change
};

struct AnalyticsServerLogoutEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct AssetBundleLoadProgressEvent : GameEvent {
    using GameEvent::GameEvent;
}; // progress, name

struct CallUpdateUserTicketEvent : GameEvent {
    using GameEvent::GameEvent;
    CallUpdateUserTicketEvent(std::int64_t available_ticket_milliseconds, bool available_bet, bool available_wheel, bool available_bonus)
        : m_Available_ticket_milliseconds(available_ticket_milliseconds), m_Available_bet(available_bet),
          m_Available_wheel(available_wheel), m_Available_bonus(available_bonus)
    {}

    std::int64_t m_Available_ticket_milliseconds = 0; // milliseconds until the next free ticket
    bool m_Available_bet = false;                     // a bet can be placed
    bool m_Available_wheel = false;                   // the daily wheel can be spun
    bool m_Available_bonus = false;                   // a bonus can be collected
};

struct CloseAutoSpinState : GameEvent {
    using GameEvent::GameEvent;
};
struct CloseNewUserGiftPopup : GameEvent {
    using GameEvent::GameEvent;
};
struct CoinOnLevelUpAnimation : GameEvent {
    using GameEvent::GameEvent;
};
struct CoinsOnPopupCloseAnimationStarted : GameEvent {
    using GameEvent::GameEvent;
};

struct NewUserPigBankCollected : GameEvent {
    using GameEvent::GameEvent;
    NewUserPigBankCollected(double freeBonus, double coins, bool status) : FreeBonus(freeBonus), Coins(coins), Status(status) {}

    double FreeBonus = 0; // free bonus paid
    double Coins = 0;     // coin balance after collecting
    bool Status = false;  // the collection succeeded
};

struct OnSelectMagicNumber : GameEvent {
    using GameEvent::GameEvent;
}; // SelectBall

struct OnServerDeleteUser : GameEvent {
    using GameEvent::GameEvent;
    explicit OnServerDeleteUser(bool deleteUserStatus) : m_DeleteUserStatus(deleteUserStatus) {}

    bool m_DeleteUserStatus = false; // the account deletion succeeded
};

struct RewardAdBonusReceivedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // reward

struct SecondDayFreeSpinTimesEvent : GameEvent {
    using GameEvent::GameEvent;
    explicit SecondDayFreeSpinTimesEvent(int times_) : times(times_) {}

    int times = 0; // free spins of the second-day reward
};

struct SetMachineMinBetEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct ShortHappyHoursEvent : GameEvent {
    using GameEvent::GameEvent;
    ShortHappyHoursEvent(
        double happy_hour_start_time, double happy_hour_end_time, std::vector<int> machineIDs, std::int64_t happy_hour_min_bet)
        : Happy_hour_start_time(happy_hour_start_time), Happy_hour_end_time(happy_hour_end_time), MachineIDs(std::move(machineIDs)),
          Happy_hour_min_bet(happy_hour_min_bet)
    {}

    double Happy_hour_start_time = 0;    // start of the happy hour
    double Happy_hour_end_time = 0;      // end of the happy hour
    std::vector<int> MachineIDs;         // machines in the happy hour
    std::int64_t Happy_hour_min_bet = 0; // smallest bet that earns the happy-hour bonus
};

struct TutorialBallArrivedEvent : GameEvent {
    using GameEvent::GameEvent;
}; // bingoBall
struct TutorialBallWillMoveEvent : GameEvent {
    using GameEvent::GameEvent;
}; // bingoBall
struct TutorialChangeBetEvent : GameEvent {
    using GameEvent::GameEvent;
}; // unlock
struct TutorialFreeSpinAwardDataEvent : GameEvent {
    using GameEvent::GameEvent;
}; // tutorial_free_spin_award
struct UpdateFreeSpinButtonTimes : GameEvent {
    using GameEvent::GameEvent;
};
struct WelComeCoinPopupCloseEvent : GameEvent {
    using GameEvent::GameEvent;
};

}
