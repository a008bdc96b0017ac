#pragma once
#include "clubs/ClubRecords.h"
#include "engine/Component.h"
#include "engine/Graphic.h"

class UIUserImage;

// A member as a row of a list. In the club's room a tap opens his profile.
class UIClubMember final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowMember(const std::shared_ptr<ClubMemberVO>& member);
    void OnClick();
    void HightLight(std::function<void()> onComplete);
    const std::shared_ptr<ClubMemberVO>& Member() const { return m_Member; }

    Ref<Text> m_TextRank, m_TextLevel, m_MemberName, m_MemberType, m_DonateCoins, m_LeaguePoints;
    Ref<UIUserImage> m_Icon;
    Ref<Object> m_Online, m_Crown;
    Ref<Graphic> m_LightImage, m_HightLigt;

private:
    std::shared_ptr<ClubMemberVO> m_Member;
};
