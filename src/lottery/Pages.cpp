#include "lottery/Pages.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "engine/Format.h"
#include "engine/Object.h"
#include "models/Adverts.h"
#include "ui/RollingAmount.h"
#include "ui/chat/ChatView.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>
#include <cmath>

using lottery::BetWay;

namespace {

constexpr double Sooner = 60; // seconds that a video must have saved to be celebrated

std::string Hours(double seconds) // 26:00:00
{
    return Utils::formatLongTime(std::max(0.0, std::ceil(seconds)));
}

}

void TicketsPage::Register(ComponentTypes& types)
{
    types.Add<TicketsPage>("TicketsPage")
        .Field("held", &TicketsPage::m_TicketSliderValues)
        .Field("stakes", &TicketsPage::m_Tickets)
        .Field("dots", &TicketsPage::m_RedPoints)
        .Field("prizes", &TicketsPage::m_Prizes)
        .Field("clock", &TicketsPage::m_Time)
        .Field("time", &TicketsPage::m_TicketsTime)
        .Field("video", &TicketsPage::m_AdBtnRoot)
        .Field("videos", &TicketsPage::m_Times)
        .Field("collect", &TicketsPage::m_GetTicketBtn)
        .Call("Choose", &TicketsPage::Choose)
        .Call("CollectTicket", &TicketsPage::CollectTicket)
        .Call("WatchVideo", &TicketsPage::WatchVideo);
}

void TicketsPage::Refresh()
{
    const LotteryDay& day = Lottery().Day();
    const double now = Lottery().Now();
    for (std::size_t i = 0; i < m_TicketSliderValues.size(); ++i) {
        Object& ticket = *m_TicketSliderValues[i];
        const bool held = day.tickets > int(i), isNew = held && !ticket.ActiveSelf();
        ticket.SetActive(held);
        if (isNew) PunchScale(ticket, {0.25f, 0.25f}, 0.5f, 4);
    }
    for (std::size_t i = 0; i < m_Tickets.size(); ++i) {
        const auto look = day.LookOf(int(i) + 1, Lottery().ToDraw());
        m_Tickets[i]->SetInteractable(look != LotteryDay::Stake::Closed && !Lottery().Waits());
        m_RedPoints[i]->SetActive(look == LotteryDay::Stake::Begun);
    }
    const double best = std::floor(lottery::MultiplierOf(BetWay::Number, lottery::Levels) * day.betBase);
    for (std::size_t i = 0; i < m_Prizes.size(); ++i)
        m_Prizes[i]->SetText(best > 0 ? Localize("lottery_up_to", {Utils::FormatBalance(best * lottery::BarsOf(int(i) + 1))}) : "");
    const bool full = day.tickets >= lottery::MostTickets;
    m_Time->SetActive(!full && !day.MayCollect(now));
    m_TicketsTime->SetText(Hours(day.nextTicket - now));
    if (day.nextTicket < std::exchange(m_NextTicket, day.nextTicket) - Sooner) PunchScale(m_TicketsTime->object(), {0.12f, 0.12f}, 0.6f, 4);
    m_GetTicketBtn->object().SetActive(day.MayCollect(now));
    m_GetTicketBtn->SetInteractable(!Lottery().Waits());
    const auto rule = GetAdsConfigVo(AdsConfigVO::EAdsType::rewarded_video, AdsConfigVO::EAdsTrigger::jogodo);
    m_AdBtnRoot->SetActive(rule && m_Time->ActiveSelf() && Adverts::Instance().HasVideo(LotteryVideo, 0));
    if (rule) m_Times->SetText(std::to_string(rule->m_LeftTimes));
}

void GamesPage::Register(ComponentTypes& types)
{
    types.Add<GamesPage>("GamesPage")
        .Field("wheel", &GamesPage::m_ClaimButton)
        .Field("bet", &GamesPage::m_BetNowButton)
        .Call("OpenWheel", &GamesPage::OpenWheel)
        .Call("OpenBets", &GamesPage::OpenBets)
        .Call("Back", &GamesPage::Back);
}

void GamesPage::Refresh()
{
    m_ClaimButton->SetInteractable(!Lottery().Day().turned && !Lottery().Waits());
    m_BetNowButton->SetInteractable(Lottery().Day().way == BetWay::Empty && !Lottery().Waits());
}

void LevelsPage::Register(ComponentTypes& types)
{
    types.Add<LevelsPage>("LevelsPage")
        .Field("prizes", &LevelsPage::m_Prizes)
        .Call("Animals", &LevelsPage::Animals)
        .Call("Numbers", &LevelsPage::Numbers)
        .Call("Back", &LevelsPage::Back);
}

void LevelsPage::Refresh()
{
    for (std::size_t i = 0; i < m_Prizes.size(); ++i) {
        const auto way = i < std::size_t(lottery::Levels) ? BetWay::Animal : BetWay::Number;
        m_Prizes[i]->SetText(
            Utils::FormatBalance(std::floor(lottery::MultiplierOf(way, int(i) % lottery::Levels + 1) * Lottery().Day().betBase)));
    }
}

