#include "lobby/LobbyClubButton.h"
#include "core/LoginValue.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"

void LobbyClubButton::Register(ComponentTypes& types)
{
    types.Add<LobbyClubButton>("LobbyClubButton")
        .Field("animator", &LobbyClubButton::m_ClubAnimator)
        .Field("season", &LobbyClubButton::m_LiveEffect)
        .Call("OnUnLock", &LobbyClubButton::OnUnLock);
}

bool LobbyClubButton::Init()
{
    if (ReadLoginData("is_block_enter_club").Bool()) {
        PlayAnimator(EClubType::IsBlock);
        return false;
    }
    m_IsSeason = true;
    PlayAnimator(EClubType::Season);
    if (m_LiveEffect) m_LiveEffect->Run(ReadDate(ReadLoginData("club_season_end_time").TextView()).value_or(0));
    return true;
}

void LobbyClubButton::PlayAnimator(EClubType type)
{
    m_ClubStatus = type;
    if (!m_ClubAnimator) return;
    using enum EClubType;
    if (type == UnLock) m_ClubAnimator->SetTrigger("ClubUnLock");
    if (type == Open || type == Season) {
        m_ClubAnimator->SetBool("ClubIdle", type == Open);
        m_ClubAnimator->SetBool("ClubSeason", type == Season);
    } else {
        m_ClubAnimator->SetBool("ClubOutDateLock", type == OutDate);
        m_ClubAnimator->SetBool("ClubBlockLock", type == IsBlock);
    }
}
