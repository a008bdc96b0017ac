#include "lobby/tutorial/TutorialSpeechPopup.h"
#include "core/QA.h"
#include "core/events/Rounds.h"
#include "engine/ComponentTypes.h"
#include "engine/Fields.h"
#include "engine/Object.h"
#include "engine/Templates.h"
#include "gameshell/Presses.h"
#include "ui/PopupManager.h"
#include <algorithm>

struct HostSpeech {
    std::string name;
    TextKey key;
    Vec2 position;                             // where he stands, away from the thing that he speaks of
    std::string beside;                        // the position is measured from this object, or from the middle of the screen
    std::string about;                         // the tag or name of the object that he speaks of
    TemplateRef copy;                          // a template that is shown over that object
    bool covers = false;                       // it looks like that object, and is as large
    std::vector<std::string> lights;           // tags or names of objects that stay bright, such as the next button
    std::string look = "popup_TutorialSpeech"; // the popup with the host
    std::string next;                          // the next speech
    std::string popup;                         // a popup that opens after him
    bool inRound = false;                      // it helps with a round that waits for the player
    bool answers = false;                      // the player has tapped something to hear this, so it comes at once
};

const Fields<HostSpeech>& FieldsOf(HostSpeech*)
{
    static const Fields<HostSpeech> fields =
        Fields<HostSpeech>()
            .Required("name", &HostSpeech::name)
            .Required("key", &HostSpeech::key)
            .Add("position", &HostSpeech::position)
            .Add("beside", &HostSpeech::beside)
            .Add("about", &HostSpeech::about)
            .Add("copy", &HostSpeech::copy)
            .Add("covers", &HostSpeech::covers)
            .Add("lights", &HostSpeech::lights)
            .Add("look", &HostSpeech::look)
            .Add("next", &HostSpeech::next)
            .Add("popup", &HostSpeech::popup)
            .Add("inRound", &HostSpeech::inRound)
            .Add("answers", &HostSpeech::answers);
    return fields;
}

namespace {

constexpr float Leaves = 1, IsRead = 5; // seconds
constexpr int AbovePopups = 11;

struct Speeches {
    std::vector<HostSpeech> list;
};

const Fields<Speeches>& FieldsOf(Speeches*)
{
    static const Fields<Speeches> fields = Fields<Speeches>().Add("speech", &Speeches::list);
    return fields;
}

Object* FindByTagOrName(const std::string& name)
{
    if (name.empty()) return nullptr;
    Object* tagged = TheScene().FindTag(name);
    return tagged ? tagged : TheScene().Find(name);
}

Vec2 MiddleOf(const Object& object, float higher = 0)
{
    Rect place = object.LocalRect();
    return object.ToWorld(place.Center() + Vec2{0, place.height * higher});
}

}

void TutorialSpeechPopup::Register(ComponentTypes& types)
{
    types.Add<TutorialSpeechPopup, BasicPopup>("TutorialSpeechPopup")
        .Field("text", &TutorialSpeechPopup::m_Text)
        .Field("host", &TutorialSpeechPopup::m_Host)
        .Field("animator", &TutorialSpeechPopup::m_Animator)
        .Field("dark", &TutorialSpeechPopup::m_Dark)
        .Call("PlayCloseAnimation", &TutorialSpeechPopup::PlayCloseAnimation);
}

TutorialSpeechPopup* TutorialSpeechPopup::Say(std::string_view name)
{
    auto speeches = TheApp().templates.Asset<Speeches>("lobby/speeches");
    if (!speeches) return nullptr;
    auto speech = std::ranges::find(speeches->list, name, &HostSpeech::name);
    if (speech == speeches->list.end()) {
        QA::LogError("nobody says " + std::string(name));
        return nullptr;
    }
    if (PopupManager::Instance().HasPopup(speech->name)) return nullptr; // he is saying it
    auto* popup = PopupManager::Instance().Open<TutorialSpeechPopup>(
        {.popup = speech->look, .name = speech->name, .backgroundClose = false, .act = speech->inRound ? Act::Asked : Act::Hint});
    if (!popup) return nullptr;
    Events::Instance().AddListener(*popup, &TutorialSpeechPopup::OnView); // also while he waits for his turn
    popup->m_Text->SetKey(speech->key);
    popup->m_Host->SetPosition(speech->position);
    popup->m_Speech = {speeches, &*speech};
    if (speech->answers && popup->m_Animator) popup->m_Animator->Play("Answer");
    popup->Invoke("Show", 0, [popup] { popup->FindThings(); }); // the buttons that he speaks of may be made in this frame
    return popup;
}

