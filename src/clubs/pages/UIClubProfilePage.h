#pragma once
#include "clubs/ClubWidgets.h"
#include "engine/TextField.h"
#include "ui/widgets/RowList.h"

class UIUserImage;

// A favourite game of a member. A tap opens it.
class UIClubGame final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int gameID);
    void OnClick() { OpenClubGame(m_Game); }
    Ref<Image> m_Picture;

private:
    int m_Game = 0;
};

// A member's profile. The club's owner can remove him, others can report him, and the player can write a comment into his own.
class UIClubProfilePage final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void Show(const std::shared_ptr<ClubMemberVO>& member);
    bool IsOf(std::string_view userID) const { return m_Member && m_Member->user_id == userID; }
    const std::shared_ptr<ClubMemberVO>& Member() const { return m_Member; }
    void Kick();

    void OnDisable() override; // sends the comment if it was changed

    Ref<UIUserImage> m_HeadIcon;
    Ref<Text> m_TextName, m_TextLevel, m_Donate, m_LeaguePoints, m_JoinClubDate;
    Ref<Text> m_Words; // the comment, in profiles of others
    Ref<TextField> m_TextMind;
    Ref<ReasonButton> m_KickBtn;
    Ref<Object> m_ReportBtn, m_FavoriteGameText;
    Ref<RowList> m_Games;

private:
    std::shared_ptr<ClubMemberVO> m_Member;
};
