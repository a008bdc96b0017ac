#include "account/AgePopup.h"
#include "account/AgeVO.h"
#include "backend/SocialImpl.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "engine/Graphic.h"
#include "ui/PopupManager.h"
#include <algorithm>

namespace {

constexpr const char* Name = "popup_age";

std::vector<std::string> Numbers(int from, int count, int step = 1)
{
    std::vector<std::string> numbers;
    for (int i = 0; i < count; ++i) numbers.push_back(std::to_string(from + i * step));
    return numbers;
}

int DaysIn(int year, int month)
{
    int days = 31;
    while (!DateOf({.year = year, .month = month, .day = days})) --days;
    return days;
}

DateParts Today() { return PartsOf(TheApp().clock.Date(), TheApp().clock.ZoneMinutes()); }

}

void AgePopup::Register(ComponentTypes& types)
{
    types.Add<AgePopup, BasicPopup>("AgePopup")
        .Field("form", &AgePopup::m_InputView)
        .Field("countDown", &AgePopup::m_CountDownView)
        .Field("year", &AgePopup::m_Year)
        .Field("month", &AgePopup::m_Month)
        .Field("day", &AgePopup::m_Day)
        .Field("confirm", &AgePopup::m_ConfirmBtn)
        .Field("tip", &AgePopup::m_TextTip)
        .Field("timer", &AgePopup::m_TextTimer)
        .Field("years", &AgePopup::m_Years)
        .Call("OnConfirm", &AgePopup::OnConfirm)
        .Call("Logout", &AgePopup::Logout);
}

void AgePopup::Start()
{
    m_CurrentYear = Today().year;
    std::vector<std::string> months;
    for (int month = 1; month <= 12; ++month) months.push_back(Localize("month_" + std::to_string(month)));
    m_Month->SetOptions(months);
    m_Year->SetOptions(Numbers(m_CurrentYear, m_Years, -1));
    SetDays();
    for (ChoiceList* list : {m_Year.Get(), m_Month.Get(), m_Day.Get()}) list->onChange.Add(*this, &AgePopup::SetDays);
    Events::Instance().AddListener(*this, &AgePopup::OnConfirmAge);
    m_TextTimer->onEnd.Add(*this, &AgePopup::ShowForm);
    ShowForm();
}

void AgePopup::SetDays()
{
    m_TextTip->object().SetActive(false);
    int year = m_CurrentYear - std::max(0, m_Year->Chosen()), days = m_Month->Chosen() < 0 ? 31 : DaysIn(year, m_Month->Chosen() + 1);
    int day = std::min(m_Day->Chosen(), days - 1); // the 31st becomes the last day of a shorter month
    if (int(m_Day->Options().size()) != days) m_Day->SetOptions(Numbers(1, days));
    if (m_Day->Chosen() != day) m_Day->Choose(day);
    m_ConfirmBtn->SetInteractable(m_Year->Chosen() >= 0 && m_Month->Chosen() >= 0 && day >= 0);
}

void AgePopup::OnConfirm()
{
    DateParts today = Today();
    int month = m_Month->Chosen() + 1, day = m_Day->Chosen() + 1;
    bool birthdayIsToCome = month > today.month || (month == today.month && day > today.day);
    CallConfirmAge(std::max(0, m_Year->Chosen() - birthdayIsToCome));
}

void AgePopup::OnConfirmAge(const events::ServerConfirmAgeEvent&)
{
    const AgeVO& age = AgeVO::Instance();
    if (age.IsAllowed()) return ClosePopup();
    ShowForm();
    m_TextTip->object().SetActive(m_InputView->ActiveSelf());
}

void AgePopup::ShowForm()
{
    double next = AgeVO::Instance().NextConfirmTime;
    bool locked = next > Storage::Instance().ServerTime;
    m_InputView->SetActive(!locked);
    m_CountDownView->SetActive(locked);
    if (locked) m_TextTimer->Run(next);
}

void AgePopup::Logout() { SocialImpl::Instance().Logout(); }

// The gate

AgeGate::AgeGate() { Events::Instance().AddListener(*this, &AgeGate::OnView); }

void AgeGate::OnView(const events::UILoadViewEvent& event)
{
    if (event.view == SocialEngine::VIEW_LOBBY) Ask();
}

void AgeGate::Ask()
{
    auto& popups = PopupManager::Instance();
    if (!AgeVO::Instance().IsClosed() || popups.HasPopup(Name)) return;
    if (auto* popup = popups.Open({.popup = Name, .name = Name, .backgroundClose = false, .force = true}))
        popup->m_CanCloseByBackButton = false;
}
