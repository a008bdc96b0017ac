#pragma once
#include "clubs/ClubRecords.h"

// The kinds of message in a club's chat, numbered as they come.
enum class EMessageType {
    None,
    RequestJoinClub,
    Purchase,
    WonJackpot,
    EventReachGoal,
    SeasonEnded,
    Normal,
    SeasonOver,
    FirstJoinClub,
    Donate,
    ClubLevelUp,
    EventCompleted,
    ClubCategoryChanged,
    FinishedDailyMission,
    KickedByAdmin,
    ExitClub,
    RejectJoinCLub,
    AgreedJoinClub,
    AlreadyJoinedOtherClub,
    GlobalMSG,
    GeneralMSG
};

// What texts of clubs leave open, for the game to fill in.
namespace ClubChatConstant {
constexpr const char *KeyEmotion = "[@#Emotion]", *KeyName = "[name]", *KeyEventName = "[event_name]", *KeyGoalNumber = "[goal_number]",
                     *KeyDonateTimes = "[donate_times]", *KeyLevel = "[level]", *KeyNumber = "[number]", *KeyIcon = "[icon]",
                     *KeyGameName = "[game_name]", *KeyMaxNumber = "[max_number]", *KeyDayNumber = "[day_number]",
                     *KeyCoinsNumber = "[coins_number]", *KeyLeagueNumber = "[league_number]";
}
std::string Filled(std::string text, std::string_view token, std::string_view value); // wherever it stands
std::string Filled(std::string text, std::string_view token, std::int64_t number);

// An entry of the chat: a line that somebody wrote, or news of the server, perhaps with a reward.
struct ClubChatMessageVO {
    std::int64_t Id = 0; // 0: a line that has just been said
    std::string FromUserId, FromUserName, ToUserId, Message;
    std::string MessageEn, MessagePt, MessageEs, MessagePh;
    EMessageType ContentType = EMessageType::Normal;
    bool IsConfirm = false; // dealt with: a request was answered, a reward taken
    int BonusAmount = 0;    // coins; below 1: none
    std::string GameId, GoalNumber, MaxNumber, DonateTimes, Level, MemberRank, ClubRank;
    int MessageTemplateId = 0, OriginalCategoryId = 0;
    std::vector<std::string> AlreadyCollectedBonusUsers;
    std::shared_ptr<ClubMemberVO> ClubMemberVo; // whom a request is about

    static std::shared_ptr<ClubChatMessageVO> Parse(const Value& told);
    static std::shared_ptr<ClubChatMessageVO> Line(std::string userID, std::string text);
    std::string GetMessage() const;                       // in the player's language
    std::pair<std::string, std::string> GetParts() const; // what stands before "--", and after it
    bool GetIsCollected(std::string_view userID) const;
    int Emotion() const; // that it shows; 0: a text; -1: one that nobody knows
};
const Fields<ClubChatMessageVO>& FieldsOf(ClubChatMessageVO*);
using ClubMessages = std::vector<std::shared_ptr<ClubChatMessageVO>>;

ClubMessages ReadMessages(const Value& list, const std::shared_ptr<ClubMemberVO>& about = {});
std::string EmotionLine(int id); // as an emotion travels
