#include "ui/TextPopup.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "ui/PopupManager.h"
#include <algorithm>
#include <utility>
#include <vector>

namespace {

void SetLabel(const Ref<Button>& button, const Ref<Text>& label, const std::string& text)
{
    if (button) button->object().SetActive(!text.empty());
    if (label) label->SetText(text);
}

struct Message {
    std::string id, popup = "popup_text", name; // name: the name of the object; the id unless given
    TextKey title, text, button = "ok", cancel;
    bool closable = true, backKey = true, force = false;
    Act act = Act::Asked; // messages that come by themselves wait for their turn
};

const Fields<Message>& FieldsOf(Message*)
{
    static const Fields<Message> fields =
        Fields<Message>()
            .Required("id", &Message::id)
            .Add("popup", &Message::popup)
            .Add("name", &Message::name)
            .Add("title", &Message::title)
            .Add("text", &Message::text)
            .Add("button", &Message::button)
            .Add("cancel", &Message::cancel)
            .Add("closable", &Message::closable)
            .Add("backKey", &Message::backKey)
            .Add("force", &Message::force)
            .Add("act", &Message::act);
    return fields;
}

struct Messages {
    std::vector<Message> list;
};

const Fields<Messages>& FieldsOf(Messages*)
{
    static const Fields<Messages> fields = Fields<Messages>().Add("message", &Messages::list);
    return fields;
}

}

void TextPopup::Register(ComponentTypes& types)
{
    types.Add<TextPopup, BasicPopup>("TextPopup")
        .Field("title", &TextPopup::m_TitleLabel)
        .Field("titlePlate", &TextPopup::m_TitlePlate)
        .Field("text", &TextPopup::m_TextLabel)
        .Field("button", &TextPopup::m_Button)
        .Field("buttonLabel", &TextPopup::m_ButtonLabel)
        .Field("cancel", &TextPopup::m_CancelButton)
        .Field("cancelLabel", &TextPopup::m_CancelButtonLabel)
        .Field("close", &TextPopup::m_CloseButton)
        .Call("OnConfirm", &TextPopup::OnConfirm)
        .Call("OnButton", &TextPopup::OnButton);
}

TextPopup& TextPopup::SetupBox(std::string title, std::string text, std::string button, std::string cancel)
{
    if (m_TitlePlate) m_TitlePlate->SetActive(!title.empty());
    if (m_TitleLabel) m_TitleLabel->SetText(std::move(title));
    if (m_TextLabel) m_TextLabel->SetText(std::move(text));
    SetLabel(m_Button, m_ButtonLabel, button);
    SetLabel(m_CancelButton, m_CancelButtonLabel, cancel);
    return *this;
}

void TextPopup::OnButton()
{
    if (auto call = onClickButton) call();
}

void TextPopup::ClosePopup()
{
    if (auto call = std::exchange(onClose, {})) call();
    BasicPopup::ClosePopup();
}

TextPopup* ShowMessage(std::string_view id, std::function<void()> onButton, std::initializer_list<Value> parts)
{
    auto messages = TheApp().templates.Asset<Messages>("ui/messages");
    if (!messages) return nullptr;
    auto message = std::ranges::find(messages->list, id, &Message::id);
    if (message == messages->list.end()) {
        QA::LogError("no message " + std::string(id));
        return nullptr;
    }
    auto text = [](const std::string& key) { return key.empty() ? std::string() : Localize(key); };
    auto* popup = PopupManager::Instance().Open<TextPopup>({.popup = message->popup,
        .name = message->name.empty() ? message->id : message->name,
        .backgroundClose = message->closable,
        .force = message->force,
        .act = message->act});
    if (!popup) return nullptr;
    popup->m_CanCloseByBackButton = message->backKey;
    popup->m_MustBeAnswered = !message->closable && !message->backKey;
    if (popup->m_CloseButton) popup->m_CloseButton->object().SetActive(message->closable);
    popup->SetupBox(text(message->title), Localize(message->text, parts), text(message->button), text(message->cancel));
    popup->OnClickButton([popup, onButton = std::move(onButton)] {
        popup->ClosePopup();
        if (onButton) onButton();
    });
    return popup;
}

void ShowError(std::string name, std::string text, bool force)
{
    auto* box = PopupManager::Instance().Open<TextPopup>({.popup = "popup_text", .name = std::move(name), .force = force});
    if (box)
        box->SetupBox(Localize("gerneral_error_message_title"), std::move(text), Localize("bonus_link_error_button")).OnClickButton([box] {
            box->ClosePopup();
        });
}
