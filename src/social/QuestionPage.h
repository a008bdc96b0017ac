#pragma once
#include "engine/Fields.h"
#include "engine/Object.h"
#include "engine/Signal.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"
#include <optional>
#include <string>
#include <vector>

class Image;
class Text;

enum class QuestionType : std::uint8_t { radio, checkbox, textarea };
enum class QuestionLayout : std::uint8_t { multiplyChoice, radio_img, radio_scale, radio_img_scale };

// A question as the backend sends it.
struct QuestionData {
    struct OptionData {
        int optionID = 0;
        std::string Description, Url;
        int expression = 0; // the number of its face, from 1; 0: it has none
    };
    int QuestionId = 0;
    std::string Question;
    QuestionType m_QuestionType{};
    QuestionLayout m_QuestionLayout{};
    std::vector<OptionData> m_Options;

    static std::optional<std::vector<QuestionData>> Read(const Value& list); // empty when one of the questions can't be read
};

// An answer that can be chosen. A template shows its text, its picture, its face, or several of these.
class QuestionOption final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnInit(const QuestionData::OptionData& option);
    Toggle& Choice() const { return *object().Get<Toggle>(); }
    int ID() const { return m_ID; }

    Ref<Text> m_Description;
    Ref<Image> m_Image, m_Express;
    std::vector<Sprite> m_Expresses;

private:
    int m_ID = 0;
};

// A question with its answers: options to choose from, or a field for a text.
class QuestionPage final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnInit(const QuestionData& question);
    bool CheckFinish() const;
    Value GetAnswers() const; // empty until there is an answer

    Signal<bool> onChange; // tells whether the question is answered now

    Ref<Text> m_Title, m_InputNumber;
    Ref<Image> m_Image; // a picture for the question
    Ref<Object> m_OptionRoot;
    TemplateRef m_OneOption, m_AnyOption; // for questions with one answer, and for those that take several
    Ref<TextField> m_InputField;
    std::size_t m_LeastLetters = 4; // the number of letters that a text must have

private:
    std::vector<QuestionOption*> Options() const
    {
        return m_OptionRoot ? m_OptionRoot->GetAllBelow<QuestionOption>() : std::vector<QuestionOption*>();
    }
    int m_QuestionID = 0;
};
