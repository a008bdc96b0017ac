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

// Flamingo Revue. Bought balls bring letters, and the whole word brings gold rounds with fifty times the prizes. A lucky factor
// multiplies the next wins of one card, which the player chooses. Letters, gold rounds and factor are kept for each bet.
class BonusBingo final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    static constexpr int GoldFactor = 50, GoldRounds = 5;
    int FactorOf(int card) const; // multiplies the wins of this card in the round that begins
    bool IsGold() const { return pendingBonusRounds.Get(CurrentBet()) > 0; }

    void Awake() override;

    Ref<ZAVBonusBalls> m_Letters;
    Ref<Text> m_LuckySign; // shows the lucky factor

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

    PerBet<std::vector<int>> collectedZAVBalls; // places of the collected letters in the word, from 0
    PerBet<int> pendingBonusRounds, pendingMultipliers;
    int cardID = -1; // the card with the lucky factor; -1: none
};
