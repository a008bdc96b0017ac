#include "clubs/chat/UIChatMessage.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubPictures.h"
#include "clubs/ClubSeason.h"
#include "clubs/ClubSystem.h"
#include "clubs/ClubWidgets.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Drawing.h"
#include "engine/Layout.h"
#include "engine/Palette.h"
#include "ui/widgets/UIUserImage.h"
#include <algorithm>

using enum EMessageType;
using namespace ClubChatConstant;

namespace {

constexpr int Promoted = 10, Stays = 11, Relegated = 12; // MessageTemplateId of a change of league

constexpr MessageKind Kinds[] = {
    {RequestJoinClub, "request", MessageKind::Head::Sender},
    {Purchase, "treat", MessageKind::Head::Sender, false, "icons/gift"},
    {WonJackpot, "gift", MessageKind::Head::Sender, true, "icons/coin_pile"},
    {EventReachGoal, "gift", MessageKind::Head::Club, true, "icons/mission"},
    {SeasonEnded, "season"},
    {Normal, "line", MessageKind::Head::Sender},
    {FirstJoinClub, "notice", MessageKind::Head::None, false, nullptr, "sky-20", "paper"},
    {Donate, "gift", MessageKind::Head::Sender, true, "icons/coin"},
    {ClubLevelUp, "level", MessageKind::Head::None, true},
    {EventCompleted, "gift", MessageKind::Head::Club, true, "icons/trophy"},
    {ClubCategoryChanged, "league"},
    {FinishedDailyMission, "gift", MessageKind::Head::Sender, true, "icons/check"},
    {KickedByAdmin, "notice"},
    {ExitClub, "notice"},
    {RejectJoinCLub, "notice", MessageKind::Head::None, false, nullptr, "paper", "ink"},
    {AgreedJoinClub, "notice", MessageKind::Head::None, false, nullptr, "go-20", "paper"},
    {AlreadyJoinedOtherClub, "notice", MessageKind::Head::None, false, nullptr, "paper", "ink"},
    {GlobalMSG, "house"},
    {GeneralMSG, "notice"},
};

// Fills the placeholders of the server's texts.
std::string Complete(std::string text, const ClubChatMessageVO& message)
{
    text = Filled(std::move(text), KeyDonateTimes, Localize("ClubMessage_Donate_Title"));
    text = Filled(std::move(text), KeyNumber, message.DonateTimes);
    text = Filled(std::move(text), KeyName, message.FromUserName);
    text = Filled(std::move(text), KeyLevel, message.Level);
    text = Filled(std::move(text), KeyMaxNumber, message.MaxNumber);
    for (const char* game : {KeyEventName, KeyGameName})
        if (text.find(game) != text.npos) text = Filled(std::move(text), game, Utils::FormatGameIdToName(Value(message.GameId).Int()));
    return Filled(std::move(text), KeyGoalNumber, Ordinal(message.GoalNumber));
}

std::shared_ptr<ClubMemberVO> SenderOf(const ClubChatMessageVO& message, const ClubVO& club)
{
    if (message.ClubMemberVo && message.ContentType == RequestJoinClub) return message.ClubMemberVo;
    if (auto member = club.GetClubMemberInfo(message.FromUserId)) return member;
    auto gone = std::make_shared<ClubMemberVO>(); // he has left the club
    gone->user_id = message.FromUserId;
    gone->name = message.FromUserName;
    gone->level = Value(message.Level).Int();
    return gone;
}

// Somebody else may have sent the request for him.
const std::string& Requester(const ClubChatMessageVO& message)
{
    return message.ClubMemberVo ? message.ClubMemberVo->user_id : message.FromUserId;
}

void Paint(const Ref<Text>& text, const Ref<Graphic>& ground, const MessageKind& kind)
{
    const Palette& palette = TheApp().drawing.palette();
    auto paint = [&](Graphic* graphic, const char* name) {
        if (auto color = graphic && name ? palette.Find(name) : std::nullopt) graphic->SetColor(*color);
    };
    paint(text.Get(), kind.text);
    paint(ground.Get(), kind.ground);
}

void Write(const Ref<Text>& label, std::string text)
{
    if (!label) return;
    label->object().SetActive(!text.empty());
    label->SetText(std::move(text));
}

}

