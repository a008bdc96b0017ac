#include "clubs/UIClubBtn.h"
#include "clubs/ClubFinder.h"
#include "clubs/ClubPictures.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"

std::string GetInviteTypeText(int type)
{
    return type == ClubVO::Invite ? Localize("Club_JoinClubType_Invite") : Localize("Club_JoinClubType_Join");
}

void Blink(Component& owner, Graphic& light, int times, std::function<void()> onComplete)
{
    light.object().SetActive(true);
    light.SetAlpha(0);
    FadeTo(light, 1, 1)
        .SetEase(Ease::OutCubic)
        .SetLoops(times, Loop::BackAndForth)
        .SetOwner(owner)
        .OnComplete([light = Ref<Graphic>(light), onComplete] {
        if (light) light->object().SetActive(false);
        if (onComplete) onComplete();
    });
}

void UIClubBtn::Register(ComponentTypes& types)
{
    types.Add<UIClubBtn>("UIClubBtn")
        .Field("title", &UIClubBtn::m_ClubName)
        .Field("about", &UIClubBtn::m_Description)
        .Field("joinType", &UIClubBtn::m_InviteType)
        .Field("members", &UIClubBtn::m_MemberAcount)
        .Field("points", &UIClubBtn::m_LeaguePoints)
        .Field("rank", &UIClubBtn::m_RankText)
        .Field("shield", &UIClubBtn::m_Icon)
        .Field("league", &UIClubBtn::m_SeasonLevelIcon)
        .Field("up", &UIClubBtn::m_UpIcon)
        .Field("stays", &UIClubBtn::m_KeepIcon)
        .Field("down", &UIClubBtn::m_DownIcon)
        .Field("light", &UIClubBtn::m_HighLightImage)
        .Field("own", &UIClubBtn::m_Own)
        .Call("OnClick", &UIClubBtn::OnClick);
}

void UIClubBtn::ShowButton(const std::shared_ptr<ClubVO>& club)
{
    m_Club = club;
    object().SetName(club->name);
    auto write = [](const Ref<Text>& label, std::string text) {
        if (label) label->SetText(std::move(text));
    };
    write(m_RankText, std::to_string(club->rank));
    write(m_ClubName, club->name);
    write(m_Description, club->des);
    write(m_InviteType, GetInviteTypeText(club->type));
    write(m_MemberAcount, std::to_string(club->CurrentMemberAmount()) + "/" + std::to_string(club->max_members));
    write(m_LeaguePoints, Utils::FormatLongNumber(double(club->league_points)));
    if (m_Icon) m_Icon->SetSprite(ClubPictures::Shield(club->symbol_id));
    if (m_SeasonLevelIcon) m_SeasonLevelIcon->SetSprite(ClubPictures::League(club->category_id));
    if (m_Own) m_Own->SetActive(club->current_club == "1");
    if (!m_UpIcon || !m_KeepIcon || !m_DownIcon) return;
    m_UpIcon->SetActive(club->UpOrDown > 0);
    m_KeepIcon->SetActive(club->UpOrDown == 0);
    m_DownIcon->SetActive(club->UpOrDown < 0);
}

void UIClubBtn::OnClick()
{
    auto* finder = object().GetAbove<ClubFinder>();
    if (finder && m_Club) finder->ShowClubDetail(m_Club);
}

void UIClubBtn::HightLight(std::function<void()> onComplete)
{
    if (m_HighLightImage) Blink(*this, *m_HighLightImage, 4, std::move(onComplete));
}
