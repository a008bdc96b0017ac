#pragma once
#include "backend/LevelEvents.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"
#include "models/TutorialManager.h"

// Lessons in the machine where new players begin.
constexpr int TutorialMachine = 39;

// A first round: the host says where to press. Its machine buys the round as this lesson, so the backend knows of it. The last
// one tells of extra balls and wins too.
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
    bool m_IsAdd = false; // it listens to the machine
    bool m_ToldOfBalls = false, m_HasWon = false;
    Ref<Object> m_ClickTip;
};

// How bets are changed: told after two rounds, until which they can't be.
class ModifyBet final : public TutorialStep {
public:
    void Begin() override;
    void Start(int gameID) override;

private:
    void OnRound(const events::ServerRoundOverResponseEvent&);
    int m_Rounds = -1; // -1: not begun
};
