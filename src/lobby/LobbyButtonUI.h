#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "models/LobbyModel.h"
#include "ui/PopupEvents.h"
#include <memory>
#include <string>

class GameAssets;

// A game's tile on a page of the lobby: its picture, and over it what tells about it (locks, ribbons, badges, jackpot).
class LobbyButtonUI final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(std::shared_ptr<LobbyButtonVO> tile, const GameAssets& assets);
    void PutOverlays(bool isLong);
    void OnClick(); // UILobbyButtonClicked, unless the game is still to come
    bool IsComingSoon() const { return m_Tile->IsComingSoon(); }
    LobbyButtonVO& Tile() const { return *m_Tile; }
    const std::shared_ptr<LobbyButtonVO>& Shared() const { return m_Tile; }

    void LetIn(bool open);          // a room opens and closes
    void ShowFreeGames();           // when the player has some for this game
    void ShowJackpot(double coins); // 0: none
    void ShowClubEvent();
    void ShowHighlight(bool changeLayer); // changeLayer: above the popups too, until one has closed

    enum class Place { Behind, OnArt, OnTop };                         // OnArt: below all that lies there already
    Object* Put(const std::string& asset, Place place = Place::OnTop); // none when there is no such template

    bool IsWaitUnlock = false; // locked in some way
    Ref<Object> OverlayObj;    // leaves no place for a jackpot or a happy hour
    Ref<Object> Lock, JackpotBar, ClubEventIcon;
    Ref<Image> m_Art;
    Ref<Object> m_Front; // where overlays lie; the tile itself unless given
    Ref<Button> m_Play;  // a button of its own
    Ref<Text> m_Name;
    Ref<Image> m_Stage, m_Figure; // of a game with a theme, in place of its picture
    Ref<Object> m_Prize;          // where the jackpot stands; at the picture's foot unless given

private:
    void OnPopupClosed(const events::UIPopupCloseEvent&);
    std::shared_ptr<LobbyButtonVO> m_Tile;
    Ref<const GameAssets> m_Assets;
    Ref<Object> m_FreeSpin, m_Highlight;
};
