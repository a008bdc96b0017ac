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
    int cells = pageWidth * (isLong ? 1 : pageHeight), filled = cells;
    Object* page = nullptr;
    auto next = [&] {                                              // where the next cell goes
        if (filled == cells) {
            page = m_Page.Create(m_Content.Get());
            if (auto* grid = page->Get<GridLayout>()) grid->m_Columns = pageWidth;
            filled = 0;
        }
        ++filled;
        return page;
    };
    for (const auto& tile : tiles) {
        int more = isLong ? 0 : tile->Width * tile->Height - 1;
        for (int i = 0; i < more; ++i) next()->AddChild("Empty");      // it is drawn over these
        Object* made = m_Tile.Create(next());
        auto* cell = made ? made->Get<LobbyButtonUI>() : nullptr;
        if (!cell) return;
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
