#pragma once
#include "engine/Component.h"

// Leads to the newest version of the program in the app store.
class UpdateRibben final : public Component {
public:
    static void Register(ComponentTypes& types);
    static void showUpdatePopup();
    void OnClick() { showUpdatePopup(); }
};
