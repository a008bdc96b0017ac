#include "lobby/LobbyViewPresenter.h"
#include "engine/ComponentTypes.h"
#include "engine/Layout.h"
#include "engine/Object.h"
#include "lobby/GameAssets.h"
#include <algorithm>

namespace {
constexpr float Frame = 24; // the height that the frames of tiles need above and below their rows
}

void LobbyViewPresenter::Register(ComponentTypes& types)
{
    types.Add<LobbyViewPresenter>("LobbyViewPresenter")
        .Field("type", &LobbyViewPresenter::LobbyType)
        .Field("content", &LobbyViewPresenter::m_Content)
        .Field("dots", &LobbyViewPresenter::m_Dots)
        .Field("page", &LobbyViewPresenter::m_Page)
        .Field("tile", &LobbyViewPresenter::m_Tile)
        .Field("wideTile", &LobbyViewPresenter::m_WideTile)
        .Field("highTile", &LobbyViewPresenter::m_HighTile)
        .Call("Arrange", &LobbyViewPresenter::Arrange);
}

void LobbyViewPresenter::InitializeLobbyView(int pageHeight, int pageWidth, const LobbyModel::Tiles& tiles, const GameAssets& assets)
{
    bool isLong = LobbyType == eLobbyType::multiplayerBingo;
    m_Columns = pageWidth;
    m_Rows = isLong ? 1 : pageHeight;
    for (const auto& tile : tiles) {
        int across = isLong ? 1 : tile->Width, down = isLong ? 1 : tile->Height;
        Object* made = (down > 1 ? m_HighTile : across > 1 ? m_WideTile : m_Tile).Create(m_Content.Get());
        auto* cell = made ? made->Get<LobbyButtonUI>() : nullptr;
        if (!cell) break;
        auto& asks = made->GetOrAdd<LayoutItem>();
        asks.m_Across = across;
        asks.m_Down = down;
        cell->Init(tile, assets);
        cell->PutOverlays(isLong);
        m_ButtonList.push_back(cell);
    }
    // also before the player has opened this tab
    Events::Instance().AddListener(*this, &LobbyViewPresenter::OnHighlight);
    Events::Instance().AddListener(*this, &LobbyViewPresenter::OnFreeGames);
    Arrange();
}

// The server's page size fits the usual screen. On a wider or higher one a page has more tiles, and on a smaller one they shrink.
void LobbyViewPresenter::SizePage(GridLayout& grid, int& columns, int& rows) const
{
    const Vec2 step = grid.m_Cell + grid.m_Spacing, room = m_Content->Parent()->Size() - grid.m_Padding.Sum() + grid.m_Spacing;
    const Vec2 least = step * Vec2{float(m_Columns), float(m_Rows)};
    const bool fits = room.x >= least.x && (room.y >= least.y || m_Rows == 1);
    const float scale = fits ? 1 : std::min(room.x / least.x, (room.y - Frame) / least.y);
    grid.object().SetScale(scale);
    columns = std::max(m_Columns, int(room.x / scale / step.x));
    if (LobbyType != eLobbyType::multiplayerBingo) rows = std::max(m_Rows, int(room.y / scale / step.y));
    grid.m_Columns = columns;
    grid.Changed();
}

void LobbyViewPresenter::Arrange()
{
    std::vector<Object*> pages;
    for (Object* page : m_Content->Children())
        if (page->Get<GridLayout>()) pages.push_back(page);
    std::size_t used = 0;
    int columns = m_Columns, rows = m_Rows;
    GridPlaces places(columns);
    auto begin = [&] {
        if (used == pages.size()) pages.push_back(m_Page.Create(m_Content.Get()));
        SizePage(*pages[used++]->Get<GridLayout>(), columns, rows);
        places = GridPlaces(columns);
    };
    for (const auto& cell : m_ButtonList) {
        if (!cell) continue;
        const auto& asks = *cell->object().Get<LayoutItem>();
        if (!used || places.Take(asks.m_Across, asks.m_Down).row + asks.m_Down > rows) {
            begin();
            places.Take(asks.m_Across, asks.m_Down);
        }
        cell->object().SetParent(pages[used - 1]);
        cell->object().MoveLast();
    }
    for (; pages.size() > used; pages.pop_back()) pages.back()->Destroy();
    if (m_Dots) m_Dots->SetActive(used > 1);
}

LobbyButtonUI* LobbyViewPresenter::Find(int gameID) const
{
    auto found = std::ranges::find_if(m_ButtonList, [&](const auto& cell) { return cell && cell->Tile().id == gameID; });
    return found == m_ButtonList.end() ? nullptr : found->Get();
}

void LobbyViewPresenter::AppendJackpotTip(const std::map<int, double>& jackpots)
{
    for (const auto& cell : m_ButtonList) {
        auto jackpot = cell ? jackpots.find(cell->Tile().id) : jackpots.end();
        if (cell) cell->ShowJackpot(jackpot == jackpots.end() ? 0 : jackpot->second);
    }
}

void LobbyViewPresenter::InitLobbyClubEventIcon(const std::vector<int>& games)
{
    for (int game : games)
        if (auto* cell = Find(game)) cell->ShowClubEvent();
}

void LobbyViewPresenter::OnHighlight(const events::UIHighlightButtonEvent& event)
{
    if (auto* cell = Find(event.gameID)) cell->ShowHighlight(event.changeLayer);
}

void LobbyViewPresenter::OnFreeGames(const events::UIObtainFreeGameNumEvent&)
{
    for (const auto& cell : m_ButtonList)
        if (cell) cell->ShowFreeGames();
}
