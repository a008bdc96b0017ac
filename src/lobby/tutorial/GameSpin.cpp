#include "lobby/tutorial/GameSpin.h"
#include "core/Storage.h"
#include "engine/Object.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include "gameshell/BarCommands.h"
#include "gameshell/IMachine.h"
#include "gameshell/OpenGame.h"
#include "ui/PopupManager.h"

namespace {

constexpr int RoundsBeforeBets = 2;

Object* FindTagged(std::string_view tag) { return TheScene().FindTag(tag); }
void LockBets() { Events::Instance().Raise(events::TutorialChangeBetEvent(false)); }

}

// Rounds

void GameSpin::Begin()
{
    IsFinish = Storage::Instance().Level > Level;
    if (!IsFinish) Events::Instance().AddListener(*this, &GameSpin::OnLevel);
}

void GameSpin::OnLevel(const events::SocialLevelUpEvent& event)
{
    if (event.level <= Level) return;
    Events::Instance().RemoveListener(*this, &GameSpin::OnLevel);
    OnFinish();
}

void GameSpin::Start(int gameID)
{
    if (gameID != TutorialMachine) return;
    if (!std::exchange(m_IsAdd, true)) {
        Events::Instance().AddListener(*this, &GameSpin::OnSpin);
        if (m_ExtraBall) Events::Instance().AddListener(*this, &GameSpin::OnExtraBall);
    }
    if (Object* button = m_ClickTip ? nullptr : FindTagged("SpinBtn")) m_ClickTip = TemplateRef("lobby/tutorial/click_tip").Create(button);
    LockBets();
    if (auto* said = TutorialSpeechPopup::Say(m_Speech)) m_Said = said;
}

void GameSpin::OnSpin(const events::ServerSpinEvent&)
{
    if (!IsFinish && TutorialManager::Instance().CurrentStep() == this) OnFinish();
}

void GameSpin::OnFinish()
{
    TutorialStep::OnFinish();
    if (m_ClickTip) m_ClickTip->Destroy();
    if (m_Said && !m_Said->object().ActiveSelf()) PopupManager::Instance().RemovePopup(*m_Said); // auto play didn't wait for the host
}

// Until the player has won, the host explains extra balls; when he has won, how to collect. In auto play there is nothing to press.
void GameSpin::OnExtraBall(const events::GPExtraBallExpected&)
{
    if (IGame* game = OpenGame::Game(); game && game->AutoMode()) return;
    if (!std::exchange(m_ToldOfBalls, true)) {
        Events::Instance().AddListener(*this, &GameSpin::OnWin);
        TutorialSpeechPopup::Say("popup_TutorialSpeech_extra");
    } else if (m_HasWon) {
        Events::Instance().RemoveListener(*this, &GameSpin::OnExtraBall);
        Events::Instance().RemoveListener(*this, &GameSpin::OnWin);
        TutorialSpeechPopup::Say("popup_TutorialSpeech_win");
    }
}

// Bets

void ModifyBet::Begin() { IsFinish = Storage::Instance().Level > Level; }

void ModifyBet::Start(int gameID)
{
    if (gameID != TutorialMachine) return;
    if (m_Rounds >= RoundsBeforeBets) return TutorialManager::Instance().FinishOneStep(*this); // told, but not saved yet
    if (m_Rounds < 0) {
        m_Rounds = 0;
        Events::Instance().AddListener(*this, &ModifyBet::OnRound);
    }
    LockBets();
}

void ModifyBet::OnRound(const events::ServerRoundOverResponseEvent&)
{
    if (++m_Rounds < RoundsBeforeBets) return;
    Events::Instance().RemoveListener(*this, &ModifyBet::OnRound);
    TutorialSpeechPopup::Say("popup_TutorialSpeech_bet");
    TutorialManager::Instance().FinishOneStep(*this);
    Events::Instance().Raise(events::TutorialChangeBetEvent(true));
}
