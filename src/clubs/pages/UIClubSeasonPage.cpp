#include "clubs/pages/UIClubSeasonPage.h"
#include "clubs/ClubModel.h"
#include "clubs/ClubPictures.h"
#include "clubs/UIClubBtn.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Letters.h"
#include "engine/ScrollView.h"
#include <algorithm>

namespace {

constexpr std::size_t ClubsInSight = 4, LeaguesInSight = 4;
constexpr float TipSeconds = 5, TipHeight = 130; // above the middle of its club

}

void UIClubSeasonCategory::Register(ComponentTypes& types)
{
    types.Add<UIClubSeasonCategory>("UIClubSeasonCategory")
        .Field("picture", &UIClubSeasonCategory::m_Icon)
        .Field("title", &UIClubSeasonCategory::m_Name)
        .Field("clubs", &UIClubSeasonCategory::m_Text)
        .Field("light", &UIClubSeasonCategory::m_LightBG);
}

void UIClubSeasonCategory::Show(const CategoryVO& league)
{
    m_Icon->SetSprite(ClubPictures::League(Value(league.ID).Int()));
    std::string name = "club_league_" + LowerCase(league.Name); // leagues without a text here are shown by the server's name
    m_Name->SetText(Localization::Instance().Has(name) ? Localize(name) : league.Name);
    m_Text->SetText(
        league.ClubCount.empty() ? "" : Filled(Localize("ClubSeasonCategoryClubs"), ClubChatConstant::KeyNumber, league.ClubCount));
    m_LightBG->SetActive(league.IsCurrentCategory());
    m_Breath.Kill();
    object().SetScale(0.92f);
    if (league.IsCurrentCategory()) m_Breath = ScaleTo(object(), 1, 1).SetLoops(-1, Loop::BackAndForth).SetOwner(*this);
}

void ClubSeasonRankRewardInfo::Register(ComponentTypes& types)
{
    types.Add<ClubSeasonRankRewardInfo>("ClubSeasonRankRewardInfo")
        .Field("rank", &ClubSeasonRankRewardInfo::m_RankText)
        .Field("reward", &ClubSeasonRankRewardInfo::m_RewardText);
}

void ClubSeasonRankRewardInfo::Show(const RankVO& rank)
{
    m_RankText->SetText(rank.FormatRankText());
    m_RewardText->SetText("<sprite=\"po_coin\"> " + Utils::FormatLongNumber(double(rank.Reward)));
}

void UIClubSeasonPage::Register(ComponentTypes& types)
{
    types.Add<UIClubSeasonPage, ClubPage>("UIClubSeasonPage")
        .Field("leagues", &UIClubSeasonPage::m_Categories)
        .Field("leagueScroll", &UIClubSeasonPage::m_CategoryScroll)
        .Field("clubs", &UIClubSeasonPage::m_Clubs)
        .Field("rewards", &UIClubSeasonPage::m_Rewards)
        .Field("scroll", &UIClubSeasonPage::m_ClubScroll)
        .Field("timer", &UIClubSeasonPage::m_Timer)
        .Field("tip", &UIClubSeasonPage::m_SeasonBtnInfoTips)
        .Field("tipText", &UIClubSeasonPage::m_SeasonBtnInfoText)
        .Field("rewardArea", &UIClubSeasonPage::m_RewardArea);
}

void UIClubSeasonPage::OnEnable()
{
    ClubPage::OnEnable();
    ClubModel* model = ClubModel::Get();
    if (!model || !model->ClubSeasonData) return;
    const ClubSeasonVO& season = *model->ClubSeasonData;
    m_Categories->Fill<UIClubSeasonCategory>(
        season.CategoryList, [](UIClubSeasonCategory& item, const CategoryVO& league) { item.Show(league); });
    auto current = std::size_t(std::ranges::find_if(season.CategoryList, &CategoryVO::IsCurrentCategory) - season.CategoryList.begin());
    if (std::size_t count = season.CategoryList.size(); count > LeaguesInSight && current < count)
        m_CategoryScroll->SetNormalised({std::clamp((float(current) - 1) / float(count - LeaguesInSight), 0.f, 1.f), 1});
    m_Clubs->Fill<UIClubBtn>(season.ClubList, [](UIClubBtn& row, const std::shared_ptr<ClubVO>& club) { row.ShowButton(club); });
    m_Rewards->Fill<ClubSeasonRankRewardInfo>(season.RankList, [](ClubSeasonRankRewardInfo& row, const RankVO& rank) { row.Show(rank); });
    m_Timer->Run(model->SeasonEndTime);
    m_SeasonBtnInfoTips->SetActive(false);
    HighLightSelf();
}

void UIClubSeasonPage::HighLightSelf()
{
    auto rows = m_Clubs->Rows<UIClubBtn>();
    auto own = std::ranges::find_if(rows, [](const UIClubBtn* row) { return row->Club()->current_club == "1"; });
    if (own == rows.end()) return;
    ScrollToRow(*m_ClubScroll, std::size_t(own - rows.begin()), rows.size(), ClubsInSight);
    Object* league = nullptr;
    for (UIClubSeasonCategory* each : m_Categories->Rows<UIClubSeasonCategory>())
        if (each->m_LightBG->ActiveSelf()) league = &each->object();
    if (UIClubTutorial::Begin(*this, TutorialManager::ClubTutorial::club_season_detail, {league, m_RewardArea.Get(), &(*own)->object()}))
        return;
    (*own)->HightLight([me = Ref<UIClubSeasonPage>(this), row = Ref<Object>(&(*own)->object()), way = (*own)->Club()->UpOrDown] {
        if (!me || !row || !me->object().Active()) return;
        Object& tip = *me->m_SeasonBtnInfoTips;
        tip.SetWorldPosition({tip.WorldPosition().x, row->WorldPosition().y + TipHeight});
        const char* prospect = way > 0 ? "Club_SeasonPage_ClubBtnWinningTips"
            : way < 0                  ? "Club_SeasonPage_ClubBtnLosingTips"
                                       : "Club_SeasonPage_ClubBtnKeepTips";
        me->m_SeasonBtnInfoText->SetText(Localize(prospect));
        me->m_SeasonBtnInfoTips->SetActive(true);
        me->CancelInvoke("Tip");
        me->Invoke("Tip", TipSeconds, [me] {
            if (me) me->m_SeasonBtnInfoTips->SetActive(false);
        });
    });
}
