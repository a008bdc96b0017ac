#include "bonuses/vip/VIPContact.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/Http.h"

namespace {

const LoginValue<std::string> Brevik_Instagram_URL{"brevik_instagram_url", ""};

const LoginValue<std::string> ChatPage{"mobile_data.settings.vip_chat_url", ""}, ChatNumber{"mobile_data.settings.vip_chat_number", ""};
const LoginValue<std::string> Mailbox{"mobile_data.settings.vip_mail", ""}, WebSite{"mobile_data.settings.web_url", ""},
    FanPage{"mobile_data.settings.fan_page_url", ""};

}

std::string VIPContact::Chat(const std::string& number)
{
    std::string who = Localize("whatsappinfo", {SocialImpl::Instance().GetUserVO().UserPersonalName(), Storage::Instance().UserID.Get()});
    return ChatPage.Get() + UrlEncoded(number.empty() ? ChatNumber.Get() : number) + "?text=" + UrlEncoded(who);
}

std::string VIPContact::Mail()
{
    return "mailto:" + Mailbox.Get() + "?subject=" + UrlEncoded(Localize("support_email_subject") + "-" + Storage::Instance().UserID.Get());
}

std::string VIPContact::UserPage()
{
    std::string locale = SocialImpl::Instance().getSettingsVO().LocaleString();
    return WebSite.Get() + "user_details.htm?lang=" + locale.substr(locale.size() - 2) +
        "&id=" + UrlEncoded(Storage::Instance().UserID.Get());
}

std::string VIPContact::Address(const VIPClubVO::Message& message)
{
    switch (message.ContactWay) {
    case eContactWayType::WhatsApp: return Chat(message.m_ContacWayVal);
    case eContactWayType::Email: return Mail();
    case eContactWayType::Instagram: return Brevik_Instagram_URL;
    case eContactWayType::FanPage:
    case eContactWayType::FaceBookGroup: return FanPage;
    default: return "";
    }
}

std::string VIPContact::Text(const std::string& inClub) { return Utils::ParseHtmlNewLineTags(inClub); }
