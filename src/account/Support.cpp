#include "account/Support.h"
#include "account/ContactRules.h"
#include "backend/SocialImpl.h"
#include "core/Busy.h"
#include "core/Device.h"
#include "core/DeviceLog.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Http.h"
#include "engine/Links.h"
#include "engine/TextField.h"
#include "models/ContactInfo.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {
constexpr const char* Address = "support@quillmar.example"; // until the login data name another
constexpr float Patience = 15;                              // seconds
}

std::string SupportInfo()
{
    const Device& device = Device::Instance();
    std::string transaction = StoredValue<std::string>("last_purchase_transactionID", "No ID found");
    return "\r\n----" + Localize("support_email_edit_line") + "----\n\n" + "UserID: " + Storage::Instance().UserID.Get() +
        "\nVersion:" + device.AppVersionNumber + "\nPlatform:" + Storage::PlatformName + "\nDevice ID:" + device.ID +
        "\nSystem Version:" + device.System + "\nDevice Model:" + device.Model + "\nLast TransactionID: " + transaction + "\n";
}

std::string SupportMail()
{
    std::string to = ReadLoginData("mobile_data.settings.support_url").Text();
    std::string mail = "mailto:" + (to.empty() ? Address : to) +
        "?subject=" + UrlEncoded(Localize("support_email_subject") + "-" + Storage::Instance().UserID.Get()) +
        "&body=" + UrlEncoded(SupportInfo());
    const std::string log = DeviceLog::Instance().GetExceptionLog();
    std::string_view end = log; // the last lines, as many as a link can hold
    while (!end.empty() && mail.size() + UrlEncoded(end).size() > LongestLink)
        end.remove_prefix(std::min(end.find('\n'), end.size() - 1) + 1);
    return mail + UrlEncoded(end);
}

void WriteToSupport(const std::string& mail)
{
    OpenLink(mail);
    std::size_t address = mail.find(':') + 1;
    ShowMessage("support", {}, {mail.substr(address, mail.find('?') - address)});
}

void OpenSupport(std::string name, bool force)
{
    PopupManager::Instance().Open({.popup = "popup_zendesk", .name = std::move(name), .backgroundClose = false, .force = force});
}

void SendTicket(
    Component& owner, const std::string& mail, const std::string& subject, const std::string& text, std::function<void(bool sent)> done)
{
    auto busy = std::make_shared<std::optional<Busy>>(std::in_place);
    auto end = [waits = std::weak_ptr(busy), done = std::move(done)](bool sent) {
        auto busy = waits.lock();
        if (!busy || !*busy) return;
        busy->reset();
        done(sent);
        if (!sent) ShowError("input_error", Localize("purchase_error_text"));
    };
    owner.Invoke("Support desk", Patience, [end, busy] { end(false); }); // who closes the form waits no longer
    SocialImpl::Instance()
        .Command("support_ticket",
            {{"name", SocialImpl::Instance().GetUserVO().FirstName()}, {"email", mail}, {"subject", subject},
                {"body", text + SupportInfo() + DeviceLog::Instance().GetExceptionLog()}},
            Once{})
        .InBackground()
        .OnEnd(owner, [end](Request::Result result) { end(result == Request::Result::Ok); });
}

// The form

void ZendeskPopup::Register(ComponentTypes& types)
{
    types.Add<ZendeskPopup, BasicPopup>("ZendeskPopup")
        .Field("subject", &ZendeskPopup::m_Subject)
        .Field("email", &ZendeskPopup::m_EmailInput)
        .Field("message", &ZendeskPopup::m_ContentInput)
        .Field("send", &ZendeskPopup::m_Send)
        .Call("OnClickSend", &ZendeskPopup::OnClickSend);
}

void ZendeskPopup::Start()
{
    for (const std::string& address : {ZendeskEmail.Get(), UserEmail.Get(), SocialImpl::Instance().GetUserVO().SocialUserEmail()})
        if (!address.empty()) return m_EmailInput->SetText(address);
}

void ZendeskPopup::OnClickSend()
{
    std::string address = m_EmailInput->GetText(), text = m_ContentInput->GetText();
    if (!IsEmailAddress(address)) return ShowError("input_error", Localize("Email Incorrect Format"));
    if (text.empty() && m_Subject.empty()) return ShowError("input_error", Localize("support_empty"));
    ZendeskEmail = address;
    m_Send->SetInteractable(false);
    std::string subject = m_Subject.empty() ? Localize("support_email_subject") + "-" + Storage::Instance().UserID.Get() : m_Subject;
    SendTicket(*this, address, subject, text, [this](bool sent) {
        if (!sent) return m_Send->SetInteractable(true);
        ClosePopup();
        ShowMessage("ticket_sent");
    });
}
