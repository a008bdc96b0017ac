#include "bonuses/StagePopup.h"
#include "core/SoundManager.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "gameshell/OpenGame.h"

namespace {
constexpr float Appears = 0.25f, Leaves = 0.3f;
}

void StagePopup::Register(ComponentTypes& types)
{
    types.Add<StagePopup, BasicPopup>("StagePopup").Field("music", &StagePopup::m_Music).Field("lobbyMusic", &StagePopup::m_LobbyMusic);
}

void StagePopup::PlayMusic(const Clip& music)
{
    SoundManager::Instance().StopMusic();
    if (music) SoundManager::Instance().PlayMusic(music, false);
}

void StagePopup::load()
{
    const MusicLayer& heard = SoundManager::Instance().GetCurrentMusicLayer();
    if (!heard.IsStopped()) m_Before = heard.GetClip();
    PlayMusic(m_Music);
    auto& group = object().GetOrAdd<CanvasGroup>();
    group.SetAlpha(0);
    FadeTo(group, 1, Appears).SetOwner(*this).OnComplete([this] { _load(); });
}

void StagePopup::ClosePopup()
{
    if (std::exchange(m_Leaving, true)) return;
    CancelInvoke();
    if (!object().Active()) return _close(); // it was never shown
    PlayMusic(m_Before || OpenGame::Game() ? m_Before : m_LobbyMusic);
    auto& group = object().GetOrAdd<CanvasGroup>();
    group.m_Interactable = false;
    FadeTo(group, 0, Leaves).SetOwner(*this).OnComplete([this] { _close(); });
}
