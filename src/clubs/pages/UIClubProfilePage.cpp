#include "clubs/pages/UIClubProfilePage.h"
#include "clubs/ClubActions.h"
#include "clubs/ClubModel.h"
#include "clubs/ClubPictures.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "ui/TextPopup.h"
#include "ui/widgets/UIUserImage.h"
#include <algorithm>

namespace {
constexpr std::size_t MostGames = 3;
}

void UIClubGame::Register(ComponentTypes& types)
{
    types.Add<UIClubGame>("UIClubGame").Field("picture", &UIClubGame::m_Picture).Call("OnClick", &UIClubGame::OnClick);
}

void UIClubGame::Show(int gameID)
{
    m_Game = gameID;
    ShowGame(gameID, m_Picture.Get());
}

void UIClubProfilePage::Register(ComponentTypes& types)
{
    types.Add<UIClubProfilePage, ClubPage>("UIClubProfilePage")
        .Field("face", &UIClubProfilePage::m_HeadIcon)
        .Field("title", &UIClubProfilePage::m_TextName)
        .Field("level", &UIClubProfilePage::m_TextLevel)
        .Field("donated", &UIClubProfilePage::m_Donate)
        .Field("points", &UIClubProfilePage::m_LeaguePoints)
        .Field("joined", &UIClubProfilePage::m_JoinClubDate)
        .Field("comment", &UIClubProfilePage::m_TextMind)
        .Field("words", &UIClubProfilePage::m_Words)
        .Field("kick", &UIClubProfilePage::m_KickBtn)
        .Field("report", &UIClubProfilePage::m_ReportBtn)
        .Field("noGames", &UIClubProfilePage::m_FavoriteGameText)
        .Field("games", &UIClubProfilePage::m_Games)
        .Call("Kick", &UIClubProfilePage::Kick);
}

void UIClubProfilePage::Show(const std::shared_ptr<ClubMemberVO>& member)
{
    m_Member = member;
    object().SetActive(true);
    bool me = member->user_id == Storage::Instance().UserID.Get();
    if (!ClubModel::Get()->IsAdmin()) m_KickBtn->Forbid(Localize("club_chatview_tips_nopermission_kickout"));
    else m_KickBtn->Forbid(me ? Localize("club_chatview_tips_nopermission_kickoutself") : "");
    m_ReportBtn->SetActive(!me);
    ShowHead(*this, *member, m_HeadIcon.Get());
    m_TextName->SetText(member->name);
    m_TextLevel->SetText(Localize("club_chat_view_level") + " " + std::to_string(member->level));
    m_Donate->SetText(Utils::FormatBalance(double(member->donation)));
    m_LeaguePoints->SetText(Utils::FormatBalance(double(member->league_points)));
    if (auto joined = ReadDate(member->first_joined_time))
        m_JoinClubDate->SetText(FormatDate(*joined, "yyyy/MM/dd", app().clock.ZoneMinutes()));
    m_TextMind->SetText(member->comment);
    m_TextMind->object().SetActive(me);
    m_Words->object().SetActive(!me);
    m_Words->SetText(member->comment);
    std::vector<int> games;
    for (int game : member->favorite_games)
        if (games.size() < MostGames && ShowGame(game, nullptr)) games.push_back(game);
    m_FavoriteGameText->SetActive(games.empty());
    m_Games->Fill<UIClubGame>(games, [](UIClubGame& button, int game) { button.Show(game); });
}

void UIClubProfilePage::Kick()
{
    std::string name = m_Member->name;
    std::ranges::replace(name, '<', ' '); // so that a player's name can't bring mark-up into the text
    ShowMessage("kick_member", [me = Ref<UIClubProfilePage>(this), user = m_Member->user_id] {
        if (auto* actions = me ? me->object().GetAbove<ClubActions>() : nullptr) actions->KickMember(user);
    }, {name});
}

void UIClubProfilePage::OnDisable()
{
    if (!m_TextMind) return; // the view is closing
    if (!m_Member || m_Member->user_id != Storage::Instance().UserID.Get() || m_TextMind->GetText() == m_Member->comment) return;
    if (auto* actions = object().GetAbove<ClubActions>()) actions->ChangeMind(m_TextMind->GetText());
}
