#pragma once
#include "bingo/engine/PatternGames.h"
#include "engine/Graphic.h"
#include "engine/Signal.h"
#include "rules/bingo/PickGame.h"
#include "ui/RollingAmount.h"

// Clocks, cakes, houses: whatever is tapped shows the value that the server has next. Its rules are those of its key in the machine's
// file. Each thing is an object with an Animator that knows "Closed", "Open" and "Empty", and a "Value" text below it; "Left" is how the
// others look in the end.
class PickGameView final : public PatternGame {
public:
    static void Register(ComponentTypes& types);
    std::optional<double> Take(const Value& reply) override;
    void Play() override;
    void Pick(int thing);
    const auto& Things() const { return m_Things->Children(); }

    void Awake() override;
    void OnDisable() override;

    Signal<int> onPicked;                  // the thing, from 0: somebody dances to it
    Ref<Object> m_Things;                  // each that lies in it
    Ref<Object> m_Lights;                  // with each tap one more of those in it is shown
    Ref<Text> m_Left;                      // 3/8: values that are still hidden
    Ref<RollingAmount> m_Balance, m_Found; // the player's coins; what was found so far
    Ref<Object> m_End;                     // shown when it is over, with...
    Ref<RollingAmount> m_Total;            // ...all that it has brought...
    Ref<RollingAmount> m_RoundWin;         // ...and the round with it
    std::string m_FoundSound = "pick_found", m_EmptySound = "pick_empty", m_EndSound = "pick_total";
    float m_OpensIn = 1;            // seconds: it fades in
    float m_Reveals = 0.8f;         // a thing opens
    float m_ShowsLeft = 0;          // the others are seen so long before the total
    float m_Stays = 2, m_Fades = 1; // the total, and the whole game after it
    float m_Patience = 3;           // until something nudges him

private:
    const bingo::PickGame::Rules* Rules() const;
    void Wait();
    void ShowLeft();
    void ShowEnd();
    void Say(const std::string& sound);
    static void Show(Object& thing, const char* state);

    bingo::PickGame m_Game;
    std::vector<bool> m_Taken;
    bool m_Picking = false;
};
