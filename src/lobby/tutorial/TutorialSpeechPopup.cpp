#include "lobby/tutorial/TutorialSpeechPopup.h"
#include "core/QA.h"
#include "engine/Fields.h"
#include "engine/Object.h"
#include "engine/Templates.h"
#include "ui/PopupManager.h"
#include <algorithm>

namespace {

constexpr float Leaves = 1;                                        // seconds

struct Speech {
    std::string name;
    TextKey key;
    Vec2 position;                                                 // where he stands, so that he covers nothing that he speaks of
    std::string about;                                             // the tag or name of an object that he speaks of:
    TemplateRef copy;                                              // this is shown where it is
    std::string next;                                              // another speech that follows
    std::string popup;                                             // opens when he has gone
};

const Fields<Speech>& FieldsOf(Speech*)
{
    static const Fields<Speech> fields = Fields<Speech>().Required("name", &Speech::name).Required("key", &Speech::key)
        .Add("position", &Speech::position).Add("about", &Speech::about).Add("copy", &Speech::copy).Add("next", &Speech::next).Add("popup", &Speech::popup);
    return fields;
}

struct Speeches { std::vector<Speech> list; };

const Fields<Speeches>& FieldsOf(Speeches*)
{
    static const Fields<Speeches> fields = Fields<Speeches>().Add("speech", &Speeches::list);
    return fields;
}

void ShowAgain(const Speech& speech, Object& popup)
{
    Object* meant = speech.about.empty() ? nullptr : TheScene().FindTag(speech.about);
    if (!meant && !speech.about.empty()) meant = TheScene().Find(speech.about);
    Object* copy = meant ? speech.copy.Create(&popup) : nullptr;
    if (!copy) return;
    copy->SetWorldPosition(meant->WorldPosition());
    copy->SetScale(1.2f);
}

}

TutorialSpeechPopup* TutorialSpeechPopup::Say(std::string_view name)
{
    auto speeches = TheApp().templates.Asset<Speeches>("lobby/speeches");
    if (!speeches) return nullptr;
    auto speech = std::ranges::find(speeches->list, name, &Speech::name);
    if (speech == speeches->list.end()) {
        QA::LogError("nobody says " + std::string(name));
        return nullptr;
    }
    auto* popup = PopupManager::Instance().Open<TutorialSpeechPopup>({.popup = "popup_TutorialSpeech", .name = speech->name, .backgroundClose = false});
    if (!popup) return nullptr;
    popup->m_Text->SetKey(speech->key);
    popup->m_Host->SetPosition(speech->position);
    popup->m_Next = speech->next;
    popup->m_Popup = speech->popup;
    ShowAgain(*speech, popup->object());
    return popup;
}

void TutorialSpeechPopup::load()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UISpinClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIExtraBallSpinClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIBuyAllEBClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIEBCollectClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIBetChange>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnView);
    _load();
}

void TutorialSpeechPopup::PlayCloseAnimation()
{
    if (m_Animator) m_Animator->Play("HostStopSpeech");
    Invoke("Close", Leaves, [this] { ClosePopup(); });
}

void TutorialSpeechPopup::ClosePopup()
{
    BasicPopup::ClosePopup();                                      // forgets a second call
    std::string next = std::exchange(m_Next, {}), popup = std::exchange(m_Popup, {});
    _close();
    if (!next.empty()) Say(next);
    if (!popup.empty()) PopupManager::Instance().OpenFromBundle({.popup = popup});
}
