#pragma once
#include "core/Events.h"
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Templates.h"
#include <string>
#include <string_view>
#include <vector>

class Graphic;
class RollingAmount;
class SortLayer;

// One step of the ladder that wins climb: data/effect/wins.xml has them all, from the smallest up.
struct WinStep {
    std::string name;                        // by which a game tells what it adds
    double bets = 0;                         // that a win must bring to get here
    TemplateRef shows;                       // its words, lights, coins and sound
    float seconds = 2, stays = 1.5f;         // that the amount counts; and then
    float dark = 0, size = 1, height = -120; // how far the game sinks away; how large the amount is, and where
};
const Fields<WinStep>& FieldsOf(WinStep*);

// Over the game: the steps of a win, each larger and louder than the one before, while its amount counts up. A tap shows the
// last step and the whole amount, the next one ends it.
class WinCelebration final : public Component {
public:
    static void Register(ComponentTypes& types);
    Ref<RollingAmount> m_Amount;
    Ref<Object> m_Stage; // where the steps are shown
    Ref<Graphic> m_Veil;
    std::string m_Bright; // an object that stays before the veil, so that the player can play on
    double m_Win = 0;
    std::vector<WinStep> m_Steps;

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

// The celebration that a win of so many bets deserves. None: it is too small for one.
WinCelebration* CelebrateWin(double amount, double bet);
bool DeservesCelebration(double amount, double bet);

// It counts the win for so long from now on: who shows the round's win counts with it.
namespace events {
struct WinCounted : GameEvent {
    WinCounted(double amount_, float seconds_) : amount(amount_), seconds(seconds_) {}
    double amount;
    float seconds;
};
}

// What a game adds to great wins, named by their step; "jackpot" is the last one. It lies between the words and
// their light.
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

    static Object* Show(std::string_view step, Object& stage); // none: the open game has nothing for it
};
const Fields<OwnWins::Own>& FieldsOf(OwnWins::Own*);