// Bets

void LotteryCard::Register(ComponentTypes& types)
{
    types.Add<LotteryCard>("LotteryCard")
        .Field("icon", &LotteryCard::m_IconImage)
        .Field("digit", &LotteryCard::m_NumberText)
        .Field("hit", &LotteryCard::m_Hit)
        .Field("animals", &LotteryCard::m_Animals);
}

void LotteryCard::Show(BetWay way, int card)
{
    const bool animal = way == BetWay::Animal && card >= 1 && card <= int(m_Animals.size());
    m_IconImage->object().SetActive(animal);
    if (animal) m_IconImage->SetSprite(m_Animals[std::size_t(card) - 1]);
    m_NumberText->object().SetActive(way == BetWay::Number && card >= 0);
    m_NumberText->SetText(std::to_string(card));
    SetHit(false);
}

void LotteryBar::Register(ComponentTypes& types)
{
    types.Add<LotteryBar>("LotteryBar")
        .Field("cards", &LotteryBar::m_Cards)
        .Field("tickets", &LotteryBar::m_TicketsList)
        .Field("light", &LotteryBar::m_LightBg);
}

void LotteryBar::Show(BetWay way, const lottery::Bar& bar, int cards, bool chosen)
{
    if (m_LightBg) m_LightBg->SetActive(chosen);
    for (std::size_t i = 0; i < m_Cards.size(); ++i) {
        m_Cards[i]->object().SetActive(int(i) < cards);
        m_Cards[i]->Show(way, i < bar.size() ? bar[i] : -1);
    }
}

void LotteryBar::ShowHits(const std::vector<bool>& hits)
{
    for (std::size_t i = 0; i < std::min(hits.size(), m_Cards.size()); ++i) m_Cards[i]->SetHit(hits[i]);
    m_LightBg->SetActive(std::ranges::all_of(hits, std::identity()));
}

void LotteryBar::ShowTickets(int tickets)
{
    for (std::size_t i = 0; i < m_TicketsList.size(); ++i) m_TicketsList[i]->SetActive(int(i) < tickets);
}

void BetPage::Register(ComponentTypes& types)
{
    types.Add<BetPage>("BetPage")
        .Field("animals", &BetPage::m_AnimalCardGroup)
        .Field("digits", &BetPage::m_NumberCardGroup)
        .Field("bars", &BetPage::m_BetItemList)
        .Field("prize", &BetPage::m_PrizeNumberText)
        .Field("bet", &BetPage::m_BetBtn)
        .Call("Pick", &BetPage::Pick)
        .Call("Select", &BetPage::Select)
        .Call("Clear", &BetPage::Clear)
        .Call("DeleteLast", &BetPage::DeleteLast)
        .Call("Random", &BetPage::Random)
        .Call("Bet", &BetPage::Bet)
        .Call("Back", &BetPage::Back);
}

void BetPage::Open()
{
    for (int animal = 1; animal <= lottery::Animals; ++animal)
        if (Object* card = m_AnimalCardGroup->Child("Animal " + std::to_string(animal)))
            card->Part<Text>("Numbers").SetText(lottery::NumbersOf(animal));
    m_Sheet = Lottery().Chosen();
    m_Random.Seed(std::uint64_t(Lottery().Now() * 1000));
    m_AnimalCardGroup->SetActive(m_Sheet.Way() == BetWay::Animal);
    m_NumberCardGroup->SetActive(m_Sheet.Way() == BetWay::Number);
    m_PrizeNumberText->SetText(Utils::FormatBalance(Lottery().Prize()));
    for (auto& bar : m_BetItemList) bar->ShowTickets(Lottery().Stake());
}

void BetPage::Refresh()
{
    const auto& bars = m_Sheet.Bars();
    for (std::size_t i = 0; i < m_BetItemList.size(); ++i) {
        m_BetItemList[i]->object().SetActive(i < bars.size());
        if (i < bars.size()) m_BetItemList[i]->Show(m_Sheet.Way(), bars[i], m_Sheet.Cards(), int(i) == m_Sheet.Selected());
    }
    m_BetBtn->SetInteractable(m_Sheet.Full() && !Lottery().Waits());
}

void BetPage::Pick(int card)
{
    m_Sheet.Add(card);
    Refresh();
}

void BetPage::Select(int bar)
{
    m_Sheet.Select(bar);
    Refresh();
}

void BetPage::Clear(int bar)
{
    m_Sheet.Clear(bar);
    Refresh();
}

void BetPage::DeleteLast()
{
    m_Sheet.DeleteLast();
    Refresh();
}

void BetPage::Random()
{
    m_Sheet.Fill(m_Random);
    Refresh();
}

// Results

