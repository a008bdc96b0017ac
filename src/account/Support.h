#pragma once
#include "core/StoredValue.h"
#include "ui/BasicPopup.h"
#include <functional>
#include <string>

class Button;
class TextField;

inline const StoredValue<std::string> ZendeskEmail{"zendesk_email"}; // the address that the player has written from last

// Lines about the player and his device for a message to the support.
std::string SupportInfo();

// A mailto: link for a mail to the support with these lines.
std::string SupportMail();

// Opens this link, and shows the address, as not every device has a program for mails.
void WriteToSupport(const std::string& mail = SupportMail());

// Opens the form below as a popup with this name.
void OpenSupport(std::string name = "popup_zendesk_settings", bool force = true);

// Files a message at the support desk, signed with the player's name. `done` is called once. A desk
// that doesn't answer for long counts as one that hasn't taken the message.
void SendTicket(
    Component& owner, const std::string& mail, const std::string& subject, const std::string& text, std::function<void(bool sent)> done);

// A form for a message to the support desk, which answers by mail.
class ZendeskPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void OnClickSend();

    std::string m_Subject; // empty: a common one is sent, and the message must not be empty
    Ref<TextField> m_EmailInput, m_ContentInput;
    Ref<Button> m_Send;
};
