#pragma once
#include "backend/BonusEvents.h"
#include "backend/Request.h"
#include "engine/Button.h"
#include "engine/Routine.h"
#include "engine/Sound.h"
#include "ui/BasicPopup.h"
#include <vector>

class Text;

Request& CallCollectDaily();   // SocialDailyResponseEvent
std::string DayTitle(int day); // "Day 3"

// A day of the calendar, with its coins.
class DailyPopupDayViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int day, double amount, int today, bool isLast); // days count from 1; after the last one no arrow leads on
    void SetAmount(double amount);

    Ref<Text> m_DayNumber, m_DayCoinAmount;
    Ref<Object> m_Darken, m_Today; // the first darkens past days, the second lights up today
    Ref<Object> m_Arrow;           // leads to the next day; those beside today are hidden
};

// Pays coins for each day on which the player comes back. He collects today's with a tap, and his loyalty level adds to them.
class DailyPopupController final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static bool IsDue(); // today's coins aren't collected yet
    void Collect();

    void Start() override;
    void ClosePopup() override;

    std::vector<Ref<DailyPopupDayViewPresenter>> m_DaysList;
    Ref<Button> m_Collect;
    Ref<Object> m_LoyaltyExtra; // shows while the loyalty level's share is added
    Clip m_TileOpen, m_MusicLoop, m_LobbyMusic;

private:
    void OnCollected(const events::SocialDailyResponseEvent& event);
    Routine OpenTiles();
    Routine CountCoins(double amount, double extra);
    DailyPopupDayViewPresenter* Today() const; // none when there is nothing to collect
    int m_CurrentDay = 0, m_FirstDay = 1;      // a calendar may have more days than tiles, which then show some of them
};
