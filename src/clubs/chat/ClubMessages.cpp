#include "clubs/chat/ClubMessages.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/Json.h"
#include <algorithm>

namespace {

constexpr int OldEmotions = 10000; // emotions were once numbered from here
constexpr int Unknown = -1;

}

std::string Filled(std::string text, std::string_view token, std::int64_t number)
{
    return Filled(std::move(text), token, std::to_string(number));
}

const Fields<ClubChatMessageVO>& FieldsOf(ClubChatMessageVO*)
{
    using M = ClubChatMessageVO;
    static const Fields<M> fields =
        Fields<M>()
            .Add("id", &M::Id)
            .Add("from_user_id", &M::FromUserId)
            .Add("from_user_name", &M::FromUserName)
            .Add("to_user_id", &M::ToUserId)
            .Add("content_type", &M::ContentType)
            .Add("message", &M::Message)
            .Add("en_message", &M::MessageEn)
            .Add("pt_message", &M::MessagePt)
            .Add("es_message", &M::MessageEs)
            .Add("ph_message", &M::MessagePh)
            .Add("is_confirm", &M::IsConfirm)
            .Add("bonus_amount", &M::BonusAmount)
            .Add("game_id", &M::GameId)
            .Add("goal_number", &M::GoalNumber)
            .Add("max_members", &M::MaxNumber)
            .Add("donate_times", &M::DonateTimes)
            .Add("level", &M::Level)
            .Add("member_rank", &M::MemberRank)
            .Add("club_rank", &M::ClubRank)
            .Add("message_template_id", &M::MessageTemplateId)
            .Add("original_category_id", &M::OriginalCategoryId)
            .Add("already_collected_bonus_users", &M::AlreadyCollectedBonusUsers);
    return fields;
}

std::shared_ptr<ClubChatMessageVO> ClubChatMessageVO::Parse(const Value& told)
{
    auto message = std::make_shared<ClubChatMessageVO>();
    if (!ReadRecord(told, *message)) return nullptr;
    if (message->ToUserId == "null") message->ToUserId.clear();
    message->FromUserName = Utils::NameOrGuest(message->FromUserName, message->FromUserId);
    return message;
}

std::shared_ptr<ClubChatMessageVO> ClubChatMessageVO::Line(std::string userID, std::string text)
{
    auto line = std::make_shared<ClubChatMessageVO>();
    line->FromUserName = Utils::NameOrGuest({}, userID);
    line->FromUserId = std::move(userID);
    line->Message = std::move(text);
    return line;
}

std::string ClubChatMessageVO::GetMessage() const
{
    if (ContentType == EMessageType::Normal) return Message;
    auto own = [this]() -> const std::string& {
        using enum eLocalizationLanguages;
        switch (Localization::Instance().CurrentLanguage()) {
        case Portuguese:
        case PortuguesePT: return MessagePt;
        case Spanish: return MessageEs;
        case Filipino: return MessagePh;
        default: return MessageEn;
        }
    };
    return own().empty() ? MessageEn : own();
}

std::pair<std::string, std::string> ClubChatMessageVO::GetParts() const
{
    std::string text = GetMessage();
    std::size_t end = text.find("--");
    if (end == text.npos) return {text, ""};
    std::size_t next = text.find("--", end + 2);
    return {text.substr(0, end), text.substr(end + 2, next == text.npos ? next : next - end - 2)};
}

bool ClubChatMessageVO::GetIsCollected(std::string_view userID) const { return std::ranges::count(AlreadyCollectedBonusUsers, userID) > 0; }

int ClubChatMessageVO::Emotion() const
{
    if (ContentType != EMessageType::Normal || Message.find(ClubChatConstant::KeyEmotion) == Message.npos) return 0;
    int id = ReadJson(Message).value_or(Value())["id"].Int();
    if (id <= 0) return Unknown;
    return id > OldEmotions ? id - OldEmotions : id;
}

ClubMessages ReadMessages(const Value& list, const std::shared_ptr<ClubMemberVO>& about)
{
    ClubMessages messages;
    for (std::size_t i = 0; i < list.Size(); ++i)
        if (auto message = ClubChatMessageVO::Parse(list[i])) {
            message->ClubMemberVo = about;
            messages.push_back(std::move(message));
        }
    return messages;
}

std::string EmotionLine(int id) { return WriteJson(Table{{"id", std::to_string(id)}, {"key", ClubChatConstant::KeyEmotion}}); }
