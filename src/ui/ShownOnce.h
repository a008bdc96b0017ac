#pragma once
#include "engine/Component.h"
#include "engine/Signal.h"

// Something that the game explains once on a device. Its object is there until then, and `onFirst` opens what lies elsewhere:
//
//   <object name="Hint"><ShownOnce key="savings_showed"/><Text key="savings_hint"/></object>
//   <PopupOpener popup="popup_welcome"/><ShownOnce key="welcome_showed" onFirst="PopupOpener.Open"/>
class ShownOnce final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Done(); // the player has seen it: it goes
    void Start() override;

    std::string m_Key;        // under which the device remembers it
    bool m_Before = false;    // what stands there until then
    bool m_UntilDone = false; // it comes again until the player has tapped it away: onClick="ShownOnce.Done"
    Signal<> onFirst;
};
