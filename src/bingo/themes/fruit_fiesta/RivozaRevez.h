#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/themes/fruit_fiesta/FruitEvents.h"
#include "core/events/Rounds.h"

class RivozaRevezMiniGame;

// Fruit Fiesta. Some rounds end with a game on four reels: after the last ball, or when the player collects. It goes on until the server
// says that it is over, and then the round ends.
class RivozaRevez final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    bool CallBonusGameSpin(); // false: another request waits for its answer
    void CloseReels();

    void Awake() override;

    Ref<Object> m_BonusEnterEffect;
    TemplateRef m_BonusGame;
    float m_EnterSeconds = 2.4f;

protected:
    std::unique_ptr<SFSBingoImpl> MakeServer() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerEBEvent(const events::ServerEBEvent& e) override;
    void BeforeRoundGoesOn() override;
    bool RetryAfterRefusal() override;
    void Refused() override;

private:
    void Read(const events::DrawEvent& e);
    void onReels(const events::ServerRivozaRevezMiniGameSpinEvent& e);
    Ref<RivozaRevezMiniGame> m_Reels;
    bool m_IsBonusGameRound = false, m_MoreBalls = false;
};
