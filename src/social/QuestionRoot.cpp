/*
 * Runs a survey from UserSurvey, either page by page when m_Pages is set or with all questions at
 * once. Start makes the pages in the order of the questions, and each change on a page leads to
 * SetButtonState, which alone decides what can be clicked. In the paged form the view after the
 * last question holds the reward. OnRewardBtnClick gathers the finished answers, sends them, and
 * pays and closes once the request succeeds.
 */
#include "social/QuestionRoot.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "models/Survey.h"
#include "social/Answers.h"

void QuestionRoot::Register(ComponentTypes& types)
{
    types.Add<QuestionRoot, BasicPopup>("QuestionRoot")
        .Field("questions", &QuestionRoot::m_QuestionRoot)
        .Field("pages", &QuestionRoot::m_Pages)
        .Field("text", &QuestionRoot::TextAreaQuestion)
        .Field("choice", &QuestionRoot::MultiplyQuestion)
        .Field("pictures", &QuestionRoot::RadioImageQuestion)
        .Field("faces", &QuestionRoot::RadioScaleQuestion)
        .Field("pictureFaces", &QuestionRoot::RadioImgScaleQuestion)
        .Field("next", &QuestionRoot::NextBtn)
        .Field("previous", &QuestionRoot::PreBtn)
        .Field("questionHeader", &QuestionRoot::m_QuestionHeader)
        .Field("rewardHeader", &QuestionRoot::m_RewardHeader)
        .Field("reward", &QuestionRoot::RewardTextObj)
        .Field("amount", &QuestionRoot::m_RewardAmount)
        .Field("sendLabel", &QuestionRoot::CollectBtnText)
        .Call("OnNextBtnClicked", &QuestionRoot::OnNextBtnClicked)
        .Call("OnPreBtnClicked", &QuestionRoot::OnPreBtnClicked)
        .Call("OnRewardBtnClick", &QuestionRoot::OnRewardBtnClick);
}

const TemplateRef& QuestionRoot::TemplateOf(const QuestionData& question) const
{
    // The type goes before the layout: a question for a text gets the text template whatever its
    // layout says.
    if (question.m_QuestionType == QuestionType::textarea) return TextAreaQuestion;
    switch (question.m_QuestionLayout) {
    case QuestionLayout::radio_img: return RadioImageQuestion;
    case QuestionLayout::radio_scale: return RadioScaleQuestion;
    case QuestionLayout::radio_img_scale: return RadioImgScaleQuestion;
    default: return MultiplyQuestion;
    }
}

void QuestionRoot::Start()
{
    auto questions = QuestionData::Read(UserSurvey);
    // A list that can't be read and an empty one end the same way, before a page is made.
    if (!questions || questions->empty()) {
        QA::Log("There is nothing to ask");
        return ClosePopup();
    }
    for (QuestionData& question : *questions) {
        // Only the form without pages numbers its questions. The page isn't in Questions yet,
        // hence the + 1: the first question starts with "1. ".
        if (!m_Pages) question.Question = std::to_string(Questions.size() + 1) + ". " + question.Question;
        // The page is searched for in inactive objects as well, and the template must contain one,
        // since it is used right away.
        auto* page = TemplateOf(question).Create(m_QuestionRoot.Get())->GetBelow<QuestionPage>(Inactive::Include);
        // Keeps the place under the parent equal to the index in Questions, the number that Show
        // hands to m_Pages.
        page->object().MoveTo(int(Questions.size()));
        // Set before OnInit, so that each check of the text already uses it. Without pages one
        // letter is enough.
        if (!m_Pages) page->m_LeastLetters = 1;
        page->OnInit(question);
        page->onChange.Add(*this, [this](bool) { SetButtonState(); });
        Questions.push_back(page);
    }
    double reward = QuestionerReward();
    if (RewardTextObj) RewardTextObj->SetActive(reward > 0);
    if (m_RewardAmount) m_RewardAmount->SetText(Utils::FormatBalance(reward));
    if (CollectBtnText && m_Pages) CollectBtnText->SetKey(reward > 0 ? "popup_Collect" : "popup_Finish");
    // Comes last because it reads Questions, which has to be complete to tell the last question
    // from the reward.
    SetButtonState();
}

void QuestionRoot::SetButtonState()
{
    if (!m_Pages) return;
    // With three questions, views 0 to 2 ask and view 3 is the reward. There asking is false,
    // which hides both buttons and also keeps the index below from reaching past the end of
    // Questions.
    int last = int(Questions.size());
    bool asking = m_ViewIndex < last;
    PreBtn->object().SetActive(asking && m_ViewIndex > 0);
    NextBtn->object().SetActive(asking);
    NextBtn->SetInteractable(asking && Questions[std::size_t(m_ViewIndex)]->CheckFinish());
    m_QuestionHeader->SetActive(asking);
    m_RewardHeader->SetActive(!asking);
}

void QuestionRoot::Show(int page)
{
    // Must be set before SetButtonState, which reads it.
    m_ViewIndex = page;
    m_Pages->Show(page);
    SetButtonState();
}

// Neither of these checks the range. They rely on SetButtonState, which shows the next button only
// while a question is up and the previous one only from the second question on.
void QuestionRoot::OnNextBtnClicked() { Show(m_ViewIndex + 1); }
void QuestionRoot::OnPreBtnClicked() { Show(m_ViewIndex - 1); }

void QuestionRoot::OnRewardBtnClick()
{
    List answers;
    for (const auto& question : Questions)
        if (Value answer = question->GetAnswers()) answers.push_back(answer);
    if (answers.empty()) return;
    // Read before sending and captured by value, so the amount paid is the one that held when the
    // answers went out.
    double reward = QuestionerReward();
    CallSubmitSurvey(Upload(answers))
        .ShowBusy()
        .Ok([reward](Reply&) {
        // This handler uses only the captured amount and shared objects, not the popup. Without a
        // reward there is neither effect nor payment, but the popup still closes below.
        if (reward <= 0) return;
        EffectManager::Instance().AddEffect("effect_popup_coins");
        Storage::Instance().Coins += reward;
    }).OnEnd(*this, [this](Request::Result result) { // the popup stays open if it fails, so that the answers aren't lost
        if (result == Request::Result::Ok) ClosePopup();
    });
}
