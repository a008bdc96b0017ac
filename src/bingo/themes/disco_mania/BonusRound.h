#pragma once
#include "bingo/engine/PatternGames.h"
#include "ui/effects/SliceWheel.h"

// The wheel of Disco Mania. Lights run around it until the player turns it. The server has decided where it stops.
class BonusRound final : public PatternGame {
public:
    static void Register(ComponentTypes& types);
    static constexpr int Wedges = 12;
    std::optional<double> Take(const Value& reply) override;
    void Play() override;
    void Turn(); // the player has pressed

    void Awake() override;
    void OnDisable() override;

    Ref<SliceWheel> m_Wheel;
    std::vector<Ref<Object>> m_WheelItemGroup; // the wedges, clockwise; each has a "Light" and a text
    Ref<Object> m_SpinBtn;
    float m_LapTime = 1.4f; // seconds of a full turn
    float m_Stays = 5;      // seconds that the total is shown

private:
    void RunLight(int wedge);
    void OnStopped();
    std::vector<double> m_Values; // prizes of the wedges, in bets
    double m_Win = 0;
    int m_WinIndex = 0;
};
