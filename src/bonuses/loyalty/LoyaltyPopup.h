#pragma once
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"

// Shows the player's loyalty level with its privileges, how far the next level is, and how long a lifted level lasts.
class LoyaltyPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static double Progress(double points, double from, double to); // the share of the way from one level to the next, from 0 to 1
    void Start() override;
    void onPageChange(int page);

    Ref<Text> m_Title; // the title, which is different for the page with questions
    Ref<Image> m_Icon, m_PointsIndicator;
    Ref<Text> m_LevelTitle, m_PointsPercentage, m_PointsToNext;
    Ref<Countdown> m_BuffTimer;         // the popup closes when it ends, as it shows the wrong level then
    Ref<Image> m_NextIcon;              // the next level's, above what it improves
    TemplateRef m_PrevilegeDescription; // a row with "Name", "Value" and "Next"
    Ref<Object> m_Content;

private:
    void ShowProgress(double part);
};

// A table of all levels and their privileges. A tap on a privilege explains it, and the next tap closes the explanation.
class LoyaltyPrivilegeViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Explain(Object& header, const std::string& text);
    void CloseInfo();

    TemplateRef m_LevelTitle;                              // a level, with "Icon", "Name", and "Mine" if it is the player's
    TemplateRef m_Header;                                  // the name of a privilege
    TemplateRef m_LoyaltyColumn, m_LoyaltyLable;           // what a level brings, with "Mine"; one value of it
    Ref<Object> m_ScrollRow, m_ScrollColumn, m_ScrollMain; // the parents of the levels, of the names and of the columns
    Ref<Object> m_Info;                                    // the explanation, which has a Text
    Color m_Copper, m_Silver, m_Golden;

private:
    void AddHeader(const std::string& privilege);
    void AddLevel(int level, bool isMine, const Value& brings, const std::vector<std::string>& privileges);
    Ref<Object> m_Explained;
};

// A list of questions. A tap on one shows its answer.
class LoyaltyFAQViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override { OnBackButton(); }
    void ShowAnswer(std::string question); // question: the key of its text
    void OnBackButton();

    Ref<Object> m_QuestionView, m_AnswerView, m_BtnBack;
    Ref<Text> m_Question, m_Answer;
};

// Shows tips on the first visit, and when the player asks for help. The thing that a tip is about stays bright.
class LoyaltyTutorialController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void onTutorialButton() { Show(0); }
    void nextTip() { Show(m_CurrentTip + 1); }
    void Skip() { Show(int(m_Tips.size())); }

    std::vector<Ref<Object>> m_Tips, m_CanvasTips; // the texts of the tips, and the objects that they are about
    Ref<Object> m_Veil;                            // darkens the popup; a tap on it shows the next tip

private:
    void Show(int tip); // a number beyond the last tip ends the lesson
    int m_CurrentTip = 0;
};
