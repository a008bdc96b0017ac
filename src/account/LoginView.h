#pragma once
#include "backend/SignInEvents.h"
#include "backend/SocialImpl.h"
#include "core/events/Downloads.h"
#include "core/events/Session.h"
#include "engine/Sound.h"
#include "ui/UIFloatLoading.h"
#include <map>
#include <string>
#include <vector>

class Text;

// The first view that a player sees. It asks whether the backend is there, signs the player in with the account that he used last or
// lets him choose one, downloads what the lobby needs, and opens the lobby.
class LoginView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void DoLogin(eSocialEnvType type); // a button of the template
    void ClickToSendEmail();

    void Start() override;

    Ref<Object> m_LoginButtonsMode, m_PreloaderMode; // the buttons to sign in; the status line and the progress bar
    Ref<Text> statusLabel;
    Ref<UIFloatLoading> m_UILoading;
    Clip m_LoginMusic;
    std::vector<std::string> m_PreAssetsNames{"btnicon_asset", "game_asset", "vip_pix_purchase", "vip_zembra_purchase"};

private:
    void OnStatus(const events::SocialStatusEvent& event);
    void OnReady(const events::SocialNetworkInitCompleteEvent&) { SignIn(); }
    void OnNewGuest(const events::SocialLogingInEvent&) { ShowStatus("login_phase_init_guest"); }
    void OnRefused(const events::SocialLoginFailEvent&) { ShowButtons(true); }
    void OnSignedIn(const events::SocialLoginEvent&);
    void OnProgress(const events::AssetBundleLoadProgressEvent& event);

    void AskForUpdate(std::string url);
    void SignIn();
    void ShowButtons(bool show);
    void ShowStatus(std::string_view key);
    void LoadPictures();
    Routine OpenLobby();

    std::map<std::string, float> m_PreAssetsProcess; // progress of each download that the lobby waits for, from 0 to 1
};
