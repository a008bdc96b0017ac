#pragma once
#include "backend/Request.h"
#include "engine/Fields.h"
#include <string>
#include <vector>

// A prize that waits at the backend: of a round that broke off, or of a tournament.
struct PendingRoundVO {
    enum Kind { Round = 0, Tournament = 1 };

    std::string m_ID, m_UserID, m_Credit;
    double m_Coins = 0;
    bool IsCredit() const { return m_Credit != "N"; }
    int m_GameID = 0, m_Type = Round;
    bool m_AlreadyShow = false; // the player has seen it in this session
};
const Fields<PendingRoundVO>& FieldsOf(PendingRoundVO*);

std::vector<PendingRoundVO>& PendingRoundVOs();                  // of the signed-in player
Request& CallCollectPendingBonus(const std::string& i_Bonus_id); // SocialBonusLinkCollectedEvent
// Asks for prizes that wait, and for the balances: a game may have lost its last answer, or a round may go on without the player.
void AskForClaims();
// Asks for new prizes when a round has broken off (SocialImpl::HasRoundPending); SocialPendingRoundFoundEvent tells.
void CallGetClaimBonuses();
