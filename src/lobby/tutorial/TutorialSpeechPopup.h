#pragma once
#include "core/events/Views.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "ui/BasicPopup.h"
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The host says something while the player goes on using the game, and leaves when he has done it. Meanwhile all is dark but what
// he speaks of. What else wants to be read goes first: he is silent then, and comes back.
class TutorialSpeechPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    TutorialSpeechPopup() { m_BlocksView = defaultAnim = false; }
    // Lets him say what data/lobby/speeches.xml has under this name. None when there is no such speech.
    static TutorialSpeechPopup* Say(std::string_view speech);
    void PlayCloseAnimation(); // and then he's gone

    void load() override;
    void ClosePopup() override;
    void LateUpdate() override; // what he speaks of may move: a page, a phone that is turned
    void OnEnable() override { Light(true); }
    void OnDisable() override { Light(false); }

    Ref<Text> m_Text;
    Ref<Object> m_Host;
    Ref<Animator> m_Animator;
    Ref<Object> m_Dark; // the veil

private:
    void Light(bool on);
    Ref<Object> m_Beside, m_About, m_Copy; // he stands there; he speaks of that, and this is shown over it
    Vec2 m_Position;                       // from where he stands beside
    std::vector<std::string> m_Bright;     // tags or names
    struct Lifted {
        Ref<SortLayer> layer;
        std::optional<int> before;
    }; // its order, if it had one
    std::vector<Lifted> m_Lifted;
    bool m_Heard = false; // it listens
    template<class E> void OnDone(const E&) { m_Next.clear(), PlayCloseAnimation(); }
    void OnView(const events::UILoadViewEvent&) { m_Next.clear(), ClosePopup(); }
    std::string m_Next, m_Popup; // what he says, or opens, when the player has read this
};
