#pragma once
#include "core/FreeGameVO.h"
#include "core/events/GamePlay.h"
#include "core/events/Server.h"
#include "core/events/Social.h"
#include "core/events/UI.h"
#include "engine/Signal.h"
#include <functional>

// How the bars of bingo, slots and poker differ.
struct BarRules {
    FreeGameVO::EMachineType kind = FreeGameVO::Bingo;
    bool betGoesRound = false;                                     // minus on the first step leads to the last, plus on the last to the first
    bool waitsForShow = false;                                     // auto play goes on when the round's show is over, not with the server's reply
    bool replyEndsRound = true;                                    // else the cards do, when they have been turned over
    bool IsBingo() const { return kind == FreeGameVO::Bingo; }
};

// What the bar knows of the world: turns the notices of game server and backend into its own few, and hands on what the player
// wants. It keeps nothing itself.
class GameUIModel final : public Tracked {
public:
    GameUIModel(Component& bar, const BarRules& rules);

    // ---- The game
    bool CallSpin();                                               // these three: false when coins or chips are short
    bool CallExtraBall();
    bool CallMegaBall();
    void CallExtraBallWithSavings();
    void CallCollect();
    void CallChangeNumber();
    bool AutoMode() const;
    void SetAutoMode(bool on);
    double Price() const;                                          // of the next spin
    void BetChange(double newBet);                                 // the one place that announces a bet: the game takes it from there

    // ---- The backend
    void CallGetMachineSteps();
    void CallLevelUp(std::function<void()> failed);

    // ---- The player, as he is now
    double Coins() const, Chips() const;
    int Level() const;
    bool LevelUpIsDue() const;
    std::vector<double> MachineBetSteps() const;
    double DefaultMachineBetStep() const;

    // ---- What the bar hears
    Signal<> MachineStepsUpdate, SpinReply, ExtraBallReply, PeekMode, ServerError, ServerChangeNumber;
    Signal<bool> ServerUpdate;                                     // whether a video bingo server told it
    Signal<bool, int> ServerRoundOver;                             // won, free games left in the machine's own series
    Signal<float> LevelUpReply;                                    // loyalty points that it brought

private:
    void onSteps(const events::SocialMachineBetStepsUpdate&);
    void onLogin(const events::ServerLoginEvent& event);
    void onUserUpdate(const events::ServerUserUpdateEvent& event);
    void onLevelUp(const events::ServerLevelUpUpdateEvent& event);
    void onSpin(const events::ServerSpinEvent&) { SpinReply.Tell(m_Bar); }
    void onExtraBall(const events::ServerEBEvent&) { ExtraBallReply.Tell(m_Bar); }
    void onExtraBallError(const events::ServerEBErrorEvent&);
    void onRoundOver(const events::ServerRoundOverResponseEvent& event);
    void onBuff(const events::ServerZoduruvozoReceiveBuffEvent&) { ServerRoundOver.Tell(m_Bar, false, 0); }
    void onError(const events::ServerInternalError&) { ServerError.Tell(m_Bar); }
    void onChangeNumber(const events::ServerChangeNumberEvent&);
    void onPeek(const events::UIPeekMode&) { PeekMode.Tell(m_Bar); }

    Component& m_Bar;
    const BarRules& m_Rules;
};