const MessageKind* MessageKind::Of(EMessageType type)
{
    auto kind = std::ranges::find(Kinds, type, &MessageKind::type);
    return kind == std::end(Kinds) ? nullptr : &*kind;
}

void UIChatMessage::Register(ComponentTypes& types)
{
    types.Add<UIChatMessage>("UIChatMessage")
        .Field("sender", &UIChatMessage::m_UserName)
        .Field("title", &UIChatMessage::m_Title)
        .Field("message", &UIChatMessage::m_MsgText)
        .Field("level", &UIChatMessage::m_Level)
        .Field("number", &UIChatMessage::m_Number)
        .Field("face", &UIChatMessage::m_Head)
        .Field("shield", &UIChatMessage::m_ClubAvatar)
        .Field("league", &UIChatMessage::m_ClubCategoryIcon)
        .Field("picture", &UIChatMessage::m_Icon)
        .Field("emotion", &UIChatMessage::m_Emotion)
        .Field("ground", &UIChatMessage::m_Bg)
        .Field("collect", &UIChatMessage::m_RewardButton)
        .Field("reward", &UIChatMessage::m_RewardText)
        .Field("answers", &UIChatMessage::m_ButtonGroupObj)
        .Field("yes", &UIChatMessage::m_YesButton)
        .Field("no", &UIChatMessage::m_NoButton)
        .Field("up", &UIChatMessage::m_ArrowUP)
        .Field("down", &UIChatMessage::m_ArrowDown)
        .Field("shine", &UIChatMessage::m_Highlight)
        .Call("Collect", &UIChatMessage::Collect)
        .Call("Answer", &UIChatMessage::Answer);
}

UIChatMessage* UIChatMessage::Make(const std::shared_ptr<ClubChatMessageVO>& message, int place, Object& parent, bool description)
{
    const MessageKind* kind = MessageKind::Of(message->ContentType);
    if (!kind || (message->ContentType == RequestJoinClub && message->IsConfirm)) return nullptr;
    std::string view = kind->view;
    if (description) view = "about";
    else if (message->ContentType == Normal) {
        bool own = message->FromUserId == Storage::Instance().UserID.Get();
        view = message->Emotion() ? (own ? "own_emotion" : "emotion") : own ? "own_line" : "line";
    }
    Object* made = TemplateRef("clubs/chat/" + view).Create(&parent);
    auto* entry = made ? made->Get<UIChatMessage>() : nullptr;
    if (entry && description) entry->m_Place = place;
    else if (entry) entry->Show(message, place);
    return entry;
}

void UIChatMessage::Awake()
{
    Events::Instance().AddListener(*this, &UIChatMessage::OnCollected);
    Events::Instance().AddListener(*this, &UIChatMessage::OnChecked);
}

void UIChatMessage::Say(std::string text)
{
    if (!m_MsgText) return;
    Write(m_MsgText, std::move(text));
    Object& words = m_MsgText->object();
    if (words.Get<SizeFitter>()) words.SetSize({std::min(words.Size().x, m_MsgText->PreferredSize().x + 2), words.Size().y});
}

void UIChatMessage::Show(const std::shared_ptr<ClubChatMessageVO>& message, int place)
{
    m_Message = message;
    m_Place = place;
    const MessageKind& kind = *MessageKind::Of(message->ContentType);
    auto club = ClubModel::Get()->CurrentClub;
    if (kind.head == MessageKind::Head::Sender) { ShowSender(*SenderOf(*message, *club)); }
    if (m_Head) m_Head->object().SetActive(kind.head == MessageKind::Head::Sender);
    if (m_ClubAvatar) {
        m_ClubAvatar->object().SetActive(kind.head != MessageKind::Head::Sender);
        m_ClubAvatar->SetSprite(ClubPictures::Shield(club->symbol_id));
    }
    auto [title, body] = message->GetParts();
    if (kind.hasTitle) {
        Write(m_Title, Complete(title, *message));
        Say(Complete(body, *message));
    } else {
        Write(m_Title, "");
        Say(message->ContentType == Normal ? message->Message : Complete(message->GetMessage(), *message));
    }
    if (m_Icon && kind.icon) m_Icon->SetSprite(Sprite(kind.icon));
    Paint(m_MsgText, m_Bg, kind);
    if (m_Emotion) {
        const auto* emotion = ClubPictures::Emotion(message->Emotion());
        m_Emotion->object().SetActive(emotion);
        if (emotion) m_Emotion->SetSprite(emotion->sprite);
    }
    if (message->ContentType == RequestJoinClub) ShowRequest();
    if (message->ContentType == SeasonEnded) ShowSeason();
    if (message->ContentType == ClubCategoryChanged) ShowLeague();
    if (message->ContentType == ClubLevelUp) {
        m_Level->SetText(message->Level);
        m_Number->SetText("<sprite=\"friends\"> " + message->MaxNumber);
    }
    ShowReward();
}

