#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Toggle.h"
#include "gameshell/Presses.h"
#include "lottery/JogodoServer.h"
#include "lottery/LotteryDay.h"

class DrawShow;
class JogoDoBicho;

namespace events {
struct UIInfoButtonClickedEvent;
}

constexpr const char* LotteryVideo = "DefaultRewardedVideo"; // who watches it waits an hour less for his next ticket

enum class LotteryView { Tickets, Games, Levels, Bet, Wheel, Results };

// One page of the lottery. Only the open one is active.
class LotteryPage : public Component {
public:
    virtual void Open() {}                      // it begins anew
    virtual void Refresh() = 0;                 // something has changed, or a second has passed
    virtual bool Busy() const { return false; } // nobody leads the player away now

protected:
    JogoDoBicho& Lottery() const;
};

// The animal lottery: tickets come with time; one, two or three of them are a day's stake, and buy one turn of the wheel and one bet on
// the evening's draw. It knows the player's day, asks the server, one thing at a time, and leads from page to page.
class JogoDoBicho final : public Component {
public:
    static void Register(ComponentTypes& types);
    const LotteryDay& Day() const { return m_Day; }
    const lottery::DrawSchedule& Schedule() const { return m_Schedule; }
    double Now() const;
    double ToDraw() const;                 // seconds; 0: nobody knows
    bool Waits() const { return m_Waits; } // for an answer
    int Stake() const { return m_Day.used > 0 ? m_Day.used : m_Stake; }

    void Show(LotteryView view);
    void ChooseStake(int tickets);
    void ChooseLevel(lottery::BetWay way, int level);
    const lottery::BetSheet& Chosen() const { return m_Chosen; } // still empty
    double Prize() const { return m_Prize; }                     // of each bar
    void CallWheel();
    void CallBet(lottery::BetSheet sheet);
    void CollectTicket();
    void WatchVideo();
    void CollectBonus();
    void TakeWheelPrize(std::int64_t prize); // the server pays it, and may not have told yet
    void Finish();                           // of the wheel, or of a bet

    void OnTab(const std::string& place); // from 0

    void Awake() override;
    void Start() override;

    std::vector<Ref<LotteryPage>> m_Views; // in the order of LotteryView
    Ref<ToggleGroup> m_Tabs;
    Ref<Object> m_RewardPoint, m_TimerRoot, m_Loading;
    Ref<Text> m_Timer;
    Ref<DrawShow> m_DrawShow;
    std::string m_Help; // the popup that tells how it is played

private:
    void Hear(const std::string& reply, const Value& keys);
    void Spend(std::function<void()> then); // the stake goes first, once a day
    void Ask(const std::function<void()>& call);
    void Pass();
    void Refresh();
    static void SetCoins(double coins);
    void OnInfo(const events::UIInfoButtonClickedEvent&);

    JogodoServer* m_Server = nullptr;
    LotteryDay m_Day;
    lottery::DrawSchedule m_Schedule;
    lottery::BetSheet m_Chosen, m_Sent;
    std::function<void()> m_Then;
    LotteryView m_View = LotteryView::Tickets;
    int m_Stake = 0;
    double m_Prize = 0, m_CoinsBefore = 0; // the turn of the wheel
    bool m_Waits = true, m_IsTimeOut = false;
};
