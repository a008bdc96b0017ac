#include "lottery/JogoDoBicho.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Storage.h"
#include "core/UIManager.h"
#include "core/events/Balances.h"
#include "core/events/Line.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Format.h"
#include "engine/Object.h"
#include "gameserver/LineEvents.h"
#include "gameserver/ServerLine.h"
#include "lottery/DrawShow.h"
#include "lottery/Pages.h"
#include "models/Adverts.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <cmath>

using lottery::BetWay;

JogoDoBicho& LotteryPage::Lottery() const { return *object().GetAbove<JogoDoBicho>(); }

void JogoDoBicho::Register(ComponentTypes& types)
{
    types.Add<JogoDoBicho>("JogoDoBicho")
        .Field("pages", &JogoDoBicho::m_Views)
        .Field("tabs", &JogoDoBicho::m_Tabs)
        .Field("dot", &JogoDoBicho::m_RewardPoint)
        .Field("clock", &JogoDoBicho::m_TimerRoot)
        .Field("time", &JogoDoBicho::m_Timer)
        .Field("loading", &JogoDoBicho::m_Loading)
        .Field("draw", &JogoDoBicho::m_DrawShow)
        .Field("help", &JogoDoBicho::m_Help)
        .Call("OnTab", &JogoDoBicho::OnTab);
}

void JogoDoBicho::Awake()
{
    for (auto& view : m_Views) view->object().SetActive(false);
    Events::Instance().AddListener(*this, &JogoDoBicho::OnInfo);
}

void JogoDoBicho::Start()
{
    m_Server = &object().GetOrAdd<ServerLine>().Open(
        std::make_unique<JogodoServer>([self = Ref<JogoDoBicho>(this)](const std::string& reply, const Value& keys) {
        if (self) self->Hear(reply, keys);
    }));
    UIManager::Instance().LoadState(eUIState::MultiplayerGame);
    EffectManager::Instance().removeByName("effect_club_loading");
    InvokeRepeating("Pass", 0, 1, [this] { Pass(); });
}

void JogoDoBicho::OnInfo(const events::UIInfoButtonClickedEvent&) { PopupManager::Instance().Open({.popup = m_Help}); }

// Time

double JogoDoBicho::Now() const { return app().clock.Server(); }

double JogoDoBicho::ToDraw() const
{
    auto next = m_Schedule.Next(Now());
    return next ? next->time - Now() : 0;
}

int JogoDoBicho::NextGame() const
{
    auto next = m_Schedule.Next(Now());
    return next ? next->game : 0;
}

// In the last minutes only the tickets and the results are open.
void JogoDoBicho::Pass()
{
    const double left = ToDraw();
    const bool last = left > 0 && left < lottery::LastMinutes;
    m_TimerRoot->SetActive(last);
    m_Timer->SetText(Format(std::floor(left / 60), "D2") + ":" + Format(std::fmod(std::floor(left), 60), "D2"));
    if (last && m_View != LotteryView::Tickets && m_View != LotteryView::Results && !m_Waits && !m_IsTimeOut &&
        !m_Views[std::size_t(m_View)]->Busy()) {
        m_IsTimeOut = true;
        ShowMessage("lottery_time_out", [self = Ref<JogoDoBicho>(this)] {
            if (self) self->Show(LotteryView::Tickets);
        });
    }
    Refresh();
}

// Pages

void JogoDoBicho::Show(LotteryView view)
{
    m_IsTimeOut = false;
    m_View = view;
    for (std::size_t i = 0; i < m_Views.size(); ++i) m_Views[i]->object().SetActive(i == std::size_t(view));
    m_Tabs->Choose(view == LotteryView::Results);
    m_Views[std::size_t(view)]->Open();
    Refresh();
}

void JogoDoBicho::OnTab(int tab)
{
    const bool results = tab == 1, shown = m_View == LotteryView::Results;
    if (!m_Schedule.Next(0) || results == shown) return;
    if (m_Views[std::size_t(m_View)]->Busy()) return m_Tabs->Choose(shown);
    Show(results ? LotteryView::Results : LotteryView::Tickets);
}

void JogoDoBicho::Refresh()
{
    m_RewardPoint->SetActive(m_Day.bonus > 0);
    auto& open = *m_Views[std::size_t(m_View)];
    if (open.object().Active()) open.Refresh();
}

void JogoDoBicho::Finish() { Show(m_Day.Done() ? LotteryView::Results : LotteryView::Games); }

// What the player does

void JogoDoBicho::Ask(const std::function<void()>& call)
{
    if (std::exchange(m_Waits, true)) return;
    call();
    Refresh();
}

