#pragma once
#include "clubs/ClubForm.h"
#include "clubs/ClubWidgets.h"

// The owner changes his club.
class UIClubSetting final : public ClubPage {
public:
    static void Register(ComponentTypes& types);
    void OnClickUpdate();
    void UpdateInfo(bool result)
    {
        if (result) Close();
    } // the server has answered

    void OnEnable() override;
    Ref<ClubForm> m_Form;
};
