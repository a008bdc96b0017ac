#pragma once
#include "engine/Button.h"
#include "engine/PagingScroll.h"
#include "social/QuestionPage.h"
#include "ui/BasicPopup.h"
#include <vector>

// The backend's questionnaire: a page for each question, then one for the reward. Without m_Pages all questions lie on one sheet.
class QuestionRoot final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void OnNextBtnClicked();
    void OnPreBtnClicked();
    void OnRewardBtnClick();

    Ref<Object> m_QuestionRoot; // the parent of the pages, which come before its other children
    TemplateRef TextAreaQuestion, MultiplyQuestion, RadioImageQuestion, RadioScaleQuestion, RadioImgScaleQuestion;
    Ref<PagingScroll> m_Pages;
    Ref<Button> NextBtn, PreBtn;
    Ref<Object> m_QuestionHeader, m_RewardHeader; // one of them shows
    Ref<Object> RewardTextObj;                    // hidden when there is no reward
    Ref<Text> m_RewardAmount, CollectBtnText;

private:
    const TemplateRef& TemplateOf(const QuestionData& question) const;
    void Show(int page);
    void SetButtonState();
    std::vector<Ref<QuestionPage>> Questions;
    int m_ViewIndex = 0;
};
