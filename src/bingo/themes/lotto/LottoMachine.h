#pragma once
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/themes/lotto/LottoCard.h"
#include "bingo/themes/lotto/LottoServer.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "core/events/Views.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/GameMachine.h"
#include "gameshell/Jackpot.h"
#include "gameshell/PlayEvents.h"
#include <optional>

// Lucky Digits. The player sets five digits on each card, and five balls are drawn: the first one counts for the first place, the second
// one for the second, and so on.
//
//   digits are set -> draw -> each ball marks all cards -> the win is celebrated -> the round is over
class LottoMachine final : public GameMachine, public IMachine {
public:
    static void Register(ComponentTypes& types);
    // ---- For the bar
    int Units() const override { return int(m_Cards.size()); }
    double GetTotalPrize() const override { return m_Paid > 0 ? m_Paid : m_Draw ? m_Draw->Win() : 0; }
    double GetTotalPossible() const override { return GetTotalPrize(); }
    std::vector<CardWin> CardWins() const override;
    bool CallExtraBall() override { return false; } // the lottery sells no balls
    bool CallMegaBall() override { return false; }
    void OnUIEBCollect() override { m_Server->CallCollectRound(); }
    void OnUIChangeNumber() override {} // the player sets the digits on the cards

    const lotto::Machine& Rules() const { return m_Rules; }

    void Awake() override;
    void Start() override;

    std::vector<Ref<LottoCard>> m_Cards;
    Ref<LottoPrizes> m_Prizes;
    Ref<BingoBallsManager> m_Balls;
    Ref<Object> m_Thrill; // shown while the last ball could complete a card

protected:
    void ConnectToServer() override { m_Server = &Line().Open(std::make_unique<SFSLotto>(m_GameID)); }
    void Spin() override;
    void Refused() override;
    void OnPhase() override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;

private:
    void onLogin(const events::ServerLoginEvent&);
    void onEnterGame(const events::UIEnterGame&);
    void onBallMove(const events::GPBallMoveEvent& e);
    void onLastBall(const events::GPLastBallArrivedEvent&);
    void HoldBreath(); // delays the last ball if it could complete a card
    void Breathe();    // lets it come
    Routine EndRound();

    SFSLotto* m_Server = nullptr;
    lotto::Machine m_Rules;
    std::optional<lotto::Draw> m_Draw;
    double m_Paid = 0; // what the server pays for all balls; 0: nothing, or they still fly
};

// Draws silver balls, which double what a card wins, and gold ones, which triple it.
class LottoBallsManager final : public BingoBallsManager {
public:
    static void Register(ComponentTypes& types);
    lotto::BallType TypeOf(int place) const
    {
        if (place == m_SilveBallIndex) return lotto::BallType::Slive;
        if (place == m_GoldBallIndex) return lotto::BallType::Gold;
        return lotto::BallType::Normal;
    }
    std::string m_SilverBall = "Silver Ball", m_GoldBall = "Gold Ball"; // names in the ObjectPool

protected:
    void onSpin(const events::ServerSpinEvent& e) override;

private:
    void ReadFactors(const Value& balls, int places);
    int m_SilveBallIndex = -1, m_GoldBallIndex = -1; // places in the draw; -1: none
};

// The jackpot of the lottery. Its window counts everything that the round has brought.
class LottoUIJackpot final : public UIJackpot {
protected:
    void Celebrate(double won) override;
};
