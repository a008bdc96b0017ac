#pragma once
#include "backend/LevelEvents.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "models/LobbyModel.h"
#include "ui/PopupEvents.h"
#include <memory>
#include <string>

class GameAssets;

// The tile of a game in the lobby: its picture, with locks, ribbons, badges and the jackpot over it.
class LobbyButtonUI final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(std::shared_ptr<LobbyButtonVO> tile, const GameAssets& assets);
    void ShowPicture(); // reads it, unless the game's figure stands there
    void PutOverlays(bool isLong);
    void OnClick(); // raises UILobbyButtonClicked, unless the game is still to come
    bool IsComingSoon() const { return m_Tile->IsComingSoon(); }
    LobbyButtonVO& Tile() const { return *m_Tile; }
    const std::shared_ptr<LobbyButtonVO>& Shared() const { return m_Tile; }

    void LetIn();                   // closes or opens the tile: rooms have their hours, and some games are for loyal players first
    void ShowFreeGames();           // a badge, if the player has some for this game
    void ShowJackpot(double coins); // 0 hides it
    void ShowClubEvent();
    void ShowHighlight(bool changeLayer); // changeLayer: also above popups, until one closes

    enum class Place { Behind, OnArt, OnTop };                         // Behind the picture, directly on it, above everything
    Object* Put(const std::string& asset, Place place = Place::OnTop); // null when there is no such template

    Ref<Image> m_Art;
    Ref<Object> m_Front; // holds the overlays; the tile itself unless given
    Ref<Button> m_Play;  // a button on the tile, if it has one
    Ref<Text> m_Name;
    Ref<Image> m_Stage, m_Figure; // background and figure of games with a theme, instead of the picture
    Ref<Object> m_Prize;          // holds the jackpot; at the foot of the picture unless given

    // ---- What lies on it now: TileOverlays
    bool IsWaitUnlock = false; // some lock
    Ref<Object> Lock;          // the usual one
    Ref<Object> OverlayObj;    // while this is there, no jackpot and no happy hour are shown

private:
    void OnLevel(const events::SocialLevelUpEvent&);
    void OnPopupClosed(const events::UIPopupCloseEvent&);
    std::shared_ptr<LobbyButtonVO> m_Tile;
    Ref<const GameAssets> m_Assets;
    Ref<Object> m_FreeSpin, m_Highlight, m_JackpotBar, m_ClubEvent;
};
