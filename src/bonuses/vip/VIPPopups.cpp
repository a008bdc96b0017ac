#include "bonuses/vip/VIPPopups.h"
#include "account/Support.h"
#include "backend/SocialImpl.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Links.h"
#include "engine/ScrollView.h"
#include "engine/Tween.h"
#include "models/VIPClubVO.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {

const LoginValue<bool> IsShowContactPopup{"is_contact_popup", false};

constexpr const char* Crown = "<sprite=\"VIP CROWN\" index=0> ";
constexpr float TipStays = 1.5f, TipLeaves = 0.5f;

const std::string& Own(const VIPClubVO::ByLanguage& texts)
{
    return VIPClubVO::InLanguage(texts, SocialImpl::Instance().getSettingsVO().LanguageCode());
}
std::string Subject(const VIPClubVO::Message& message) { return (message.IsText ? "" : Crown) + Own(message.SubjectList); }

}

// Messages

void PopupVIPMessage::Register(ComponentTypes& types)
{
    types.Add<PopupVIPMessage, BasicPopup>("PopupVIPMessage")
        .Field("picture", &PopupVIPMessage::m_BackgroundImage)
        .Field("subject", &PopupVIPMessage::m_TextSubject)
        .Field("text", &PopupVIPMessage::m_TextMessage)
        .Field("gift", &PopupVIPMessage::m_Gift)
        .Field("rewards", &PopupVIPMessage::m_TextCoins)
        .Field("button", &PopupVIPMessage::m_ClickBtnText)
        .Call("onConfirm", &PopupVIPMessage::onConfirm)
        .Call("onContactClicked", &PopupVIPMessage::onContactClicked);
}

void PopupVIPMessage::OpenAll()
{
    auto* club = SocialImpl::Instance().Get<VIPClubVO>();
    if (!club) return;
    for (const VIPClubVO::Message& message : club->Messages) {
        std::string name = "popup_vip_message_" + std::to_string(message.ID);
        if (message.IsConfirmed || PopupManager::Instance().HasPopup(name)) continue;
        if (auto* popup = PopupManager::Instance().Open<PopupVIPMessage>(
                {.popup = "popup_vip_message", .name = name, .backgroundClose = false, .act = Act::News}))
            popup->Show(message);
    }
}

void PopupVIPMessage::Show(const VIPClubVO::Message& message)
{
    m_Message = message;
    Events::Instance().AddListener(*this, &PopupVIPMessage::OnConfirmed);
}

void PopupVIPMessage::Start()
{
    if (!m_Message) return ClosePopup();
    m_TextSubject->SetText(Subject(*m_Message));
    m_TextMessage->SetText(VIPContact::Text(Own(m_Message->VIPMessageList)));
    bool hasPicture = m_BackgroundImage->ShowFile(VIPClubVO::FileName(Own(m_Message->ArtUrlList)));
    m_BackgroundImage->m_Image->object().SetActive(hasPicture); // without a picture the club's crown shows
    const auto& rewards = m_Message->RewardItems;
    std::string gifts;
    for (const RewardItem& reward : rewards) gifts += (gifts.empty() ? "" : "   ") + reward.ShownWithIcon();
    m_TextCoins->SetText(gifts);
    m_Gift->SetActive(!gifts.empty());

    const char* label = "contact_us";
    if (m_Message->ContactWay == eContactWayType::Default) label = rewards.empty() ? "bonus_link_error_button" : "collect";
    if (m_Message->ContactWay == eContactWayType::Instagram) label = "vip_instagram";
    if (m_Message->ContactWay == eContactWayType::FanPage) label = "vip_fan_page";
    m_ClickBtnText->SetKey(label);
}

// The backend marks the message as confirmed. If that fails, the player sees it again at his next visit.
void PopupVIPMessage::onConfirm()
{
    CallConfirmVIPMessage(m_Message->ID, !m_Message->IsText)
        .OnEnd(SocialImpl::Instance(), [popup = Ref<PopupVIPMessage>(this)](Request::Result) {
        if (popup) popup->ClosePopup();
    });
    if (std::string address = VIPContact::Address(*m_Message); !address.empty()) OpenLink(address);
}

// Perhaps by a press in an earlier popup, whose answer has only come now.
void PopupVIPMessage::OnConfirmed(const events::SocialBonusCoinsCollectedEvent& event)
{
    if (event.id == m_Message->ID) ClosePopup();
}

