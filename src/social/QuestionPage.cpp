/*
 * Turns the backend's list of questions into data and shows each question as a page with options
 * or a text field. Read accepts the list as a whole or not at all. OnInit builds the page and
 * connects its inputs, so that each change sends the result of CheckFinish through onChange.
 * GetAnswers asks the same CheckFinish, so a page gives an answer exactly when it counts as
 * finished.
 */
#include "social/QuestionPage.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/EnumNames.h"
#include "engine/Graphic.h"
#include "engine/Http.h"
#include "engine/Letters.h"
#include "engine/ScrollView.h"
#include "social/Answers.h"
#include <algorithm>
#include <charconv>

namespace {

// 4 << 20 is 4194304; ShowPicture passes it as the limit of a download.
constexpr std::int64_t LargestPicture = 4 << 20;
constexpr int Faces = 5;

std::optional<int> ReadID(const Value& from)
{
    std::string text = from.Text();
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars stops at the first character that doesn't fit, so the end must be reached too.
    // "12" gives 12, while "12a", an empty text and a number too large for an int give nothing.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

std::optional<QuestionData::OptionData> ReadOption(const Value& from)
{
    auto id = ReadID(from["option_id"]);
    int face = from["scale"].Int();
    // The ID and the option's text are required and the face must be from 0 to 5. A missing
    // picture name is no reason to refuse.
    if (!id || !from.Has("option") || face < 0 || face > Faces) return std::nullopt;
    return QuestionData::OptionData{*id, from["option"].Text(), from["img_art_name"].Text(), face};
}

// Both parameters are taken by value, because the routine goes on after its caller has returned
// and the question data may be gone by then.
Routine ShowPicture(Ref<Image> image, std::string url)
{
    HttpRequest request = image->app().http.Get(url, {.limit = LargestPicture});
    co_await Finished(request);
    Sprite picture = request.Ok() ? Sprite::FromImage(request.Reply().body) : Sprite();
    // The image can disappear during the download, so it is checked again after the wait. A failed
    // or unreadable picture leaves the placeholder as it is.
    if (!picture || !image) co_return;
    image->SetSprite(picture);
    image->SetColor({}); // the placeholder was paler
}

}

std::optional<std::vector<QuestionData>> QuestionData::Read(const Value& list)
{
    std::vector<QuestionData> questions;
    for (std::size_t i = 0; i < list.Size(); ++i) {
        Value from = list[i];
        auto id = ReadID(from["question_id"]);
        auto type = ExactEnumValue<QuestionType>(from["type"].TextView());
        // An unknown type makes the whole list fail, as does a bad option further down. An unknown
        // layout is milder and falls back to multiplyChoice.
        if (!id || !type) return std::nullopt;
        QuestionData question{*id, from["question"].Text(), *type,
            ExactEnumValue<QuestionLayout>(from["layout"].TextView()).value_or(QuestionLayout::multiplyChoice), {}};
        for (std::size_t k = 0; k < from["option"].Size(); ++k) {
            auto option = ReadOption(from["option"][k]);
            if (!option) return std::nullopt;
            question.m_Options.push_back(std::move(*option));
        }
        questions.push_back(std::move(question));
    }
    return questions;
}

void QuestionOption::Register(ComponentTypes& types)
{
    types.Add<QuestionOption>("QuestionOption")
        .Field("text", &QuestionOption::m_Description)
        .Field("picture", &QuestionOption::m_Image)
        .Field("face", &QuestionOption::m_Express)
        .Field("faces", &QuestionOption::m_Expresses);
}

void QuestionOption::OnInit(const QuestionData::OptionData& option)
{
    m_ID = option.optionID;
    if (m_Description) m_Description->SetText(option.Description);
    if (m_Image && !option.Url.empty()) StartRoutine(ShowPicture(m_Image, option.Url));
    // Faces count from 1 and the sprites from 0, so face 3 takes m_Expresses[2]. Face 0, or one
    // beyond the sprites of this template, changes nothing.
    if (m_Express && option.expression > 0 && option.expression <= int(m_Expresses.size()))
        m_Express->SetSprite(m_Expresses[std::size_t(option.expression - 1)]);
}

void QuestionPage::Register(ComponentTypes& types)
{
    types.Add<QuestionPage>("QuestionPage")
        .Field("title", &QuestionPage::m_Title)
        .Field("count", &QuestionPage::m_InputNumber)
        .Field("picture", &QuestionPage::m_Image)
        .Field("options", &QuestionPage::m_OptionRoot)
        .Field("one", &QuestionPage::m_OneOption)
        .Field("any", &QuestionPage::m_AnyOption)
        .Field("input", &QuestionPage::m_InputField);
}

void QuestionPage::OnInit(const QuestionData& question)
{
    m_QuestionID = question.QuestionId;
    if (m_Title) m_Title->SetText(question.Question);
    if (m_InputField) {
        // The count uses CountLetters just as CheckFinish does, so the number on show and the
        // check agree. With 12 letters and a limit of 200 it reads 12/200.
        m_InputField->onChange.Add(*this, [this](std::string) {
            if (m_InputNumber)
                m_InputNumber->SetText(std::to_string(CountLetters(m_InputField->GetText())) + "/" + std::to_string(m_InputField->m_Limit));
            onChange.Tell(*this, CheckFinish());
        });
        return;
    }
    bool several = question.m_QuestionType == QuestionType::checkbox;
    const TemplateRef& option = several ? m_AnyOption : m_OneOption;
    std::string about;
    for (const auto& data : question.m_Options) {
        auto* made = option.Create(m_OptionRoot.Get(), "Answer " + std::to_string(data.optionID))->Get<QuestionOption>();
        made->OnInit(data);
        made->Choice().m_Alone = several;
        made->Choice().onChange.Add(*this, [this](bool) { onChange.Tell(*this, CheckFinish()); });
        // Keeps the first picture name that isn't empty; the page shows it as the picture of the
        // whole question.
        if (about.empty()) about = data.Url;
    }
    // Measured after the options are made, as they are what needs the room. With 600 by 400
    // available and 600 by 800 needed, the scale is the least of 1, 1 and 0.5. The 1 keeps a few
    // small answers from being blown up.
    Vec2 room = m_OptionRoot->Parent()->Size(), needed = m_OptionRoot->Size();
    const bool scrolls = m_OptionRoot->Parent()->Get<ScrollView>();
    // Many answers that don't scroll are made smaller, so that all of them can be seen.
    if (!scrolls && !question.m_Options.empty()) m_OptionRoot->SetScale(std::min({1.f, room.x / needed.x, room.y / needed.y}));
    if (m_Image && !about.empty()) StartRoutine(ShowPicture(m_Image, about));
}

bool QuestionPage::CheckFinish() const
{
    // With the default m_LeastLetters of 4, three letters aren't enough and four are. For options,
    // a single one that is on will do, also where several are allowed.
    if (m_InputField) return CountLetters(m_InputField->GetText()) >= m_LeastLetters;
    return std::ranges::any_of(Options(), [](const QuestionOption* option) { return option->Choice().On(); });
}

Value QuestionPage::GetAnswers() const
{
    // QuestionRoot tests this empty value to leave the question out.
    if (!CheckFinish()) return {};
    if (m_InputField) return AnswerTo("question_id", m_QuestionID, {}, m_InputField->GetText());
    List chosen;
    for (const QuestionOption* option : Options())
        if (option->Choice().On()) chosen.push_back(std::to_string(option->ID()));
    return AnswerTo("question_id", m_QuestionID, chosen);
}
