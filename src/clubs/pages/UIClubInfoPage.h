#pragma once
#include "clubs/ClubWidgets.h"
#include "models/TutorialManager.h"
#include "ui/widgets/RowList.h"

// A question whose answer shows when it is tapped.
class UIClubQuestion final : public ClubAccordion {
public:
    static void Register(ComponentTypes& types);
    Ref<Text> m_Question, m_Answer;
};

// The host shows how something works, where it is.
class UIClubVideo final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnClick();
    TutorialManager::ClubTutorial m_Lesson{};
    Signal<> onClick; // leads there
};

// Questions about clubs: all texts whose keys have "club_info_question", each with the "club_info_answer" of its place.
class UIClubInfoPage final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    Ref<RowList> m_Questions;
};
