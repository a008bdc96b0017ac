#pragma once
#include "clubs/ClubWidgets.h"
#include "engine/Slider.h"
#include "ui/Countdown.h"
#include "ui/widgets/RowList.h"

// A step of the donation slider: a number of donations, and their price together.
class UIDonationStep final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int number, double coins, float width); // narrow ones tell their price only while they are selected
    void OnClick();
    // chosen: up to the selected number; selected: this number itself; left: he may still make this many today
    void Light(bool chosen, bool selected, bool left);
    Ref<Text> m_Num, m_Coins;
    Ref<Object> m_LightPoint, m_Bubble;
    Ref<CanvasGroup> m_Group;

private:
    int m_Number = 0;
    float m_Width = 0;
};

// The page on which members donate coins a few times a day, to raise their club's level.
class UIDonationPage final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void Donate();
    void UpdateLeft(); // called when a new day may have begun
    void OnSelectStep();
    void Choose(int number); // at most as many as he may still make today

    void Awake() override;
    void OnEnable() override;

    Ref<Text> m_CurrentLevelText, m_CurrentMaxMemberText, m_NextLevelText, m_NextMaxMemberText, m_DonationNumberText, m_Desc;
    Ref<ReasonButton> m_DonationBtn;
    Ref<Slider> m_DonationBar;
    Ref<Image> m_LevelBar;
    Ref<RowList> m_Steps;
    Ref<Countdown> m_DonationTimer; // until he may donate again

private:
    int Chosen() const;
    int Left() const;
    void ShowLevels();
    void OnTime(const events::UIOnGetDonationNextTime& event);
};
