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

// The button in a machine's bar: how far the player is with what he has to do in this kind of game. A tap shows all missions.
class MissionBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnChangeState(eGameUIState state); // it can be pressed between rounds
    void Open();

    void Start() override;

    Ref<Button> m_Button;
    Ref<Image> m_Progress;
    Ref<Text> m_Label;

private:
    void Show();
    EMissionType m_Type = EMissionType::BingoGame;
    bool m_Asked = false; // for a list, as there was none
};

// A mission, what it pays, and how to get that.
class MissionRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const MissionVO& mission);
    void Collect();
    void Change(); // for another one: a privilege

    Ref<Image> m_Icon, m_Progress;
    Ref<Text> m_Text, m_Bet, m_Count, m_Rewards, m_Score;
    Ref<Object> m_Collect, m_Change;

private:
    std::int64_t m_ID = 0;
};

// What there is to do this week, and the prize for the points that it brings.
class MissionPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void Open(EMissionType first); // the missions that come first: those of the game he plays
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
    EMissionType m_Type = EMissionType::BingoGame;
};
