#pragma once
#include "clubs/ClubWidgets.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"

// Tells the support desk of a member who misbehaves.
class UIClubReport final : public ClubPage {
public:
    void Send();
    void OnEnable() override;

    Ref<Object> m_Reasons;                                         // toggles with a text each
    Ref<TextField> m_InputField;
    Ref<Text> m_About;                                             // who is reported
};

// Where tickets go. Another desk takes its place by setting `File`; it answers once.
struct SupportDesk {
    struct Ticket { std::string requester, mail, subject, body; };
    std::function<void(const Tracked& owner, const Ticket& ticket, std::function<void(bool filed)> done)> File;
    SupportDesk();                                                 // the backend keeps them
    static SupportDesk& Instance();
};