void UIChatMessage::ShowSender(const ClubMemberVO& member)
{
    Write(m_UserName, member.name);
    if (m_Message->ContentType == RequestJoinClub) Write(m_Level, Localize("club_chat_view_level") + " " + std::to_string(member.level));
    ShowHead(*this, member, m_Head.Get());
}

// Rewards. After a refusal the player can try again.

void UIChatMessage::ShowReward()
{
    if (!m_RewardButton) return;
    bool taken = m_Message->IsConfirm || m_Message->GetIsCollected(Storage::Instance().UserID.Get()),
         stays = m_Message->ContentType == SeasonEnded;
    m_RewardButton->object().SetActive(m_Message->BonusAmount > 0 && (!taken || stays));
    m_RewardButton->SetInteractable(!taken);
    m_RewardText->SetText(taken ? Localize("collected") : "<sprite=\"invite_coins\"> " + Utils::FormatLongNumber(m_Message->BonusAmount));
}

void UIChatMessage::Collect()
{
    m_RewardButton->SetInteractable(false);
    CallCollectMessage(m_Message->Id).OnEnd(*this, [this](Request::Result) { ShowReward(); });
}

void UIChatMessage::OnCollected(const events::ServerCollectActivityMessage& event)
{
    if (!m_Message || !m_Message->Id || event.messageId != m_Message->Id) return;
    m_Message->IsConfirm = true;
    ShowReward();
}

// Requests to join, which the club's owner accepts or refuses.

void UIChatMessage::ShowRequest()
{
    bool owner = ClubModel::Get()->IsAdmin();
    m_YesButton->Forbid(owner ? "" : Localize("club_chatview_tips_nopermission_accept"));
    m_NoButton->Forbid(owner ? "" : Localize("club_chatview_tips_nopermission_reject"));
}

void UIChatMessage::Answer(bool agree)
{
    auto* view = object().GetAbove<ClubSystem>();
    if (!view || !view->Server()) return;
    view->StartLoad();
    view->Server()->CheckRequest(Requester(*m_Message), agree);
}

void UIChatMessage::OnChecked(const events::ServerCheckRequestEvent& event)
{
    if (!m_Message || m_Message->ContentType != RequestJoinClub || event.userID != Requester(*m_Message) || event.message == "clubFull")
        return;
    m_Message->IsConfirm = true;
    m_ButtonGroupObj->SetActive(false);
}

// The end of a season.

void UIChatMessage::ShowSeason()
{
    Write(m_Title, Localize("ClubMessage_SeasonEnd_title"));
    Write(m_MsgText, Ordinal(m_Message->MemberRank) + " " + Localize("ClubMessage_SeasonEnd_place"));
    m_ClubCategoryIcon->SetSprite(ClubPictures::League(m_Message->OriginalCategoryId));
}

void UIChatMessage::ShowLeague()
{
    int change = m_Message->MessageTemplateId;
    if (!m_Message->ClubRank.empty())
        Write(m_Title, Localize("ClubMessage_CategoryChange_ClubRankMsg") + " " + Ordinal(m_Message->ClubRank));
    const char* text = change == Promoted ? "ClubMessage_CategoryChange_UpMsg"
        : change == Relegated             ? "ClubMessage_CategoryChange_DownMsg"
                                          : "ClubMessage_CategoryChange_KeepMsg";
    Write(m_MsgText, change == Promoted || change == Relegated || change == Stays ? Localize(text) : "");
    m_ArrowUP->SetActive(change == Promoted);
    m_ArrowDown->SetActive(change == Relegated);
    m_Highlight->SetActive(change == Promoted);
    m_ClubCategoryIcon->SetSprite(ClubPictures::League(m_Message->OriginalCategoryId));
}
