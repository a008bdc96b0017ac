#include "airplane/BetRecord.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Format.h"
#include "engine/Object.h"

namespace {
constexpr std::size_t MostMine = 14;
}

void BetRecord::Register(ComponentTypes& types)
{
    types.Add<BetRecord>("BetRecord")
        .Field("pages", &BetRecord::m_Pages)
        .Field("all", &BetRecord::m_AllBetsRoot)
        .Field("mine", &BetRecord::m_MyBetsRoot)
        .Field("count", &BetRecord::m_TotalBetsCount)
        .Call("ShowTab", &BetRecord::ShowTab);
}

void BetRecord::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BetRecord::OnBets);
    bus.AddListener(*this, &BetRecord::OnBet);
    bus.AddListener(*this, &BetRecord::OnCashOut);
    ShowCount(0);
    ShowTab(0);
}

void BetRecord::ShowTab(int tab)
{
    for (int i = 0; i < int(m_Pages.size()); ++i) m_Pages[std::size_t(i)]->SetActive(i == tab);
}
void BetRecord::ShowCount(std::size_t bets)
{
    m_TotalBetsCount->SetText(Localize("Airplan_total_bets") + "  <color=gold>" + std::to_string(bets) + "</color>");
}

void BetRecord::OnBets(const events::UpdateUserBetsDataEvent& event)
{
    m_AllBetsRoot->Fill<CrashRow>(event.bets, [](CrashRow& row, const auto& bet) { row.Show(bet.Name, bet.Stake, bet.CashedOutAt); });
    ShowCount(event.bets.size());
}

void BetRecord::OnBet(const events::UpdateBetDataEvent& event)
{
    if (event.UserID != Storage::Instance().UserID.Get()) return;
    m_MyBetDatas.push_front({event.UUid, double(event.Bet)});
    if (m_MyBetDatas.size() > MostMine) m_MyBetDatas.pop_back();
    ShowMine();
}

void BetRecord::OnCashOut(const events::UpdateCashOutDataEvent& event)
{
    for (Mine& mine : m_MyBetDatas)
        if (mine.uuid == event.UUid) mine.prize = event.BingoPrize;
    ShowMine();
}

void BetRecord::ShowMine()
{
    m_MyBetsRoot->Fill<CrashRow>(m_MyBetDatas, [](CrashRow& row, const Mine& bet) {
        row.Show(bet.prize > 0 ? "+" + Format(bet.prize, "N0") : "--", bet.stake, bet.stake > 0 ? bet.prize / bet.stake : 0);
    });
}