void TutorialSpeechPopup::FindThings()
{
    m_Beside = FindByTagOrName(m_Speech->beside);
    m_About = FindByTagOrName(m_Speech->about);
    if (m_About) m_Copy = m_Speech->copy.Create(&object());
    if (m_Copy) m_Copy->GetOrAdd<SortLayer>().m_Order = AbovePopups + 1;
    if (m_Copy && m_Speech->covers) m_Copy->SetSize(m_About->LocalRect().Size());
    if (ActiveAndEnabled()) Light(true);
}

bool TutorialSpeechPopup::Shows(const Object& thing) const
{
    return thing.Active() && object().LocalRect().Contains(object().ToLocal(MiddleOf(thing)));
}

void TutorialSpeechPopup::LateUpdate()
{
    if (m_Beside && !Shows(*m_Beside)) {
        m_Beside = nullptr; // the player has turned the page
        PlayCloseAnimation();
    }
    if (m_Beside) m_Host->SetWorldPosition(MiddleOf(*m_Beside) + m_Speech->position);
    if (!m_Copy || !m_About) return;
    m_Copy->SetWorldPosition(MiddleOf(*m_About, m_Speech->covers ? 0 : 0.25f));
    float scale = m_Host->Scale().x * 1.2f;                            // it grows and shrinks with the host
    m_Copy->SetScale(m_Speech->covers ? std::max(scale, 1.f) : scale); // the real one would look out behind a smaller copy
}

void TutorialSpeechPopup::Light(bool on)
{
    for (auto& [layer, before] : m_Lifted)
        if (layer && before) layer->m_Order = *before;
        else if (layer) layer->Destroy();
    m_Lifted.clear();
    const bool speaks = on && m_Speech && !IsInvoking("Close");
    for (const std::string& name : speaks ? m_Speech->lights : std::vector<std::string>()) {
        Object* bright = FindByTagOrName(name);
        if (!bright) continue;
        auto* layer = bright->Get<SortLayer>();
        m_Lifted.push_back({layer ? layer : &bright->Add<SortLayer>(), layer ? std::optional(layer->m_Order) : std::nullopt});
        m_Lifted.back().layer->m_Order = AbovePopups;
    }
    if (m_Dark) m_Dark->SetActive(!m_Lifted.empty());
}

void TutorialSpeechPopup::load()
{
    if (std::exchange(m_Heard, true)) return _load(); // he comes back after another popup
    auto& bus = Events::Instance();
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UISpinClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIFreeSpinClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIAutoClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIExtraBallSpinClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIBuyAllEBClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIEBCollectClicked>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnDone<events::UIBetChange>);
    bus.AddListener(*this, &TutorialSpeechPopup::OnRound);
    _load();
}

// Auto play goes on behind him, and he may stand in front of what it wins. What another popup hides isn't read.
void TutorialSpeechPopup::OnRound(const events::ServerSpinEvent&)
{
    if (ActiveAndEnabled() && !IsInvoking("Read")) Invoke("Read", IsRead, [this] { PlayCloseAnimation(); });
}

void TutorialSpeechPopup::OnDisable()
{
    CancelInvoke("Read");
    Light(false);
}

void TutorialSpeechPopup::PlayCloseAnimation()
{
    Light(false);
    if (m_Animator) m_Animator->Play("HostStopSpeech");
    Invoke("Close", Leaves, [this] { ClosePopup(); });
}

void TutorialSpeechPopup::ClosePopup()
{
    BasicPopup::ClosePopup();
    auto said = std::exchange(m_Speech, nullptr);
    _close();
    if (!said) return;
    if (m_GoesOn && !said->next.empty()) Say(said->next);
    if (!said->popup.empty()) PopupManager::Instance().OpenFromBundle({.popup = said->popup, .act = Act::News});
}