void PopupVIPMessage::onContactClicked()
{
    ClosePopup();
    if (IsShowContactPopup) PopupVIP::Open();
    else OpenSupport();
}

// The club

void PopupVIP::Register(ComponentTypes& types)
{
    types.Add<PopupVIP, BasicPopup>("PopupVIP")
        .Field("picture", &PopupVIP::m_BackgroundImage)
        .Field("message", &PopupVIP::m_MessagePrefab)
        .Field("messages", &PopupVIP::m_MessageParent)
        .Field("detail", &PopupVIP::m_MessageDetail)
        .Field("none", &PopupVIP::m_NoMessages)
        .Call("OnWhatsAppClicked", &PopupVIP::OnWhatsAppClicked)
        .Call("OnEmailClicked", &PopupVIP::OnEmailClicked)
        .Call("OnFacebookClicked", &PopupVIP::OnFacebookClicked)
        .Call("OnOpenUrlClicked", &PopupVIP::OnOpenUrlClicked)
        .Call("CloseDetail", &PopupVIP::CloseDetail);
}

void PopupVIP::Open()
{
    if (!IsShowContactPopup || !SocialImpl::Instance().Get<VIPClubVO>()) return void(ShowMessage("vip_closed"));
    PopupManager::Instance().Open({.popup = "popup_vip", .force = true});
}

void PopupVIP::Start()
{
    auto* club = SocialImpl::Instance().Get<VIPClubVO>();
    if (!club || !m_BackgroundImage->ShowFile(VIPClubVO::FileName(Own(club->ContactFileURLList)))) {
        ClosePopup();
        return void(ShowMessage("vip_closed"));
    }
    CloseDetail();
    m_NoMessages->SetActive(club->Messages.empty());
    for (const VIPClubVO::Message& message : club->Messages) {
        Object* row = m_MessagePrefab.Create(m_MessageParent.Get());
        if (!row) return;
        row->Part<Text>("TextTitle").SetText(Subject(message));
        std::string text = VIPContact::Text(Own(message.VIPMessageList));
        std::ranges::replace(text, '\n', ' ');
        row->Part<Text>("TextMessage").SetText(text);
        row->Get<Button>()->onClick.Add(*this, [this, message] { ShowDetail(message); });
    }
}

void PopupVIP::ShowDetail(const VIPClubVO::Message& message)
{
    m_MessageDetail->SetActive(true);
    m_MessageDetail->Part<Text>("TextTitle").SetText(Subject(message));
    m_MessageDetail->Part<Text>("TextMessage").SetText(VIPContact::Text(Own(message.VIPMessageList)));
    m_MessageDetail->Part<ScrollView>("Letter").SetScrolled({});
}

void PopupVIP::OnWhatsAppClicked() { OpenLink(VIPContact::Chat("")); }
void PopupVIP::OnEmailClicked() { OpenLink(VIPContact::Mail()); }
void PopupVIP::OnFacebookClicked() { OpenLink(SocialImpl::Instance().getSettingsVO().FacebookSupportURL.Get()); }
void PopupVIP::OnOpenUrlClicked() { OpenLink(VIPContact::UserPage()); }

// The door

void LobbyVIPButton::Register(ComponentTypes& types)
{
    types.Add<LobbyVIPButton>("LobbyVIPButton")
        .Field("lock", &LobbyVIPButton::m_LoyaltyVIPButtonLock)
        .Field("tip", &LobbyVIPButton::m_LoyaltyVIPButtonTips)
        .Call("onVIPButtonClicked", &LobbyVIPButton::onVIPButtonClicked);
}

void LobbyVIPButton::Start()
{
    m_LoyaltyVIPButtonLock->SetActive(!IsShowContactPopup);
    m_LoyaltyVIPButtonTips->SetActive(false);
}

void LobbyVIPButton::onVIPButtonClicked()
{
    if (IsShowContactPopup) return PopupVIP::Open();
    m_LoyaltyVIPButtonTips->SetActive(true);
    if (vipButtonAnim.Running()) return;
    m_LoyaltyVIPButtonTips->SetScale(1);
    vipButtonAnim = ScaleTo(*m_LoyaltyVIPButtonTips, 0, TipLeaves).SetDelay(TipStays).SetOwner(*this).OnComplete([this] {
        m_LoyaltyVIPButtonTips->SetActive(false);
    });
}
