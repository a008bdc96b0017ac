#pragma once
#include "core/StoredValue.h"
#include "engine/Component.h"
#include <functional>
#include <string>

inline const StoredValue<std::string> ZendeskEmail{"zendesk_email"}; // the player's address in his mails to the support

// What a message to the support should say of the player and his device: a line each.
std::string SupportInfo();

// The address of a mail to the support with it.
std::string SupportMail();

// Opens it, and says where to write to, as not every device has a program for mails.
void WriteToSupport(const std::string& mail = SupportMail());

// Opens the support desk as a popup of this name, or a mail to it where there is none.
void OpenSupport(std::string name = "popup_zendesk_settings", bool force = true);

// Files a message at the support desk, signed with the player's name. `done` hears once whether it got there; a desk that says
// nothing for long has not taken it.
void SendTicket(
    Component& owner, const std::string& mail, const std::string& subject, const std::string& text, std::function<void(bool sent)> done);
