#include "clubs/pages/UIClubReport.h"
#include "account/Support.h"
#include "clubs/ClubSystem.h"
#include "clubs/pages/UIClubProfilePage.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "ui/TextPopup.h"

void UIClubReport::Register(ComponentTypes& types)
{
    types.Add<UIClubReport, ClubPage>("UIClubReport")
        .Field("reasons", &UIClubReport::m_Reasons)
        .Field("other", &UIClubReport::m_InputField)
        .Field("about", &UIClubReport::m_About)
        .Call("Send", &UIClubReport::Send);
}

void UIClubReport::OnEnable()
{
    ClubPage::OnEnable();
    for (Toggle* reason : m_Reasons->GetAllBelow<Toggle>()) reason->SetOn(false);
    m_InputField->SetText({});
    if (const ClubMemberVO* member = Reported()) m_About->SetText(member->name);
}

const ClubMemberVO* UIClubReport::Reported() const
{
    auto* view = object().GetAbove<ClubSystem>();
    auto* profile = view ? view->object().GetBelow<UIClubProfilePage>(Inactive::Include) : nullptr;
    return profile ? profile->Member().get() : nullptr;
}

void UIClubReport::Send()
{
    const ClubMemberVO* member = Reported();
    if (!member) return;
    const std::string subject = "Club Report UserID: " + Storage::Instance().UserID.Get();
    std::string text = subject + "\n Member: " + member->user_id + " " + member->name;
    for (Toggle* reason : m_Reasons->GetAllBelow<Toggle>())
        if (auto* about = reason->On() ? reason->object().GetBelow<Text>() : nullptr) text += "\n " + about->PlainText();
    text += "\n Others reason: " + m_InputField->GetText() + "\n ";
    SendTicket(*this, ZendeskEmail, subject, text, [this](bool sent) {
        if (!sent) return;
        Close();
        ShowMessage("ticket_sent");
    });
}
