#pragma once
#include "clubs/ClubRecords.h"

using EMessageType = wire::ClubNews::Type;

// Placeholders in the clubs' texts.
namespace ClubChatConstant {
constexpr const char *KeyEmotion = "[@#Emotion]", *KeyName = "[name]", *KeyEventName = "[event_name]", *KeyGoalNumber = "[goal_number]",
                     *KeyDonateTimes = "[donate_times]", *KeyLevel = "[level]", *KeyNumber = "[number]", *KeyIcon = "[icon]",
                     *KeyGameName = "[game_name]", *KeyMaxNumber = "[max_number]", *KeyDayNumber = "[day_number]",
                     *KeyCoinsNumber = "[coins_number]", *KeyLeagueNumber = "[league_number]";
}
std::string Filled(std::string text, std::string_view token, std::int64_t number);

// An entry of the chat: a line that a member wrote, or news from the server, perhaps with a reward.
struct ClubChatMessageVO {
    std::int64_t Id = 0; // 0 for a line that was just written
    std::string FromUserId, FromUserName, ToUserId, Message;
    std::string MessageEn, MessagePt, MessageEs, MessagePh;
    EMessageType ContentType = EMessageType::Normal;
    bool IsConfirm = false; // the request was answered, or the reward taken
    int BonusAmount = 0;    // coins; 0 or less for none
    std::string GameId, GoalNumber, MaxNumber, DonateTimes, Level, MemberRank, ClubRank;
    int MessageTemplateId = 0, OriginalCategoryId = 0;
    std::vector<std::string> AlreadyCollectedBonusUsers;
    std::shared_ptr<ClubMemberVO> ClubMemberVo; // the player who asks to join

    static std::shared_ptr<ClubChatMessageVO> Parse(const Value& told);
    static std::shared_ptr<ClubChatMessageVO> Line(std::string userID, std::string text);
    std::string GetMessage() const;                       // in the player's language
    std::pair<std::string, std::string> GetParts() const; // the parts before and after "--"
    bool GetIsCollected(std::string_view userID) const;
    int Emotion() const; // the number of the emotion that it shows; 0 for a text, -1 for an unknown emotion
};
const Fields<ClubChatMessageVO>& FieldsOf(ClubChatMessageVO*);
using ClubMessages = std::vector<std::shared_ptr<ClubChatMessageVO>>;

ClubMessages ReadMessages(const Value& list, const std::shared_ptr<ClubMemberVO>& about = {});
std::string EmotionLine(int id); // the line that sends an emotion
