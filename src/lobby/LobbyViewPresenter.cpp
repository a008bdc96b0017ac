#include "lobby/LobbyViewPresenter.h"
#include "engine/Layout.h"
#include "engine/Object.h"
#include "lobby/GameAssets.h"
#include <algorithm>

void LobbyViewPresenter::Awake()
{
    Events::Instance().AddListener(*this, &LobbyViewPresenter::OnHighlight);
    Events::Instance().AddListener(*this, &LobbyViewPresenter::OnFreeGames);
}

void LobbyViewPresenter::InitializeLobbyView(int pageHeight, int pageWidth, const LobbyModel::Tiles& tiles, const GameAssets& assets)
{
    bool isLong = LobbyType == eLobbyType::multiplayerBingo;
    int rows = isLong ? 1 : pageHeight;
    Object* page = nullptr;
    GridPlaces places(pageWidth);
    // The server's page fits the usual screen; a wider or higher one holds more.
    auto begin = [&] {
        page = m_Page.Create(m_Content.Get());
        auto* grid = page->Get<GridLayout>();
        if (!grid) return;
        Vec2 step = grid->m_Cell + grid->m_Spacing, room = m_Content->Parent()->Size() - grid->m_Padding.Sum() + grid->m_Spacing;
        pageWidth = std::max(pageWidth, int(room.x / step.x));
        if (!isLong) rows = std::max(rows, int(room.y / step.y));
        grid->m_Columns = pageWidth;
    };
    for (const auto& tile : tiles) {
        int across = isLong ? 1 : tile->Width, down = isLong ? 1 : tile->Height;
        if (!page || places.Take(across, down).row + down > rows) {
            begin();
            places = GridPlaces(pageWidth);
            places.Take(across, down);
        }
        Object* made = (down > 1 ? m_HighTile : across > 1 ? m_WideTile : m_Tile).Create(page);
        auto* cell = made ? made->Get<LobbyButtonUI>() : nullptr;
        if (!cell) return;
        auto& asks = made->GetOrAdd<LayoutItem>();
        asks.m_Across = across;
        asks.m_Down = down;
        cell->Init(tile, assets);
        cell->PutOverlays(isLong);
        m_ButtonList.push_back(cell);
    }
    if (m_Dots) m_Dots->SetActive(int(m_Content->Children().size()) > 1);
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
    if (auto* cell = Find(event["gameID"].Int())) cell->ShowHighlight(event["changeLayer"].Bool());
}

void LobbyViewPresenter::OnFreeGames(const events::UIObtainFreeGameNumEvent&)
{
    for (const auto& cell : m_ButtonList)
        if (cell) cell->ShowFreeGames();
}
