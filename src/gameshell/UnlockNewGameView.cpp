#include "gameshell/UnlockNewGameView.h"
#include "backend/SocialImpl.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "gameshell/OpenGame.h"
#include "models/LobbyModel.h"
#include "ui/BasicPopup.h"

const LobbyButtonVO* UnlockNewGameView::GetGameForLevel()
{
    const Storage& storage = Storage::Instance();
    if (auto* lobby = SocialImpl::Instance().Get<LobbyModel>())
        for (const auto& tile : lobby->LobbyButtons())
            if (tile->Level == storage.Level && tile->LoyaltyLevel <= storage.LoyaltyLevel && SocialEngine::Instance().IsViewPrefabExist(tile->ReferenceID)) return tile.get();
    return nullptr;
}

void UnlockNewGameView::Start()
{
    const LobbyButtonVO* game = GetGameForLevel();
    Value games = ReadJson(app().files.Read(m_Games).value_or("")).value_or(Value());
    for (std::size_t i = 0; game && m_GameIcon && i < games.Size(); ++i)
        if (games[i]["referenceID"].TextView() == game->ReferenceID) m_GameIcon->SetSprite(Sprite(games[i]["art"].Text()));
}

void UnlockNewGameView::PlayTheGame()
{
    const LobbyButtonVO* game = GetGameForLevel();
    if (!game) return;
    if (IGame* open = OpenGame::Game()) open->Disconnect();
    if (auto* popup = object().GetAbove<BasicPopup>()) popup->ClosePopup();
    SocialEngine::Instance().LoadGameView(game->ReferenceID, game->id);
}
