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

// What the backend asks, as it sends it.
struct QuestionData {
    struct OptionData {
        int optionID = 0;
        std::string Description, Url;
        int expression = 0; // which face, from 1; 0: none
    };
    int QuestionId = 0;
    std::string Question;
    QuestionType m_QuestionType{};
    QuestionLayout m_QuestionLayout{};
    std::vector<OptionData> m_Options;

    static std::optional<std::vector<QuestionData>> Read(const Value& list); // none when something in it can't be asked
};

// An answer to choose: a text, a picture, a face, or several of them. What its template lacks isn't shown.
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

// A question with its answers: options, or a text of the player's own.
class QuestionPage final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnInit(const QuestionData& question);
    bool CheckFinish() const;
    Value GetAnswers() const; // none as long as there is no answer

    Signal<bool> onChange; // whether it is answered now

    Ref<Text> m_Title, m_InputNumber;
    Ref<Image> m_Image; // what the question is about
    Ref<Object> m_OptionRoot;
    TemplateRef m_OneOption, m_AnyOption; // where one can be chosen, and where several can
    Ref<TextField> m_InputField;
    std::size_t m_LeastLetters = 4; // of a text that says something

private:
    std::vector<QuestionOption*> Options() const
    {
        return m_OptionRoot ? m_OptionRoot->GetAllBelow<QuestionOption>() : std::vector<QuestionOption*>();
    }
    int m_QuestionID = 0;
};
