#pragma once
#include "bingo/engine/BingoMachine.h"
#include "bingo/themes/ring_champion/SFSBingoFilipinoImpl.h"
#include "core/events/Rounds.h"

class FilipinoBingoBonusRound;

// Ring Champion. Who has spent enough at a bet is visited by the champion: once the balls have landed he throws his own at a small card,
// and then the round goes on.
class FilipinoBingo final : public BingoMachine {
public:
    static void Register(ComponentTypes& types);
    void ChampionLeaves(); // his prize joins the round's win

    void Awake() override;

    TemplateRef m_BonusRound;
    Ref<Object> m_PanelParent;
    std::string m_BonusRoundEnterAC = "champion_comes";

protected:
    std::unique_ptr<SFSBingoImpl> MakeServer() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerEBEvent(const events::ServerEBEvent& e) override;
    void BeforeRoundGoesOn() override;
    void Refused() override;

private:
    struct Champion {
        std::vector<int> card, balls;
        double prize = 0;
    };
    void ReadChampion(const Value& reply);
    void TakePrize();
    void CallMiniGameOver(); // again and again until the server knows it
    void onConfirmed(const events::FLPBOnServerMiniGameOver&) { CancelInvoke("Champion is done"); }

    std::optional<Champion> m_Champion; // who comes once the balls have landed
    Ref<FilipinoBingoBonusRound> m_Show;
    SFSBingoFilipinoImpl* m_Server = nullptr;
};
