#pragma once
#include "engine/Fields.h"
#include "ui/BasicPopup.h"
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>

class Button;
class Text;

// The game's message box: title, text, a main button and perhaps one to cancel. The main button closes nothing by itself.
class TextPopup : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    // Empty texts hide their button.
    TextPopup& SetupBox(std::string title, std::string text, std::string button, std::string cancel = {});
    TextPopup& OnClickButton(std::function<void()> call)
    {
        onClickButton = std::move(call);
        return *this;
    }
    TextPopup& OnClose(std::function<void()> call)
    {
        onClose = std::move(call);
        return *this;
    } // however it closes

    void ClosePopup() override;
    void OnConfirm() { ClosePopup(); }
    void OnButton();

    Ref<Text> m_TitleLabel, m_TextLabel, m_ButtonLabel, m_CancelButtonLabel;
    Ref<Button> m_Button, m_CancelButton, m_CloseButton;
    Ref<Object> m_TitlePlate; // there when there is a title

private:
    std::function<void()> onClickButton, onClose;
};

// Shows the message of this id in data/ui/messages. Its main button closes it and then runs the call. {0}, {1}... in its text are filled
// in.
TextPopup* ShowMessage(std::string_view id, std::function<void()> onButton = {}, std::initializer_list<Value> parts = {});

// Something went wrong, and only the backend or a form knows what.
void ShowError(std::string name, std::string text, bool force = true);
