#pragma once
#include "clubs/ClubWidgets.h"
#include "ui/Countdown.h"
#include "ui/widgets/RowList.h"

// A goal of an event, with the rewards of the club and its members.
class UIClubEventNode final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const wire::ClubGoal& goal, int index, bool finished);
    Ref<Text> m_RewardCoins, m_RewardLeaguePoints, m_Target;
    Ref<Object> m_Mark;
};

// An event of the club, whose members win points together at one game. When it is opened it shows its goals.
class UIClubEvent final : public ClubAccordion {
public:
    static void Register(ComponentTypes& types);
    void Show(const ClubEventVO& event);
    void OnGame() { OpenClubGame(m_Game); }
    void OnEnd(); // called when its time is over
    void Opened(bool open) override;

    Ref<Text> m_Description, m_EndTime, m_Points;
    Ref<Image> m_Game_Picture, m_ProcessBar, m_OverviewProcessBar;
    Ref<Object> m_Overview; // shown while the row is closed
    Ref<Countdown> m_Timer;
    Ref<RowList> m_Nodes;

private:
    void UpdateProgress(const ClubEventVO& event);
    int m_Game = 0;
};

// How full the bar of an event is, from 0 to 1. Its goals stand at equal distances.
float ProgressAlong(const std::vector<wire::ClubGoal>& goals, std::int64_t points);

class UIClubEventPage final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    void UpdateEvents(); // called when the model has new points or events
    Ref<RowList> m_ClubEvents;
};
