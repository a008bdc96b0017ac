#pragma once
#include "slots/SlotMachine.h"
#include <map>

// Lantern Kingdom: a meter for each bet fills with the spins. Full, it sends lanterns over the reels, where they stand as wilds, fly on
// from
// spin to spin, and leave. Another bet has its own.
class Kingdom final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<Image> m_Meter;         // filled from its foot
    Ref<Text> m_Amount;         // 12 / 30
    Ref<Animator> m_MeterLight; // knows "Full", and "Sends" as the lanterns leave it
    Ref<Object> m_Sky;          // over the reels: there they fly
    Ref<Object> m_From;         // the meter's mouth
    TemplateRef m_Lantern;      // knows "Wins"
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
        std::vector<int> lanterns;
    };
    void onLogin(const events::ServerLoginEvent& e);
    void onBet(const events::GBBetChangeEvent& e);
    void Read(const Value& reply);
    void ShowMeter(int amount);
    void ShowBet();                           // what this bet has
    void Send(const std::vector<int>& cells); // each reel's lantern flies to its cell, comes or leaves

    std::map<int, Meter> m_Meters;         // by the bet
    std::map<int, Ref<Object>> m_Lanterns; // by the reel
    std::vector<int> m_Cells;              // where they stand
    int m_Full = 1;
    bool m_Come = false; // the meter was full: in this round they come
};
