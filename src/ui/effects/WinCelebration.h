#pragma once
#include "core/Events.h"
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Templates.h"
#include <string>
#include <string_view>
#include <vector>

class Graphic;
class Text;
class RollingAmount;
class SortLayer;

// One of the steps through which the celebration of a great win climbs. data/effect/wins.xml has them all, the smallest first.
struct WinStep {
    std::string name;                        // OwnWins use it to add something
    double bets = 0;                         // a win must bring this many to reach the step
    TemplateRef shows;                       // words, lights, coins and sound
    float seconds = 2, stays = 1.5f;         // for which the amount counts, and for which the step then stays
    float dark = 0, size = 1, height = -120; // how dark the game behind it gets; size and height of the amount
};
const Fields<WinStep>& FieldsOf(WinStep*);

// Celebrates a great win over the game: while the amount counts up it goes through its steps, each larger and louder than the one
// before. The first tap shows the last step and the whole amount, the second one ends it.
class WinCelebration final : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<RollingAmount> m_Amount;
    Ref<Text> m_Caption; // below the amount: what has brought it. Empty for most wins
    Ref<Object> m_Stage; // holds the step that is shown
    Ref<Graphic> m_Veil;
    std::string m_Bright; // an object that stays in front of the veil, so that the player can play on
    std::vector<WinStep> m_Steps;
    double m_Win = 0; // CelebrateWin sets it

    static void End(); // at once: the player plays on

    void Start() override;
    void OnDestroy() override;
    void OnTap();

private:
    void Climb(std::size_t step);
    void LeaveAfter(float seconds);
    void Leave();
    Ref<Object> m_Shown;
    Ref<SortLayer> m_Lifted;
    bool m_Leaving = false;
};

// Null when the win is too small to be celebrated.
WinCelebration* CelebrateWin(double amount, double bet);
bool DeservesCelebration(double amount, double bet);

// The celebration has begun to count: labels that show the round's win count with it.
namespace events {
struct WinCounted : GameEvent {
    WinCounted(double amount_, float seconds_) : amount(amount_), seconds(seconds_) {}
    double amount;
    float seconds;
};
}

// What a game adds to great wins: an effect for a step, which appears behind its words and before its light. "jackpot" is for won
// jackpots.
//
//   <OwnWins><win step="mega" effect="bingo/themes/steam_express/train_passes"/></OwnWins>
class OwnWins final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Own {
        std::string step;
        TemplateRef effect;
    };
    std::vector<Own> m_Wins;

    static Object* Show(std::string_view step, Object& stage); // null when the open game adds nothing to this step
};
const Fields<OwnWins::Own>& FieldsOf(OwnWins::Own*);
