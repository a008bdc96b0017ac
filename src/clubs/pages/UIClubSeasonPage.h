#pragma once
#include "clubs/ClubWidgets.h"
#include "ui/Countdown.h"
#include "ui/widgets/RowList.h"

class ScrollView;

// A league of the season. The one of the player's club is lit.
class UIClubSeasonCategory final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const CategoryVO& league);
    Ref<Image> m_Icon;
    Ref<Text> m_Name, m_Text;
    Ref<Object> m_LightBG;

private:
    Tween m_Breath;
};

// The reward of a rank.
class ClubSeasonRankRewardInfo final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const RankVO& rank);
    Ref<Text> m_RankText, m_RewardText;
};

// The season, in which clubs compete: leagues, ranks and rewards.
class UIClubSeasonPage final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;

    Ref<RowList> m_Categories, m_Clubs, m_Rewards;
    Ref<ScrollView> m_CategoryScroll, m_ClubScroll;
    Ref<Countdown> m_Timer;
    Ref<Object> m_SeasonBtnInfoTips, m_RewardArea;
    Ref<Text> m_SeasonBtnInfoText;

private:
    void HighLightSelf();
};
