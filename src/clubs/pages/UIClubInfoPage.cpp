#include "clubs/pages/UIClubInfoPage.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/Localization.h"
#include "engine/ComponentTypes.h"
#include <algorithm>

void UIClubVideo::Register(ComponentTypes& types)
{
    types.Add<UIClubVideo>("UIClubVideo")
        .Field("lesson", &UIClubVideo::m_Lesson)
        .Field("onClick", &UIClubVideo::onClick)
        .Call("OnClick", &UIClubVideo::OnClick);
}

void UIClubVideo::OnClick()
{
    UIClubTutorial::Repeat(*this, m_Lesson);
    object().GetAbove<ClubPage>()->Close();
    onClick.Tell(*this);
}

void UIClubInfoPage::Register(ComponentTypes& types)
{
    types.Add<UIClubInfoPage, ClubPage>("UIClubInfoPage").Field("questions", &UIClubInfoPage::m_Questions);
}

void UIClubInfoPage::OnEnable()
{
    ClubPage::OnEnable();
    auto questions = Localization::Instance().GetContainsKeys("club_info_question"),
         answers = Localization::Instance().GetContainsKeys("club_info_answer");
    questions.resize(std::min(questions.size(), answers.size()));
    std::size_t place = 0;
    m_Questions->Fill<UIClubQuestion>(questions, [&](UIClubQuestion& row, const std::string& question) {
        row.m_Question->SetText(Localize(question));
        row.m_Answer->SetText(Localize(answers[place++]));
        row.Expand(false);
    });
}

void UIClubQuestion::Register(ComponentTypes& types)
{
    types.Add<UIClubQuestion, ClubAccordion>("UIClubQuestion")
        .Field("question", &UIClubQuestion::m_Question)
        .Field("answer", &UIClubQuestion::m_Answer);
}
