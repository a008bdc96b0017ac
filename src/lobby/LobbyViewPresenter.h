#pragma once
#include "core/events/FreeGames.h"
#include "engine/Layout.h"
#include "engine/Templates.h"
#include "lobby/LobbyButtonUI.h"
#include "lobby/eLobbyType.h"
#include "models/LobbyEvents.h"
#include <map>
#include <vector>

// One tab of the lobby: pages with the tiles of games.
class LobbyViewPresenter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void InitializeLobbyView(int pageHeight, int pageWidth, const LobbyModel::Tiles& tiles, const GameAssets& assets);
    void Arrange();                                               // distributes the tiles over pages that fit the screen
    void AppendJackpotTip(const std::map<int, double>& jackpots); // by game id
    void InitLobbyClubEventIcon(const std::vector<int>& games);
    LobbyButtonUI* Find(int gameID) const;
    const std::vector<Ref<LobbyButtonUI>>& Tiles() const { return m_ButtonList; }

    eLobbyType LobbyType{};
    Ref<Object> m_Content, m_Dots;
    TemplateRef m_Page, m_Tile, m_WideTile, m_HighTile;

private:
    void SizePage(GridLayout& grid, int& columns, int& rows) const; // columns, rows: how many tiles the page has then
    void OnHighlight(const events::UIHighlightButtonEvent& event);
    void OnFreeGames(const events::UIObtainFreeGameNumEvent&);
    std::vector<Ref<LobbyButtonUI>> m_ButtonList;
    int m_Columns = 0, m_Rows = 0; // the least size of a page, in tiles
};
