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

constexpr const char* LotteryVideo = "DefaultRewardedVideo"; // watching it brings the next ticket an hour sooner

enum class LotteryView { Tickets, Games, Levels, Bet, Wheel, Results };

// One page of the lottery. Only the open one is active.
class LotteryPage : public Component {
public:
    virtual void Open() {}                      // called when the player opens the page
    virtual void Refresh() = 0;                 // called when something has changed, and every second
    virtual bool Busy() const { return false; } // true: the player can't leave the page now

protected:
    JogoDoBicho& Lottery() const;
};

// The animal lottery. The player gets tickets as time passes. Each day he can use one, two or three of them, for one turn of the wheel and
// one bet on the draw in the evening. This class knows what he has done today, sends his requests one at a time, and opens the pages.
class JogoDoBicho final : public Component {
public:
    static void Register(ComponentTypes& types);
    const LotteryDay& Day() const { return m_Day; }
    const lottery::DrawSchedule& Schedule() const { return m_Schedule; }
    double Now() const;
    double ToDraw() const;                 // seconds; 0: unknown
    bool Waits() const { return m_Waits; } // for an answer of the server
    int Stake() const { return m_Day.used > 0 ? m_Day.used : m_Stake; }

    void Show(LotteryView view);
    void ChooseStake(int tickets);
    void ChooseLevel(lottery::BetWay way, int level);
    const lottery::BetSheet& Chosen() const { return m_Chosen; } // the kind of bet that the player has chosen, not filled yet
    double Prize() const { return m_Prize; }                     // for each bar that wins
    void CallWheel();
    void CallBet(lottery::BetSheet sheet);
    void CollectTicket();
    void WatchVideo();
    void CollectBonus();
    void TakeWheelPrize(std::int64_t prize); // shows it in the balance, even if the server hasn't told the new balance yet
    void Finish();                           // closes the wheel or the bet

    void OnTab(int tab); // 0: the game, 1: the results

    void Awake() override;
    void Start() override;

    std::vector<Ref<LotteryPage>> m_Views; // in the order of LotteryView
    Ref<ToggleGroup> m_Tabs;
    Ref<Object> m_RewardPoint, m_TimerRoot, m_Loading;
    Ref<Text> m_Timer;
    Ref<DrawShow> m_DrawShow;
    std::string m_Help; // the popup that explains how to play

private:
    int NextGame() const; // the number of the next draw, which requests name; 0: unknown
    void Hear(const std::string& reply, const Value& keys);
    void Enter(const Value& record);
    void ShowDraw(const Value& push);
    void Spend(std::function<void()> then); // uses the tickets first, if that hasn't happened today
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
    double m_Prize = 0, m_CoinsBefore = 0; // before the turn of the wheel
    bool m_Waits = true, m_IsTimeOut = false;
};
