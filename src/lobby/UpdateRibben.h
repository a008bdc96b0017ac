#pragma once
#include "engine/Component.h"

// Leads to the new version in the app's store.
class UpdateRibben final : public Component {
public:
    static void Register(ComponentTypes& types);
    static void showUpdatePopup();
    void OnClick() { showUpdatePopup(); }
};
