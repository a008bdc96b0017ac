#pragma once
#include "bingo/engine/BingoMachine.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "rules/PerBet.h"

class CardPick;
class ZAVBonusBalls;

// Flamingo Revue. Bought balls bring letters; the whole word brings gold rounds, at fifty times the prizes. A lucky factor waits
// for the next draw, and the player chooses the card that carries it. All of it is kept for each bet.
class BonusBingo final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    static constexpr int GoldFactor = 50, GoldRounds = 5;
    int FactorOf(int card) const; // in the round that begins
    bool IsGold() const { return pendingBonusRounds.Get(CurrentBet()) > 0; }

    void Awake() override;

    Ref<ZAVBonusBalls> m_Letters;
    Ref<Text> m_LuckySign; // says how much

protected:
    void Spin() override;
    void onServerEBEvent(const events::ServerEBEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    void OnPhase() override;

private:
    void onLogin(const events::ServerLoginEvent& e);
    void onBetChange(const events::GBBetChangeEvent&) { ShowBet(false); }
    void ShowBet(bool roundOver);
    CardPick& Pick() const;

    PerBet<std::vector<int>> collectedZAVBalls; // letters from 0
    PerBet<int> pendingBonusRounds, pendingMultipliers;
    int cardID = -1; // that carries the factor
};
