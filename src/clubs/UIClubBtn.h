#pragma once
#include "clubs/ClubRecords.h"
#include "engine/Component.h"
#include "engine/Graphic.h"

// A club as a row of a list. In the season's list it also shows its rank, and whether it will rise or fall.
class UIClubBtn final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowButton(const std::shared_ptr<ClubVO>& club);
    void OnClick();                                    // opens the club
    void HightLight(std::function<void()> onComplete); // blinks
    const std::shared_ptr<ClubVO>& Club() const { return m_Club; }

    Ref<Text> m_ClubName, m_InviteType, m_MemberAcount, m_LeaguePoints, m_RankText, m_Description;
    Ref<Image> m_Icon, m_SeasonLevelIcon;
    Ref<Object> m_UpIcon, m_KeepIcon, m_DownIcon;
    Ref<Graphic> m_HighLightImage;
    Ref<Object> m_Own; // marks the player's own club

private:
    std::shared_ptr<ClubVO> m_Club;
};

std::string GetInviteTypeText(int type); // "Open" or "On request", in the player's language
void Blink(Component& owner, Graphic& light, int times, std::function<void()> onComplete);
