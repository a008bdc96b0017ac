#pragma once
#include "core/Events.h"
#include "engine/Component.h"
#include "engine/Templates.h"
#include <functional>
#include <string>
#include <vector>

// One row of the table of views.
struct ViewVO {
    std::string name;              // "Lobby": what everybody calls it
    std::string prefabName;        // its template below data/views, or in the bundle named after the view
    int GameID = 0;                // the game that it shows, if any
};

// The root object: shows one full-screen view at a time and lives as long as the start scene. What it needs of the modules
// above core (popups, backend client) its subclass in src/app supplies.
class SocialEngine : public Component {
public:
    static constexpr const char* VIEW_LOGIN = "Login";
    static constexpr const char* VIEW_LOBBY = "Lobby";
    static SocialEngine* Instance();

    void loadView(const std::string& name);
    void LoadGameView(const std::string& name, int gameID);
    void LoadClubView(const std::string& pageName);
    void LoadJogodoView(const std::string& pageName);
    bool IsViewExist(const std::string& name) const;
    std::string getCurrentViewName() const;
    RoutineHandle RunLater(std::function<void()> call, float seconds = 0.2f);       // real time; 0 calls back before it returns
    Ref<Object> currentView;
};
