#pragma once
#include "core/events/Views.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "ui/BasicPopup.h"
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

namespace events {
struct ServerSpinEvent;
}
struct HostSpeech;

// The host explains something while the player can go on using the game. Everything but the thing that he speaks of is dark, and he
// leaves when the player has done what he asks for. While another popup is open he is silent, and comes back after it.
class TutorialSpeechPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    TutorialSpeechPopup() { m_BlocksView = defaultAnim = false; }
    // Opens the speech of this name in data/lobby/speeches.xml. Null when there is none, or it is open already.
    static TutorialSpeechPopup* Say(std::string_view speech);
    void PlayCloseAnimation(); // closes the popup when the host has left

    void load() override;
    void ClosePopup() override;
    void LateUpdate() override; // the thing that he speaks of may move
    void OnEnable() override { Light(true); }
    void OnDisable() override;

    Ref<Text> m_Text;
    Ref<Object> m_Host;
    Ref<Animator> m_Animator;
    Ref<Object> m_Dark; // the dark veil

private:
    void FindThings();
    void Light(bool on);
    bool Shows(const Object& thing) const; // it lies on the screen
    template<class E> void OnDone(const E&)
    {
        m_GoesOn = false;
        PlayCloseAnimation();
    }
    void OnRound(const events::ServerSpinEvent&);
    void OnView(const events::UILoadViewEvent&)
    {
        m_GoesOn = false;
        ClosePopup();
    }

    std::shared_ptr<const HostSpeech> m_Speech; // until he has ended it
    Ref<Object> m_Beside, m_About, m_Copy;      // where he stands; what he speaks of; a copy that is shown over that
    struct Lifted {
        Ref<SortLayer> layer;
        std::optional<int> before; // its order before, if it had one
    };
    std::vector<Lifted> m_Lifted; // what stays bright
    bool m_GoesOn = true;         // with the next speech
    bool m_Heard = false;         // it has opened once, and listens to events
};
