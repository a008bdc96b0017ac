#pragma once
#include "airplane/AirPlaneServer.h"
#include "airplane/CrashRow.h"
#include <deque>

// Two lists: the bets of all players on this flight, and the player's own last bets.
class BetRecord final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowTab(int tab); // 0: all bets, 1: the player's own

    void Awake() override;

    std::vector<Ref<Object>> m_Pages;
    Ref<RowList> m_AllBetsRoot, m_MyBetsRoot;
    Ref<Text> m_TotalBetsCount;

private:
    void OnBets(const events::UpdateUserBetsDataEvent& event);
    void OnBet(const events::UpdateBetDataEvent& event);
    void OnCashOut(const events::UpdateCashOutDataEvent& event);
    void ShowCount(std::size_t bets);
    void ShowMine();

    struct Mine {
        std::string uuid;
        double stake = 0, prize = 0;
    };
    std::deque<Mine> m_MyBetDatas; // the newest first
};
