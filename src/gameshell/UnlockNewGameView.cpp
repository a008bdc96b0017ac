#include "gameshell/UnlockNewGameView.h"
#include "backend/SocialImpl.h"
#include "gameshell/OpenGame.h"
#include "ui/BasicPopup.h"

std::optional<UnlockedGame> UnlockNewGameView::GetGameForLevel()
{
    if (!FindGame) return {};
    const Storage& storage = Storage::Instance();
    return FindGame(storage.Level, storage.LoyaltyLevel);
}

void UnlockNewGameView::Start()
{
    m_Game = GetGameForLevel();
    if (m_Game && m_GameIcon) m_GameIcon->SetSprite(m_Game->picture);
}

void UnlockNewGameView::PlayTheGame()
{
    if (!m_Game) return;
    if (IGame* open = OpenGame::Game()) open->Disconnect();
    if (auto* popup = object().GetAbove<BasicPopup>()) popup->ClosePopup();
    SocialEngine::Instance().LoadGameView(m_Game->view, m_Game->id);
}
