#pragma once
#include "clubs/ClubWidgets.h"
#include "ui/Countdown.h"
#include "ui/widgets/RowList.h"

// A goal on the way: what the club and its members get for it.
class UIClubEventNode final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const ClubEventVO::Goal& goal, int index, bool finished);
    Ref<Text> m_RewardCoins, m_RewardLeaguePoints, m_Target;
    Ref<Object> m_Mark;
};

// An event of the club: points to be won together on one game. Opened, it shows its goals.
class UIClubEvent final : public ClubAccordion {
public:
    static void Register(ComponentTypes& types);
    void Show(const ClubEventVO& event);
    void OnGame() { OpenClubGame(m_Game); }
    void OnEnd(); // its time is over
    void Opened(bool open) override;

    Ref<Text> m_Description, m_EndTime, m_Points;
    Ref<Image> m_Game_Picture, m_ProcessBar, m_OverviewProcessBar;
    Ref<Object> m_Overview; // while it is closed
    Ref<Countdown> m_Timer;
    Ref<RowList> m_Nodes;

private:
    void UpdateProgress(const ClubEventVO& event);
    int m_Game = 0;
};

// How far the bar of an event has come, with its goals at equal distances.
float ProgressAlong(const std::vector<ClubEventVO::Goal>& goals, std::int64_t points);

class UIClubEventPage final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    void UpdateEvents(); // the model has new points, or new events
    Ref<RowList> m_ClubEvents;
};