void DrawRow::Register(ComponentTypes& types)
{
    types.Add<DrawRow>("DrawRow")
        .Field("numbers", &DrawRow::m_NumberTextList)
        .Field("winners", &DrawRow::m_UserAvatarList)
        .Field("date", &DrawRow::m_DateText);
}

void DrawRow::Show(const LotteryDay::PastDraw& draw)
{
    for (std::size_t i = 0; i < m_NumberTextList.size(); ++i) m_NumberTextList[i]->SetText(i < draw.numbers.size() ? draw.numbers[i] : "");
    for (std::size_t i = 0; i < m_UserAvatarList.size(); ++i) {
        m_UserAvatarList[i]->object().SetActive(i < draw.winners.size());
        if (i < draw.winners.size()) ShowPicture(*this, draw.winners[i], m_UserAvatarList[i].Get());
    }
    const auto date = ReadDate(draw.date);
    m_DateText->SetText(
        Localize("lottery_past_draw", {date ? FormatDate(*date, Localize("lottery_date")) : draw.date, std::to_string(draw.times)}));
}

void ResultsPage::Register(ComponentTypes& types)
{
    types.Add<ResultsPage>("ResultsPage")
        .Field("won", &ResultsPage::m_WinResultsInfoObj)
        .Field("state", &ResultsPage::m_NotWinResultsInfoObj)
        .Field("bet", &ResultsPage::m_BetRoundInfoObj)
        .Field("noBet", &ResultsPage::m_NotBetRoundInfoObj)
        .Field("prize", &ResultsPage::m_PrizeText)
        .Field("stateText", &ResultsPage::m_StateLable)
        .Field("picture", &ResultsPage::m_StateImage)
        .Field("pictures", &ResultsPage::m_StatePictures)
        .Field("next", &ResultsPage::m_BetTipsText)
        .Field("collect", &ResultsPage::m_CollectButton)
        .Field("bars", &ResultsPage::m_Bars)
        .Field("history", &ResultsPage::m_RoundHistoryList)
        .Call("Collect", &ResultsPage::Collect);
}

void ResultsPage::Open()
{
    m_RoundHistoryList->Fill<DrawRow>(Lottery().Day().history, [](DrawRow& row, const LotteryDay::PastDraw& draw) { row.Show(draw); });
}

void ResultsPage::Refresh()
{
    const LotteryDay& day = Lottery().Day();
    const bool won = day.bonus > 0, bet = day.way != BetWay::Empty;
    m_WinResultsInfoObj->SetActive(won);
    m_NotWinResultsInfoObj->SetActive(!won);
    if (won) m_PrizeText->SetText(Format(double(day.bonus), "N0"));
    m_CollectButton->SetInteractable(!Lottery().Waits());
    constexpr const char* states[] = {"Jogo_CheckResult", "Jogo_DidnotWin", "Jogo_WaitingBet"};
    const std::size_t state = bet ? 0 : day.LostBefore(Lottery().Schedule(), Lottery().Now()) ? 1 : 2;
    m_StateLable->SetKey(states[state]);
    m_StateImage->SetSprite(m_StatePictures[state]);
    m_BetRoundInfoObj->SetActive(bet);
    m_NotBetRoundInfoObj->SetActive(!bet);
    for (std::size_t i = 0; i < m_Bars.size(); ++i) {
        m_Bars[i]->object().SetActive(bet && i < day.bars.size());
        if (bet && i < day.bars.size()) m_Bars[i]->Show(day.way, day.bars[i], int(day.bars[i].size()));
    }
    m_BetTipsText->SetText(Filled(Localize("ResultsViewNextDrawTimer"), "[timer]", Hours(Lottery().ToDraw())));
}

void ResultsPage::Collected() { FlyRewards("effect_jackpot_flight", m_PrizeText->object()); }

void WheelPage::Register(ComponentTypes& types)
{
    types.Add<WheelPage>("WheelPage")
        .Field("arc", &WheelPage::m_WheelValue)
        .Field("pointer", &WheelPage::m_PointNode)
        .Field("score", &WheelPage::m_ScoreRoot)
        .Field("lights", &WheelPage::m_Lights)
        .Field("tickets", &WheelPage::m_Tickets)
        .Field("offer", &WheelPage::m_ExpectValue)
        .Field("lost", &WheelPage::m_Result)
        .Field("amount", &WheelPage::m_ScoreValue)
        .Field("spin", &WheelPage::m_SpinButton)
        .Field("claim", &WheelPage::m_ClaimBtn)
        .Field("close", &WheelPage::m_CloseBtn)
        .Field("back", &WheelPage::m_BackBtn)
        .Field("winSound", &WheelPage::m_WinClip)
        .Field("loseSound", &WheelPage::m_LoseClip)
        .Field("tick", &WheelPage::m_TickClip)
        .Call("Spin", &WheelPage::Spin)
        .Call("Claim", &WheelPage::Claim)
        .Call("Close", &WheelPage::Close)
        .Call("Back", &WheelPage::Back);
}
