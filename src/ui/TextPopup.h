#pragma once
#include "engine/Fields.h"
#include "ui/BasicPopup.h"
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>

class Button;
class Text;

// The game's message box: a title, a text, a main button, and one to cancel if it has a text. The main button only closes the box if
// its call does.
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
    TextPopup& OnClose(std::function<void()> call) // called however the box is closed
    {
        onClose = std::move(call);
        return *this;
    }

    void ClosePopup() override;
    void OnConfirm() { ClosePopup(); }
    void OnButton();

    Ref<Text> m_TitleLabel, m_TextLabel, m_ButtonLabel, m_CancelButtonLabel;
    Ref<Button> m_Button, m_CancelButton, m_CloseButton;
    Ref<Object> m_TitlePlate; // hidden when there is no title

private:
    std::function<void()> onClickButton, onClose;
};

// Shows the message with this id from data/ui/messages.xml. Its main button closes it and then runs the call. `parts` replace {0}, {1}...
// in its text.
TextPopup* ShowMessage(std::string_view id, std::function<void()> onButton = {}, std::initializer_list<Value> parts = {});

// For errors whose text comes from the backend or from a form.
void ShowError(std::string name, std::string text, bool force = true);
