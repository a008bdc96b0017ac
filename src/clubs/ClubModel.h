#pragma once
#include "clubs/ClubRecords.h"
#include "clubs/chat/ClubMessages.h"
#include "core/LoginValue.h"

// The clubs' data in the player's session: his own club with its chat, the last list of clubs, prices, and the season.
class ClubModel {
public:
    static constexpr const char* CLUB_VIEW_NAME = "club_system_2";
    inline static const LoginValue<std::int64_t> CurrentClubId{"current_club_id", 0}; // 0: none

    explicit ClubModel(const Value& login);
    static ClubModel* Get(); // null before the sign-in

    void SetCurrentClub(std::shared_ptr<ClubVO> club); // null if he has left his club
    void UpdateDonationTimes();
    bool IsAdmin() const { return CurrentClub && CurrentClub->Self && CurrentClub->owner_id == CurrentClub->Self->user_id; }
    bool LowBalance(int donationTimes) const;
    const ClubLevelVO* LevelVO(int level) const; // null if there is no such level
    const ClubLevelVO* NextLevelVO() const { return CurrentClub ? LevelVO(CurrentClub->level + 1) : nullptr; }
    float Progress(const ClubVO& club) const; // from its level to the next one, 0 to 1; 1 at the highest level

    // Messages may come before the history; they are kept and follow it. AddChatMessage answers the messages that are new.
    void SetChatMessage(ClubMessages history);
    ClubMessages AddChatMessage(const ClubMessages& messages);
    std::shared_ptr<ClubChatMessageVO> GetMessageForId(std::int64_t id) const;

    void UpdateSeason(const Value& reply);
    bool IsOutdate() const;     // the season is over
    double GetLeftTime() const; // seconds

    int JoinClubLevelLimit = 0;
    bool IsSeason = false, IsBlock = false;
    double SeasonStartTime = 0, SeasonEndTime = 0; // dates
    std::string m_DirectOpenPage;                  // the page that the view opens first, for example "EventPage"

    std::shared_ptr<ClubVO> CurrentClub; // null if he has no club, or hasn't been in its room yet
    ClubVOs AllClubs;                    // as last told
    std::vector<ClubLevelVO> ClubLevelVOs;
    IconSettingData ClubIconSettingData, ClubEmotionSettingData;
    ClubMessages ChatMessages; // the oldest first
    std::vector<ClubEventVO> Events;
    double CoinsToPointsRate = 0, LevelCoinsMulti = 1; // coins to win for a point; factor of rewards at the player's level
    std::shared_ptr<ClubSeasonVO> ClubSeasonData;      // null before the first answer

private:
    bool Knows(std::int64_t id) const;
};
