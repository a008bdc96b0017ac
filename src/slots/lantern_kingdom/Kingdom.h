#pragma once
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "slots/SlotMachine.h"
#include <map>

// Lantern Kingdom: each bet has a meter that fills with the spins. When it is full, lanterns fly to the reels and make cells wild. They
// move with each spin, and leave after some rounds.
class Kingdom final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<Image> m_Meter;         // filled from below
    Ref<Text> m_Amount;         // 12 / 30
    Ref<Animator> m_MeterLight; // has the states "Fills", "Full" and "Sends"
    Ref<Object> m_Sky;          // over the reels: parent of the lanterns
    Ref<Object> m_From;         // where the lanterns start
    TemplateRef m_Lantern;      // has the states "Burns" and "Wins"
    float m_Flight = 1;         // seconds
    std::string m_FullSound, m_FlySound;

protected:
    slots::CellSet WildCells(const events::ServerSpinEvent& e) override;
    void BeforeReels() override;
    void LightCell(int cell) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;

private:
    struct Meter {
        int amount = 0;
        std::vector<int> lanterns; // cells that they make wild
    };
    void onLogin(const events::ServerLoginEvent& e);
    void onBet(const events::GBBetChangeEvent& e);
    void Read(const Value& reply);
    void ShowMeter(int amount);
    void ShowBet();                           // shows the meter and the lanterns of the present bet
    void Send(const std::vector<int>& cells); // lanterns come, move to their cells, or leave
    void FlyAway(int reel);
    void FlyTo(int cell);

    std::map<int, Meter> m_Meters;         // by the bet
    std::map<int, Ref<Object>> m_Lanterns; // by the reel
    std::vector<int> m_Cells;              // where the lanterns are
    int m_Full = 1;                        // the amount that fills a meter
    bool m_Come = false;                   // the lanterns come in this round
};
