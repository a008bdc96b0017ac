#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "gameshell/GameState.h"
#include "models/MissionModel.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"
#include "ui/widgets/RowList.h"

// From which bet on rounds count: in words of the open game's bet field, or for each card or line when no such game is open.
std::string BetFor(const MissionVO& mission);

// The button in a machine's bar. It shows the progress of the mission for this kind of game; a tap shows all missions.
class MissionBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnChangeState(eGameUIState state); // the button can be pressed between rounds
    void Open();

    void Start() override;

    Ref<Button> m_Button;
    Ref<Image> m_Progress;
    Ref<Text> m_Label;

private:
    void Show();
    void AskWhatFollows(MissionModel& missions);
    EMissionType m_Type = EMissionType::BingoGame;
    double m_EndedWeek = -1; // it has asked for the missions that follow those of this week
    double m_EndedRace = 0;  // it has asked how the race that ended then has gone
};

// A row with a mission, its rewards, and the button that collects them.
class MissionRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const MissionVO& mission);
    void Collect();
    void Change(); // asks for another mission; a privilege of some loyalty levels

    Ref<Image> m_Icon, m_Progress;
    Ref<Text> m_Text, m_Bet, m_Count, m_Rewards, m_Score;
    Ref<Object> m_Collect, m_Change;

private:
    std::int64_t m_ID = 0;
};

// This week's missions, and the prize for the points that they bring.
class MissionPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void Open(EMissionType first); // first: the kind of missions at the top of the list, that of the open game
    void CollectWeek();

    void Start() override;

    Ref<Object> m_Race, m_RaceWaits; // the way to the race; its last one has ended
    Ref<Object> m_Open, m_Closed, m_WeekCollect;
    Ref<Text> m_Why, m_WeekCount, m_WeekReward;
    Ref<Image> m_WeekProgress;
    Ref<Countdown> m_WeekLeft;
    Ref<RowList> m_Rows;

private:
    void Show();
    void ShowWeek(const MissionModel& missions);
    void EndWeek();
    EMissionType m_Type = EMissionType::BingoGame;
    double m_EndedWeek = -1; // it has asked for the missions that follow those of this week
};
