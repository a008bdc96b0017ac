#include "lobby/LobbySideBar.h"
#include "account/Support.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Links.h"
#include "engine/Object.h"
#include "models/Survey.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"

namespace {

constexpr float Slides = 0.5f; // seconds

// The loyalty level that the support needs; 0: it is there for all players.
int ServiceLevel()
{
    SocialImpl& session = SocialImpl::Instance();
    const Value privileges = session.LoyaltyVO().PrivilegeDictionary();
    for (std::size_t i = 0; i < privileges.Size(); ++i)
        if (Utils::LowerCase(privileges[i]["customer_service_type"].TextView()) == "talk to us") return privileges[i]["level"].Int();
    return 0;
}

}

void LobbySideBarViewPresenter::Register(ComponentTypes& types)
{
    types.Add<LobbySideBarViewPresenter>("LobbySideBarViewPresenter")
        .Field("sideBar", &LobbySideBarViewPresenter::m_SideBar)
        .Field("block", &LobbySideBarViewPresenter::m_BlockClick)
        .Field("width", &LobbySideBarViewPresenter::m_Width)
        .Field("survey", &LobbySideBarViewPresenter::m_SurveyButton)
        .Field("surveyCount", &LobbySideBarViewPresenter::m_ReminderCount)
        .Field("support", &LobbySideBarViewPresenter::m_Support)
        .Field("supportLock", &LobbySideBarViewPresenter::m_SupportLock)
        .Call("Toggle", &LobbySideBarViewPresenter::Toggle)
        .Call("OnSurveyClicked", &LobbySideBarViewPresenter::OnSurveyClicked)
        .Call("OnZendeskClicked", &LobbySideBarViewPresenter::OnZendeskClicked)
        .Call("OnSupportClicked", &LobbySideBarViewPresenter::OnSupportClicked);
}

void LobbySideBarViewPresenter::Start()
{
    ShowSupport();
    ShowSurvey();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LobbySideBarViewPresenter::OnLevelUp);
    bus.AddListener(*this, &LobbySideBarViewPresenter::OnLevelDown);
    bus.AddListener(*this, &LobbySideBarViewPresenter::OnSurvey);
}

void LobbySideBarViewPresenter::Toggle()
{
    m_Tween.Complete();
    m_Open = !m_Open;
    m_BlockClick->SetActive(m_Open);
    m_SideBar->SetActive(true);
    m_Tween = MoveXTo(*m_SideBar, m_SideBar->Position().x + (m_Open ? m_Width : -m_Width), Slides);
    m_Tween.SetOwner(*this).OnComplete([this] { m_SideBar->SetActive(m_Open); });
}

void LobbySideBarViewPresenter::ShowSupport()
{
    int needed = ServiceLevel();
    bool locked = Storage::Instance().LoyaltyLevel < needed;
    if (m_SupportLock) {
        m_SupportLock->object().SetActive(locked);
        if (locked) m_SupportLock->SetSprite(LoyaltyVO::GetLoyaltyIcon(needed));
    }
    if (!m_Support) return;
    for (Graphic* each : m_Support->object().GetAllBelow<Graphic>(Inactive::Include))
        if (each != m_SupportLock.Get()) each->SetGrey(locked ? 1 : 0);
}

void LobbySideBarViewPresenter::ShowSurvey()
{
    std::size_t open = UserSurvey.Get().Size();
    if (m_SurveyButton) m_SurveyButton->SetActive(open > 0);
    if (m_ReminderCount) m_ReminderCount->SetText(std::to_string(open));
}

void LobbySideBarViewPresenter::OnSurveyClicked() { PopupManager::Instance().OpenFromBundle({.popup = "popup_questionnaire"}); }

void LobbySideBarViewPresenter::OnZendeskClicked() { OpenSupport("popup_zendesk_lobby_sidebar", false); }

void LobbySideBarViewPresenter::OnSupportClicked()
{
    if (int needed = ServiceLevel(); Storage::Instance().LoyaltyLevel < needed) {
        ShowMessage("talk_locked", {}, {LoyaltyVO::GetLoyaltyName(needed)});
        return;
    }
    std::string page = ReadLoginData("mobile_data.settings.support_facebook_url").Text(); // not every server has one
    if (page.empty() || !OpenLink(page)) WriteToSupport();
}
