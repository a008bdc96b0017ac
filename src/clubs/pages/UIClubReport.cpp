#include "clubs/pages/UIClubReport.h"
#include "account/Support.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubSystem.h"
#include "clubs/pages/UIClubProfilePage.h"
#include "core/Busy.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "ui/TextPopup.h"

namespace { constexpr float Patience = 15; }                       // seconds

SupportDesk& SupportDesk::Instance() { return Service<SupportDesk>(); }

SupportDesk::SupportDesk()
{
    File = [](const Tracked& owner, const Ticket& ticket, std::function<void(bool)> done) {
        SocialImpl::Instance().Command("support_ticket", {{"name", ticket.requester}, {"email", ticket.mail}, {"subject", ticket.subject}, {"body", ticket.body}})
            .OnEnd(owner, [done](Request::Result result) { done(result == Request::Result::Ok); });
    };
}

void UIClubReport::OnEnable()
{
    ClubPage::OnEnable();
    for (Toggle* reason : m_Reasons->GetAllBelow<Toggle>()) reason->SetOn(false);
    m_InputField->SetText({});
    auto* view = object().GetAbove<ClubSystem>();
    auto* profile = view ? view->object().GetBelow<UIClubProfilePage>(Inactive::Include) : nullptr;
    if (profile && profile->Member()) m_About->SetText(profile->Member()->name);
}

void UIClubReport::Send()
{
    auto* view = object().GetAbove<ClubSystem>();
    auto* profile = view ? view->object().GetBelow<UIClubProfilePage>(Inactive::Include) : nullptr;
    if (!profile || !profile->Member()) return;
    const ClubMemberVO& member = *profile->Member();
    SupportDesk::Ticket ticket{SocialImpl::Instance().GetUserVO().FirstName(), Storage::Instance().ZendeskEmail, "Club Report UserID: " + Storage::Instance().UserID.Get(), {}};
    ticket.body = ticket.subject + "\n Member: " + member.user_id + " " + member.name;
    for (Toggle* reason : m_Reasons->GetAllBelow<Toggle>())
        if (auto* text = reason->On() ? reason->object().GetBelow<Text>() : nullptr) ticket.body += "\n " + text->PlainText();
    ticket.body += "\n Others reason: " + m_InputField->GetText() + "\n " + SupportInfo();

    // One answer counts: the desk's, or that there is none.
    auto busy = std::make_shared<Busy>();
    auto end = [me = Ref<UIClubReport>(this), busy](bool filed) {
        if (!me || !me->IsInvoking("No answer")) return;
        me->CancelInvoke("No answer");
        busy->Release();
        if (!filed) {
            QA::LogError("the support desk has no room for a report");
            return ShowError("input_error", Localize("purchase_error_text"));
        }
        me->Close();
        ShowMessage("ticket_filed");
    };
    Invoke("No answer", Patience, [end] { end(false); });
    SupportDesk::Instance().File(*this, ticket, end);
}