void JogoDoBicho::ChooseStake(int tickets)
{
    if (m_Day.bonus > 0) {
        ShowMessage("lottery_collect_first");
        return;
    }
    m_Stake = tickets;
    Show(LotteryView::Games);
}

void JogoDoBicho::ChooseLevel(BetWay way, int level)
{
    m_Prize = std::floor(lottery::MultiplierOf(way, level) * m_Day.betBase);
    m_Chosen = lottery::BetSheet(way, level, Stake());
    Show(LotteryView::Bet);
}

void JogoDoBicho::Spend(std::function<void()> then)
{
    Ask([&] {
        if (m_Day.used > 0) return then();
        m_Then = std::move(then);
        m_Server->CallUseTickets(m_Stake, NextGame());
    });
}

void JogoDoBicho::CallWheel()
{
    Spend([this] {
        m_CoinsBefore = Storage::Instance().Coins;
        m_Server->CallWheel(NextGame());
    });
}

void JogoDoBicho::CallBet(lottery::BetSheet sheet)
{
    if (!sheet.Full() || m_Waits) return;
    m_Sent = std::move(sheet);
    Spend([this] { m_Server->CallBetReq(m_Sent, NextGame()); });
}

void JogoDoBicho::CollectTicket()
{
    Ask([this] { m_Server->CallCollectTickets(); });
}
void JogoDoBicho::CollectBonus()
{
    Ask([this] { m_Server->CallCollectBonus(m_Day.bonusGame); });
}

void JogoDoBicho::SetCoins(double coins)
{
    Storage::Instance().Coins = coins;
    Events::Instance().Raise(events::ServerUserUpdateEvent());
}

void JogoDoBicho::TakeWheelPrize(std::int64_t prize)
{
    if (Storage::Instance().Coins == m_CoinsBefore) SetCoins(m_CoinsBefore + double(prize));
}

void JogoDoBicho::WatchVideo()
{
    Adverts::Instance().PlayVideo(LotteryVideo, 0, [self = Ref<JogoDoBicho>(this)] {
        if (self) self->Ask([&] { self->m_Server->CallConsumeAds(); });
    });
}

// What the server says

void JogoDoBicho::ShowDraw(const Value& push)
{
    const BetWay way = m_Day.way;
    const auto bars = way == BetWay::Empty ? std::vector<lottery::Bar>() : m_Day.bars;
    m_Day.ReadDraw(push);
    m_Stake = 0;
    if (!push["draw_num"]) return Show(LotteryView::Results);
    m_DrawShow->Play(m_Day.history.front().numbers, way, bars, m_Day.bonus);
    Refresh();
}

void JogoDoBicho::Enter(const Value& record)
{
    m_Schedule = lottery::DrawSchedule(m_Server->Games());
    m_Day.Read(record, NextGame(), Now());
    m_Loading->SetActive(false);
    Show(m_Day.bonus > 0 ? LotteryView::Results : LotteryView::Tickets);
    if (m_Day.firstVisit) PopupManager::Instance().Open({.popup = m_Help});
    Events::Instance().Raise(events::MultiplayerRoomInit());
}

void JogoDoBicho::Hear(const std::string& reply, const Value& keys)
{
    if (reply == "draw") return ShowDraw(keys);
    m_Waits = false;
    if (reply == "on_user_join_room") {
        Enter(keys);
    } else if (reply == "use_tickets") {
        m_Day.used = m_Stake;
        m_Day.ReadTickets(keys, Now());
        if (auto then = std::exchange(m_Then, {})) Ask(then);
    } else if (reply == "call_wheel") {
        m_Day.turned = true;
        if (auto* wheel = dynamic_cast<WheelPage*>(m_Views[std::size_t(LotteryView::Wheel)].Get()))
            wheel->Stop(keys["wheel_bonus"].Integer());
    } else if (reply == "call_bet") {
        m_Day.way = m_Sent.Way();
        m_Day.bars = m_Sent.Bars();
        Finish();
    } else if (reply == "collect_bonus") {
        m_Day.bonus = 0;
        SetCoins(keys["coins"].Number());
        if (auto* results = dynamic_cast<ResultsPage*>(m_Views[std::size_t(LotteryView::Results)].Get())) results->Collected();
    } else if (reply == "erro") {
        m_Then = {};
        ShowMessage("lottery_refused");
        if (m_View == LotteryView::Wheel) Show(m_View); // the wheel stops; a bet stays as the player has filled it
    } else {
        m_Day.ReadTickets(keys, Now());
    }
    Refresh();
}
