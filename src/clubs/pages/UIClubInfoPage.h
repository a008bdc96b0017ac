#pragma once
#include "clubs/ClubWidgets.h"
#include "models/TutorialManager.h"
#include "ui/widgets/RowList.h"

// A question that shows its answer when it is tapped.
class UIClubQuestion final : public ClubAccordion {
public:
    static void Register(ComponentTypes& types);
    Ref<Text> m_Question, m_Answer;
};

// A button that opens a page and lets the host explain it again.
class UIClubVideo final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnClick();
    TutorialManager::ClubTutorial m_Lesson{};
    Signal<> onClick; // opens that page
};

// Questions about clubs: all texts with keys like "club_info_question_1", and their answers, "club_info_answer_1".
class UIClubInfoPage final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    Ref<RowList> m_Questions;
};
