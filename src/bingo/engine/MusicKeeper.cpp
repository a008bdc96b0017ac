#include "bingo/engine/MusicKeeper.h"
#include "bingo/engine/BallEvents.h"
#include "core/MusicMixer.h"
#include "core/SoundManager.h"
#include "core/events/Rounds.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Input.h"
#include "engine/Object.h"
#include "gameshell/Presses.h"

void MusicKeeper::Register(ComponentTypes& types)
{
    types.Add<MusicKeeper>("MusicKeeper").Field("quietRounds", &MusicKeeper::m_QuietRounds).Field("rest", &MusicKeeper::m_Rest);
}

void MusicKeeper::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &MusicKeeper::onPlay<events::ServerSpinEvent>);
    bus.AddListener(*this, &MusicKeeper::onPlay<events::GPExtraBallClicked>);
    bus.AddListener(*this, &MusicKeeper::onPlay<events::UIPeekClicked>);
}

void MusicKeeper::Stop()
{
    timePassed = m_Rest;
    if (m_QuietRounds) SoundManager::Instance().StopMusic();
}

void MusicKeeper::Update()
{
    timePassed = app().input.Touches().empty() ? timePassed - app().clock.Delta() : m_Rest;
    if (timePassed > 0) return;
    timePassed = m_Rest;
    if (SoundManager::Instance().GetCurrentMusicLayer().IsStopped()) object().Get<MusicRequest>()->OnEnable();
}
