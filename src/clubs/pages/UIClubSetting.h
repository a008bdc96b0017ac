#pragma once
#include "clubs/ClubForm.h"
#include "clubs/ClubWidgets.h"

// The page on which an owner changes the settings of his club.
class UIClubSetting final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void OnClickUpdate();
    void UpdateInfo(bool result) // the server's answer
    {
        if (result) Close();
    }

    void OnEnable() override;
    Ref<ClubForm> m_Form;
};
