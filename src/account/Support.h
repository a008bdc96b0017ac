#pragma once
#include "core/StoredValue.h"
#include "ui/BasicPopup.h"
#include <functional>
#include <string>

class Button;
class TextField;

inline const StoredValue<std::string> ZendeskEmail{"zendesk_email"}; // the player's address in his mails to the support

// What a message to the support should say of the player and his device: a line each.
std::string SupportInfo();

// The address of a mail to the support with it.
std::string SupportMail();

// Opens it, and says where to write to, as not every device has a program for mails.
void WriteToSupport(const std::string& mail = SupportMail());

// Opens the form below as a popup of this name.
void OpenSupport(std::string name = "popup_zendesk_settings", bool force = true);

// Files a message at the support desk, signed with the player's name. `done` hears once whether it got there; a desk that says
// nothing for long has not taken it.
void SendTicket(
    Component& owner, const std::string& mail, const std::string& subject, const std::string& text, std::function<void(bool sent)> done);

// The player writes to the support desk, and is answered by mail.
class ZendeskPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void OnClickSend();

    std::string m_Subject; // empty: a common one, and then the message can't be empty, too
    Ref<TextField> m_EmailInput, m_ContentInput;
    Ref<Button> m_Send;
};
