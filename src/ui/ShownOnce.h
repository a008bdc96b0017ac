#pragma once
#include "engine/Component.h"
#include "engine/Signal.h"

// For hints that a device shows only once. Its object is hidden on later visits; `onFirst` can open something else the first time:
//
//   <object name="Hint"><ShownOnce key="savings_showed"/><Text key="savings_hint"/></object>
//   <PopupOpener popup="popup_welcome"/><ShownOnce key="welcome_showed" onFirst="PopupOpener.Open"/>
class ShownOnce final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Done(); // the player has seen it, and it goes
    void Start() override;

    std::string m_Key;        // under which the device remembers it
    bool m_Before = false;    // the stored value until it has been seen: some keys begin with true
    bool m_UntilDone = false; // it comes back until the player has closed it: onClick="ShownOnce.Done"
    Signal<> onFirst;
};
