/*
 * Shows the profile's questions as bars, restores the saved answers and sends the selected ones
 * back in one request. Start makes a bar for each question from the user data and hands it the
 * matching saved answer, if there is one. From then on the bar itself decides through isSelected
 * whether OnSubmit includes it. The saving request is tied to an event, and OnSaved answers that
 * event, not the request.
 */
#include "social/PreferenceController.h"
#include "backend/SocialImpl.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "social/Answers.h"
#include "ui/ReminderEvents.h"
#include "ui/TextPopup.h"
#include <algorithm>

void PreferenceBar::Register(ComponentTypes& types)
{
    types.Add<PreferenceBar>("PreferenceBar")
        .Field("title", &PreferenceBar::m_PreferenceTitle)
        .Field("choices", &PreferenceBar::m_Choices)
        .Field("input", &PreferenceBar::m_UserInput);
}

void PreferenceBar::SetupPreference(const Preference& question, const PreferenceAnswer* saved)
{
    // Kept as a copy, because Answer needs the question's ID and option IDs long after this call.
    m_Preference = question;
    m_PreferenceTitle->SetText(question.GetQuestion(eLanguageCode(Localization::Instance().CurrentLanguage())));
    // The saved text goes in before the listener is added, so restoring it doesn't mark the bar as
    // answered. Only the end of an edit does that, and an edit that leaves the field empty takes
    // the mark away again.
    if (m_UserInput) {
        if (saved) m_UserInput->SetText(saved->AnswerText);
        m_UserInput->onEnd.Add(*this, [this](std::string text, bool) { isSelected = !text.empty(); });
        return;
    }
    std::vector<std::string> options;
    for (const auto& option : question.Options) options.push_back(option.Option);
    m_Choices->SetOptions(options);
    // Bit i stands for option i. With option IDs 7, 9 and 12 and saved answers 7 and 12, bits 0
    // and 2 are set and the mask is 5.
    std::uint32_t mask = 0;
    for (int id : saved ? saved->OptionIDs : std::vector<int>()) {
        auto option = std::ranges::find(question.Options, id, &SocialUserVO::PreferenceOption::ID);
        auto index = option - question.Options.begin();
        // Skips saved IDs that the question no longer offers, and positions from 32 up, since such
        // a shift is undefined for a 32-bit value. In a single choice the first ID that fits wins,
        // because the mask is no longer zero after it.
        if (option != question.Options.end() && index < 32 && (m_Choices->m_Multiple || !mask)) mask |= std::uint32_t(1) << index;
    }
    m_Choices->SetMask(mask);
    isSelected = mask && !m_Choices->m_Multiple; // a choice of several options is only sent again when it has changed
    m_Choices->onChange.Add(*this, [this](std::int64_t) { isSelected = true; });
}

Value PreferenceBar::Answer() const
{
    if (m_UserInput) return AnswerTo("preferences_id", m_Preference.ID, {}, m_UserInput->GetText());
    List chosen;
    // Bit positions can be used as indexes into the question's options because SetupPreference
    // filled the list from them in the same order. Mask 5 over the IDs 7, 9 and 12 gives 7 and 12.
    for (std::size_t i = 0; i < m_Choices->Options().size(); ++i)
        if (m_Choices->Mask() >> i & 1) chosen.push_back(m_Preference.Options[i].ID);
    return AnswerTo("preferences_id", m_Preference.ID, chosen);
}

void PreferenceController::Register(ComponentTypes& types)
{
    types.Add<PreferenceController>("PreferenceController")
        .Field("one", &PreferenceController::m_PreferenceBarSingle)
        .Field("several", &PreferenceController::m_PreferenceBarMultiple)
        .Field("text", &PreferenceController::m_PreferenceBarCustom)
        .Field("bars", &PreferenceController::m_PreferenceBarParent)
        .Call("OnSubmit", &PreferenceController::OnSubmit);
}

const TemplateRef& PreferenceController::BarFor(const SocialUserVO::Preference& question) const
{
    using enum SocialUserVO::Preference::PreferenceType;
    if (question.Type == select) return m_PreferenceBarSingle;
    // Types other than the two kinds of choice get the text template.
    return question.Type == select_mul ? m_PreferenceBarMultiple : m_PreferenceBarCustom;
}

void PreferenceController::Start()
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    auto answers = user.PreferenceAnswers();
    for (const auto& question : user.Preferences()) {
        auto* bar = BarFor(question).Create(m_PreferenceBarParent.Get())->Get<PreferenceBar>();
        auto saved = std::ranges::find(answers, question.ID, &SocialUserVO::PreferenceAnswer::PreferenceID);
        // The pointer leads into the local answers, so a bar may use it during this call but must
        // not keep it.
        bar->SetupPreference(question, saved == answers.end() ? nullptr : &*saved);
        m_PreferenceBars.push_back(bar);
    }
    Events::Instance().AddListener(*this, &PreferenceController::OnSaved);
}

void PreferenceController::OnSubmit()
{
    List answers;
    for (const auto& bar : m_PreferenceBars)
        if (bar->IsSelected()) answers.push_back(bar->Answer());
    CallSaveUserPreference(Upload(answers));
}

void PreferenceController::OnSaved(const events::SocialUserPreferenceUpdateEvent&)
{
    // Because this hangs on the event, a save that starts elsewhere through CallSaveUserPreference
    // is reported here too.
    ShowMessage("preferences_saved");
    Events::Instance().Raise(events::UIReminderCountUpdateEvent());
}

Request& CallSaveUserPreference(const Table& answers)
{
    return SocialImpl::Instance()
        .Command("save_user_info", Table{{"type", "preferences"}}.With(answers))
        .ShowBusy()
        .Ok(replies::Keep("preferences_answer", "user_info.preferences_answer"), replies::Tell<events::SocialUserPreferenceUpdateEvent>)
        .Always(replies::MissionProgress);
}
