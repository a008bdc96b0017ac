#pragma once
#include "backend/Request.h"
#include "engine/Button.h"
#include "engine/Routine.h"
#include "engine/Sound.h"
#include "ui/BasicPopup.h"
#include <vector>

class Text;

Request& CallCollectDaily(); // SocialDailyResponseEvent

// A day of the calendar: what it brings, and whether it has come.
class DailyPopupDayViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int day, double amount, int today); // days count from 1
    void SetAmount(double amount);

    Ref<Text> m_DayNumber, m_DayCoinAmount;
    Ref<Object> m_Darken, m_Today; // over the days that are past; behind today's, which can be tapped
    Ref<Object> m_Arrow;           // to the next day; yesterday's is gone
};

// The coins for coming back day after day. Today's are collected with a tap, and a loyalty level adds to them.
class DailyPopupController final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static bool IsDue(); // not collected today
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
