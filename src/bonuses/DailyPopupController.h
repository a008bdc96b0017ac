#pragma once
#include "backend/Request.h"
#include "engine/Button.h"
#include "engine/Routine.h"
#include "engine/Sound.h"
#include "ui/BasicPopup.h"
#include <vector>

class Text;

Request& CallCollectDaily(); // SocialDailyResponseEvent

// A day of the calendar, with its coins.
class DailyPopupDayViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int day, double amount, int today); // days count from 1
    void SetAmount(double amount);

    Ref<Text> m_DayNumber, m_DayCoinAmount;
    Ref<Object> m_Darken, m_Today; // the first darkens past days, the second lights up today
    Ref<Object> m_Arrow;           // an arrow to the next day; those beside today are hidden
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
    Routine OpenTiles();
    Routine CountCoins();
    int m_CurrentDay = 0;
};
