#include "clubs/pages/UIClubInfoPage.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/Localization.h"
#include <algorithm>

void UIClubVideo::OnClick()
{
    UIClubTutorial::Repeat(*this, m_Lesson);
    object().GetAbove<ClubPage>()->Close();
    onClick.Tell(*this);
}

void UIClubInfoPage::OnEnable()
{
    ClubPage::OnEnable();
    auto questions = Localization::Instance().GetContainsKeys("club_info_question"), answers = Localization::Instance().GetContainsKeys("club_info_answer");
    questions.resize(std::min(questions.size(), answers.size()));
    std::size_t place = 0;
    m_Questions->Fill<UIClubQuestion>(questions, [&](UIClubQuestion& row, const std::string& question) {
        row.m_Question->SetText(Localize(question));
        row.m_Answer->SetText(Localize(answers[place++]));
        row.Expand(false);
    });
}
