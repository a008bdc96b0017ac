#pragma once
#include "clubs/ClubWidgets.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"

// Reports a member to the support desk.
class UIClubReport final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void Send();
    void OnEnable() override;

    Ref<Object> m_Reasons; // toggles, each with a text
    Ref<TextField> m_InputField;
    Ref<Text> m_About; // the name of the member

private:
    const ClubMemberVO* Reported() const; // the member whose profile is open; null: none is
};
