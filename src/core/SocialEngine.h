#pragma once
#include "core/Manager.h"
#include "core/events/Session.h"
#include "engine/Fields.h"
#include "engine/Templates.h"
#include <functional>
#include <memory>
#include <string>
#include <vector>

// What the root object asks of the backend client, which is built above core.
class ISocialServer {
public:
    virtual ~ISocialServer() = default;
    virtual void Login(const Value& config) = 0;
    virtual bool IsLoggedIn() const = 0;
    virtual void Update(float deltaTime) = 0;    // once a frame
    virtual void Resume(double secondsAway) = 0; // the program was in the background
};

// One row of the table of views.
struct ViewVO {
    std::string name;       // "Lobby": what everybody calls it, and what its object is called
    TemplateRef view;       // its template, if the start scene names one
    std::string prefabName; // if there is none, the template of this name in data/views, or in the bundle named after the view
    int GameID = 0;         // the game that it shows, if any
};
const Fields<ViewVO>& FieldsOf(ViewVO*);

// The root object: shows one full-screen view at a time, answers the back key and lives as long as the start scene. What it
// needs of the modules above core stands at its end: its subclass in src/app supplies it.
class SocialEngine : public Manager<SocialEngine> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "Game";
    static constexpr const char* VIEW_LOGIN = "Login";
    static constexpr const char* VIEW_LOBBY = "Lobby";

    std::shared_ptr<ISocialServer> server; // the login view replaces it by the provider that was chosen
    Ref<Object> currentView;
    std::string getCurrentViewName() const { return currentView ? currentView->Name() : std::string(); }

    void loadView(std::string name);
    void LoadGameView(std::string name, int gameID); // behind the game-loading popup; nothing while another view is on its way
    void LoadClubView(const std::string& pageName);
    void LoadJogodoView(const std::string& pageName);
    bool IsOpening() const { return isLoadViewInProgress; } // one of these three is on its way; the old view is still there

    void ReadEarly(std::string name); // a view that will soon be shown, while the player waits for something else

    const ViewVO* FindView(std::string_view name) const;
    const ViewVO* FindView(int gameID) const; // the first that shows this game
    bool IsViewExist(std::string_view name) const { return FindView(name) != nullptr; }
    bool IsViewPrefabExist(std::string_view name) const; // it needs no download

    // Calls this once, after this much real time; with 0 seconds before RunLater returns. Once the scene is replaced, it isn't called.
    RoutineHandle RunLater(std::function<void()> call) { return RunLater(0.2f, std::move(call)); }
    RoutineHandle RunLater(float i_Time, std::function<void()> call);

    void ApplySettings(); // language, sounds, music and notifications, as the player chose them

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnPause(bool paused, double secondsAway) override;

    std::vector<ViewVO> views;
    std::string m_Games; // the list of games in data: each has a view of its name
    std::string m_JogodoView = "Jogodo";

protected:
    virtual bool HasPopup() const { return false; }
    virtual void CloseAllPopups() {}
    virtual void ShowExitPopup() {}
    virtual void ShowGameLoading(int /*gameID*/) {}
    virtual void GameViewLoaded() {} // the game-loading popup may go on
    virtual void SetClubPage(const std::string& /*pageName*/) {}
    virtual void BeforeViewGoes(Object& /*view*/) {}
    virtual void SwitchNotifications(bool /*on*/) {}
    virtual void Logout(const events::ServerLogoutEvent&);

private:
    void GoBack();
    bool SetOut(); // leaves the view for one that needs its time. False: he is on his way already
    void Show(const TemplateRef& view, const std::string& name);
    void LoadPage(std::string view, const std::string& pageName);
    Routine Load(std::string name, std::string prefabName);
    Routine LoadLater(std::string name);
    Routine ReadLater(std::string name);
    Routine CallLater(float seconds, std::function<void()> call);

    TemplateRef m_Early;                  // the view that ReadEarly has read last
    bool isLoadViewInProgress = false;    // a game, the clubs or the lottery are being opened
    bool m_LoadRequest = false;           // a view's template is being loaded
    std::string m_CurrentAssetBundleName; // of the last view that came from a bundle
};
