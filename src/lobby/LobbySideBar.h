#pragma once
#include "account/LoyaltyEvents.h"
#include "backend/LevelEvents.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "models/LobbyEvents.h"

// A bar that slides in from the edge of the lobby, with the player's picture, questionnaires, and two ways to reach the support. One of
// these is only for loyal players.
class LobbySideBarViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Toggle();
    bool IsOpen() const { return m_Open; }
    void OnSurveyClicked();
    void OnZendeskClicked();
    void OnSupportClicked();

    void Start() override;

    Ref<Object> m_SideBar, m_BlockClick;
    Ref<Object> m_SurveyButton; // shown while there is a questionnaire
    Ref<Text> m_ReminderCount;
    Ref<Button> m_Support;
    Ref<Image> m_SupportLock; // shows the loyalty level that the button needs
    float m_Width = 385;

private:
    void OnLevelUp(const events::SocialUserLoyaltyLevelUpEvent&) { ShowSupport(); }
    void OnLevelDown(const events::SocialUserLoyaltyLevelDownEvent&) { ShowSupport(); }
    void OnSurvey(const events::SocialUserSurveyUpdateEvent&) { ShowSurvey(); }
    void ShowSupport();
    void ShowSurvey();

    bool m_Open = false;
    Tween m_Tween;
};
