#pragma once
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"

// How loyal the player is: his level, how far the next one is, what his level brings, and for how long it is lifted.
class LoyaltyPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static double Progress(double points, double from, double to); // in the level: 0 to 1
    void Start() override;
    void onPageChange(int page);

    Ref<Text> m_Title; // another one for questions
    Ref<Image> m_Icon, m_PointsIndicator;
    Ref<Text> m_LevelTitle, m_PointsPercentage, m_PointsToNext;
    Ref<Countdown> m_BuffTimer;         // when it ends the page is out of date, and closes
    TemplateRef m_PrevilegeDescription; // a row with "Name" and "Value"
    Ref<Object> m_Content;

private:
    void ShowProgress(double part);
};

// All levels beside each other, and what each brings. A tap on a privilege explains it, the next tap anywhere closes that.
class LoyaltyPrivilegeViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Explain(Object& header, const std::string& text);
    void CloseInfo();

    // of a privilege; a level with "Icon", "Name", "Mine" and "Values"; a value in it
    TemplateRef m_Header, m_LoyaltyColumn, m_LoyaltyLable;
    Ref<Object> m_ScrollColumn, m_ScrollMain; // where headers and columns go
    Ref<Object> m_Info;                       // with its "Text"
    Color m_Copper, m_Silver, m_Golden;

private:
    void AddHeader(const std::string& privilege);
    void AddLevel(int level, bool isMine, const Value& brings, const std::vector<std::string>& privileges);
    Ref<Object> m_Explained;
};

// Questions on the left; the tapped one is answered beside them.
class LoyaltyFAQViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override { OnBackButton(); }
    void ShowAnswer(std::string question); // by its key
    void OnBackButton();

    Ref<Object> m_QuestionView, m_AnswerView, m_BtnBack;
    Ref<Text> m_Question, m_Answer;
};

// Four tips on the first visit, and whenever help is asked for. What a tip is about lies above the dark.
class LoyaltyTutorialController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void onTutorialButton() { Show(0); }
    void nextTip() { Show(m_CurrentTip + 1); }
    void Skip() { Show(int(m_Tips.size())); }

    std::vector<Ref<Object>> m_Tips, m_CanvasTips; // the words, and what they are about
    Ref<Object> m_Veil;                            // covers everything; a tap leads on

private:
    void Show(int tip); // beyond the last: it is over
    int m_CurrentTip = 0;
};
