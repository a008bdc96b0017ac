#include "clubs/UIClubMember.h"
#include "clubs/ClubPictures.h"
#include "clubs/ClubSystem.h"
#include "clubs/UIClubBtn.h"
#include "clubs/pages/UIClubProfilePage.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "ui/widgets/UIUserImage.h"

void UIClubMember::Register(ComponentTypes& types)
{
    types.Add<UIClubMember>("UIClubMember")
        .Field("rank", &UIClubMember::m_TextRank)
        .Field("level", &UIClubMember::m_TextLevel)
        .Field("title", &UIClubMember::m_MemberName)
        .Field("role", &UIClubMember::m_MemberType)
        .Field("donated", &UIClubMember::m_DonateCoins)
        .Field("points", &UIClubMember::m_LeaguePoints)
        .Field("face", &UIClubMember::m_Icon)
        .Field("online", &UIClubMember::m_Online)
        .Field("crown", &UIClubMember::m_Crown)
        .Field("stripe", &UIClubMember::m_LightImage)
        .Field("light", &UIClubMember::m_HightLigt)
        .Call("OnClick", &UIClubMember::OnClick);
}

void UIClubMember::ShowMember(const std::shared_ptr<ClubMemberVO>& member)
{
    bool isOther = !m_Member || m_Member->user_id != member->user_id;
    m_Member = member;
    object().SetName(member->name);
    auto write = [](const Ref<Text>& label, std::string text) {
        if (label) label->SetText(std::move(text));
    };
    bool leads = member->Role == ClubMemberVO::ClubRole::Admin;
    write(m_TextRank, std::to_string(member->Rank));
    write(m_TextLevel, std::to_string(member->level));
    write(m_MemberName, member->name);
    write(m_MemberType, Localize(leads ? "team_leader" : "member"));
    write(m_DonateCoins, Utils::FormatLongNumber(double(member->donation)));
    write(m_LeaguePoints, Utils::FormatLongNumber(double(member->league_points)));
    if (m_Online) m_Online->SetActive(member->IsOnline);
    if (m_Crown) m_Crown->SetActive(leads);
    if (m_LightImage) m_LightImage->SetAlpha(object().Index() % 2 ? 0.12f : 0.05f);
    if (isOther) ShowHead(*this, *member, m_Icon.Get());
}

void UIClubMember::OnClick()
{
    auto* view = object().GetAbove<ClubSystem>();
    auto* page = view && m_Member ? view->object().GetBelow<UIClubProfilePage>(Inactive::Include) : nullptr;
    if (page) page->Show(m_Member);
}

void UIClubMember::HightLight(std::function<void()> onComplete)
{
    if (m_HightLigt) Blink(*this, *m_HightLigt, 6, std::move(onComplete));
}
