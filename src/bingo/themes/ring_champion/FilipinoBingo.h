#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/themes/ring_champion/SFSBingoFilipinoImpl.h"
#include "core/events/Rounds.h"

class FilipinoBingoBonusRound;

// Ring Champion. When enough was spent at a bet, the champion comes: after the last ball he throws balls of his own at a small card, and
// then the round goes on.
class FilipinoBingo final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    void ChampionLeaves(); // his prize joins the win of the round

    void Awake() override;

    TemplateRef m_BonusRound;
    std::string m_BonusRoundEnterAC = "champion_comes";

protected:
    std::unique_ptr<SFSBingoImpl> MakeServer() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerEBEvent(const events::ServerEBEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    void BeforeRoundGoesOn() override;
    void Refused() override;

private:
    struct Champion {
        std::vector<int> card, balls;
        double prize = 0;
    };
    void ReadChampion(const Value& reply);
    void TakePrize();
    void CallMiniGameOver(); // repeats it until the server has answered, or ended the round
    void onConfirmed(const events::FLPBOnServerMiniGameOver&) { CancelInvoke("Champion is done"); }

    std::optional<Champion> m_Champion; // comes once the balls have landed
    Ref<FilipinoBingoBonusRound> m_Show;
    SFSBingoFilipinoImpl* m_Server = nullptr;
};
