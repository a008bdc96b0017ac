#pragma once
#include "bingo/engine/PatternGames.h"
#include "engine/Graphic.h"
#include "engine/Signal.h"
#include "rules/bingo/PickGame.h"

// A game in which the player taps clocks, cakes or houses. Each thing that he taps shows the next value that the server has drawn. The
// rules stand in the machine's file, under the key of the game. A thing has an Animator with the states "Closed", "Open" and "Empty", and
// "Left" for things that nobody has tapped in the end, and a text called "Value".
class PickGameView final : public PatternGame {
public:
    static void Register(ComponentTypes& types);
    std::optional<double> Take(const Value& reply) override;
    void Play() override;
    void Pick(int thing);
    const auto& Things() const { return m_Things->Children(); }

    void Awake() override;
    void OnDisable() override;

    Signal<int> onPicked;                  // this thing was tapped, from 0
    Ref<Object> m_Things;                  // its children can be tapped
    Ref<Object> m_Lights;                  // each tap shows one more of its children
    Ref<Text> m_Left;                      // "3/8": values that are still hidden
    Ref<RollingAmount> m_Balance, m_Found; // the player's coins; the sum of what was found
    std::string m_FoundSound = "pick_found", m_EmptySound = "pick_empty", m_EndSound = "pick_total";
    // Seconds
    float m_OpensIn = 1;    // the game fades in
    float m_Reveals = 0.8f; // a thing opens
    float m_ShowsLeft = 0;  // things that nobody has tapped are shown before the total
    float m_Stays = 2;      // the total is shown
    float m_Fades = 1;      // the game fades out
    float m_Patience = 3;   // without a tap, until a thing draws attention to itself

private:
    const bingo::PickGame::Rules* Rules() const;
    void Wait();
    void ShowLeft();
    void End();
    static void Show(Object& thing, const char* state);

    bingo::PickGame m_Game;
    std::vector<bool> m_Taken;
    bool m_Picking = false;
};
