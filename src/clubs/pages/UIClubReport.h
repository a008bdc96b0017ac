#pragma once
#include "clubs/ClubWidgets.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"

// Tells the support desk of a member who misbehaves.
class UIClubReport final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void Send();
    void OnEnable() override;

    Ref<Object> m_Reasons; // toggles with a text each
    Ref<TextField> m_InputField;
    Ref<Text> m_About; // who is reported
};
