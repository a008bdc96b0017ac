#pragma once
#include "clubs/ClubRecords.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "ui/widgets/RowList.h"

// The page of a club that the player can join, with its members.
class UIJoinClubView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const std::shared_ptr<ClubVO>& club); // its members must be known
    void OnRequestFinished();                       // disables the button, as he can ask once a day
    void OnFull();
    const std::shared_ptr<ClubVO>& Club() const { return m_ClubVO; }

    Ref<Text> m_ClubLevel, m_ClubName, m_TextDesc, m_InviteType, m_TextDonateCoins, m_TextLeaguePoints, m_GuardDays, m_MemberAcount;
    Ref<Image> m_LevelBar, m_ClubIcon, m_League;
    Ref<Object> m_JoinBtn, m_FullBtn;
    Ref<Button> m_RequestBtn;
    Ref<Text> m_RequestBtnText;
    Ref<RowList> m_ClubMembers;

private:
    bool IsRequested(std::int64_t club) const;
    std::shared_ptr<ClubVO> m_ClubVO;
};
