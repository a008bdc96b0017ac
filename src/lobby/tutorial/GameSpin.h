#pragma once
#include "backend/LevelEvents.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"
#include "lobby/tutorial/TutorialSpeechPopup.h"
#include "models/TutorialManager.h"

// The machine in which new players learn to play.
constexpr int TutorialMachine = 39;

// One of the first rounds: the host shows where to press. The machine sends the lesson's name with the round, so that the backend knows
// of it. The last of these lessons also explains extra balls and wins.
class GameSpin final : public TutorialStep {
public:
    GameSpin(const char* speech, bool extraBall) : m_Speech(speech), m_ExtraBall(extraBall) {}
    void Begin() override;
    void Start(int gameID) override;
    void OnFinish() override;
    bool IsGuidedSpin() const override { return true; }
    int Game() const override { return TutorialMachine; }

private:
    void OnLevel(const events::SocialLevelUpEvent& event);
    void OnSpin(const events::ServerSpinEvent&);
    void OnExtraBall(const events::GPExtraBallExpected&);
    void OnWin(const events::GPCardWinEvent&) { m_HasWon = true; }

    const char* const m_Speech;
    const bool m_ExtraBall;
    bool m_IsAdd = false; // it listens to events of the machine
    bool m_ToldOfBalls = false, m_HasWon = false;
    Ref<Object> m_ClickTip;
    Ref<TutorialSpeechPopup> m_Said;
};

// Explains how to change the bet, after two rounds. Until then the bet can't be changed.
class ModifyBet final : public TutorialStep {
public:
    void Begin() override;
    void Start(int gameID) override;

private:
    void OnRound(const events::ServerRoundOverResponseEvent&);
    int m_Rounds = -1; // -1: not begun yet
};
