#pragma once
#include "core/SocialEngine.h"

// The root object of this game: begins with the sign-in, and joins views to what stands above core.
class Quillmar final : public SocialEngine {
public:
    void Start() override;
    void OnPause(bool paused, double secondsAway) override;

protected:
    bool HasPopup() const override;
    void CloseAllPopups() override;
    void ShowExitPopup() override;
    void ShowGameLoading(int gameID) override;
    void GameViewLoaded() override;
    void BeforeViewGoes(Object& view) override;
    void SetClubPage(const std::string& pageName) override;
    void SwitchNotifications(bool on) override;

private:
    Ref<class UIGameLoadingScreen> m_Loading; // until the game's view is there
};
