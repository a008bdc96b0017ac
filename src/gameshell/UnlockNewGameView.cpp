#include "gameshell/UnlockNewGameView.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "models/LobbyModel.h"
#include "ui/BasicPopup.h"
#include "ui/PopupManager.h"

void UnlockNewGameView::Register(ComponentTypes& types)
{
    types.Add<UnlockNewGameView>("UnlockNewGameView")
        .Field("icon", &UnlockNewGameView::m_GameIcon)
        .Field("name", &UnlockNewGameView::m_GameName)
        .Call("PlayTheGame", &UnlockNewGameView::PlayTheGame);
}

const LobbyButtonVO* UnlockNewGameView::GetGameForLevel()
{
    const Storage& storage = Storage::Instance();
    if (auto* lobby = SocialImpl::Instance().Get<LobbyModel>())
        for (const auto& tile : lobby->LobbyButtons())
            if (tile->Level == storage.Level && tile->LoyaltyLevel <= storage.LoyaltyLevel && !tile->IsComingSoon() && !tile->NeedsUpdate())
                return tile.get();
    return nullptr;
}

void UnlockNewGameView::Open()
{
    const LobbyButtonVO* game = GetGameForLevel();
    BasicPopup* popup = game ? PopupManager::Instance().Open({.popup = "popup_unlock_game", .act = Act::Level}) : nullptr;
    if (auto* view = popup ? popup->object().Get<UnlockNewGameView>() : nullptr) view->m_Game = game->id;
}

void UnlockNewGameView::Start()
{
    const LobbyButtonVO* game = LobbyModel::Find(m_Game);
    if (game && m_GameIcon) m_GameIcon->SetSprite(game->Sprite());
    if (game && m_GameName) m_GameName->SetText(Utils::FormatGameIdToName(game->id));
}

void UnlockNewGameView::PlayTheGame()
{
    const LobbyButtonVO* game = LobbyModel::Find(m_Game);
    if (!game) return;
    if (auto* popup = object().GetAbove<BasicPopup>()) popup->ClosePopup();
    GoToGame(*game); // he may be there: a video had opened it for a while
}
