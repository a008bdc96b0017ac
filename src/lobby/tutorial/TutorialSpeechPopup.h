#pragma once
#include "core/events/UI.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "ui/BasicPopup.h"
#include <string>
#include <string_view>

// The host says something while the player goes on using the game, and leaves when he has done it.
class TutorialSpeechPopup final : public BasicPopup {
public:
    TutorialSpeechPopup() { m_BlocksView = defaultAnim = false; }
    // Lets him say what data/lobby/speeches.xml has under this name. None when there is no such speech.
    static TutorialSpeechPopup* Say(std::string_view speech);
    void PlayCloseAnimation();                                     // and then he's gone

    void load() override;
    void ClosePopup() override;

    Ref<Text> m_Text;
    Ref<Object> m_Host;
    Ref<Animator> m_Animator;

private:
    template<class E> void OnDone(const E&) { m_Next.clear(), PlayCloseAnimation(); }
    void OnView(const events::UILoadViewEvent&) { m_Next.clear(), ClosePopup(); }
    std::string m_Next, m_Popup;                                   // what he says, or opens, when the player has read this
};
